/** The goods record, one listing of the market, and the rules by which every page reads it. */
import { isUnset } from './blank'
import { same, textOf } from './codes'
import type { Code } from './codes'
import { $conf } from './config'
import type { GoodsParameters } from './goodsParameters'
import { base64Decode, entriesOf } from './texts'
import { parseReply } from './replies'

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
  /** The state of an auction; its bid state has the current one. */
  JJSTATE?: Code
  /** Pictures joined by ",", the main one first. */
  GOODS_PIC?: string
  /** In the encoding of descriptions. */
  GOODS_DESCRIBE?: string
  /** The fixed price, or the start price of an auction. */
  SAME_PRICE?: Code
  PRICEUNIT?: string
  PRICETYPE?: Code
  /** The bail. */
  GPBAILMONEY?: Code
  RIGHT_AREA?: Code
  /** The term of the transfer, in years. */
  TURN_YEAR?: Code
  STOCKNUM?: Code
  RIGHT_TYPE?: Code
  RIGHT_TYPE_V?: string
  RIGHT_NATURE_V?: string
  /** The number of the certificate. */
  PARCELNUMBER?: string
  CERTIFICATE_TYPE?: Code
  AREAID?: Code
  AREANAME?: string
  AREA_FULLNAME?: string
  /** Longitude, a comma, latitude. */
  XANDY?: string
  CREATE_TIME?: string
  /** On offer from and until. */
  BTIME?: string
  ETIME?: string
  WATCHNUM?: Code
  /** The publisher's identity in the chat. */
  CREATE_USER?: string
  FIRMNAME?: string
  /** The contact of a publisher without a shop. */
  SFIRMNAME?: string
  SFIRMMOBILE?: string
  GOODS_PARA?: GoodsParameters
}

export interface GoodsPage {
  /** Over all pages. */
  count: number
  data?: Goods[]
}

/** Listing searches answer with Base64 text of a page, or with nothing; undefined for other texts. */
export function readGoodsPage(reply: unknown): GoodsPage | undefined {
  if (!reply || typeof reply !== 'string') return { count: 0, ...Object(reply) }
  try {
    const page = parseReply(base64Decode(reply))
    return page && typeof page === 'object' ? (page as GoodsPage) : undefined
  } catch {
    return undefined
  }
}

/** The address of the main picture in a list of stored paths, or of the placeholder. */
export function pictureOf(pictures?: string | null): string {
  const [main] = entriesOf(pictures)
  if (!main) return $conf.URL_NO_IMG
  return `${$conf.IMG_API_ROOT}path=${encodeURIComponent(main).replaceAll('%2F', '/')}`
}

export const thumbnailOf = ({ GOODS_PIC }: Goods) => pictureOf(GOODS_PIC)

/** The names of the areas run together, for a listing and for the orders and bids on it. */
export const areaNameOf = ({ GOODS_PARA }: Pick<Goods, 'GOODS_PARA'>) =>
  GOODS_PARA?.AREAFULLNAME?.replaceAll('/', '') ?? ''

export const isFixedPrice = ({ TRADEMODE }: Goods) => same(TRADEMODE, 0)

export const isAuction = ({ TRADEMODE }: Goods) => same(TRADEMODE, 1)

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
