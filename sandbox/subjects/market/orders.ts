/** Orders of rights and of raw materials, from the take to the transfer. */
import { timeFromNow } from '../../days.ts'
import { Refusal, newId, pageOf, remembered, rowWithId } from '../../frame.ts'
import type { Answer, Params, Subject } from '../../frame.ts'
import { addressesOf } from '../members/addresses.ts'
import type { Member } from '../members/members.ts'
import { notify } from '../messages/notices.ts'
import type { Happening } from '../messages/notices.ts'
import { listingById } from './listings.ts'
import { amountsOf, orderOn, writeStep } from './orderRecords.ts'
import { isRawMaterial } from './rawMaterialFields.ts'
import { checkQuantity, costOf, fieldsOfTake, takeFromStock } from './rawMaterialTakes.ts'
import { sampleOrders } from './sampleOrders.ts'

export const everyOrder = remembered(sampleOrders)

const buyerOf = (order: Params) => order.BFIRMID
const sellerOf = (order: Params) => order.SFIRMID

/** The member number behind each part in an order, by the name that refusals give it. */
const PARTS = {
  买方: buyerOf,
  卖方: sellerOf,
  挂牌方: (order: Params) => (order.BUYORSAL === 'B' ? buyerOf : sellerOf)(order),
  摘牌方: (order: Params) => (order.BUYORSAL === 'B' ? sellerOf : buyerOf)(order),
}

export const isPartyTo = (deal: Params, { FIRMID }: Member) =>
  deal.BFIRMID === FIRMID || deal.SFIRMID === FIRMID

const ordersOf = (member: Member) => everyOrder.value.filter((order) => isPartyTo(order, member))

interface Turn {
  /** Without it, either party. */
  by?: keyof typeof PARTS
  /** Without it, in every state. */
  inState?: string
}

/** The order with this number, if it is the member's turn. For strangers there is no such order. */
export function orderFor(member: Member, id: unknown, { by, inState }: Turn = {}): Params {
  const order = rowWithId(ordersOf(member), 'ORDERID', id)
  if (by && PARTS[by](order) !== member.FIRMID) throw new Refusal(`该操作只能由${by}办理`)
  if (inState && order.ORDER_STATUS !== inState) throw new Refusal('订单状态已变化，请刷新后查看')
  return order
}

/** Who gets a notice, by the state that an order has reached. */
const TOLD: Record<string, [keyof typeof PARTS, Happening]> = {
  '1': ['挂牌方', 'taken'],
  '2': ['挂牌方', 'dealt'],
  '4': ['卖方', 'signed'],
  '5': ['卖方', 'paid'],
  '7': ['挂牌方', 'withdrawn'],
}

/** Raw materials are paid for a step earlier, and then delivered. */
const TOLD_OF_RAW_MATERIAL: Partial<typeof TOLD> = { ...TOLD, '4_1': TOLD['5'], '5': undefined }

/** Every change of an order's state passes here. */
export function moveOrder(order: Params, state: string): void {
  writeStep(order, state, timeFromNow(0))
  const told = (isRawMaterial(order) ? TOLD_OF_RAW_MATERIAL : TOLD)[state]
  if (!told) return
  const [part, happening] = told
  notify(PARTS[part](order), happening, listingById(order.GOODS_ID))
}

/** The price is that of the whole deal, in fen. */
export function placeOrder(listing: Params, taker: string, price: number): Params {
  const order = { ...orderOn(listing, taker, price), ORDERID: `7201${newId()}` }
  everyOrder.value.unshift(order)
  moveOrder(order, '1')
  return order
}

const awaitingBail = (goodsId: unknown) =>
  everyOrder.value.filter((order) => order.GOODS_ID === goodsId && order.ORDER_STATUS === '1')

function takeQuantity(listing: Params, { STOCKNUM, ADDRESS_KEY }: Params, member: Member): void {
  const quantity = Number(STOCKNUM)
  checkQuantity(listing, quantity)
  const address = ADDRESS_KEY ? rowWithId(addressesOf(member), 'KEYID', ADDRESS_KEY) : undefined
  const order = placeOrder(listing, member.FIRMID, costOf(listing, quantity))
  Object.assign(order, fieldsOfTake(listing, quantity, address))
  takeFromStock(listing, quantity)
}

