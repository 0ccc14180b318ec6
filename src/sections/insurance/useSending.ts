/** "保存", "提交" and the save before an import. Only one of them runs at a time. */
import { ref, shallowRef } from 'vue'
import { accepted } from '@/common/answers'
import { changeRefreshList } from '@/common/events'
import { pause } from '@/common/pause'
import type { ServerRecord } from '@/common/records'
import type DepartmentPopup from '@/components/fields/DepartmentPopup.vue'
import type { Check } from '@/components/form/checks'
import { useDoubt } from '@/components/form/unknownOutcome'
import { useDraft } from '@/components/form/useDraft'
import type { DraftOptions } from '@/components/form/useDraft'
import { useSubmit } from '@/components/form/useSubmit'
import { useAction } from '@/components/page/useAction'
import { showToast } from '@/host/dialogs'
import { openFinancePage } from '@/sections/finance/routes'
import type { InsuranceForm } from './form'
import type { Signing } from './pledge'

export const SAVE = 0
export const SUBMIT = 1
/** The service gets a text here, and numbers for the other two. */
const BEFORE_IMPORT = '0'

/** What a request says besides the form. */
export interface Dispatch {
  submitType: typeof SAVE | typeof SUBMIT | typeof BEFORE_IMPORT
  /** The department chosen last; an empty record until there is one. */
  acceptCode: object
}

interface Options<Form> {
  form: Form
  checks: Check<Form>[]
  /** Speaks of what is missing but doesn't hold the form back. */
  reminder?: (form: Form) => string | undefined
  /** Whether the member has confirmed the pledge. */
  agree: () => boolean
  /** Whom the authorisation names. */
  insuranceName?: string
  /** When "提交" asks for the department: before the checks, or after the pledge. */
  asksDepartment: 'first' | 'last'
  /** Where the member finds it once it has been sent. */
  list: string
  send: (dispatch: Dispatch) => Promise<ServerRecord>
  /** How long the page stays after the success, in ms. */
  stay?: number
  draft?: DraftOptions<Form>
}

export function useSending<Form extends InsuranceForm>(options: Options<Form>) {
  const {
    form,
    checks,
    reminder,
    agree,
    insuranceName,
    asksDepartment,
    list,
    draft,
    stay = 1500,
  } = options
  const lock = ref(false)
  const department = shallowRef<InstanceType<typeof DepartmentPopup>>()
  let acceptCode = {}

  function send(submitType: Dispatch['submitType']) {
    return accepted(options.send({ submitType, acceptCode }), 1, showToast)
  }

  function openPledge(): void {
    const { applicantName: name, applicantIdentity: IDNum, applicantCreditCode } = form
    const pledge = { name, IDNum, insuranceName, applicantCreditCode } satisfies Signing
    openFinancePage('agreement/insurance-agreement', pledge)
  }

  function isPledged(): boolean {
    const missing = reminder?.(form)
    if (missing) showToast(missing)
    if (!agree()) openPledge()
    return agree()
  }

  async function chooseDepartment(): Promise<boolean> {
    const chosen = await department.value!.ask()
    if (chosen) acceptCode = chosen
    return Boolean(chosen)
  }

  const shared = {
    form,
    checks,
    draft,
    lock,
    toast: { text: '成功', icon: 'success', duration: 2000 } as const,
    after: () => pause(stay).then(() => changeRefreshList.emit(true)),
    list,
    back: 0,
  }
  const save = useSubmit({ ...shared, before: isPledged, send: () => send(SAVE) })
  const submit = useSubmit({
    ...shared,
    ...(asksDepartment === 'first'
      ? { first: chooseDepartment, before: isPledged }
      : { before: () => isPledged() && chooseDepartment() }),
    send: () => send(SUBMIT),
  })

  const { keep } = useDraft(form, draft)
  // Only the answer brings a new record its id, so that a second save would make another one.
  const doubt = useDoubt(() => (form.insuranceId ? undefined : list))

  const saveAndImport = useAction({
    lock,
    run() {
      doubt.noteList()
      return send(BEFORE_IMPORT)
    },
    after({ id, data }, importRows: () => Promise<void>) {
      form.insuranceId = String(id ?? data ?? form.insuranceId)
      keep()
      doubt.settle()
      // The draft stands in the member's list from now on, even if they go no further.
      changeRefreshList.emit(true)
      return importRows()
    },
    failed: doubt.failed,
  })

  /** Rows can only be imported into a record that the platform knows. Nothing is checked. */
  async function saveForImport(importRows: () => Promise<void>): Promise<void> {
    if (await doubt.maySend()) await saveAndImport(importRows)
  }

  return { save, submit, saveForImport, openPledge, agree, department, lock }
}

export type Sending = ReturnType<typeof useSending>
