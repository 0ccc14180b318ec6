/** The request that the bank release a right, such as felling, on some parcels of a granted loan. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { eachOf, fieldIs, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { repeated } from '@/components/rows/rows'
import type { Row } from '@/components/rows/rows'
import { LOAN_WARRANT_TYPES } from '@/sections/finance/dictionaries'
import { amountText, MISSING } from '@/sections/finance/display'

/** A granted loan as the letter to the bank tells of it. */
export interface GrantedLoan {
  /** The branch that lends. */
  lendBank?: string
  bankId?: string
  userName?: string
  phone?: string
  /** Of an organisation, with its representative. */
  creditCode?: string
  legalPersonName?: string
  legalPersonIdEntity?: string
  /** In 万元. */
  loanMoney?: Code
  /** The term in years, its first and its last day. */
  loanYear?: Code
  beginYear?: Code
  beginMonth?: Code
  beginDay?: Code
  endYear?: Code
  endMonth?: Code
  endDay?: Code
  /** The letter's date. */
  year?: Code
  month?: Code
  day?: Code
  ownershipList?: SecuringParcel[]
}

export interface SecuringParcel {
  COLLATERAL_USER_NAME?: string
  /** The holder's. */
  ID_NUMBER?: string
  /** The position in `LOAN_WARRANT_TYPES`. */
  WARRANT_NAME: number
  WARRANT_NO?: string
  MORTGAGE_PLACE_NO?: string
  /** 1 for each right that goes with it. */
  LD_SHIYONGQUAN?: Code
  LM_SHIYONGQUAN?: Code
  LM_SOUYOUQUAN?: Code
  /** The position in `FOREST_KINDS`. */
  LZ: number
  /** In mu. */
  MORTGAGE_PLACE_AREA?: Code
  MORTGAGE_PLACE_VILLAGE?: string
  /** Its code. */
  MORTGAGE_PLACE_COUNTY?: Code
}

interface Ownership extends SecuringParcel {
  /** The area that the request concerns, in mu. */
  loggingArea: string
}

export interface ThawForm {
  /** The number of the loan's contract. */
  dhNo: string
  ownershipList: Ownership[]
}

/** This service has a shorter name for the third kind than the applications have. */
const FOREST_KINDS = ['商品林', '公益林', '天然林']

const RIGHTS = {
  LD_SHIYONGQUAN: '林地使用权',
  LM_SHIYONGQUAN: '林木使用权',
  LM_SOUYOUQUAN: '林木所有权',
}
type Right = keyof typeof RIGHTS

function rightsText(parcel: SecuringParcel): string {
  const held = Object.entries(RIGHTS).filter(([flag]) => same(parcel[flag as Right], 1))
  return held.map(([, right]) => right).join('')
}

/** Year, month and day from the three fields that have them. */
export function dayText(...[year, month, day]: (Code | undefined)[]): string {
  return `${year ?? MISSING}年${month ?? MISSING}月${day ?? MISSING}日`
}

export function letterText(loan: GrantedLoan, title: string): string {
  const from = dayText(loan.beginYear, loan.beginMonth, loan.beginDay)
  const until = dayText(loan.endYear, loan.endMonth, loan.endDay)
  return (
    `本人(本机构)${loan.userName ?? ''}在贵行办理了${amountText(loan.loanYear)}年期` +
    `(借款期限${from} 至${until})林权质押贷款${amountText(loan.loanMoney)}万元， ` +
    `根据经营需要，现向贵行申请${title}，请给予批准。`
  )
}

export function borrowerRows(loan: () => GrantedLoan): Row<ThawForm>[] {
  return [
    { label: '贷款合同编号：', field: 'dhNo', hint: '贷款合同编号', star: true },
    { label: '联系方式：', text: () => loan().phone },
    { label: '借款人姓名：', text: () => loan().userName },
    { label: '统一社会信用代码：', text: () => loan().creditCode },
    { label: '法定代表人：', text: () => loan().legalPersonName },
    { label: '法人身份证号：', text: () => loan().legalPersonIdEntity },
  ]
}

export const parcelBoxes = [
  repeated<ThawForm, 'ownershipList'>('ownershipList', {
    title: '序号',
    removable: true,
    summary: (parcel) => parcel.MORTGAGE_PLACE_NO,
    rows: [
      { label: '林权权利人', text: (parcel) => parcel.COLLATERAL_USER_NAME },
      { label: '身份证号码/统一社会信用代码', text: (parcel) => parcel.ID_NUMBER },
      { label: '权证类型', text: (parcel) => LOAN_WARRANT_TYPES[parcel.WARRANT_NAME] },
      { label: '林权权属证号', text: (parcel) => parcel.WARRANT_NO },
      { label: '宗地(单元)号', text: (parcel) => parcel.MORTGAGE_PLACE_NO },
      { label: '权属性质', text: rightsText },
      { label: '林种', text: (parcel) => FOREST_KINDS[parcel.LZ] },
      { label: '宗地面积(亩)', text: (parcel) => parcel.MORTGAGE_PLACE_AREA },
      { label: '坐落', text: (parcel) => parcel.MORTGAGE_PLACE_VILLAGE },
      {
        label: '流转面积(亩)',
        field: 'loggingArea',
        control: 'number',
        hint: '请输入流转面积',
        star: true,
      },
    ],
  }),
]

const isNoArea = (typed: unknown) => !(Number.isFinite(Number(typed)) && Number(typed) > 0)

export const thawChecks: Check<ThawForm>[] = [
  [unset('dhNo'), '贷款合同编号'],
  eachOf('ownershipList', [[fieldIs('loggingArea', isNoArea), '请输入流转面积']]),
]

export function applyList({ ownershipList }: ThawForm): string {
  return JSON.stringify(
    ownershipList.map((parcel) => ({
      loggingArea: parcel.loggingArea,
      placeNo: parcel.MORTGAGE_PLACE_NO,
      county: parcel.MORTGAGE_PLACE_COUNTY,
    })),
  )
}
