/** Taking a quantity of a listing. The taker does the opposite of the lister. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import type { RawListing } from '@/sections/rawMaterials/listings'

const AS_BUYER = {
  direction: '买入',
  address: '收货地址',
  ownBail: 'B_EARNET_PRICE',
  otherBail: 'S_EARNET_PRICE',
  /** The way of delivery by which the goods come to the taker's address, or leave from it. */
  addressedDelivery: 1,
  orders: '我的买入订单',
} as const

const AS_SELLER = {
  direction: '卖出',
  address: '交货地址',
  ownBail: 'S_EARNET_PRICE',
  otherBail: 'B_EARNET_PRICE',
  addressedDelivery: 2,
  orders: '我的卖出订单',
} as const

export const takerOf = ({ BUYORSAL }: RawListing) => (BUYORSAL === 'B' ? AS_SELLER : AS_BUYER)

export const needsAddress = (listing: RawListing) =>
  same(listing.GOODS_PARA?.DELIVERY_TIME, takerOf(listing).addressedDelivery)

/** The platform tests the least and the most of one take. */
export function takeFailure(listing: RawListing, quantity: number, addressKey: Code) {
  if (!(quantity > 0)) return '请输入摘牌量'
  return needsAddress(listing) && !addressKey ? `请选择${takerOf(listing).address}` : undefined
}

/** A take has as many decimals as the listing's own quantities. */
export const decimalsOf = ({ STOCKNUM, MINNUM }: RawListing) =>
  Math.max(...[STOCKNUM, MINNUM].map((each) => String(Number(each)).split('.')[1]?.length ?? 0))
