/** The record of a loan form: a new application, or the stored one that the page's address names. */
import { reactive } from 'vue'
import { endFailure } from '@/common/failures'
import { useDraft } from '@/components/form/useDraft'
import { useLoad } from '@/components/page/useLoad'
import { onPageClose, onPageLoad, usePage } from '@/host/pageHooks'
import { createNumber, loadProduct } from '@/sections/finance/applicationNumber'
import type { LoanKind } from '@/sections/finance/loanKinds'
import { $api } from '@/services/trading'
import { $store } from '@/store'
import { isOrganisation } from '@/store/member'
import { borrowerOf, isOpenToChange, newApplication, storedApplication } from './application'
import { readApplication } from './readApplication'

export function useApplication(kind: LoanKind) {
  const page = usePage()
  const { id, appid, address = '', loanState = '0' } = page.options
  const isCompany = isOrganisation($store.userInfo)
  const canChange = !appid || isOpenToChange(loanState)
  const reference = $store.appIdObj
  const handedOver = $store.infoParamsToLoanapply

  const form = reactive(newApplication(kind.name))
  const { applicants } = form

  const { status, load } = useLoad(reopen)
  if (!appid) status.value = 'ready'
  // The draft begins before the profile hands over, so that a reload brings that back too.
  useDraft(form, { ready: () => status.value === 'ready' && canChange })

  onPageLoad(() => {
    Object.assign(applicants, handedOver)
    if (appid) return load()
    applicants.bContactPhone ||= $store.userInfo.MOVETEL ?? ''
    return id === undefined ? undefined : begin().catch(endFailure)
  })
  onPageClose(() => $store.setApplicationNumber(''))

  async function begin(): Promise<void> {
    if (kind.name === 'pledge') offerAccountAddress().catch(endFailure)
    await loadProduct(reference.productId)
    if (kind.name !== 'pledge') offerAddress()
    await ensureNumber()
  }

  async function offerAccountAddress(): Promise<void> {
    const { essentialInfo } = await $api.queryAccountInfo()
    offerAddress(essentialInfo?.detail?.ADDRESS)
  }

  /** An organisation doesn't see the row, so it takes no address that a mere link has brought. */
  function offerAddress(fallback = ''): void {
    const isTrusted = !isCompany || 'orgName' in handedOver
    applicants.bAddress ||= (isTrusted && address) || fallback
  }

  let numbering: Promise<unknown> | undefined

  /** Resolves once the application has its number; one request for it runs at a time. */
  async function ensureNumber(): Promise<void> {
    if (applicants.APPID) return
    numbering ??= createNumber({ firmid: $store.userInfo.FIRMID, ...reference })
      .then((number) => (applicants.APPID = number))
      .finally(() => (numbering = undefined))
    await numbering
  }

  async function reopen(): Promise<void> {
    // Another application's number must not go with this one's lookups.
    $store.setApplicationNumber('')
    const { bankName, loanApplication } = await readApplication(appid!, page)
    const stored = storedApplication(loanApplication, kind.name)
    Object.assign(applicants, stored.applicants, { APPID: appid })
    applicants.bContactPhone ||= $store.userInfo.MOVETEL ?? ''
    form.collateralUserList = stored.collateralUserList
    form.files = stored.files

    const { productId } = loanApplication
    $store.SET_APPIDOBJ({ productId, bussinessId: '' })
    $store.SET_AGREEDATA({ ...borrowerOf(applicants, isCompany), bankName })
    loadProduct(productId).catch(endFailure)
  }

  return { form, status, load, ensureNumber, isCompany, canChange, isReopened: Boolean(appid) }
}
