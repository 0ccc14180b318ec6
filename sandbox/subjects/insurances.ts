/**
 * Insurance applications and claims, under the names of the member's list. They are one kind of
 * record: a claim is in one of the states 8 to 13, 15 and 16.
 */
import { timeFromNow } from '../days.ts'
import { Refusal, remembered, removeRow, rowWithId } from '../frame.ts'
import type { Params, Subject } from '../frame.ts'
import { FINANCE_ADMIN, FINANCE_FILES, recordsPage } from './financeReplies.ts'

/**
 * The values are text because STATE is; a number would not be found by includes.
 */
const WITHDRAWABLE = ['1', '3', '5', '9', '11']
const DELETABLE = ['0', '2', '4', '6', '17', '8', '10', '12']

/**
 * Each pair is the product and its insurer. The fixed tuple type lets insuranceOf take both apart
 * by position.
 */
const PRODUCTS = [
  ['商品林综合保险', '青禾财产保险股份有限公司'],
  ['公益林综合保险', '云岭农业保险股份有限公司'],
  ['油茶特色保险', '翠屏相互保险社'],
] as const

type Seed = [memberNumber: string, state: number, isWithdrawn?: boolean]

/**
 * In the first eighteen the state equals the index, so state 5 has the id 9006. The six that
 * follow have the ids 9019 to 9024.
 */
const SEEDS: Seed[] = [
  ...Array.from({ length: 18 }, (_, state): Seed => ['38600001', state]),
  ['38600001', 1, true],
  ['38600001', 9, true],
  ...[0, 1, 14, 11].map((state): Seed => ['38600002', state]),
]

/**
 * Product and amount follow the index, not the state: index 4 gets the second product and the
 * amount 2. An application in state 0 has no amount yet.
 */
function insuranceOf([FIRMID, state, isWithdrawn]: Seed, index: number): Params {
  const [PRODUCTNAME, BANKNAME] = PRODUCTS[index % PRODUCTS.length]!
  return {
    FIRMID,
    INSURANCEID: String(9001 + index),
    INSURANCENO: `BX2026${9001 + index}`,
    CREATETIME: timeFromNow(-1 - index * 5),
    PRODUCTNAME,
    BANKNAME,
    LINQUANZAMOUNT: state === 0 ? '' : 1 + (index % 3),
    STATE: String(state),
    REPEALSTATE: isWithdrawn ? '1' : '',
  }
}

/** Newest first. */
const records = remembered(() => SEEDS.map(insuranceOf))

/**
 * The array is new but its rows are the stored ones. A change to a row therefore lasts, while
 * taking a row out of this array would not.
 */
const insurancesOf = (memberNumber: string) =>
  records.value.filter(({ FIRMID }) => FIRMID === memberNumber)

/**
 * Only the mark is set and STATE stays, so the row is still listed under its old state.
 */
function withdraw(record: Params): string {
  if (record.REPEALSTATE === '1') throw new Refusal('已申请撤销，请等待处理')
  if (!WITHDRAWABLE.includes(record.STATE)) throw new Refusal('当前状态不能撤销')
  record.REPEALSTATE = '1'
  return 'success'
}

/**
 * The row has to leave records.value itself, because the caller found it in a filtered copy.
 */
function remove({ STATE, INSURANCEID }: Params): string {
  if (!DELETABLE.includes(STATE)) throw new Refusal('当前状态不能删除')
  removeRow(records.value, 'INSURANCEID', INSURANCEID)
  return 'success'
}

export const insurances: Subject = {
  paths: {
    // A text such as '1,3' asks for the rows in either state; an empty or missing one matches
    // none.
    [`${FINANCE_ADMIN}/getInsuranceData`]: ({ page, rows, statsUserClaimeList }, { member }) => {
      const states = String(statsUserClaimeList).split(',')
      const found = insurancesOf(member.FIRMID).filter(({ STATE }) => states.includes(STATE))
      return recordsPage(found, page, rows)
    },
    // The id is looked up among the member's own rows only, here and for deletion below.
    [`${FINANCE_FILES}/anon/confirmCancelInsure`]: ({ insuranceId }, { member }) =>
      withdraw(rowWithId(insurancesOf(member.FIRMID), 'INSURANCEID', insuranceId)),
    [`${FINANCE_FILES}/insurance/delInsurance.action`]: ({ insuranceId }, { member }) =>
      remove(rowWithId(insurancesOf(member.FIRMID), 'INSURANCEID', insuranceId)),
  },
}
