/*
 * Turns one raw-material listing into the plain data that a list row shows. It loads nothing and
 * keeps no state: the caller passes in the state dictionary and the category's name.
 */
import { thumbnailOf } from '@/common/goods'
import { sumOf } from '@/common/sums'
import type { Fact } from '@/components/page/Facts.vue'
import { listingStatus } from '@/sections/equity/own/listingStates'
import { choiceWithId } from '@/sections/equity/publishing/template'
import type { DictItem } from '@/sections/equity/publishing/template'
import { withYuanSign } from '@/sections/rawMaterials/display'
import type { RawListing } from '@/sections/rawMaterials/listings'

/** What the `RowCard` of a member's own listing shows. The platform names the `states`. */
export function ownCard(listing: RawListing, states: DictItem[], category: string) {
  const { BUYORSAL, GOODS_ID, FIRMNAME, SALENUM, STOCKNUM } = listing
  const unit = listing.PRICEUNIT ?? ''
  // Without an entry for this state, `status` below stays empty, whatever look `listingStatus`
  // would give.
  const state = choiceWithId(states, listing.GOODS_STATE)
  // The listed quantity is a sum: with SALENUM 30 and STOCKNUM 70 it is 100, of which 70 remain.
  const facts: Fact[] = [
    ['挂牌量：', sumOf([SALENUM, STOCKNUM]), unit],
    ['剩余量：', STOCKNUM, unit],
    ['分类：', category],
  ]
  return {
    head: BUYORSAL === 'B' ? `商品编号：${GOODS_ID}` : `卖方：${FIRMNAME ?? ''}`,
    status: state && { text: state.ITEMNAME, look: listingStatus(listing)?.look ?? 'ended' },
    title: listing.GOODS_NAME,
    picture: thumbnailOf(listing),
    price: withYuanSign(listing.SAME_PRICE),
    facts,
  }
}
