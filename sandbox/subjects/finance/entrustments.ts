/** The survey and the appraisal that a borrower entrusts to agencies, and what those do with them. */
import { newId, Refusal, rowsOfPage } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import type { Member } from '../members/members.ts'
import { approvedAgencies } from './financeAgencies.ts'
import { attachmentsOf } from './financeAttachments.ts'
import { FINANCE_ADMIN, FINANCE_FILES, innerSuccess } from './financeReplies.ts'
import { ENTRUSTMENT, STATE } from './loanRecords.ts'
import type { Entrustment, Loan } from './loanRecords.ts'
import { allLoans, bank, lenderOf, loanById, ownLoan } from './loans.ts'

/**
 * Entrustments are kept only inside their loans. They are gathered anew at each call, so a list
 * that `entrust` or `moveLoan` has replaced counts at once.
 */
const allEntrustments = () => allLoans().flatMap(({ entrustments }) => entrustments)
/**
 * `entrust` copies `appId` from the loan itself, which is why the result is taken to exist.
 */
const loanOf = ({ appId }: Entrustment) => loanById(appId)!

/**
 * Undefined for a member whose organisation has no approved registration. `rowsFor` then shows
 * nothing, and `act` finds no entrustment that belongs to the member.
 */
function agencyOf({ FIRMID }: Member): string | undefined {
  return approvedAgencies().find((agency) => agency.FIRMID === FIRMID)?.registerId
}

/**
 * An approved agency without a `FIRMID` counts as no member, and that decides who takes its steps.
 */
function isMember(agencyId: string): boolean {
  return approvedAgencies().some(({ registerId, FIRMID }) => registerId === agencyId && FIRMID)
}

/** The loan is as far as the slower of its agencies. A refusal by one ends both entrustments. */
function moveLoan(entrustment: Entrustment): void {
  const loan = loanOf(entrustment)
  if (entrustment.status === ENTRUSTMENT.refused) {
    // Emptying the list takes away the other agency's entrustment too. The state goes back to the
    // one that `entrust` demands, so the borrower can choose again.
    Object.assign(loan, { state: STATE.toEntrust, entrustments: [] })
    return
  }
  // The minimum is the slowest only as long as the status numbers rise from waiting through
  // accepted to reported. With one agency reported and the other accepted it is accepted, so the
  // loan stays entrusted. While one has still to answer, neither case below applies and the state
  // is left alone.
  const slowest = Math.min(...loan.entrustments.map(({ status }) => status))
  if (slowest === ENTRUSTMENT.accepted) loan.state = STATE.entrusted
  if (slowest === ENTRUSTMENT.reported) {
    loan.state = STATE.reported
    // The bank gets the loan only once the last report is in.
    bank.handIn(loan)
  }
}

/**
 * A refusal is possible only before acceptance. Reported and refused entrustments have no further
 * step.
 */
const OWN_STEPS = {
  [ENTRUSTMENT.toAnswer]: { next: ENTRUSTMENT.accepted, refused: ENTRUSTMENT.refused },
  [ENTRUSTMENT.accepted]: { next: ENTRUSTMENT.reported },
}

/** An agency that is no member acts by itself, like the bank. */
const outsideAgencies = procedure<Entrustment>({
  address: '/sandbox/review-finance',
  rows: allEntrustments,
  // An entrustment goes by its own id or by either number of its loan, so a loan's number stands
  // for both of its entrustments.
  idsOf: (entrustment) => [entrustment.id, entrustment.appId, loanOf(entrustment).appNo],
  belongsTo: (entrustment, memberNumber) => loanOf(entrustment).FIRMID === memberNumber,
  stateKey: 'status',
  // A member agency gets no automatic steps here, because its own people move the entrustment
  // through `act`.
  steps: ({ agencyId }) => (isMember(agencyId) ? {} : OWN_STEPS),
  onStep: moveLoan,
})

// ---------------------------------------------------------------- the borrower

function agenciesToChoose({ state }: Params) {
  // The form counts services from 1 and the qualifications count from 0, so `state` '1' lists the
  // agencies for surveys and '2' those for appraisals.
  const agencies = approvedAgencies(Number(state) - 1)
  return [
    { id: '', text: '请选择' },
    ...agencies.map(({ registerId, agencyName }) => ({ id: registerId, text: agencyName })),
  ]
}

/**
 * The place of an agency in `agencyIds` is its service: the first does the survey (0), the second
 * the appraisal (1). The state check keeps a second submission from replacing entrustments that
 * are already under way.
 */
function entrust(loan: Loan, agencyIds: string[]) {
  if (loan.state !== STATE.toEntrust) throw new Refusal('该申请当前不能委托，请勿重复提交')
  loan.entrustments = agencyIds.map((agencyId, service) => {
    // A refusal here leaves the loan as it was, since its list is assigned only after all agencies
    // have passed.
    if (!approvedAgencies(service).some(({ registerId }) => registerId === agencyId)) {
      throw new Refusal('所选中介机构不能承接该业务')
    }
    return { id: newId(), appId: loan.appId, agencyId, service, status: ENTRUSTMENT.toAnswer }
  })
  loan.state = STATE.toAnswer
  // All entrustments are handed in, whoever the agency is. `steps` then sorts out which of them
  // move by themselves.
  loan.entrustments.forEach(outsideAgencies.handIn)
  return { msg: '委托成功' }
}

