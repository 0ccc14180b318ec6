import { isOneOf, same } from '@/common/codes'
import type { Code } from '@/common/codes'
import type { Status } from '@/components/list/StatusTag.vue'
import type { Fact } from '@/components/page/Facts.vue'
import { amountText, timeText } from '@/sections/finance/display'
import { succeeded } from '@/sections/finance/replies'
import { FINANCE, subsidyForm } from '@/sections/finance/routes'
import { $mallR386 } from '@/services/market'
import { done, ended, offered, refused, waiting, withdrawal, WITHDRAWAL_ASKED } from './itemCard'
import type { ItemCard } from './itemCard'

/** A subsidy application as the member's list has it. */
export interface SubsidyRow {
  DISCOUNTID: string
  /** The number that members see. */
  DISCOUNTNO?: string
  /** By `SUBSIDY_STATES`. */
  STATE: Code
  /** 1 once a withdrawal has been asked for. */
  REPEALSTATE?: Code
  CREATETIME?: Code
  APPLICANTNAME?: string
  /** How many loans it is about. */
  JKBSNUM?: Code
  /** In 万元: what the loans' contracts and vouchers come to, and the subsidy expected. */
  JKHTMONEY?: Code
  JKPZMONEY?: Code
  TXMONEY?: Code
  /** What has been paid out. The service doesn't tell the unit. */
  WORKABLE_AMOUNT?: Code | null
}

const SUBSIDY_STATES: Record<string, Status> = {
  0: ended('草稿'),
  1: waiting('待受理'),
  2: refused('初审驳回'),
  3: waiting('初审通过'),
  4: refused('审核驳回'),
  5: waiting('审核通过'),
  6: refused('汇总驳回'),
  7: waiting('汇总通过'),
  8: waiting('已测算'),
  9: waiting('省级拨付'),
  10: waiting('市级下达'),
  11: done('已落实'),
  12: WITHDRAWAL_ASKED,
  13: ended('已撤销'),
}

const PAID_OUT = 11

export function subsidyCard(subsidy: SubsidyRow): ItemCard {
  const { DISCOUNTID, STATE } = subsidy
  const isWithdrawn = same(subsidy.REPEALSTATE, 1)
  const withdraw = () => succeeded($mallR386.cancelDiscountApply(DISCOUNTID))
  const opens = { route: `${FINANCE}/${subsidyForm()}`, query: { id: DISCOUNTID, state: STATE } }

  const facts: Fact[] = [
    ['申请时间：', timeText(subsidy.CREATETIME)],
    ['申请人名称：', subsidy.APPLICANTNAME],
    ['借款总笔数：', subsidy.JKBSNUM],
    ['借款合同金额：', amountText(subsidy.JKHTMONEY, '万元')],
    ['借款凭证金额：', amountText(subsidy.JKPZMONEY, '万元')],
    ['预计贴息金额：', amountText(subsidy.TXMONEY, '万元', 2)],
  ]
  if (same(STATE, PAID_OUT)) facts.push(['实际贴息金额：', amountText(subsidy.WORKABLE_AMOUNT)])

  return {
    head: `申请编号：${subsidy.DISCOUNTNO ?? ''}`,
    status: isWithdrawn ? WITHDRAWAL_ASKED : SUBSIDY_STATES[STATE],
    facts,
    buttons: offered(
      [!isWithdrawn && isOneOf(STATE, [1, 3, 4, 5, 6]), withdrawal('贴息', withdraw)],
      [true, { text: '查看', opens }],
    ),
  }
}