function take(sent: Params, member: Member): void {
  const listing = listingById(sent.GOODS_ID)
  if (listing.FIRMID === member.FIRMID) throw new Refusal('不能摘牌自己发布的项目')
  if (listing.TRADEMODE !== '0') throw new Refusal('竞价项目不能摘牌')
  if (listing.GOODS_STATE !== '2') throw new Refusal('该项目已不在挂牌中')
  if (isRawMaterial(listing)) return takeQuantity(listing, sent, member)
  if (awaitingBail(listing.GOODS_ID).some((order) => isPartyTo(order, member))) {
    throw new Refusal('您已摘牌该项目，请在“我的项目”中交纳保证金')
  }
  placeOrder(listing, member.FIRMID, Number(listing.SAME_PRICE))
}

function withdraw(order: Params): void {
  moveOrder(order, '7')
  if (isRawMaterial(order)) takeFromStock(listingById(order.GOODS_ID), -order.SINGLE_NUM)
}

/** Of a right, the first taker who pays gets the deal. A quantity is the taker's already. */
function payBail(order: Params): void {
  if (isRawMaterial(order)) return moveOrder(order, '2')
  const listing = listingById(order.GOODS_ID)
  // An auction is dealt as soon as it has ended.
  if (order.TRADEMODE === '0' && listing.GOODS_STATE !== '2') {
    throw new Refusal('该项目已不在挂牌中')
  }
  listing.GOODS_STATE = '6'
  moveOrder(order, '2')
  for (const other of awaitingBail(order.GOODS_ID)) moveOrder(other, '7')
}

function changeAmount(order: Params, { GOODS_MONEY }: Params): void {
  if (order.TRADEMODE !== '0') throw new Refusal('竞价成交的订单不能修改价格')
  const price = Number(GOODS_MONEY)
  if (!Number.isSafeInteger(price) || price <= 0) throw new Refusal('成交额必须大于0')
  Object.assign(order, amountsOf(price))
}

const pay = (order: Params) => moveOrder(order, isRawMaterial(order) ? '4_1' : '5')

/** Until an objection is settled, there is no contract and no delivery. */
export function checkUndisputed({ ISOBJECTION }: Params): void {
  if (ISOBJECTION === '1') throw new Refusal('该订单有异议正在处理，请先处理异议')
}

function deliver(order: Params, { FILEURL }: Params): void {
  checkUndisputed(order)
  if (!FILEURL) throw new Refusal('请上传发货凭证')
  moveOrder(order, '5')
}

/** A transaction by which one party takes an order a step further. */
export function orderStep(turn: Turn, run: (order: Params, sent: Params) => void): Answer {
  return (sent, { member }) => run(orderFor(member, sent.ORDERID, turn), sent)
}

const view =
  (by: Turn['by']): Answer =>
  ({ ORDERID }, { member }) => ({ data: orderFor(member, ORDERID, { by }) })

/** The member's orders of one state and kind: those in which they have this part, or all. */
export function orderList(part?: Turn['by']): Answer {
  return ({ ORDER_STATUS, TRADETYPE, ...paging }, { member }) => {
    const found = ordersOf(member).filter(
      (order) =>
        (!part || PARTS[part](order) === member.FIRMID) &&
        (!ORDER_STATUS || order.ORDER_STATUS === String(ORDER_STATUS)) &&
        (!TRADETYPE || order.TRADETYPE === String(TRADETYPE)),
    )
    return pageOf(found, paging)
  }
}

export const orders: Subject = {
  transactions: {
    B2CV222001: (sent, { member }) => take(sent, member),
    B2CV222013: orderList(),
    B2CV222002: orderList('买方'),
    B2CV222007: orderList('卖方'),
    B2CV222003: view('买方'),
    B2CV222008: view('卖方'),
    B2CV222009: orderStep({ by: '挂牌方', inState: '1' }, changeAmount),
    B2CV222011: orderStep({ by: '摘牌方', inState: '1' }, withdraw),
    B2CV222004: orderStep({ by: '摘牌方', inState: '1' }, payBail),
    B2CV222005: orderStep({ by: '买方', inState: '4' }, pay),
    B2CV2220014: orderStep({ by: '卖方', inState: '4_1' }, deliver),
    B2CV222006: orderStep({ by: '买方', inState: '5' }, (order) => moveOrder(order, '6')),
  },
}
