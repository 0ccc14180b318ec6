/**
 * The state of a loan or a subsidy, which only the member's lists tell. That in a page's address may be
 * an old one, or anybody's making. Undefined for one that isn't among the latest.
 */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { $mallR386 } from '@/services/market'
import { recordsOf } from '@/services/recordPages'
import { ownKey } from '@/services/signIn/ownKey'
import type { LoanRow } from './loanCard'
import type { SubsidyRow } from './subsidyCard'

const LATEST = 100

export async function listedLoanState(id: Code): Promise<LoanRow['CURRENTSTATE']> {
  const asked = $mallR386.queryLoanList({ page: 1, rows: LATEST, firmid: ownKey('FIRMID') })
  const { data } = await recordsOf<LoanRow>(asked)
  return data.find(({ APPID }) => same(APPID, id))?.CURRENTSTATE
}

export async function listedSubsidyState(id: Code): Promise<Code | undefined> {
  const asked = $mallR386.queryDiscountList({ pageIndex: 1, pageSize: LATEST })
  const { data } = await recordsOf<SubsidyRow>(asked)
  return data.find(({ DISCOUNTID }) => same(DISCOUNTID, id))?.STATE
}
