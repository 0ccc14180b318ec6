/** Applications for a subsidy of loan interest, from the draft to the payment. */
import { timeFromNow } from '../../days.ts'
import { newId, Refusal, remembered, rowWithId } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import type { Step } from '../../steps.ts'
import type { Member } from '../members/members.ts'
import { attachmentsOf } from './financeAttachments.ts'
import { FINANCE_ADMIN, FINANCE_FILES, innerSuccess, recordsPage } from './financeReplies.ts'
import { sampleSubsidies } from './sampleSubsidies.ts'
import type { Subsidy } from './sampleSubsidies.ts'
import { SUBSIDY_MODULE } from './subsidyRegister.ts'

/**
 * Only the states that the code below speaks of by name; the steps between them appear as bare
 * numbers.
 */
const [DRAFT, SUBMITTED, PAID_OUT, WITHDRAWING, WITHDRAWN] = [0, 1, 11, 12, 13]
const OPEN_TO_CHANGE = [DRAFT, 3, WITHDRAWN]
const WITHDRAWABLE = [SUBMITTED, 3, 4, 5, 6]

/** Three reviews, the calculation, and the money's way from the province down to the county. */
const STEPS: Record<number, Step> = {
  [SUBMITTED]: { next: 3, refused: 2 },
  3: { next: 5, refused: 4 },
  5: { next: 7, refused: 6 },
  7: { next: 8 },
  8: { next: 9 },
  9: { next: 10 },
  10: { next: PAID_OUT },
  [WITHDRAWING]: { next: WITHDRAWN },
}

/** Newest first. */
const applications = remembered(sampleSubsidies)

const cardNumberOf = ({ DISCOUNTID }: Subsidy) => `TX2026${DISCOUNTID}`

const subsidiesOf = ({ FIRMID }: Member) =>
  applications.value.filter((subsidy) => subsidy.FIRMID === FIRMID)

/**
 * Searches only among the member's own applications, so another member's id is no match.
 */
const ownSubsidy = (id: unknown, member: Member) =>
  rowWithId(subsidiesOf(member), 'DISCOUNTID', id) as Subsidy

const offices = procedure<Subsidy>({
  address: '/sandbox/review-subsidy',
  // A function, because save puts a new array in place of the old one; an array passed once would
  // soon be out of date.
  rows: () => applications.value,
  // Both names of one application: 8001 and TX20268001.
  idsOf: (subsidy) => [subsidy.DISCOUNTID, cardNumberOf(subsidy)],
  belongsTo: ({ FIRMID }, memberNumber) => FIRMID === memberNumber,
  stateKey: 'STATE',
  // While a withdrawal is awaited, the usual way is replaced by a single step. An application in
  // state 5 then goes to 13 and not to 7, and there is no refusal.
  steps: ({ STATE, REPEALSTATE }) => (REPEALSTATE === 1 ? { [STATE]: { next: WITHDRAWN } } : STEPS),
  // Clears the flag after the step, or the next look at the steps would still offer the
  // withdrawal. void drops the value of the assignment.
  onStep: (subsidy) => void (subsidy.REPEALSTATE = 0),
})

/**
 * Ids that came with the contract or its vouchers are kept, so a second save does not rename them;
 * only missing ones are made. Without vouchers the list becomes an empty one, which detailOf needs
 * in order to map over it.
 */
function withIds({ discountLoanVoucherList = [], ...contract }: Params): Params {
  return {
    ...contract,
    discountLoanId: contract.discountLoanId ?? newId(),
    discountLoanVoucherList: discountLoanVoucherList.map((voucher: Params) => ({
      ...voucher,
      loanVoucherId: voucher.loanVoucherId ?? newId(),
    })),
  }
}

