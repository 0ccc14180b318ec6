/*
 * Runs a `CardTask`, whether it binds or changes a card. The task's form becomes reactive, its
 * number is followed by bank look-ups, and the page's load fills it in and reads the banks.
 * Choosing a branch and submitting both wait for the look-up of the present number.
 */
import { reactive } from 'vue'
import { endFailure } from '@/common/failures'
import type { Check } from '@/components/form/checks'
import { passes } from '@/components/form/flaw'
import { useSubmit } from '@/components/form/useSubmit'
import { useLoad } from '@/components/page/useLoad'
import { onPageLoad, usePage } from '@/host/pageHooks'
import { handedToBank } from '@/sections/fund/outcomes'
import { openFundPage } from '@/sections/fund/routes'
import { $fundApi } from '@/services/fund'
import { awaitsLookUp, followCardNumber, readBanks, setBranch } from './cardBank'
import type { Card, CardTask } from './cardForm'

/** A card form at work: `CardForm` draws it, and its page exposes `setBranch` to the branch search. */
export function useCardForm<Form extends Card>(task: CardTask<Form>) {
  const page = usePage()
  // From here on everything must go through this proxy: writes to `task.form` itself wouldn't wake
  // the watcher on the card number.
  const card = reactive(task.form) as Form
  followCardNumber(card)

  const { status, load } = useLoad(() => task.prefill(card))
  onPageLoad(load)
  // Fills `knownBanks`, from which `setBranch` takes a bank's name. If this fails, the form goes
  // on and the name shown before is kept.
  onPageLoad(() => readBanks().catch(endFailure))

  /** Until the look-up has answered, the bank shown may be that of another number. */
  const hasItsBank: Check<Form> = [awaitsLookUp, '正在识别开户银行，请稍候']

  function chooseBranch() {
    if (!passes(page, card, [hasItsBank, ...task.beforeBranch])) return
    const { bankName: bankname, bankId: bankid } = card
    openFundPage('select-branch', { bankname, bankid, areaid: task.areaOf?.(card) })
  }

  const submit = useSubmit({
    form: card,
    checks: [hasItsBank, ...task.checks],
    // The request is built on sending, from the card as it is then.
    send: () => $fundApi.MF1519_f10(task.request(card)),
    draft: { ready: () => status.value !== 'loading' },
    ...handedToBank(task.name, task.refusal),
  })

  return {
    task,
    card,
    status,
    load,
    submit,
    chooseBranch,
    mayChooseBank: () => passes(page, card, task.beforeBank),
    setBranch: (id: string, name: string, bankId?: string) => setBranch(card, id, name, bankId),
  }
}
