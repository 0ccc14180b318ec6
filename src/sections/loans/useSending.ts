/** "保存" and "提交" of a loan form, and where the member is led afterwards. */
import { ref } from 'vue'
import { accepted } from '@/common/answers'
import type { Code } from '@/common/codes'
import { changeRefreshList } from '@/common/events'
import { tellInDialog } from '@/common/failures'
import { pause } from '@/common/pause'
import type { Check } from '@/components/form/checks'
import { useSubmit } from '@/components/form/useSubmit'
import { isOnTop, usePage } from '@/host/pageHooks'
import { switchTab } from '@/host/pageStack'
import type { OpenPage } from '@/host/pageStack'
import type { LoanKind } from '@/sections/finance/loanKinds'
import { OWN_LOANS } from '@/sections/finance/routes'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'
import { DRAFT, sentApplication, SUBMISSION } from './application'
import type { Application } from './application'
import { parcelsOf } from './collateralRecords'
import { askPlaceNames } from './parcels'
import type { useApplication } from './useApplication'

const tellLists = () => changeRefreshList.emit(true)

/**
 * A reopened application is tested first, so it goes one way however deep the stack is. Otherwise
 * the longer way back needs three pages beneath this one; with fewer, there is no `back` and
 * `after` itself leads to the home tab.
 */
function wayOut(page: OpenPage, isReopened: boolean) {
  if (isReopened) return { after: tellLists, back: 1000 }
  // Past profile, product and product list, to where the member has come from.
  if (page.below?.below?.below) return { after: tellLists, back: 1500, pages: 4 }
  return {
    async after() {
      await pause(1500)
      // The member may have moved to another page during the pause, and must not be pulled away
      // from it.
      if (isOnTop(page)) switchTab('/pages/mall-r386/home')
    },
  }
}

interface Options {
  checks: Check<Application>[]
  /** Shows the departments that will take the application, and tells whether the member goes on. */
  confirm: () => Promise<boolean>
}

export function useSending(
  kind: LoanKind,
  { form, ensureNumber, isReopened }: ReturnType<typeof useApplication>,
  { checks, confirm }: Options,
) {
  async function send(submitType: Code): Promise<void> {
    // `firmid` follows the spread, so the signed-in member's number wins over one from the form.
    const asked = $mallR386.addLoanInfo({
      ...sentApplication(form, kind, submitType),
      firmid: $store.userInfo.FIRMID,
    })
    await accepted(asked, 1, (words) => tellInDialog(`失败：${words}`))
  }

  // Save and submit get the same lock ref, so they share one locked state. The way out is settled
  // here, once.
  const shared = { form, lock: ref(false), toast: '成功', ...wayOut(usePage(), isReopened) }
  return {
    save: useSubmit({ ...shared, before: ensureNumber, send: () => send(DRAFT) }),
    submit: useSubmit({
      ...shared,
      checks,
      // The order counts: the number is ensured first, then place names are asked for, and the
      // member's answer comes last because it is the result. A draft skips the latter two and the
      // checks.
      async before() {
        await ensureNumber()
        await askPlaceNames(parcelsOf(form.collateralUserList))
        return confirm()
      },
      send: () => send(SUBMISSION),
      list: OWN_LOANS,
    }),
  }
}
