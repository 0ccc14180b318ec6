/** How the home tab and the showcase put a record of the market on a card. */
import { isblank } from '@/common/blank'
import { isOneOf, same } from '@/common/codes'
import * as goodsRules from '@/common/goods'
import type { Goods } from '@/common/goods'
import { money } from '@/common/money'
import { entriesOf } from '@/common/texts'
import type { Card } from '@/components/list/card'
import type { RawMaterial } from '@/services/market/rawMaterialPlaces'

/** Listings of eco products. */
export function ecoProductCard(goods: Goods): Card {
  return rightCard(goods, 'yellow', goodsRules.inMu(goods.RIGHT_AREA))
}

/** Listings of the forest-right zone. */
export function forestRightCard(goods: Goods): Card {
  return rightCard(goods, 'red', goodsRules.getAreaCount(goods))
}

function rightCard(goods: Goods, fixedPriceColor: 'red' | 'yellow', area: string): Card {
  const { GOODS_ID: goodsId, SHOPID: shopId } = goods
  return {
    picture: goodsRules.thumbnailOf(goods),
    name: goods.GOODS_NAME,
    badge: tradeModeBadge(goods, fixedPriceColor),
    stamp: goodsRules.stampOf(goods),
    place: goods.GOODS_PARA?.AREAFULLNAME,
    area,
    notes: [goodsRules.landKindOf(goods), goods.LMNAME],
    opens: {
      route: 'pages/mall-r386/equity-trading/gp-ware-detail',
      query: { goodsId, shopId },
    },
  }
}

function tradeModeBadge(goods: Goods, fixedPriceColor: 'red' | 'yellow'): Card['badge'] {
  const color = goodsRules.isFixedPrice(goods) ? fixedPriceColor : 'green'
  return [goodsRules.getTradeModeDesc(goods), color]
}

export function rawMaterialCard(goods: RawMaterial): Card {
  const { GOODS_ID: goodsId, SHOPID: shopId, SAME_PRICE, PRICEUNIT = '' } = goods
  return {
    picture: goodsRules.thumbnailOf(goods),
    name: goods.GOODS_NAME,
    badge: [
      goodsRules.getRawMaterialTradeModeDesc(goods),
      goodsRules.isFixedPrice(goods) ? 'red' : 'green',
    ],
    stamp: goodsRules.stampOf(goods),
    price: `${isblank(SAME_PRICE) ? '' : money.wan(SAME_PRICE)} / ${PRICEUNIT}`,
    place: goods.GOODS_PARA?.AREAFULLNAME,
    notes: [goods.GOODS_PARA?.GOODSADDR ? goods.address_v || '–' : '无'],
    opens: {
      route: 'pages/mall-r386/raw-material/detail',
      query: { goodsId, shopId, PRICEUNIT },
    },
  }
}

export interface Project {
  investAttractProjectId: string | number
  projectTypeId: string | number
  projectName: string
  /** Addresses, joined by ",". */
  projectPic: string
  province?: string
  city?: string
  area?: string
  groundingStatus: string
  /** The name of its type. */
  STATE_V: string
}

export function projectCard(project: Project): Card {
  const { province = '', city = '', area = '' } = project
  return {
    picture: entriesOf(project.projectPic)[0] ?? '',
    name: project.projectName,
    badge: [project.STATE_V, 'green'],
    notes: [province + city + area],
    opens: {
      route: 'pages/mall-r386/invest-attract/detail',
      query: { id: project.investAttractProjectId, sourceType: '1' },
    },
  }
}

export interface OperatingCentre {
  id: string | number
  operateCenterName: string
  picUrl: string
  linkUrl: string
}

const SHOWCASE = 16
/** These centres do their business in the companion app. */
const IN_COMPANION_APP = [9, 19]

export function centreCard({ id, operateCenterName, picUrl, linkUrl }: OperatingCentre): Card {
  const card = { picture: picUrl, name: operateCenterName }
  if (same(id, SHOWCASE)) return { ...card, opens: { route: 'pages/mall-r386/vqHome' } }
  if (isOneOf(id, IN_COMPANION_APP)) return { ...card, opens: 'companionApp' }
  return { ...card, opens: { route: 'pages/webview', query: { url: linkUrl } } }
}

// ---------------------------------------------------------------- what no page uses

export function wareCard(goods: Goods): Card {
  return {
    picture: goodsRules.thumbnailOf(goods),
    name: goods.GOODS_NAME,
    badge: tradeModeBadge(goods, 'red'),
    price: `￥${money.plain(goods.SAME_PRICE)}`,
    place: goods.AREANAME,
    area: goodsRules.inMu(goods.RIGHT_AREA),
  }
}

/** Shops give their prices in the form in which they want them shown. */
export function shopGoodsCard(goods: Goods): Card {
  return {
    picture: goodsRules.thumbnailOf(goods),
    name: goods.GOODS_NAME,
    price: `¥${goods.SAME_PRICE ?? ''}`,
    notes: [goods.RIGHT_TYPE_V, goods.LMNAME],
  }
}
