/*
 * Turns a listing into the title, status, picture and labelled facts of its card; a state without
 * an entry leaves the status undefined, and a listing without `GOODS_PARA` has no payment term.
 */
import { areaNameOf, thumbnailOf } from '@/common/goods'
import type { Goods } from '@/common/goods'
import type { Fact } from '@/components/page/Facts.vue'
import { listingStatus } from './listingStates'

/** What every `RowCard` of a member's own listing shows. */
export function listingCard(goods: Goods) {
  const facts: Fact[] = [
    ['面积：', goods.RIGHT_AREA, '亩'],
    ['所在区域：', areaNameOf(goods)],
    ['付款方式：', goods.GOODS_PARA?.PAYTYPE_V],
  ]
  return {
    title: goods.GOODS_NAME,
    status: listingStatus(goods),
    picture: thumbnailOf(goods),
    facts,
  }
}