// ---------------------------------------------------------------- the agency

function listRow(loan: Loan, entrustment?: Entrustment) {
  // Without an entrustment the row has an empty `ID` and status 0, which places the loan among
  // those that still wait for agencies.
  const { borrowerName, orgName, applicantMoney, bcontactPhone } = loan.application.applicants
  return {
    ID: entrustment?.id ?? '',
    STATUS: entrustment?.status ?? 0,
    AGENCY_SERVE: entrustment?.service,
    APP_ID: loan.appId,
    APP_NO: loan.appNo,
    CREATE_TIME: new Date(loan.appliedAt).getTime(),
    APP_USER_NAME: orgName || borrowerName,
    APPLICANT_MONEY: applicantMoney,
    B_CONTACT_PHONE: bcontactPhone,
    AGENCY_INVESTIGATION: 1,
    AGENCY_ASSESSMENT: 1,
    AGENCY_GUARANTEE: 0,
    AGENCY_ACQUISITION: 0,
  }
}

/** The rows of all four tabs, newest first: loans that wait for agencies, and the member's own. */
function rowsFor(member: Member) {
  const agency = agencyOf(member)
  if (!agency) return []
  return allLoans()
    .toReversed()
    .flatMap((loan) => {
      // A loan without agencies is shown to every approved agency. Once entrusted, it gives one
      // row for each entrustment that this agency holds, so an agency chosen for both services
      // sees two rows.
      if (loan.state === STATE.toEntrust) return listRow(loan)
      const own = loan.entrustments.filter(({ agencyId }) => agencyId === agency)
      return own.map((entrustment) => listRow(loan, entrustment))
    })
}

/** The agency's step, which its service answers with a bare text. */
function act(id: unknown, member: Member, from: number, to: number): string {
  const entrustment = allEntrustments().find((each) => each.id === String(id))
  // An unknown id and an entrustment of another agency get the same answer, so the text does not
  // tell that the latter exists.
  if (!entrustment || entrustment.agencyId !== agencyOf(member)) return '委托不存在或已结束'
  // `from` keeps a step from being taken twice: a second click on accept finds the status already
  // moved on and changes nothing.
  if (entrustment.status !== from) return '该委托已处理，请返回刷新'
  entrustment.status = to
  // The new status has to be set first, because `moveLoan` reads it from the entrustment and its
  // loan.
  moveLoan(entrustment)
  return 'SUCCESS'
}

/** An application is read by its borrower, and by the agencies that have it in a tab. */
function loanInfo({ loanId }: Params, member: Member) {
  const loan = loanById(loanId)
  // The borrower is checked first, then the agency's rows. A loan that does not exist is turned
  // away by the next line, whatever this one yields.
  const mayRead =
    loan?.FIRMID === member.FIRMID || rowsFor(member).some(({ APP_ID }) => APP_ID === loan?.appId)
  if (!loan || !mayRead) return { code: 200, data: { code: 0, msg: '贷款申请不存在' } }
  return innerSuccess({
    bankName: lenderOf(loan),
    loanApplication: { productId: loan.productId, ...loan.application },
  })
}

const { toAnswer, accepted, reported, refused } = ENTRUSTMENT

export const entrustments: Subject = {
  paths: {
    [`${FINANCE_ADMIN}/loanInfo`]: (sent, { member }) => loanInfo(sent, member),
    [`${FINANCE_FILES}/index/getTypeCombobox`]: agenciesToChoose,
    [`${FINANCE_FILES}/anon/saveAgency`]: ({ appId, id1, id2 }, { member }) =>
      entrust(ownLoan(appId, member), [id1, id2]),
    [`${FINANCE_FILES}/anon/entrustListData`]: ({ modelType, page, rows }, { member }) => {
      // `modelType` is the status number of the tab, with '0' for the loans that wait for
      // agencies. The total counts the whole tab, not just the page.
      const inTab = rowsFor(member).filter(({ STATUS }) => STATUS === Number(modelType))
      return { total: inTab.length, rows: rowsOfPage(inTab, page, rows) }
    },
    [`${FINANCE_FILES}/anon/updateLoanApplication`]: ({ Id }, { member }) =>
      act(Id, member, toAnswer, accepted),
    [`${FINANCE_FILES}/anon/agencyRefuse`]: ({ id }, { member }) =>
      act(id, member, toAnswer, refused),
    // `attachmentsOf` drops ids that it does not know, so two ids of which one is unknown count as
    // one file and are turned away. Only the count matters here, hence the empty module code.
    [`${FINANCE_FILES}/anon/saveReport`]: ({ agencydeleId, attachId }, { member }) =>
      attachmentsOf(attachId, '').length < 2
        ? '请上传中介报告和资产明细表'
        : act(agencydeleId, member, accepted, reported),
  },
}
