/**
 * A loan in every state for the first two sample members. Its id tells whose it is and its state:
 * 8117 is the first member's in state 17, 8200 the second member's draft.
 */
import { timeFromNow } from '../../days.ts'
import type { Params } from '../../frame.ts'
import type { Member } from '../members/members.ts'
import { sampleMembers } from '../members/sampleMembers.ts'
import { certificatesOf } from '../platform/certificates.ts'
import { lookupItem } from './collateral.ts'
import { sampleUpload } from './financeAttachments.ts'
import { productById } from './loanProducts.ts'
import { applicationOf, cardNumberOf, ENTRUSTMENT, STATE } from './loanRecords.ts'
import type { Entrustment, Loan } from './loanRecords.ts'

/**
 * The product, the model code, the sum and the term go together here, so two sample loans of one
 * kind differ in borrower, state and date but not in these.
 */
const KINDS = {
  mortgage: { productId: '7001', modelCode: '00', money: 80, years: 5 },
  pledge: { productId: '7002', modelCode: '01', money: 30, years: 3 },
  credit: { productId: '7003', modelCode: '04', money: 10, years: 2 },
}

type Kind = keyof typeof KINDS

/** The person mostly mortgages, the organisation mostly pledges. */
function kindOf({ FIRMKIND }: Member, state: number): Kind {
  // Credit loans need no agencies, so none of the states listed in PROGRESS may appear here.
  if ([2, 5, 6, 15].includes(state)) return 'credit'
  // Two yes-or-no answers are compared. In state 3 a person gets a pledge and an organisation a
  // mortgage; in state 17 it is the other way round.
  return (FIRMKIND === '0') === [3, 10, 19].includes(state) ? 'pledge' : 'mortgage'
}

/**
 * Fields are named as a form sends them. applicationOf turns bContactPhone into bcontactPhone and
 * treats bIdentity and bAddress alike, so later readers must use the small letter.
 */
function borrowerOf({ FIRMKIND, FIRMNAME, MOVETEL, profile }: Member, kind: Kind): Params {
  const address = `青禾省云岭市松溪县${profile.ADDRESS}`
  if (FIRMKIND === '0') {
    return {
      borrowerName: FIRMNAME,
      bIdentity: profile.CARDID,
      bContactPhone: MOVETEL,
      bAddress: address,
      uploadIds: [
        sampleUpload('00', '身份证正面.jpg', 'idcard-front'),
        sampleUpload(kind === 'credit' ? '01' : '08', '身份证反面.jpg', 'idcard-back'),
      ],
    }
  }
  // The member's one phone number serves both as the contact's and as the organisation's.
  return {
    orgName: FIRMNAME,
    socialCreditCode: profile.CARDID,
    lawPersonName: profile.RIGHTPERSON,
    lawPersonIdentity: profile.RIGHTCARDID,
    bContactPhone: MOVETEL,
    orgContactPhone: MOVETEL,
    orgAddress: address,
    uploadIds: [
      sampleUpload('07', '营业执照.jpg'),
      sampleUpload('06', '法人身份证正面.jpg', 'idcard-front'),
      sampleUpload('12', '法人身份证反面.jpg', 'idcard-back'),
    ],
  }
}

/**
 * Takes the member's first certificate as collateral, so each sample borrower must have at least
 * one.
 */
function holderOf(member: Member, kind: Kind): Params {
  const { collateralModel, placeModelList } = lookupItem(certificatesOf(member)[0]!)
  // The parcels go under mortgageList, where the requests for release look for them.
  const warrant = {
    ...collateralModel,
    mortgageScope: '0',
    paymentType: '0',
    insuranceState: '1',
    mortgageList: placeModelList,
  }
  const compensation = {
    moneyPerMu: '16',
    bankAccount: member.FIRMNAME,
    bankName: member.profile.SUBBRANCHBANK,
    bankAccountEarn: member.profile.BANKACCTNO,
  }
  // Only a pledge carries the compensation fields. For the other kinds the condition is false, and
  // spreading false adds nothing.
  return {
    isRightPerson: '1',
    idType: '0',
    collateralList: [warrant],
    ...(kind === 'pledge' && compensation),
  }
}

/** How far survey and appraisal have come in the states that need agencies. */
const PROGRESS: Record<number, [survey: number, appraisal: number]> = {
  [STATE.toAnswer]: [ENTRUSTMENT.toAnswer, ENTRUSTMENT.accepted],
  [STATE.entrusted]: [ENTRUSTMENT.accepted, ENTRUSTMENT.reported],
  [STATE.reported]: [ENTRUSTMENT.reported, ENTRUSTMENT.reported],
  [STATE.granted]: [ENTRUSTMENT.reported, ENTRUSTMENT.reported],
}

/** The sample agency surveys; the one without a member appraises. */
const AGENCIES = ['5001', '5002']

/**
 * The position in the pair is the service. Loan 8110 gets 81100, a survey by agency 5001 in status
 * 2, and 81101, an appraisal by 5002 in status 3. A state without progress gets an empty list.
 */
function entrustmentsOf(appId: string, state: number): Entrustment[] {
  return (PROGRESS[state] ?? []).map((status, service) => ({
    id: `${appId}${service}`,
    appId,
    agencyId: AGENCIES[service]!,
    service,
    status,
  }))
}

function sampleLoan(member: Member, state: number): Loan {
  // The state is padded to two digits so that all ids have the same length: a member number ending
  // in 1 and state 3 give 8103. Ids stay distinct only as long as the sample members' last digits
  // differ.
  const appId = `8${member.FIRMID.at(-1)}${String(state).padStart(2, '0')}`
  const kind = kindOf(member, state)
  const { productId, modelCode, money, years } = KINDS[kind]
  // These belong to the loan itself, not to the borrower or holder, and a credit loan is given
  // none of them.
  const documents = [sampleUpload('19', '内部决议.jpg'), sampleUpload('26', '流转合同.jpg')]
  // The application runs through applicationOf like one that a member sends, so samples and saved
  // loans have the same shape. The model code must sit in extraInfo, because it is read there for
  // the files of every owner.
  return {
    appId,
    appNo: cardNumberOf(appId),
    FIRMID: member.FIRMID,
    productId,
    bussinessId: `${productById(productId).bankId}-580102`,
    state,
    appliedAt: timeFromNow(-1.3 - state * 6.1),
    application: applicationOf(appId, {
      applicants: { ...borrowerOf(member, kind), applicantMoney: money, applicantYear: years },
      collateralUserList: [holderOf(member, kind)],
      uploadIds: kind === 'credit' ? [] : documents,
      extraInfo: { modelCode },
    }),
    entrustments: entrustmentsOf(appId, state),
    thaws: [],
  }
}

export function sampleLoans(): Loan[] {
  // Highest state first. The date lies further back the higher the state is (1.3 for state 0,
  // 141.6 for state 23), so this order is the oldest-first one that the kept loans need.
  const states = Array.from({ length: STATE.withdrawn + 1 }, (_, state) => state).toReversed()
  const borrowers = sampleMembers.slice(0, 2)
  // Both members' loans of one state stand side by side: 24 states for two members make 48 loans.
  return states.flatMap((state) => borrowers.map((member) => sampleLoan(member, state)))
}
