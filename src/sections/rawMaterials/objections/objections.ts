/** The objection record, and what the screens say about it and its order. */
import { same, textOf } from '@/common/codes'
import type { Code } from '@/common/codes'
import { money } from '@/common/money'
import type { Fact } from '@/components/page/Facts.vue'
import { isBuyer, isLister, isMember } from '@/sections/equity/orders/orders'
import { OR_NONE, withYuanSign } from '@/sections/rawMaterials/display'
import { factsIf, sharedFacts } from '@/sections/rawMaterials/orders/orderFacts'
import { directionOf, otherPartyOf } from '@/sections/rawMaterials/orders/orders'
import type { RawOrder, Side } from '@/sections/rawMaterials/orders/orders'

/** It comes with the fields of its order. */
export interface Objection extends RawOrder {
  OBJECTIONID: Code
  ISCOMFIRM?: Code
  /** Who is in breach: "0" nobody, "1" the buyer, "2" the seller; and their name. */
  DEFAULTTYPE?: Code
  DEFAULTER?: string
  /** The damages in fen. */
  DEFAULTMONEY?: Code
  /** The member who has raised it, and the one who decides. */
  OPERMANID: Code
  DEALMANID: Code
  OPERMAN?: string
  LINKMAN?: string
  LINKTEL?: string
  /** When it was raised, and when it was settled. */
  OPERTIME?: string
  COMFIRMTIME?: string
  /** The stored names of its files. */
  FILEURL_LIST?: string[]
}

export const stateTextOf = ({ ISCOMFIRM }: Objection) =>
  textOf({ 0: '未处理', 1: '已处理', 2: '撤销' }, ISCOMFIRM)

export function sideIn(objection: Objection): Side {
  if (objection.BUYORSAL === 'S') return isMember(objection.SFIRMID) ? 'S' : 'B'
  return isBuyer(objection) ? 'B' : 'S'
}

const deliveryFact = ({ SENDTIME }: Objection): Fact => [
  '发货状态：',
  SENDTIME ? '已发货' : '未发货',
]

export function cardFacts(objection: Objection): Fact[] {
  return [
    ['方向：', directionOf(objection)],
    ['异议量：', objection.SINGLE_NUM, objection.PRICEUNIT ?? ''],
    ['已支付金额：', withYuanSign(objection.GOODS_MONEY)],
    deliveryFact(objection),
  ]
}

export function breachFacts({ DEFAULTTYPE, DEFAULTER, DEFAULTMONEY }: Objection): Fact[] {
  return factsIf(
    !same(DEFAULTTYPE, 0),
    ['违约方：', DEFAULTER],
    ['违约金额：', money.wan(DEFAULTMONEY)],
  )
}

/** The slot "file" draws the names of its files. */
export function objectionFacts(objection: Objection): Fact[] {
  const files = objection.FILEURL_LIST ?? []
  return [
    ['异议编号：', objection.OBJECTIONID],
    ['违约方：', objection.DEFAULTER, OR_NONE],
    ['联系人：', objection.LINKMAN],
    ['联系电话：', objection.LINKTEL, { ...OR_NONE, as: 'phone' }],
    ['违约金额：', money.wan(objection.DEFAULTMONEY)],
    ['违约量：', objection.SINGLE_NUM, objection.PRICEUNIT ?? ''],
    deliveryFact(objection),
    ['发起时间：', objection.OPERTIME],
    ['发起人：', objection.OPERMAN],
    ['确认时间：', objection.COMFIRMTIME, OR_NONE],
    ...files.map((name, index): Fact => [`附件${index + 1}：`, name, { as: 'file' }]),
  ]
}

/** The buyer reads who receives the goods, the seller only where. */
function receivingText(order: RawOrder): string | undefined {
  const buys = (order.BUYORSAL === 'B') === isLister(order)
  if (!buys) return order.ADDRESS
  return [order.RECEIVER, order.RECEIVER_PHONE, order.RECEIVER_ADDRESS].join('')
}

export function disputedOrderFacts(order: RawOrder, side: Side): Fact[] {
  const shared = sharedFacts(order)
  const other = otherPartyOf(order, side)
  return [
    side === 'B' ? ['买方：', order.BFIRMNAME] : ['卖方：', order.SFIRMNAME],
    ['联系人：', other.contact],
    ['联系电话：', other.phone, { as: 'phone' }],
    shared.picture,
    shared.name,
    ['价格：', money.wan(order.GOODS_PARA?.SAME_PRICE)],
    shared.quantity,
    shared.spot,
    shared.priceKind,
    shared.number,
    shared.total,
    shared.ordered,
    shared.bail,
    shared.paid,
    shared.sent,
    ['收货信息：', receivingText(order), OR_NONE],
  ]
}
