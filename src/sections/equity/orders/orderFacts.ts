/** What the screens say about the order of a right. */
import { areaNameOf } from '@/common/goods'
import { money } from '@/common/money'
import type { Status } from '@/components/list/StatusTag.vue'
import type { Fact } from '@/components/page/Facts.vue'
import { isInState, paymentOf } from './orders'
import type { Order } from './orders'

/**
 * Keyed by ORDER_STATUS. The tabs below take their texts from here, so a new state also adds a
 * tab.
 */
const ORDER_STATES: Record<string, Status> = {
  1: { text: '待交保', look: 'stressed' },
  2: { text: '已交保', look: 'done' },
  3: { text: '合同签订中', look: 'stressed' },
  4: { text: '签合同完成', look: 'ended' },
  5: { text: '已付款', look: 'done' },
  6: { text: '已完成', look: 'stressed' },
  7: { text: '已关闭', look: 'ended' },
}

/**
 * Integer keys are enumerated in ascending order, so the tabs run from 1 to 7 however the table is
 * written.
 */
export const ORDER_TABS = Object.entries(ORDER_STATES).map(([state, { text }]) => ({
  text,
  value: Number(state),
}))

/**
 * Undefined for a state that the table doesn't hold. As property keys, 2 and "2" find the same
 * entry.
 */
export const orderStatusOf = ({ ORDER_STATUS }: Order) => ORDER_STATES[ORDER_STATUS]

/** The right that an order or a bid is about. */
export function rightFacts(deal: Pick<Order, 'RIGHT_AREA' | 'GOODS_PARA' | 'PAYTYPE_V'>): Fact[] {
  return [
    ['面积：', deal.RIGHT_AREA, '亩'],
    ['所在区域：', areaNameOf(deal)],
    ['付款方式：', deal.PAYTYPE_V],
  ]
}

/** The way that an order has come so far. */
export function historyFacts(order: Order): Fact[] {
  // Taken from the order itself or from the first entry of its PAY_LIST, so the rows below needn't
  // know where the service wrote it.
  const { PAY_WATER, PAY_TIME } = paymentOf(order)
  // The state decides, not the presence of a value: an order in state 4 that already has a
  // PAY_WATER shows no payment rows.
  const inStates = (states: number[], ...facts: Fact[]) =>
    isInState(order, ...states) ? facts : []
  // The bail rows depend on their values alone. The signing time appears only in state 4 and gives
  // way to the payment in 5 and 6, where a GOODS_MONEY of 1,500,000 reads 1.5万元. A closed order,
  // state 7, shows none of the rows that depend on a state.
  return [
    ['订单编号：', order.ORDERID],
    ['付款方式：', order.PAYTYPE_V],
    ['下单时间：', order.ORDER_TIME],
    ['保证金交纳时间：', order.PAY_TIME_BOND, { hideEmpty: true }],
    ['保证金流水号：', order.PAY_WATER_BOND, { hideEmpty: true }],
    ...inStates([3, 4, 5, 6], ['合同发起时间：', order.FQ_TIME]),
    ...inStates([4], ['合同签订时间：', order.OVERTIME]),
    ...inStates(
      [5, 6],
      ['付款流水号：', PAY_WATER],
      ['付款金额：', money.wan(order.GOODS_MONEY)],
      ['付款时间：', PAY_TIME],
    ),
  ]
}

/** What the lister reads while changing the amount. */
export function priceFacts(order: Order): Fact[] {
  // The price is the order's present GOODS_MONEY, so it is the old one only until the order is
  // read again.
  return [
    ['订单编号：', order.ORDERID],
    ['商品名称：', order.GOODS_NAME],
    ['原价格：', money.wan(order.GOODS_MONEY)],
  ]
}
