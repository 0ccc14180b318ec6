/** Applications for a subsidy of loan interest, under the names of the member's list. */
import { timeFromNow } from '../days.ts'
import { Refusal, remembered, rowWithId } from '../frame.ts'
import type { Params, Subject } from '../frame.ts'
import { FINANCE_ADMIN, FINANCE_FILES, recordsPage } from './financeReplies.ts'
import { sampleMembers } from './sampleMembers.ts'

const WITHDRAWABLE = [1, 3, 4, 5, 6]
const PAID_OUT = 11

type Seed = [memberNumber: string, state: number, isWithdrawn?: boolean]

/**
 * The first member has one application in each state from 0 to 13 and a withdrawn one; the second
 * has three. Number, time and amount depend on the position, so new seeds belong at the end.
 */
const SEEDS: Seed[] = [
  ...Array.from({ length: 14 }, (_, state): Seed => ['38600001', state]),
  ['38600001', 1, true],
  ...[0, 1, PAID_OUT].map((state): Seed => ['38600002', state]),
]

function subsidyOf([FIRMID, STATE, isWithdrawn]: Seed, index: number): Params {
  // Grows by 5 a row, with 3 percent as subsidy: index 11 borrows 75 and gets 2.25. That row has
  // state 11, so the same 2.25 is also its workable amount.
  const borrowed = 20 + index * 5
  const subsidy = (borrowed * 3) / 100
  return {
    FIRMID,
    DISCOUNTID: String(8001 + index),
    DISCOUNTNO: `TX2026${8001 + index}`,
    CREATETIME: timeFromNow(-2 - index * 6),
    APPLICANTNAME: sampleMembers.find((member) => member.FIRMID === FIRMID)!.FIRMNAME,
    JKBSNUM: 1,
    JKHTMONEY: borrowed,
    JKPZMONEY: borrowed,
    TXMONEY: subsidy,
    WORKABLE_AMOUNT: STATE === PAID_OUT ? subsidy : null,
    STATE,
    REPEALSTATE: isWithdrawn ? 1 : 0,
  }
}

/** Newest first. */
const applications = remembered(() => SEEDS.map(subsidyOf))

const subsidiesOf = (memberNumber: string) =>
  applications.value.filter(({ FIRMID }) => FIRMID === memberNumber)

/**
 * Marks the request in `REPEALSTATE` and leaves `STATE` alone. State 4 can be withdrawn once, a
 * second try is refused, and state 2 is refused at once. The answer is bare text.
 */
function withdraw(application: Params): string {
  if (application.REPEALSTATE === 1) throw new Refusal('已申请撤销，请等待处理')
  if (!WITHDRAWABLE.includes(application.STATE)) throw new Refusal('当前状态不能撤销')
  application.REPEALSTATE = 1
  return 'success'
}

export const subsidies: Subject = {
  paths: {
    [`${FINANCE_ADMIN}/getDiscountData`]: ({ page, rows }, { member }) =>
      recordsPage(subsidiesOf(member.FIRMID), page, rows),
    [`${FINANCE_FILES}/anon/confirmCancel`]: ({ discountId }, { member }) =>
      withdraw(rowWithId(subsidiesOf(member.FIRMID), 'DISCOUNTID', discountId)),
  },
}
