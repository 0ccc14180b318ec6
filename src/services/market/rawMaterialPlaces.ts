import { reactive } from 'vue'
import { endFailure } from '@/common/failures'
import type { Goods } from '@/common/goods'
import { shops } from './shops'

/** The place that a raw material lies at is asked for on its own and arrives later. */
export type RawMaterial = Goods & { address_v?: string }

/** Gives the rows at once, and fills in the province and the city of each as they come. */
export function withPlaces(goods: Goods[]): RawMaterial[] {
  const rows: RawMaterial[] = reactive(goods)
  for (const row of rows) void findPlace(row).catch(endFailure)
  return rows
}

async function findPlace(goods: RawMaterial) {
  const area = goods.GOODS_PARA?.GOODSADDR
  if (!area) return
  const { data } = await shops.areaListQuery({ AREA_ID: area })
  goods.address_v = (data ?? [])
    .slice(0, 2)
    .map(({ AREANAME = '' }) => AREANAME)
    .join('')
}
