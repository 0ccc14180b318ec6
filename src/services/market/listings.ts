/** Listings: searching, their categories, publishing and bidding. */
import type { Code } from '@/common/codes'
import { $conf } from '@/common/config'
import type { Fields } from '@/services/fields'
import { transactions } from '@/services/transactions'
import { CMD, POST, QUERY } from '@/services/transports/http'

/**
 * `transactions` binds names to codes for one transport, and some codes have several names:
 * B2CV211002 serves `queryShopBusnessCategory`, `queryWareKinds` and `queryWareKinds1`, B2CV211001
 * both searches. In `queryGoodsList` the flag `showLoading` is split off, so it picks between
 * `CMD` and `QUERY` without being sent. Its default applies to undefined only; null selects
 * `QUERY`. Pages are counted from 0, the default page.
 */
export const listings = {
  ...transactions(CMD, {
    queryShopBusnessCategory: 'B2CV211002',
    B2CV211011: 'B2CV211011',
    addWare: 'B2CV221003',
    goodEdit: 'B2CV221004',
  }),
  ...transactions(QUERY, { submitDelisting: 'B2CV222001' }),

  // The two listing searches answer with Base64 text of {count, data}.
  queryGoodsList: ({
    showLoading = true,
    ...query
  }: Fields<
    'goodsId' | 'shopId' | 'pageIndex' | 'pageSize' | 'lmid' | 'isSpec' | 'ISYYZX' | 'showLoading'
  >) =>
    (showLoading ? CMD : QUERY)<string>('B2CV211001', {
      GOODS_ID: query.goodsId || '',
      SHOPID: query.shopId || '',
      pageIdx: query.pageIndex || '0',
      pageSize: query.pageSize || $conf.API_QUERY_PAGESIZE,
      LMID: query.lmid || '',
      ISSPEC: query.isSpec || '',
      ISYYZX: query.ISYYZX ?? '',
    }),
  // The operator behind each field matters. With `||` a 0 becomes "", so a `rightType` of 0 does
  // not filter; `goodState`, `pAreaid` and `ISSPEC` use `??` and send a 0 as it is.
  // `queryGoodsList` differs here, as it turns an `isSpec` of 0 into "". The default size is a
  // fixed "10" and not the configured one, and the category is read from `limd`, spelled that way
  // in the parameter.
  homegoodsListQuery: (
    query: Fields<
      | 'pageIdx'
      | 'pageSize'
      | 'goodsId'
      | 'shopId'
      | 'goodsName'
      | 'limd'
      | 'areaId'
      | 'rightType'
      | 'rightArea'
      | 'turnYear'
      | 'buyOrSal'
      | 'tradeMode'
      | 'recommend'
      | 'sequenceKey'
      | 'sequenceValue'
      | 'goodState'
      | 'pAreaid'
      | 'ISSPEC'
    >,
  ) =>
    QUERY<string>('B2CV211001', {
      pageIdx: query.pageIdx || '0',
      pageSize: query.pageSize || '10',
      GOODS_ID: query.goodsId || '',
      SHOPID: query.shopId || '',
      GOODS_NAME: query.goodsName || '',
      LMID: query.limd || '',
      AREAID: query.areaId || '',
      RIGHT_TYPE: query.rightType || '',
      RIGHT_AREA: query.rightArea || '',
      TURN_YEAR: query.turnYear || '',
      BUYORSAL: query.buyOrSal || '',
      TRADEMODE: query.tradeMode || '',
      RECOMMEND: query.recommend || '',
      SEQUENCEKEY: query.sequenceKey || '',
      SEQUENCEVALUE: query.sequenceValue || '',
      GOODS_STATE: query.goodState ?? '',
      P_AREA_ID: query.pAreaid ?? '',
      ISSPEC: query.ISSPEC ?? '',
    }),
  /** The member's own listings. */
  goodListQuery: (
    query: Fields<
      | 'pageIdx'
      | 'pageSize'
      | 'goodsId'
      | 'buyOrSal'
      | 'tradeMode'
      | 'goodsName'
      | 'rightType'
      | 'goodsState'
      | 'tradeType'
    >,
  ) =>
    QUERY('B2CV221006', {
      pageIdx: query.pageIdx || '0',
      pageSize: query.pageSize || '10',
      GOODS_ID: query.goodsId || '',
      BUYORSAL: query.buyOrSal || '',
      TRADEMODE: query.tradeMode || '',
      GOODS_NAME: query.goodsName || '',
      RIGHT_TYPE: query.rightType || '',
      GOODS_STATE: query.goodsState || '',
      TRADETYPE: query.tradeType ?? '',
    }),
  addWareViewCount: (goodsId: Code) => QUERY('B2CV211005', { GOODS_ID: goodsId }),
  queryGoodsRecord: () => CMD('B2CV211003'),

  /** The flag travels as it is: true, or a record such as {isHome: "false"}. */
  queryWareKinds: (home: unknown) => QUERY('B2CV211002', { HOEM: home }),
  // Sends the same code as `queryWareKinds` with two more fields. An `LMTYPE` of 0 is kept, null
  // and undefined become "", and the other two flags pass without a default. `HOEM` is the field
  // name that both requests use.
  queryWareKinds1: ({ isHome, ishand, LMTYPE }: Fields<'isHome' | 'ishand' | 'LMTYPE'>) =>
    QUERY('B2CV211002', { HOEM: isHome, ISHAND: ishand, LMTYPE: LMTYPE ?? '' }),
  queryEcologyGoodsList: (parentId: Code) => QUERY('B2CV210006', { P_CLMID: parentId }),
  queryTypeExponent: (categoryIds: Code) => QUERY('B2CV210002', { LMIDS: categoryIds }),
  /** The items of one dictionary, or all dictionaries by id. */
  queryWareParamsValues: (dictionaryId?: Code) => CMD('B2CV210003', { DICTID: dictionaryId }),
  /** The publishing form of a category; its `data` is JSON text. */
  queryWareParamList: (categoryId: Code) => CMD('B2CV221002', { LMID: categoryId }),
  /** Names the category whose takes carry a quantity, if there is one. */
  B2CV210007: () => POST('B2CV210007', { PARA_ID: 'SYS_SC_SDLMID' }, { noneIfRefused: true }),

  // A missing id is sent as "" and does not stop the call.
  goodDelete: ({ goodsId }: Fields<'goodsId'>) => QUERY('B2CV221005', { GOODS_ID: goodsId || '' }),
  // Mode "0" and side "B" are the defaults in `queryBailMoney` too, so goods that leave both out
  // are described alike in the two calls. Change them together.
  comitGoods: (goods: Fields<'goodsId' | 'lmId' | 'tradeMode' | 'buyOrSale'>) =>
    QUERY('B2CV221008', {
      GOODS_ID: goods.goodsId || '',
      LMID: goods.lmId || '',
      TRADEMODE: goods.tradeMode || '0',
      BUYORSAL: goods.buyOrSale || 'B',
    }),
  /** The bail that a listing would need; an auction counts with its opening price. */
  queryBailMoney: ({
    tradeMode,
    ...goods
  }: Fields<
    | 'goodsId'
    | 'lmId'
    | 'tradeMode'
    | 'buyOrSale'
    | 'priceType'
    | 'priceUnit'
    | 'openPrice'
    | 'price'
    | 'rightArea'
    | 'stockNum'
    | 'tradeType'
  >) => {
    // Turned into text so that 1 and "1" compare alike below; undefined, "" and 0 all become "0".
    const mode = String(tradeMode || '0')
    // One price at most is filled in. With mode 1, an opening price of 500 and a price of 300,
    // `OPENPRICE` is 500 and `SAME_PRICE` is ""; with mode 0 they are "" and 300. In a mode other
    // than these two both stay empty. The price that applies has no default, so an undefined one
    // is passed on as such.
    return QUERY('B2CV221007', {
      GOODS_ID: goods.goodsId || '',
      LMID: goods.lmId || '',
      TRADEMODE: mode,
      BUYORSAL: goods.buyOrSale || 'B',
      PRICETYPE: goods.priceType || '1',
      PRICEUNIT: goods.priceUnit || '0',
      OPENPRICE: mode === '1' ? goods.openPrice : '',
      SAME_PRICE: mode === '0' ? goods.price : '',
      RIGHT_AREA: goods.rightArea || '',
      STOCKNUM: goods.stockNum || '0',
      TRADETYPE: goods.tradeType || '',
    })
  },

  /** Takes one or more listing ids, joined by ",". */
  getWareBidInfo: (goodsIds?: Code) => QUERY('B2CV215001', { GOODS_IDS: goodsIds || '' }),
  /** The price is in fen. */
  offerPrice: ({ goodsId, price }: Fields<'goodsId' | 'price'>) =>
    QUERY('B2CV225002', { GOODS_ID: goodsId || '', ORDPRICE: price || '' }),
  /** Fails without a dialog. */
  queryBidRecordList: ({
    pageIndex,
    pageSize,
    keyId,
  }: Fields<'pageIndex' | 'pageSize' | 'keyId'>) =>
    QUERY(
      'B2CV222012',
      { pageIdx: pageIndex || '', pageSize: pageSize || '', KEYID: keyId || '' },
      false,
    ),

  // No page calls these.
  queryWareNoticeInfo: (goodsId: Code) => QUERY('B2CV211004', { GOODS_ID: goodsId }),
  // Without an argument this uses `QUERY`; a true `loading` switches to `CMD`, as `showLoading`
  // does in `queryGoodsList`.
  queryBannerList: (loading?: boolean) =>
    (loading ? CMD : QUERY)('FD0004', { ADMARK: '20063_03', CLIENTTYPE: 20, COMPID: '' }),
}
