/** The product that an application is for, and the number that the service gives out before it is filled in. */
import { accepted, ifAny } from '@/common/answers'
import { same } from '@/common/codes'
import { onPageShow } from '@/host/pageHooks'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'
import type { LoanProduct } from './products/loanProducts'

/**
 * The product and branch for which the page was opened. Others that are looked at above the page leave
 * theirs in the store, so these go back there each time it is shown.
 */
export function useChosenProduct() {
  const { loanType, loanTypeFor, appIdObj } = $store
  onPageShow(() => {
    $store.SET_LOANTYPE(loanType, loanTypeFor)
    $store.SET_APPIDOBJ(appIdObj)
  })
  return appIdObj
}

export async function loadProduct(productId: unknown): Promise<LoanProduct> {
  return (await ifAny($mallR386.queryLoanDetail({ productId }), ({ data }) => data?.data)) ?? {}
}

/** Every call makes a new number. */
export async function createNumber(reference: object): Promise<string> {
  const { data } = await accepted(
    $mallR386.createLoanApplyId(reference),
    (reply) => same(reply.errorCode, 0) && reply.data,
    undefined,
    '网络错误，请稍后再试',
  )
  return String(data)
}
