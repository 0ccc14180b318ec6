/** The goods record, one listing of the market, and the rules by which every page reads it. */
import { isUnset } from './blank'
import { same, textOf } from './codes'
import type { Code } from './codes'
import { $conf } from './config'
import { base64Decode } from './texts'

/** The fields that pages read; the service sends more. Amounts are in fen. */
export interface Goods {
  GOODS_ID: Code
  GOODS_NAME: string
  SHOPID: Code
  /** Its category. */
  LMID: Code
  LMNAME?: string
  /** "0" fixed price, "1" auction. */
  TRADEMODE: Code
  /** "B" the publisher wants to buy, "S" to sell. */
  BUYORSAL?: string
  /** "1" forest land and other rights, "2" raw materials. */
  TRADETYPE?: Code
  GOODS_STATE?: Code
  /** Pictures joined by ",", the main one first. */
  GOODS_PIC?: string
  SAME_PRICE?: Code
  PRICEUNIT?: string
  RIGHT_AREA?: Code
  RIGHT_TYPE_V?: string
  AREANAME?: string
  /** What only some categories have. */
  GOODS_PARA?: { AREAFULLNAME?: string; STOCKNUM?: Code; GOODSADDR?: Code }
}

export interface GoodsPage {
  /** Over all pages. */
  count: number
  data?: Goods[]
}

/** Listing searches answer with Base64 text of a page; nothing when the text holds none. */
export function readGoodsPage(reply: unknown): GoodsPage | undefined {
  try {
    const page: unknown = JSON.parse(base64Decode(String(reply)))
    return page && typeof page === 'object' ? (page as GoodsPage) : undefined
  } catch {
    return undefined
  }
}

export function thumbnailOf({ GOODS_PIC }: Goods): string {
  const main = GOODS_PIC?.split(',')[0]
  if (!main) return $conf.URL_NO_IMG
  return `${$conf.IMG_API_ROOT}path=${encodeURIComponent(main).replaceAll('%2F', '/')}`
}

export const isFixedPrice = ({ TRADEMODE }: Goods) => same(TRADEMODE, 0)

export function getTradeModeDesc(goods: Goods): string {
  if (!isFixedPrice(goods)) return '竞价'
  return goods.BUYORSAL === 'B' ? '买挂牌' : '卖挂牌'
}

export function getRawMaterialTradeModeDesc(goods: Goods): string {
  if (!isFixedPrice(goods)) return '竞价'
  return goods.BUYORSAL === 'B' ? '采购' : '销售'
}

/** The area in 亩; what is counted in stock says it there. */
export function getAreaCount({ LMID, TRADETYPE, RIGHT_AREA, GOODS_PARA }: Goods): string {
  const isWetland = same(LMID, 1)
  return inMu(!isWetland && same(TRADETYPE, 1) ? RIGHT_AREA : GOODS_PARA?.STOCKNUM)
}

export const inMu = (area: Code | undefined) => (isUnset(area) ? '' : `${area}亩`)

const LAND_KINDS = { '09': '耕地', '10': '水面', '11': '森林旅游资源', '12': '其他' }

export const landKindOf = ({ LMID }: Goods) => textOf(LAND_KINDS, LMID) || '林地'

/** The stamp on the picture of a listing that has ended. */
export const stampOf = ({ GOODS_STATE }: Goods) =>
  textOf({ 5: '/static/img/mark/expired.png', 6: '/static/img/mark/dealt.png' }, GOODS_STATE)
