/** Loan applications, from their number to the bank's last word. */
import { timeFromNow } from '../../days.ts'
import { newId, Refusal, remembered } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import type { Member } from '../members/members.ts'
import { FINANCE_FILES, resultPage } from './financeReplies.ts'
import { branchById, productById } from './loanProducts.ts'
import { applicationOf, cardNumberOf, ENTRUSTMENT, STATE } from './loanRecords.ts'
import type { Loan } from './loanRecords.ts'
import { sampleLoans } from './sampleLoans.ts'

/** Oldest first. */
const kept = remembered(sampleLoans)
/** Numbers that were given out. One becomes a loan with its first save. */
const numbers = remembered(
  () => new Map<string, Pick<Loan, 'FIRMID' | 'productId' | 'bussinessId'>>(),
)

/**
 * The array itself and not a copy, so a change to a loan found here is a change to the kept loan.
 */
export const allLoans = (): Loan[] => kept.value

/**
 * The id is compared as text, so 8117 and '8117' find the same loan. No owner is checked here;
 * requests that come from a member go through ownLoan.
 */
export function loanById(appId: unknown): Loan | undefined {
  return kept.value.find((loan) => loan.appId === String(appId))
}

export function ownLoan(appId: unknown, { FIRMID }: Member): Loan {
  const loan = loanById(appId)
  // A missing loan yields undefined, which no member's number equals, so an unknown id and another
  // member's loan get the same refusal. Past this line the loan is known to exist.
  if (loan?.FIRMID !== FIRMID) throw new Refusal('贷款申请不存在')
  return loan
}

/** The branch that lends. */
export function lenderOf({ productId, bussinessId }: Loan): string {
  // A loan that was numbered without a branch falls back to the name of its product's bank.
  return bussinessId ? branchById(bussinessId).USER_NAME : productById(productId).bankName
}

export const bank = procedure<Loan>({
  address: '/sandbox/review-finance',
  rows: allLoans,
  // Both names of one loan: 8117 and DK20268117.
  idsOf: ({ appId, appNo }) => [appId, appNo],
  belongsTo: ({ FIRMID }, memberNumber) => FIRMID === memberNumber,
  stateKey: 'state',
  // Worked out for each loan, since the product decides where state 1 leads: 信用类 goes straight to
  // 6, the other kinds go to 8 and need agencies first. States without an entry, such as 8 to 10,
  // have no step of the bank's.
  steps: ({ productId }) => ({
    [STATE.submitted]: {
      next: productById(productId).kind === '信用类' ? STATE.approved : STATE.toEntrust,
      refused: STATE.notAccepted,
    },
    [STATE.reported]: { next: STATE.granted, refused: STATE.notApproved },
    [STATE.withdrawing]: { next: STATE.withdrawn },
  }),
})

/**
 * No loan exists yet after this. The number only remembers who asked, for which product and at
 * which branch, until firstSave picks it up.
 */
function giveNumber({ productId, bussinessId = '' }: Params, { FIRMID }: Member) {
  const number = newId()
  numbers.value.set(number, { FIRMID, productId: productById(productId).productId, bussinessId })
  return { errorCode: 0, data: number }
}

/**
 * Turns a given number into a draft with an empty application, which save fills right afterwards.
 * The number stays in the map, but save looks among the kept loans first, so a second save does
 * not come here again.
 */
function firstSave(appId: string, member: Member): Loan {
  const given = numbers.value.get(appId)
  if (given?.FIRMID !== member.FIRMID) throw new Refusal('申请编号无效')
  const loan: Loan = {
    ...given,
    appId,
    appNo: cardNumberOf(appId),
    state: STATE.draft,
    appliedAt: timeFromNow(0),
    application: applicationOf(appId, {}),
    entrustments: [],
    thaws: [],
  }
  // Added at the end to keep the oldest first; the member's list relies on that when it reverses
  // the order.
  kept.value.push(loan)
  return loan
}

/**
 * Typed as plain numbers, because a list of the literal states would not accept an arbitrary
 * loan.state in includes.
 */
const OPEN_TO_CHANGE: number[] = [
  STATE.draft,
  STATE.notAccepted,
  STATE.notReviewed,
  STATE.notApproved,
  STATE.withdrawn,
]

function save(sent: Params, member: Member) {
  const appId = String(sent.appId)
  const loan = loanById(appId) ? ownLoan(appId, member) : firstSave(appId, member)
  // Has to stand before the application is replaced, or a loan in the bank's hands would lose what
  // the bank is deciding on.
  if (!OPEN_TO_CHANGE.includes(loan.state)) throw new Refusal('该申请正在办理，不能修改')
  loan.application = applicationOf(appId, sent)
  // Only submitType 1 submits. Any other save keeps the state, so a loan in state 3 that is merely
  // saved stays in 3. A submission starts a new round: the date is renewed and earlier
  // entrustments are dropped.
  if (Number(sent.extraInfo?.submitType) === 1) {
    Object.assign(loan, { state: STATE.submitted, appliedAt: timeFromNow(0), entrustments: [] })
    bank.handIn(loan)
  }
  return { code: '1', msg: '保存成功' }
}

function withdraw(loan: Loan) {
  // Compares the numbers of the states, so only 0 and 1 pass. A draft is withdrawn at once (23),
  // while a submitted loan waits in 22 until the bank's step takes it to 23.
  if (loan.state > STATE.submitted) throw new Refusal('当前状态不能撤销')
  loan.state = loan.state === STATE.draft ? STATE.withdrawn : STATE.withdrawing
  bank.handIn(loan)
  return { data: 'success' }
}

/** The bank's own state while it waits for the agencies' reports. */
const REPORTS_MISSING = 6

function listRow(loan: Loan) {
  const { productName, kind, categoryId } = productById(loan.productId)
  const { applicantMoney, applicantYear } = loan.application.applicants
  // True for a loan in state 10 with a report already in, as in sample 8110, where the survey is
  // accepted and the appraisal reported; its row then carries 6 in place of 0.
  const lacksOneReport =
    loan.state === STATE.entrusted &&
    loan.entrustments.some(({ status }) => status === ENTRUSTMENT.reported)
  return {
    APPID: loan.appId,
    APPNO: loan.appNo,
    PRODUCT_NAME: productName,
    DICTITEMNAME: kind,
    CATEGORYID: categoryId,
    BANKNAME: lenderOf(loan),
    APPLICANTMONEY: applicantMoney,
    APPLICANTYEAR: applicantYear,
    APPLYDATE: loan.appliedAt,
    CURRENTSTATE: loan.state,
    BANKAPPROVALSTATE: lacksOneReport ? REPORTS_MISSING : 0,
  }
}

export const loans: Subject = {
  paths: {
    [`${FINANCE_FILES}/anon/saveLoanApplicationAnon`]: (sent, { member }) =>
      giveNumber(sent, member),
    [`${FINANCE_FILES}/anon/submitLoanInfo`]: (sent, { member }) => save(sent, member),
    [`${FINANCE_FILES}/anon/getApplicationData`]: ({ page, rows }, { member }) => {
      const own = kept.value.filter(({ FIRMID }) => FIRMID === member.FIRMID)
      // toReversed makes a new array, so the kept order is untouched. Total counts all of the
      // member's loans, not just those of the page.
      const list = resultPage(own.toReversed().map(listRow), page, rows)
      return { errorCode: 0, data: { ...list, total: own.length } }
    },
    [`${FINANCE_FILES}/index/updateByApplicationId`]: ({ applicationId }, { member }) =>
      withdraw(ownLoan(applicationId, member)),
  },
}
