/** The product that an application is for, and the number that the service gives out before it is filled in. */
import type { ServerRecord } from '@/common/records'
import { setStored } from '@/host/storage'
import { financeAnswer, hasNoErrorCode } from './replies'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'

/** Under these keys the device keeps the chosen product, and the number of the new application. */
export const PRODUCT_KEY = 'APPIDOBJ'
export const NUMBER_KEY = 'applicants_APPID'

/** Asks for a product, whose bank the undertaking then names. */
export async function loadProduct(productId: unknown): Promise<ServerRecord> {
  const { data } = await financeAnswer($mallR386.queryLoanDetail({ productId }), 200)
  const product: ServerRecord = data?.data ?? {}
  $store.SET_AGREEDATA({ bankName: product.bankName })
  return product
}

/** Every call makes a new number. */
export async function createNumber(reference: object): Promise<string> {
  const { data } = await financeAnswer(
    $mallR386.createLoanApplyId(reference),
    (reply) => hasNoErrorCode(reply) && reply.data,
    '网络错误，请稍后再试',
  )
  setStored(NUMBER_KEY, String(data))
  return String(data)
}
