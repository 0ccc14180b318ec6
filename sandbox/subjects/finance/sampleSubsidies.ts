/** Subsidy applications in every state, as their forms would have sent them. */
import { timeFromNow } from '../../days.ts'
import type { Params } from '../../frame.ts'
import { sampleMembers } from '../members/sampleMembers.ts'
import { sampleUpload } from './financeAttachments.ts'
import { CONTRACT_FILES, SUBSIDY_YEAR } from './subsidyRegister.ts'

/**
 * The fields in capitals go into a list row under their own names, whereas the sent parts are
 * reshaped before they are read again.
 */
export interface Subsidy {
  FIRMID: string
  DISCOUNTID: string
  /**
   * Renewed by each save, so it tells the last save and not the first.
   */
  CREATETIME: string
  STATE: number
  /** 1 while the member waits for a withdrawal to be granted. */
  REPEALSTATE: number
  /** The application's own fields and its contracts, as they were sent. */
  discounts: Params
  /**
   * Each contract holds its own vouchers in discountLoanVoucherList.
   */
  discountLoanList: Params[]
}

/**
 * The flag marks a withdrawal that is still awaited; it does not change the state.
 */
type Seed = [memberNumber: string, state: number, isWithdrawn?: boolean]

/**
 * States 0 to 13 for the first member, one more in state 1 with a withdrawal pending, and three
 * for the second member. The order counts, because a seed's position sets its id, its age and its
 * sum.
 */
const SEEDS: Seed[] = [
  ...Array.from({ length: 14 }, (_, state): Seed => ['38600001', state]),
  ['38600001', 1, true],
  ...[0, 1, 11].map((state): Seed => ['38600002', state]),
]

/**
 * The same array stands in every person's sample, so it must not be changed in place.
 */
const APPLICANT_FILES = [
  sampleUpload('00', '身份证正面.jpg', 'idcard-front'),
  sampleUpload('08', '身份证反面.jpg', 'idcard-back'),
  sampleUpload('05', '征信报告.jpg'),
  sampleUpload('13', '贴息补助承诺书.jpg'),
]

const PERSON = {
  applicantAddress: '松溪县松源镇桥头村12号',
  isConsistent: '1',
  uploadIds: APPLICANT_FILES,
}

/**
 * An organisation acts through an operator, hence the operator's identity card and the letter of
 * authority on top of the applicant's files.
 */
const ORGANISATION = {
  orgAddress: '松溪县竹口镇黄田村文化路8号',
  operatorName: '吴晓梅',
  operatorPhone: '13800000012',
  operatorIdentity: '580102199010090049',
  operatorAddress: '松溪县竹口镇黄田村26号',
  uploadIds: [
    ...APPLICANT_FILES,
    sampleUpload('07', '营业执照.jpg'),
    sampleUpload('01', '经办人身份证正面.jpg', 'idcard-front'),
    sampleUpload('09', '经办人身份证反面.jpg', 'idcard-back'),
    sampleUpload('14', '授权委托书.jpg'),
  ],
}

/** A loan of three years, drawn at once, with the interest of 365 days settled. */
function contractOf(id: string, loanMoney: number, subsidy: number): Params {
  // With 2025 as the subsidy year the loan runs from 2024-03-18 to 2027-03-17, so the whole
  // subsidy year lies within it.
  const [start, end] = [`${SUBSIDY_YEAR - 1}-03-18`, `${SUBSIDY_YEAR + 2}-03-17`]
  // Day 365 of the year is 31 December, or 30 December in a leap year, which keeps the period in
  // step with discountYear. It is built in UTC because toISOString writes UTC; a local date could
  // slip by a day. The sums are texts: a loan of 20 gives '0.84' interest and '0.60' subsidy.
  const voucher = {
    loanVoucherId: `${id}11`,
    loanVoucherNo: `JJ${id}01`,
    loanIndateStart: start,
    loanIndateEnd: end,
    loanMoney,
    refundType: '1',
    indateStart: `${SUBSIDY_YEAR}-01-01`,
    indateEnd: new Date(Date.UTC(SUBSIDY_YEAR, 0, 365)).toISOString().slice(0, 10),
    acceptLoanMoney: (loanMoney * 0.042).toFixed(2),
    discountYear: 365,
    demandLimit: subsidy.toFixed(2),
    uploadIds: [sampleUpload('03', '借款凭证.jpg'), sampleUpload('04', '结息单.jpg')],
  }
  // Ids grow out of the application's: 8001 has contract 80011 and voucher 800111. The areas add
  // up: a loan of 20 has a total of 100, made of 40 and 60.
  return {
    discountLoanId: `${id}1`,
    bankName: '01',
    loanMoney,
    contractNo: `580102${SUBSIDY_YEAR - 1}0318${id}`,
    contractIndateStart: start,
    contractIndateEnd: end,
    county: '松溪县松源镇桥头村',
    loanType: '11',
    projectType: '21',
    projectTypeLow: '212',
    afforestationTotal: loanMoney * 5,
    afforestationArea: loanMoney * 2,
    nurtureArea: loanMoney * 3,
    isExist: '0',
    uploadIds: [...CONTRACT_FILES, sampleUpload('17', '验收报告.jpg')],
    discountLoanVoucherList: [voucher],
  }
}

/**
 * Every seed's member number must exist among the sample members. The position does the rest: the
 * first seed becomes 8001 with a loan of 20, the second 8002 with 25.
 */
function subsidyOf([FIRMID, STATE, isWithdrawn]: Seed, index: number): Subsidy {
  const { FIRMNAME, FIRMKIND } = sampleMembers.find((member) => member.FIRMID === FIRMID)!
  const DISCOUNTID = String(8001 + index)
  const borrowed = 20 + index * 5
  // Three percent, the rate that the guide names: 20 gives 0.6 and 25 gives 0.75.
  const txMoney = (borrowed * 3) / 100
  return {
    FIRMID,
    DISCOUNTID,
    CREATETIME: timeFromNow(-2 - index * 6),
    STATE,
    REPEALSTATE: isWithdrawn ? 1 : 0,
    discounts: {
      ...(FIRMKIND === '0' ? PERSON : ORGANISATION),
      applicantName: FIRMNAME,
      jkbsNum: 1,
      jkhtMoney: borrowed,
      jkpzMoney: borrowed,
      txMoney,
    },
    discountLoanList: [contractOf(DISCOUNTID, borrowed, txMoney)],
  }
}

/**
 * map hands over the position as the second argument. Age grows with it (2, 8, 14), so the list
 * comes out newest first.
 */
export const sampleSubsidies = () => SEEDS.map(subsidyOf)
