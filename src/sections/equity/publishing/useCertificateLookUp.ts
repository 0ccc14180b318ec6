/*
 * Checks the applicant's fields, sends them to the registry and writes the first parcel found into
 * the form. The template is asked for through a function, so each check sees the items of the
 * moment.
 */
import { same } from '@/common/codes'
import { failureOf } from '@/components/form/checks'
import { useSubmit } from '@/components/form/useSubmit'
import { showToast } from '@/host/dialogs'
import { $mallR386 } from '@/services/market'
import { lookUpChecks } from './checks'
import type { ParamItem, ParamKey } from './template'
import type { Values } from './values'

interface Parcel {
  area?: number | string
  /** The last day of the term. */
  tenurePeriod?: string
  mainTree?: string
}

function fill(values: Values, { area, tenurePeriod, mainTree }: Parcel): void {
  // Only null or undefined keeps what the member has typed; 0 or an empty text from the registry
  // replaces it.
  values.RIGHT_AREA = area ?? values.RIGHT_AREA
  // Cuts a day to its month: "2045-12-31" becomes "2045-12".
  values.DEADLINE = tenurePeriod?.slice(0, 7) ?? values.DEADLINE
  values.TREE = mainTree ?? values.TREE
}

/** Asks the registry for the applicant's certificate, and fills in area, term and trees from it. */
export function useCertificateLookUp(form: { values: Values }, paramList: () => ParamItem[]) {
  const text = (key: ParamKey) => String(form.values[key] ?? '').trim()
  return useSubmit({
    form,
    draft: false,
    checks: [({ values }) => failureOf(values, lookUpChecks(paramList()))],
    send: () =>
      $mallR386.queryTransfer(
        text('CERTIFICATE_TYPE'),
        text('PARCELNUMBER'),
        text('NAME'),
        text('IDNUMBER'),
      ),
    after({ code, data }) {
      // Any other code leaves the form untouched and doesn't claim that the certificate wasn't
      // found.
      if (!same(code, 0)) return
      if (data?.[0]) fill(form.values, data[0])
      else showToast('该权证信息未查到，请手动输入权证信息。', { duration: 2000 })
    },
  })
}
