import { reactive } from 'vue'
import type { Code } from '@/common/codes'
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
  if (area) goods.address_v = await placeNameOf(area, 2)
}

/** The names of an area and of those above it, run together from the province down so many levels. */
export async function placeNameOf(area: Code, levels: number): Promise<string> {
  const { data } = await shops.areaListQuery({ AREA_ID: area })
  return (data ?? [])
    .slice(0, levels)
    .map(({ AREANAME = '' }) => AREANAME)
    .join('')
}
