/** What a listing of raw materials has beyond that of a right. */
import { needed } from '@/common/answers'
import type { Code } from '@/common/codes'
import { silently } from '@/common/failures'
import { readGoodsPage } from '@/common/goods'
import type { Goods } from '@/common/goods'
import { $mallR386 } from '@/services/market'

/** `SAME_PRICE` is that of one `PRICEUNIT`, and `STOCKNUM` the quantity left. */
export interface RawListing extends Goods {
  /** The quantity taken so far. */
  SALENUM?: Code
  /** The bounds of one take. */
  MINNUM?: Code
  MAXNUM?: Code
  /** 0 until the first take. */
  CAN_SALE?: Code
  PAYTYPE?: Code
  /** "0": no contract is made. */
  ISCONTRACT?: Code
  /** Videos joined by ",". */
  MAIN_VIDEO?: string
  /** Addresses joined by ",". */
  ADDRESS?: string
  CONNPERSON?: string
  MOVETEL?: string
  SFIRMID?: Code
}

/** A kind of raw material, with those below it. */
export interface Kind {
  LMID: Code
  LMNAME: string
  children?: Kind[] | null
}

/** Narrows the market by each field that isn't empty. */
interface Question {
  pageIdx?: number
  pageSize?: number
  GOODS_ID?: Code
  LMID?: Code
  /** A kind, with all below it. */
  FULLPATH?: string
  AREAID?: string
  /** The lowest and the highest price in fen, joined by ",". */
  SAME_PRICE?: string
  /** The field to sort by, and "ASC" or "DESC". */
  SEQUENCEKEY?: string
  SEQUENCEVALUE?: string
  GOODS_STATE?: string
  BUYORSAL?: string
}

/** A reply that can't be read fails quietly, so that the page offers to ask again. */
export const searchListings = (question: Question) =>
  needed($mallR386.queryRawMaterialList(question), readGoodsPage, silently)
