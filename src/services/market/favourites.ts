/** The shops that a member follows and the listings that they keep. */
import { $conf } from '@/common/config'
import type { Fields } from '@/services/fields'
import { QUERY } from '@/services/transports/http'

const ofShop =
  (code: string) =>
  ({ shopId }: Fields<'shopId'>) =>
    QUERY(code, { SHOPID: shopId || '' })

const ofListing =
  (code: string) =>
  ({ goodsId }: Fields<'goodsId'>) =>
    QUERY(code, { GOODS_ID: goodsId || '' })

export const favourites = {
  /** With a shop and `flag` "1", `data` tells whether the member follows it. */
  followListQuery: (query: Fields<'pageIdx' | 'pageSize' | 'flag' | 'shopId' | 'firmId'>) =>
    QUERY('B2CV226001', {
      pageIdx: query.pageIdx || '0',
      pageSize: query.pageSize || $conf.API_QUERY_PAGESIZE,
      FLAG: query.flag,
      SHOPID: query.shopId || '',
      FIRMID: query.firmId,
    }),
  follow: ofShop('B2CV226002'),
  cancleFollow: ofShop('B2CV226003'),

  /** With a listing, `data` tells whether it is a favourite. */
  favouriteListQuery: ({
    pageIdx,
    pageSize,
    goodsId,
  }: Fields<'pageIdx' | 'pageSize' | 'goodsId'>) =>
    QUERY('B2CV227001', {
      pageIdx: pageIdx || '0',
      pageSize: pageSize || $conf.API_QUERY_PAGESIZE,
      GOODS_ID: goodsId || '',
    }),
  favourite: ofListing('B2CV227002'),
  cancleFavourite: ofListing('B2CV227003'),
}
