/** The order record, which rights and raw materials share, and the member's part in an order. */
import { isUnset } from '@/common/blank'
import { isOneOf, same } from '@/common/codes'
import type { Code } from '@/common/codes'
import type { GoodsParameters } from '@/common/goodsParameters'
import { $store } from '@/store'

/** The two sides of an order or a contract, by member number and name. */
export interface Parties {
  BFIRMID: Code
  BFIRMNAME?: string
  SFIRMID: Code
  SFIRMNAME?: string
}

interface Payment {
  /** Its serial number. */
  PAY_WATER?: string
  PAY_TIME?: string
}

/** Amounts are in fen. */
export interface Order extends Parties, Payment {
  ORDERID: Code
  ORDER_STATUS: Code
  /** "1" a right, "2" a raw material. */
  TRADETYPE?: Code
  /** Of the listing: "0" fixed price, "1" auction. */
  TRADEMODE?: Code
  /** Of the listing: "B" the lister buys, "S" sells. */
  BUYORSAL?: string
  /** "1": the lister may change the amount until the bail is paid. */
  PRICE_TYPE?: Code
  GOODS_NAME?: string
  MAIN_PIC?: string
  RIGHT_AREA?: Code
  PAYTYPE_V?: string
  GOODS_PARA?: GoodsParameters
  /** The amount of the deal. */
  GOODS_MONEY?: Code
  /** The bail. */
  ORDER_MONEY?: Code
  ORDER_TIME?: string
  /** When the bail was paid, and under which serial number. */
  PAY_TIME_BOND?: string
  PAY_WATER_BOND?: string
  /** When the contract was drawn up, and when it was signed. */
  FQ_TIME?: string
  OVERTIME?: string
  PAY_MONEY?: Code
  PAY_LIST?: Payment[]
}

export const isMember = (id: Code) => $store.hasLogin && same(id, $store.userInfo.FIRMID)

export const isBuyer = ({ BFIRMID }: Parties) => isMember(BFIRMID)

export const isParty = ({ BFIRMID, SFIRMID }: Parties) => isMember(BFIRMID) || isMember(SFIRMID)

export const isLister = (order: Order) =>
  isMember(order.BUYORSAL === 'B' ? order.BFIRMID : order.SFIRMID)

export const isTaker = (order: Order) =>
  isMember(order.BUYORSAL === 'B' ? order.SFIRMID : order.BFIRMID)

export function isInState({ ORDER_STATUS }: Order, ...states: Code[]): boolean {
  return isOneOf(ORDER_STATUS, states)
}

/** The service writes the payment into the order, or else lists it. */
export function paymentOf(order: Order): Payment {
  const isListed = isUnset(order.PAY_WATER) && isUnset(order.PAY_MONEY)
  return (isListed ? order.PAY_LIST?.[0] : order) ?? {}
}
