/** What the screens say about an order of raw materials. */
import { isUnset } from '@/common/blank'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { pictureOf } from '@/common/goods'
import type { GoodsParameters } from '@/common/goodsParameters'
import { money } from '@/common/money'
import type { Fact } from '@/components/page/Facts.vue'
import { isLister } from '@/sections/equity/orders/orders'
import { dayOf } from '@/sections/finance/display'
import { moneyUnlessZero, OR_NONE } from '@/sections/rawMaterials/display'
import { bailsOf, otherPartyOf, returnsBail } from './orders'
import type { RawOrder, Side } from './orders'

/** An order with the parameters of its listing laid over it. */
export type OrderDetails = RawOrder & GoodsParameters

export const factsIf = (holds: unknown, ...facts: Fact[]) => (holds ? facts : [])

const yesUnlessZero = (code?: Code) => (same(code, 0) ? '否' : '是')

/** A deadline that is no time, such as a few words, shows as it is. */
export const dayOfDeadline = (time?: string) => dayOf(time) || time || ''

/** The rows that the detail of an order and that of an objection both have, each in its own order. */
export function sharedFacts(order: RawOrder) {
  return {
    picture: ['商品图片：', pictureOf(order.MAIN_PIC), { as: 'picture' }],
    name: ['商品名称：', order.GOODS_NAME],
    quantity: ['成交量：', order.SINGLE_NUM, ` ${order.PRICEUNIT ?? ''}`],
    spot: ['是否现货：', yesUnlessZero(order.ISXH)],
    priceKind: ['价格类型：', '单价'],
    number: ['订单编号：', order.ORDERID],
    total: ['总金额：', money.wan(order.GOODS_MONEY)],
    ordered: ['下单时间：', order.ORDER_TIME],
    bail: ['保证金：', money.wan(order.ORDER_MONEY)],
    paid: ['付款时间：', order.PAY_TIME, OR_NONE],
    sent: ['发货时间：', order.SENDTIME, OR_NONE],
  } satisfies Record<string, Fact>
}

export function detailFacts(order: OrderDetails, side: Side, place: string): Fact[] {
  const { ISCONTRACT, DELIVERY_TIME } = order
  const shared = sharedFacts(order)
  const delivery = same(DELIVERY_TIME, 2) ? '买方自提' : '卖方配货'
  return [
    ...factsIf(side === 'B', ['卖方：', order.SHOPNAME], ['联系人：', order.LINKMAN]),
    ...factsIf(side === 'S', ['买方：', order.BFIRMNAME]),
    ['联系电话：', order.TEL, { as: 'phone' }],
    shared.picture,
    shared.name,
    ['价格：', money.wan(order.SAME_PRICE), ` / ${order.PRICEUNIT ?? ''}`],
    shared.quantity,
    ['方向：', isLister(order) ? '挂牌成交' : '摘牌成交'],
    shared.spot,
    shared.priceKind,
    ['材质：', order.TEXTURE, OR_NONE],
    ['品牌：', order.BRAND, OR_NONE],
    shared.number,
    shared.total,
    shared.ordered,
    shared.bail,
    ['交货截止日期：', dayOfDeadline(order.SEND_END_TIME), OR_NONE],
    ...factsIf(returnsBail(order) || isUnset(order.BOND_RULE), [
      '',
      '（ 订单完成后保证金退回资金账户）',
    ]),
    ['是否需生成合同：', isUnset(ISCONTRACT) ? '无' : yesUnlessZero(ISCONTRACT)],
    ['配送方式：', isUnset(DELIVERY_TIME) ? '无' : delivery],
    ['交货地址：', order.addr, OR_NONE],
    ['原料所在地：', place, OR_NONE],
    ['生产厂家：', order.MANUFACTURER, OR_NONE],
    shared.paid,
    shared.sent,
  ]
}

/** What stands above a delivery or an objection. Only the order's `detail` tells both bails. */
export function formFacts(order: RawOrder, side: Side, detail?: RawOrder): Fact[] {
  const bails = detail && bailsOf(detail, side)
  const other = otherPartyOf(order, side)
  return [
    ['商品名称', order.GOODS_NAME],
    ['买卖方向', side === 'S' ? '卖出' : '买入'],
    ['订单编号', order.ORDERID],
    ['下单时间', order.ORDER_TIME],
    ['成交量', order.SINGLE_NUM, ` ${order.PRICEUNIT ?? ''}`],
    ['价格', moneyUnlessZero(order.GOODS_PARA?.SAME_PRICE)],
    ['订单总额', moneyUnlessZero(order.GOODS_MONEY)],
    ['已支付保证金', moneyUnlessZero(bails?.own)],
    ['对方名称', other.name],
    ['联系人', other.contact],
    ['对方保证金', moneyUnlessZero(bails?.other)],
  ]
}

/** What the lister reads while changing the amount. */
export function priceFacts(order: RawOrder): Fact[] {
  const amount = money.wan(order.GOODS_MONEY)
  return [
    ['订单编号：', order.ORDERID],
    ['商品名称：', order.GOODS_NAME],
    ...factsIf(same(order.ISMORE, 0), ['面积：', order.RIGHT_AREA, '亩'], ['原价格：', amount]),
    ...factsIf(same(order.ISMORE, 1), ['摘牌数量：', order.SINGLE_NUM]),
    ['合计费用：', amount],
  ]
}
