/** Raw materials are taken by quantity: what that does to the listing, and adds to the order. */
import { Refusal } from '../../frame.ts'
import type { Params } from '../../frame.ts'
import { addressText } from './rawMaterialFields.ts'

/** Quantities may have decimals, and binary ones would leave a tail. */
const rounded = (quantity: number) => Number(quantity.toFixed(6))

export const costOf = ({ SAME_PRICE }: Params, quantity: number) =>
  Math.round(SAME_PRICE * quantity)

export function checkQuantity({ MINNUM, MAXNUM, STOCKNUM }: Params, quantity: number): void {
  if (!(quantity > 0)) throw new Refusal('摘牌量必须大于0')
  if (quantity > STOCKNUM) throw new Refusal(`摘牌量不能超过剩余库存${STOCKNUM}`)
  if (MINNUM && quantity < MINNUM) throw new Refusal(`摘牌量不能小于最小摘牌量${MINNUM}`)
  if (MAXNUM && quantity > MAXNUM) throw new Refusal(`摘牌量不能大于最大摘牌量${MAXNUM}`)
}

/** A negative quantity returns to the stock. With nothing left, a listing is dealt. */
export function takeFromStock(listing: Params, quantity: number): void {
  listing.STOCKNUM = rounded(listing.STOCKNUM - quantity)
  listing.SALENUM = rounded(listing.SALENUM + quantity)
  listing.CAN_SALE = 1
  if (listing.STOCKNUM === 0) listing.GOODS_STATE = '6'
  else if (listing.GOODS_STATE === '6') listing.GOODS_STATE = '2'
}

/** Without an address of the taker, the goods change hands at the lister's. */
export function fieldsOfTake(listing: Params, quantity: number, address?: Params): Params {
  const place = address ? addressText(address) : listing.ADDRESS || listing.GOODS_PARA.LINK_ADDRESS
  return {
    SINGLE_NUM: quantity,
    PRICEUNIT: listing.PRICEUNIT,
    SHOPID: listing.SHOPID,
    ISMORE: '1',
    ISXH: listing.GOODS_PARA.ISXH,
    BOND_RULE: '0',
    ISOBJECTION: '0',
    addr: place,
    ADDRESS: place,
    RECEIVER: address?.LINKMAN ?? listing.CONNPERSON,
    RECEIVER_PHONE: address?.LINKTEL ?? listing.MOVETEL,
    RECEIVER_ADDRESS: place,
  }
}
