/** The insurance products on offer, and where their two buttons lead. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import type { ServerRecord } from '@/common/records'
import { $routerX } from '@/common/router'
import { financeAnswer } from '@/sections/finance/replies'
import { FINANCE, openFinancePage, OWN_INSURANCES, withQuery } from '@/sections/finance/routes'
import { $mallR386 } from '@/services/market'

export type Filters = Record<'insureType' | 'bankId', Code>

export async function readProducts(filters: Partial<Filters>, pageNo: number, pageSize: number) {
  const asked = $mallR386.queryInsuranceList({ pageNo, pageSize, ...filters })
  const { result, totalPages } = await financeAnswer(asked, (reply) => Array.isArray(reply.result))
  // The service tells the number of pages, not that of the rows.
  return { data: result as ServerRecord[], count: (Number(totalPages) || 0) * pageSize }
}

/** Applications and claims for it are made outside the platform. */
const isOutside = (product: ServerRecord) => same(product.IS_EXTERNAL, 1)

function named({ PRODUCT_NAME, ID, PRODUCT_ID }: ServerRecord) {
  return { name: PRODUCT_NAME, fkBankId: ID, fkProductId: PRODUCT_ID }
}

function openIntroduction(page: string, query: Record<string, unknown>): void {
  $routerX.push({ route: withQuery(`${FINANCE}/${page}`, query) })
}

export function insure(product: ServerRecord): void {
  if (!isOutside(product)) return openFinancePage('personal-insurance-apply', named(product))
  openIntroduction('loan_introduce', { id: product.PRODUCT_ID, type: 'insurance' })
}

/** Who comes from the finance pages ("1") claims on an insurance of their own. */
export function claim(product: ServerRecord, comeFrom: Code): void {
  if (same(comeFrom, 1)) {
    $routerX.redirectTo({ route: OWN_INSURANCES })
  } else if (isOutside(product)) openIntroduction('claim-introduce', { id: product.PRODUCT_ID })
  else openFinancePage('claim-apply', { ...named(product), company: product.NAME })
}
