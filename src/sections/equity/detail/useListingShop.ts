/*
 * Loads the record of a shop and, if wanted, the number of its goods, and returns both with the
 * follow mark as one object. The two requests start at once and don't wait for each other. `load`
 * also goes to `useFollow`, so the record, with its FOLLOWNUM, is read again after the mark has
 * changed.
 */
import { reactive, ref, shallowRef } from 'vue'
import type { Code } from '@/common/codes'
import { endFailure } from '@/common/failures'
import { readGoodsPage } from '@/common/goods'
import { useLoad } from '@/components/page/useLoad'
import { $mallR386 } from '@/services/market'
import { useFollow } from './useMemberMark'

/** The shop id of publishers who have none. */
export const NO_SHOP = '01'

interface ShopRecord {
  SHOPNAME?: string
  SHOP_MPIC?: string
  FOLLOWNUM?: Code
  CONNPERSON?: string
  MOVETEL?: string
}

/** The shop behind a listing. The listing doesn't wait for it. */
export function useListingShop(shopId: Code, { countsRights = true } = {}) {
  const record = shallowRef<ShopRecord>()
  const goodsCount = ref<number>()

  const { status, load } = useLoad(async () => {
    // An answer without data becomes an empty record, so undefined still means that no answer has
    // come.
    record.value = (await $mallR386.queryShopDetailInfo({ shopId })).data ?? {}
  })

  async function countGoods() {
    const page = readGoodsPage(await $mallR386.queryGoodsList({ shopId, showLoading: false }))
    goodsCount.value = page?.count ?? 0
  }

  const exists = shopId !== NO_SHOP
  // The record is asked for even with `NO_SHOP`; only the count depends on `exists`.
  void load()
  if (exists && countsRights) countGoods().catch(endFailure)

  // `reactive` unwraps the refs, so callers read `shop.record` without `.value`. Destructuring the
  // object would cut them off from later changes.
  return reactive({
    id: shopId,
    exists,
    record,
    goodsCount,
    status,
    load,
    follow: useFollow(shopId, load),
  })
}

export type ListingShop = ReturnType<typeof useListingShop>