function save({ discountId, discounts, discountLoanList, extraInfo }: Params, member: Member) {
  if (!discounts || !Array.isArray(discountLoanList)) throw new Refusal('申请资料不完整')
  // An id means a change to an application of the member's own; without one a new application
  // begins.
  const stored = discountId ? ownSubsidy(discountId, member) : undefined
  if (stored && !OPEN_TO_CHANGE.includes(stored.STATE)) {
    throw new Refusal('该申请正在办理，不能修改')
  }
  // A stored application is changed in place and keeps its number and owner, while its contents
  // are replaced as a whole. submitType 1 submits, anything else makes it a draft.
  const subsidy = Object.assign(stored ?? { FIRMID: member.FIRMID, DISCOUNTID: newId() }, {
    CREATETIME: timeFromNow(0),
    STATE: Number(extraInfo?.submitType) === 1 ? SUBMITTED : DRAFT,
    REPEALSTATE: 0,
    discounts,
    discountLoanList: discountLoanList.map(withIds),
  })
  // The saved application moves to the front, which keeps the newest first. For a new one stored
  // is undefined, so the filter removes nothing.
  applications.value = [subsidy, ...applications.value.filter((each) => each !== stored)]
  offices.handIn(subsidy)
  return { code: 1, msg: '保存成功' }
}

/**
 * Leaves the state as it is and only raises the flag; the offices' next step then leads to 13.
 */
function withdraw(subsidy: Subsidy): string {
  // Needs a check of its own, since the state of a waiting application has not changed and would
  // pass the next line again.
  if (subsidy.REPEALSTATE === 1) throw new Refusal('已申请撤销，请等待处理')
  if (!WITHDRAWABLE.includes(subsidy.STATE)) throw new Refusal('当前状态不能撤销')
  subsidy.REPEALSTATE = 1
  offices.handIn(subsidy)
  return 'success'
}

/**
 * The contracts are taken out only to keep them off the row. WORKABLE_AMOUNT stays null until the
 * state is 11, when it equals the subsidy.
 */
function listRow(subsidy: Subsidy) {
  const { discounts, discountLoanList: _, ...row } = subsidy
  return {
    ...row,
    DISCOUNTNO: cardNumberOf(subsidy),
    APPLICANTNAME: discounts.applicantName,
    JKBSNUM: discounts.jkbsNum,
    JKHTMONEY: discounts.jkhtMoney,
    JKPZMONEY: discounts.jkpzMoney,
    TXMONEY: discounts.txMoney,
    WORKABLE_AMOUNT: row.STATE === PAID_OUT ? discounts.txMoney : null,
  }
}

/**
 * What was sent as uploadIds is read again as attachment; the ids themselves are left out.
 */
function withFiles({ uploadIds, ...owner }: Params): Params {
  return { ...owner, attachment: attachmentsOf(uploadIds, SUBSIDY_MODULE) }
}

/**
 * The two dates come back under other names than they were sent with: indateStart becomes
 * discountIndateStart, and the end likewise.
 */
function voucherAsRead({ indateStart, indateEnd, ...voucher }: Params): Params {
  return { ...withFiles(voucher), discountIndateStart: indateStart, discountIndateEnd: indateEnd }
}

/**
 * Files are resolved on three levels: application, contract and voucher. The id is set after the
 * spread, so it wins over a discountId among the sent fields.
 */
function detailOf({ DISCOUNTID, discounts, discountLoanList }: Subsidy): Params {
  return {
    ...withFiles(discounts),
    discountId: DISCOUNTID,
    discountLoanList: discountLoanList.map((contract) => ({
      ...withFiles(contract),
      discountLoanVoucherList: contract.discountLoanVoucherList.map(voucherAsRead),
    })),
  }
}

export const subsidies: Subject = {
  paths: {
    [`${FINANCE_ADMIN}/getDiscountData`]: ({ page, rows }, { member }) =>
      recordsPage(subsidiesOf(member).map(listRow), page, rows),
    [`${FINANCE_ADMIN}/getDiscountInfo`]: ({ discountId }, { member }) =>
      innerSuccess({ discount: detailOf(ownSubsidy(discountId, member)) }),
    [`${FINANCE_FILES}/anon/submitDiscountInfo`]: (sent, { member }) => save(sent, member),
    [`${FINANCE_FILES}/anon/confirmCancel`]: ({ discountId }, { member }) =>
      withdraw(ownSubsidy(discountId, member)),
  },
}
