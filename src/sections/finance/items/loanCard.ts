/*
 * Turns one row of the member's loan list into the card that shows it. `CURRENTSTATE` steers most
 * of this: it picks the status label, decides which buttons are offered and chooses the page
 * behind 查看. `CATEGORYID` finds the loan's kind, which gives the form's route and tells which thaw
 * choices are open. Building a card sends no request: the withdrawal goes out when its callback is
 * called.
 */
import { accepted } from '@/common/answers'
import { isOneOf, same } from '@/common/codes'
import type { Code } from '@/common/codes'
import type { NavigationRequest } from '@/common/router'
import type { Status } from '@/components/list/StatusTag.vue'
import { amountText, timeText } from '@/sections/finance/display'
import { loanKindBy, loanKinds } from '@/sections/finance/loanKinds'
import { FINANCE, withQuery } from '@/sections/finance/routes'
import { $mallR386 } from '@/services/market'
import { done, ended, offered, refused, waiting, withdrawal, WITHDRAWAL_ASKED } from './itemCard'
import type { ItemCard, ThawRequest } from './itemCard'

/** A loan application as the member's list has it. */
export interface LoanRow {
  /**
   * Goes out as `appid` to the withdrawal and the form, as `id` to the choice of agencies and as
   * `appId` to the thaw page.
   */
  APPID: Code
  /** The number that members see. */
  APPNO?: string
  PRODUCT_NAME?: string
  /** The label of its kind, and its code. */
  DICTITEMNAME?: string
  /**
   * Matched against `loanKinds`; an absent or unknown code counts as credit.
   */
  CATEGORYID?: Code
  /** The branch that lends. */
  BANKNAME?: string
  /** In 万元. */
  APPLICANTMONEY?: Code | null
  APPLICANTYEAR?: Code | null
  APPLYDATE?: Code
  /** By `LOAN_STATES`. */
  CURRENTSTATE?: Code | null
  /** The bank's own state beside it. */
  BANKAPPROVALSTATE?: Code
}

/**
 * The labels aren't unique: 11 and 13 both read 已备案, so tell states apart by code. A null or
 * unlisted state finds no entry and leaves the card's status undefined.
 */
const LOAN_STATES: Record<string, Status> = {
  0: ended('草稿'),
  1: waiting('待受理'),
  2: waiting('受理通过'),
  3: refused('受理不通过'),
  4: waiting('审核通过'),
  5: refused('审核不通过'),
  6: done('审批通过'),
  7: refused('审批不通过'),
  8: waiting('未委托'),
  9: waiting('待受托'),
  10: waiting('已受托'),
  11: done('已备案'),
  12: waiting('抵押未备案'),
  13: done('已备案'),
  14: waiting('解押未备案'),
  15: done('结清已备案'),
  16: waiting('未发抵质押函告'),
  17: done('已发抵质押函告'),
  18: waiting('未发解押函告'),
  19: done('已发解押函告'),
  20: refused('逾期'),
  21: waiting('中介报告已发送'),
  22: WITHDRAWAL_ASKED,
  23: ended('已撤销'),
}

/**
 * Names and codes pair up by position, so a new one must go into both lists at the same place.
 */
const [DRAFT, SUBMITTED, UNENTRUSTED, GRANTED, WITHDRAWN] = [0, 1, 8, 17, 23]
/**
 * A value of `BANKAPPROVALSTATE`; in `LOAN_STATES` the same 6 means 审批通过.
 */
const BANK_AWAITS_REPORT = 6

/** A loan that waits for its agencies opens their choice. A withdrawn one opens as a draft. */
function pageOf({ APPID, BANKNAME, CATEGORYID, CURRENTSTATE }: LoanRow): NavigationRequest {
  if (same(CURRENTSTATE, UNENTRUSTED)) {
    return { route: `${FINANCE}/select-organization`, query: { id: APPID, bankName: BANKNAME } }
  }
  // A row with APPID 7, CATEGORYID 2 and state 23 opens `zy-loan-apply?appid=7&loanState=0`.
  const loanState = same(CURRENTSTATE, WITHDRAWN) ? DRAFT : CURRENTSTATE
  const { route } = loanKindBy('CATEGORYID', CATEGORYID)
  return { route: withQuery(route, { appid: APPID, loanState }) }
}

/**
 * The bank's state 6 overrides the label only; the buttons still go by `CURRENTSTATE`.
 */
export function loanCard(loan: LoanRow): ItemCard {
  // This reply wraps its result in `data`, unlike the bare text that a subsidy's withdrawal is
  // tested for.
  const withdraw = () =>
    accepted($mallR386.cancelLoanApply({ appid: loan.APPID }), ({ data }) => data === 'success')
  return {
    title: loan.PRODUCT_NAME,
    status: same(loan.BANKAPPROVALSTATE, BANK_AWAITS_REPORT)
      ? waiting('中介报告未发送')
      : LOAN_STATES[String(loan.CURRENTSTATE)],
    facts: [
      ['项目编号：', loan.APPNO],
      ['贷款类型：', loan.DICTITEMNAME],
      ['受理银行：', loan.BANKNAME],
      ['贷款金额：', amountText(loan.APPLICANTMONEY, '万元')],
      ['贷款年限：', amountText(loan.APPLICANTYEAR, '年')],
      ['申请时间：', timeText(loan.APPLYDATE)],
    ],
    buttons: offered(
      [isOneOf(loan.CURRENTSTATE, [DRAFT, SUBMITTED]), withdrawal('贷款', withdraw)],
      [same(loan.CURRENTSTATE, GRANTED), { text: '解冻权限', thaws: thawChoices(loan) }],
      [true, { text: '查看', opens: pageOf(loan) }],
    ),
  }
}

/**
 * The values skip 1, so an entry's position can't stand in for its `value`.
 */
const THAW_KINDS = [
  { value: '0', name: '林木采伐', forPledge: false },
  { value: '2', name: '林权流转', forPledge: true },
  { value: '3', name: '区划调整', forPledge: true },
  { value: '4', name: '林地征占用', forPledge: true },
]

/**
 * For CATEGORYID 2, 林木采伐 is disabled and the other three are open, with titles such as 质押林权流转.
 * Mortgage and credit both get the reverse, titled 抵押.
 */
export function thawChoices({ APPID, CATEGORYID }: LoanRow): ThawRequest[] {
  // Comparing objects works because `loanKindBy` returns the very entry of `loanKinds`, not a
  // copy.
  const isPledge = loanKindBy('CATEGORYID', CATEGORYID) === loanKinds.pledge
  return THAW_KINDS.map(({ value, name, forPledge }) => ({
    name,
    disabled: forPledge !== isPledge,
    opens: {
      route: `${FINANCE}/unfreezing-auth-apply`,
      query: { appId: APPID, type: value, title: (isPledge ? '质押' : '抵押') + name },
    },
  }))
}
