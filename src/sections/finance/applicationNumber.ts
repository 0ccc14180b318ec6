/** The product that an application is for, and the number that the service gives out before it is filled in. */
import { $mallR386 } from '@/services/market'
import type { LoanProduct } from './products/loanProducts'
import { financeAnswer, hasNoErrorCode } from './replies'

export async function loadProduct(productId: unknown): Promise<LoanProduct> {
  const { data } = await financeAnswer($mallR386.queryLoanDetail({ productId }), 200)
  return data?.data ?? {}
}

/** Every call makes a new number. */
export async function createNumber(reference: object): Promise<string> {
  const { data } = await financeAnswer(
    $mallR386.createLoanApplyId(reference),
    (reply) => hasNoErrorCode(reply) && reply.data,
    '网络错误，请稍后再试',
  )
  return String(data)
}
