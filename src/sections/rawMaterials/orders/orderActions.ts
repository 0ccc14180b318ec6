/** What can be done with an order of raw materials, in the order of the buttons. */
import { isBuyer, isInState, isLister, isTaker } from '@/sections/equity/orders/orders'
import type { OrderAction } from '@/sections/equity/orders/useOrderActions'
import { handOver } from '@/sections/equity/orders/handOver'
import { openPage } from '@/sections/rawMaterials/routes'
import { $mallR386 } from '@/services/market'
import { isDisputed } from './orders'
import type { RawOrder, Side } from './orders'

const FOR_GOOD = '此操作不可撤销, 是否继续?'

/**
 * In state 1 the taker can withdraw or pay the bail, while the lister can change the price.
 */
const owesBail = (order: RawOrder) => isInState(order, 1) && isTaker(order)

/**
 * Gives the handler that opens one page. The query carries at most the side, so the order itself
 * goes through `handOver`, and that has to happen before the page opens.
 */
const opensForm = (page: string, query?: { buyOrSal: Side }) => (order: RawOrder) => {
  handOver(order)
  openPage(page, query)
}

/** An objection holds up the contract and the delivery, but neither payment nor receipt. */
export function orderActions(
  buyOrSal: Side,
  changePrice: (order: RawOrder) => unknown,
): OrderAction<RawOrder>[] {
  return [
    {
      text: '撤销',
      shown: owesBail,
      does: { question: FOR_GOOD, send: $mallR386.backoutOrder, toast: '撤销成功' },
    },
    {
      text: '下一步',
      shown: owesBail,
      does: { question: FOR_GOOD, send: $mallR386.payOrderEarnestMoney, toast: '交保成功' },
    },
    {
      text: '修改价格',
      shown: (order) => isInState(order, 1) && isLister(order),
      does: changePrice,
    },
    {
      text: '申请异议',
      leads: false,
      // Either side may object, the lister as well as the taker, once the order has left state 1
      // and until it reaches 6 or 7.
      shown: (order) => !isDisputed(order) && !isInState(order, 1, 6, 7),
      does: opensForm('apply-objection', { buyOrSal }),
    },
    {
      text: '卖家发货',
      // "4_1" is a state of its own and doesn't count as 4: a seller in 4 isn't offered the
      // delivery, nor a buyer in "4_1" the payment. The side is the one given to `orderActions`,
      // not one worked out from the order.
      shown: (order) => !isDisputed(order) && isInState(order, '4_1') && buyOrSal === 'S',
      does: opensForm('sale-deliver', { buyOrSal }),
    },
    {
      text: '发起合同',
      // Being the order's buyer isn't enough: the actions must also have been asked for side "B".
      shown: (order) =>
        !isDisputed(order) && isInState(order, 2) && isBuyer(order) && buyOrSal === 'B',
      does: opensForm('initiate-contract'),
    },
    {
      text: '付款',
      shown: (order) => isInState(order, 4) && isBuyer(order),
      does: { question: '是否确认要付款?', send: $mallR386.paymentOrder, toast: '付款成功' },
    },
    {
      text: '确认收货完成',
      shown: (order) => isInState(order, 5) && isBuyer(order),
      does: { question: '是否确认收货?', send: $mallR386.submitTransfer, toast: '收货成功' },
    },
  ]
}
