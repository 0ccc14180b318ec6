/** The record of a loan form: a new application, or the stored one that the page's address names. */
import { computed, reactive, ref } from 'vue'
import type { Code } from '@/common/codes'
import { endFailure } from '@/common/failures'
import { useDraft } from '@/components/form/useDraft'
import { useLoad } from '@/components/page/useLoad'
import { onPageLoad, usePage } from '@/host/pageHooks'
import { createNumber, loadProduct, useChosenProduct } from '@/sections/finance/applicationNumber'
import { listedLoanState } from '@/sections/finance/items/listedState'
import type { LoanKind } from '@/sections/finance/loanKinds'
import { $api } from '@/services/trading'
import { $store } from '@/store'
import { isOrganisation } from '@/store/member'
import { isOpenToChange, newApplication, storedApplication } from './application'
import { readApplication } from './readApplication'

/**
 * With an `appid` in the address the stored application is loaded; without one the form is ready
 * at once and is numbered when needed.
 */
export function useApplication(kind: LoanKind) {
  const page = usePage()
  const { id, appid, loanState = '0' } = page.options
  const isCompany = isOrganisation($store.userInfo)
  const state = ref<Code>(loanState)
  const canChange = computed(() => !appid || isOpenToChange(state.value))
  const reference = useChosenProduct()
  let { productId } = reference
  let bankName = ''

  const form = reactive(newApplication(kind.name))
  // This reference is kept for the life of the page, so `reopen` fills the object in place; a new
  // object in `form.applicants` would leave it behind.
  const { applicants } = form
  // The profile hands over before a draft comes back, in which the address may have been completed.
  Object.assign(applicants, $store.infoParamsToLoanapply)

  const { status, load } = useLoad(reopen)
  if (!appid) status.value = 'ready'
  useDraft(form, { ready: () => status.value === 'ready' && canChange.value })

  onPageLoad(() => {
    if (appid) return load()
    applicants.bContactPhone ||= $store.userInfo.MOVETEL ?? ''
    return id === undefined ? undefined : begin().catch(endFailure)
  })

  // The product comes before the number, so a failed product request leaves no number asked for.
  // The account address is not waited for, and its failure stops nothing.
  async function begin(): Promise<void> {
    if (kind.name === 'pledge') offerAccountAddress().catch(endFailure)
    await loadBank()
    await ensureNumber()
  }

  // An address entered while the request was running is kept.
  async function offerAccountAddress(): Promise<void> {
    const { essentialInfo } = await $api.queryAccountInfo()
    applicants.bAddress ||= essentialInfo?.detail?.ADDRESS ?? ''
  }

  // A product without a bank name does not wipe out the name already known.
  async function loadBank(): Promise<void> {
    bankName = (await loadProduct(productId)).bankName || bankName
  }

  /** Gives the bank that the undertaking names. */
  async function ensureBank(): Promise<string> {
    if (productId && !bankName) await loadBank()
    return bankName
  }

  let numbering: Promise<unknown> | undefined

  /** Resolves once the application has its number; one request for it runs at a time. */
  async function ensureNumber(): Promise<void> {
    if (applicants.APPID) return
    // Two calls at once share this promise and so create one number. It is cleared on failure too,
    // so that a later call can try again.
    numbering ??= createNumber({ firmid: $store.userInfo.FIRMID, ...reference })
      .then((number) => (applicants.APPID = number))
      .finally(() => (numbering = undefined))
    await numbering
  }

  async function reopen(): Promise<void> {
    // Both answers must arrive before the form is touched; if either fails, it stays as it was.
    const [{ bankName: branch = '', loanApplication }, listedState] = await Promise.all([
      readApplication(appid!, page),
      listedLoanState(appid!),
    ])
    const stored = storedApplication(loanApplication, kind.name)
    // `APPID` comes last so that the address's number wins over a stored one, and `ensureNumber`
    // then has nothing to request.
    Object.assign(applicants, stored.applicants, { APPID: appid })
    applicants.bContactPhone ||= $store.userInfo.MOVETEL ?? ''
    form.collateralUserList = stored.collateralUserList
    form.files = stored.files
    // The listed state is preferred to the one in the address, and `canChange` follows it.
    state.value = listedState ?? loanState

    // The stored product replaces the chosen one before `loadBank` reads it. The stored bank name
    // serves until that answer comes, or if it fails.
    productId = loanApplication.productId
    bankName = branch
    loadBank().catch(endFailure)
  }

  // Stays false for a new application even after it gets its number.
  const isReopened = Boolean(appid)
  return { form, status, load, ensureNumber, ensureBank, isCompany, canChange, isReopened }
}
