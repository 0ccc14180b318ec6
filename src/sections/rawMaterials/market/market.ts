/** The market of raw materials as a declaration of the goods browser. */
import type { Browser } from '@/components/browser/ListBrowser.vue'
import { ALL } from '@/components/browser/useFilterGroups'
import { optionsFrom } from '@/sections/equity/browsing/goodsSearch'
import { searchListings } from '@/sections/rawMaterials/listings'
import type { Kind, RawListing } from '@/sections/rawMaterials/listings'
import { $mallR386 } from '@/services/market'

/**
 * The request and `paging` share this number, so that the two can't drift apart.
 */
const pageSize = 20

/**
 * Puts `ALL` before the given pairs and keeps their order: the two pairs of 买卖方向 become three
 * choices.
 */
const options = (...entries: [text: string, value: string][]) => [
  ALL,
  ...entries.map(([text, value]) => ({ text, value })),
]

/** The lowest and the highest price of a unit, in fen. */
const PRICE_RANGES = options(
  ['0 - 500元', '0,50000'],
  ['500元-800元', '50000,80000'],
  ['800元-1000元', '80000,100000'],
  ['1000元-2000元', '100000,200000'],
  ['2000元-5000元', '200000,500000'],
  ['5000元-10000元', '500000,1000000'],
  ['10000元以上', `1000000,${'9'.repeat(28)}`],
)

/** Filters bear the names under which the search takes them. */
export const market: Browser<RawListing> = {
  // A filter that isn't set goes out as '', which doesn't narrow the search. A price choice is
  // already a pair in fen, 500元-800元 being "50000,80000", so it passes unchanged. The chosen kind
  // goes into `FULLPATH`, which takes in all below it, while `LMID` stays empty. Filters are
  // copied here one by one: a new entry in `filters` has no effect until its key is added to this
  // call.
  load: (pageIdx, filter, sort) =>
    searchListings({
      pageIdx,
      pageSize,
      LMID: '',
      FULLPATH: filter.FULLPATH ?? '',
      AREAID: filter.AREAID ?? '',
      SAME_PRICE: filter.SAME_PRICE ?? '',
      SEQUENCEKEY: sort.key,
      SEQUENCEVALUE: sort.direction,
      GOODS_STATE: filter.GOODS_STATE ?? '',
      BUYORSAL: filter.BUYORSAL ?? '',
    }),
  paging: { pageSize, end: 'total' },
  readsOnce: true,
  pullResets: true,
  idOf: ({ GOODS_ID }) => GOODS_ID,
  sorts: [
    { text: '综合', key: '' },
    { text: '价格', key: 'SAME_PRICE' },
  ],
  sortsAgain: true,
  filters: [
    { key: 'BUYORSAL', title: '买卖方向', options: options(['买挂牌', 'B'], ['卖挂牌', 'S']) },
    { key: 'GOODS_STATE', title: '交易状态', options: options(['未成交', '2'], ['已成交', '6']) },
    {
      key: 'FULLPATH',
      title: '项目类型',
      options: optionsFrom<Kind>(() => $mallR386.B2CV211011({ LMTYPE: '2' }), 'LMID', 'LMNAME'),
    },
    { key: 'AREAID', title: '所在地区' },
    { key: 'SAME_PRICE', title: '价格范围', options: PRICE_RANGES },
  ],
  empty: '暂无符合条件的原料',
}
