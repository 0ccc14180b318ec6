/** What an order of raw materials has beyond that of a right, and how each side reads it. */
import { recordOf } from '@/common/answers'
import { same, textOf } from '@/common/codes'
import type { Code } from '@/common/codes'
import { isBuyer, isLister, isMember } from '@/sections/equity/orders/orders'
import type { Order } from '@/sections/equity/orders/orders'
import { $mallR386 } from '@/services/market'

/** "B" buys, "S" sells. */
export type Side = 'B' | 'S'

export interface RawOrder extends Order {
  GOODS_ID?: Code
  LMID?: Code
  LMNAME?: string
  /** The seller's shop. */
  SHOPNAME?: string
  BCONNPERSON?: string
  BMOVETEL?: string
  SCONNPERSON?: string
  SMOVETEL?: string
  /** The quantity taken, and its unit. */
  SINGLE_NUM?: Code
  PRICEUNIT?: string
  /** "1" it is counted by quantity, "0" by area. */
  ISMORE?: Code
  /** "0": not spot goods. */
  ISXH?: Code
  /** The lister's bail; `ORDER_MONEY` is the taker's. */
  GPBAIL?: Code
  /** "0": the bail goes back at the end; else it counts toward the payment. */
  BOND_RULE?: Code
  /** "0" until an objection is raised. */
  ISOBJECTION?: Code
  SENDTIME?: string
  /** Where the goods are delivered. */
  addr?: string
  ADDRESS?: string
  RECEIVER?: string
  RECEIVER_PHONE?: string
  RECEIVER_ADDRESS?: string
}

const STATES: [value: string, text: string, ofSeller?: string][] = [
  ['1', '待交保'],
  ['2', '待发起合同'],
  ['3', '合同签订中'],
  ['4', '待付款', '待对方付款'],
  ['4_1', '待发货'],
  ['5', '待确认收货'],
  ['6', '已完成'],
  ['7', '已关闭'],
]

export const orderTabs = (side: Side) =>
  STATES.map(([value, text, ofSeller = text]) => ({ value, text: side === 'B' ? text : ofSeller }))

export const stateTextOf = ({ ORDER_STATUS }: RawOrder, side: Side) =>
  orderTabs(side).find(({ value }) => same(value, ORDER_STATUS))?.text ?? ''

export const isDisputed = ({ ISOBJECTION }: RawOrder) => !same(ISOBJECTION, 0)

export const returnsBail = ({ BOND_RULE }: RawOrder) => same(BOND_RULE, 0)

export function directionOf(order: RawOrder): string {
  const byListing = isLister(order)
    ? { B: '挂牌买入', S: '挂牌卖出' }
    : { B: '摘牌卖出', S: '摘牌买入' }
  return textOf(byListing, order.BUYORSAL)
}

/** The member's bail and the other party's, as the forms of an order name them. */
export function bailsOf(order: RawOrder, side: Side) {
  const { GPBAIL, ORDER_MONEY } = order
  const isOnSide = side === 'B' ? isBuyer(order) : isMember(order.SFIRMID)
  return isOnSide ? { own: GPBAIL, other: ORDER_MONEY } : { own: ORDER_MONEY, other: GPBAIL }
}

export function otherPartyOf(order: RawOrder, side: Side) {
  const other = side === 'B' ? 'S' : 'B'
  return {
    name: order[`${other}FIRMNAME`],
    contact: order[`${other}CONNPERSON`],
    phone: order[`${other}MOVETEL`],
  }
}

export async function readOrder(orderId: Code, side?: Side): Promise<RawOrder> {
  const read = side === 'S' ? $mallR386.querySaleOrderDetail : $mallR386.queryBuyOrderDetail
  return recordOf<RawOrder>(await read(orderId), 'ORDERID')
}
