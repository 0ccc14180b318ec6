/** What can be done with the order of a right, in the order of the buttons. */
import { same } from '@/common/codes'
import { $routerX } from '@/common/router'
import { EQUITY } from '@/sections/equity/routes'
import { $mallR386 } from '@/services/market'
import { isInState, isTaker } from './orders'
import type { Order } from './orders'
import type { OrderAction, OrderCommand } from './useOrderActions'

/** The requests that take an order of either kind a step further. */
export const ORDER_COMMANDS = {
  concel: { question: '确定撤销订单？', send: $mallR386.backoutOrder, toast: '撤销成功' },
  earnestMoney: {
    question: '确定交纳保证金？',
    send: $mallR386.payOrderEarnestMoney,
    toast: '交纳保证金成功',
  },
  payment: { question: '确定付款？', send: $mallR386.paymentOrder, toast: '付款成功' },
  transfer: { question: '确认过户完成？', send: $mallR386.submitTransfer, toast: '过户成功' },
} satisfies Record<string, OrderCommand>

const owesBail = (order: Order) => isInState(order, 1) && isTaker(order)

const mayChangePrice = (order: Order) =>
  isInState(order, 1) && !isTaker(order) && same(order.TRADEMODE, 0) && same(order.PRICE_TYPE, 1)

const startContract = ({ ORDERID: orderId }: Order) =>
  $routerX.push({ route: `${EQUITY}/start-contract`, query: { orderId } })

/**
 * The steps after the bail are offered to both sides, and the platform refuses the wrong one. They
 * belong to 我的摘牌, whose `isBuy` is 0.
 */
export function orderActions(changePrice: (order: Order) => unknown, isBuy = 0): OrderAction[] {
  const inState = (state: number) => (order: Order) => isBuy === 0 && isInState(order, state)
  return [
    { text: '撤销', shown: owesBail, does: ORDER_COMMANDS.concel },
    { text: '修改价格', shown: mayChangePrice, does: changePrice },
    { text: '交纳保证金', shown: owesBail, does: ORDER_COMMANDS.earnestMoney },
    { text: '发起合同', shown: inState(2), does: startContract },
    { text: '付款', shown: inState(4), does: ORDER_COMMANDS.payment },
    { text: '确认过户完成', shown: inState(5), does: ORDER_COMMANDS.transfer },
  ]
}
