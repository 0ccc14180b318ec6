/** What the lists of listings share: the search, its sort entries and its filters. */
import type { Code } from '@/common/codes'
import { readGoodsPage } from '@/common/goods'
import type { Goods, GoodsPage } from '@/common/goods'
import type { ServerRecord } from '@/common/records'
import type { Sort, SortEntry } from '@/components/browser/sorting'
import { ALL } from '@/components/browser/useFilterGroups'
import type { FilterSource } from '@/components/browser/useFilterGroups'
import type { DictItem } from '@/sections/equity/publishing/template'
import type { Category } from '@/sections/equity/publishing/usePublishing'
import { $mallR386 } from '@/services/market'

type Question = Parameters<typeof $mallR386.homegoodsListQuery>[0]

/** Filters bear the names under which the search takes them. */
type SearchFilter = FilterSource & { key: keyof Question }

/** A reply that can't be read is a page without listings. */
export const goodsPageOf = async (asked: Promise<unknown>): Promise<GoodsPage> =>
  readGoodsPage(await asked) ?? { count: 0 }

export function searchGoods(question: Question, sort?: Sort): Promise<GoodsPage> {
  const order = { sequenceKey: sort?.key, sequenceValue: sort?.direction }
  return goodsPageOf($mallR386.homegoodsListQuery({ ...question, ...order }))
}

/** A field of the listings; empty for the platform's own order. */
export type SortKey = keyof Goods | ''

export const SORTS: (SortEntry & { key: SortKey })[] = [
  { text: '综合', key: '' },
  { text: '面积', key: 'RIGHT_AREA' },
  { text: '年限', key: 'TURN_YEAR' },
  { text: '价格', key: 'SAME_PRICE' },
]

/** 全部, then the rows of a reply by the fields of their id and their name. */
export function optionsFrom<Row = ServerRecord>(
  ask: () => Promise<ServerRecord>,
  id: keyof Row & string,
  name: keyof Row & string,
) {
  return async () => {
    const rows: ServerRecord[] = (await ask()).data ?? []
    return [ALL, ...rows.map((row) => ({ text: row[name], value: String(row[id]) }))]
  }
}

const dictionary = (id: Code) =>
  optionsFrom<DictItem>(() => $mallR386.queryWareParamsValues(id), 'ITEMID', 'ITEMNAME')

export const PROJECT_TYPES: SearchFilter = {
  key: 'limd',
  title: '项目类型',
  options: optionsFrom<Category>(() => $mallR386.queryWareKinds('false'), 'GROUP_ID', 'GROUP_NAME'),
}

export const RIGHT_FILTERS: SearchFilter[] = [
  { key: 'rightType', title: '权属类型', options: dictionary('DICT_00030') },
  { key: 'rightArea', title: '权属面积', options: dictionary('DICT_00240') },
  { key: 'turnYear', title: '权属年限', options: dictionary('DICT_00250') },
]
