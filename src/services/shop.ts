/**
 * `$mallApi`: shops with their goods, cart, orders and points.
 * No page calls these, apart from the change of the nickname.
 */
import { isOnlySpace, isUnset } from '@/common/blank'
import type { Code } from '@/common/codes'
import { $conf } from '@/common/config'
import { convertOrderPrice } from '@/common/money'
import { CMD, POST, QUERY } from '@/services/transports/http'
import type { Fields } from './fields'
import { transactions } from './transactions'

const firstPage = (size: number) => ({ PAGESTART: 0, PAGESIZE: size })

/** What a refund asks for: goods back, goods exchanged, or the money alone. */
const REFUND_KINDS: Record<string, string> = { return: '2', change: '3' }

export const $mallApi = {
  setNickName: (nickName: string) => QUERY('MO0037', { NICKNAME: nickName }),

  ...transactions(QUERY, {
    getCategoryList: 'MM0127',
    getCategoryLikeList: 'MM0127',
    getGladCategoryList: ['MM1131', { LEAFLEAVEL: '3', USEPLACE: '1' }],
    getGoodsList: ['MM1002', { CLASSCODE: '100', ...firstPage(10) }],
    getGiftGoodsList: ['MM1002', { GIFTCODE: '203', ...firstPage(10) }],
    getGoodsInfo: 'MM1003',
    getGoodsKeepState: ['MM0142', { TYPE: '1' }],
    getGoodsFreightChargeMode: 'MM0016',
    getSearchGoodsLike: ['MM1126', { CODETYPE: 'GUESSYOULIKE' }],
    queryGoodsPriceStorage: 'MM0184',
    getADS: ['MM1000', { ADMARK: 'TOP_1' }],

    getShopInfo: 'MM0128',
    getShopInfoList: ['MM0128', { AREACODE: '401', ...firstPage(10) }],
    getSearchShopList: ['MM0128', { AREACODE: '401', ...firstPage(8) }],
    getShopList: ['MM1125', firstPage(8)],
    getShopGoodsList: ['MM0129', firstPage(10)],
    getShopGoodsInfoList: ['MM0129', firstPage(10)],
    getShopSwiperPic: 'MM1129',
    getShopFirmId: ['MM0165', { PARACODE: 'SYS_SHOP_FIRMID' }],
    getFavoritesList: ['MM0022', firstPage(8)],

    getCartList: 'MM1004',
    getOrderList: ['MM1005', firstPage(10)],
    getOrderDetail: 'MM1006',
    getOrderCount: 'MM1132',
    confirmReceipt: 'MM1013',
    deleteOrderByID: 'MM1019',
    getLogisticsUrl: 'MM1018',
    queryRefundProcess: 'MM0015',
    setWareAppraise: 'MM101B',
    getAppraiseList: ['MM101C', firstPage(2)],
    getOrderAppraiseList: 'MM101D',

    getNewsList: ['MM1015', firstPage(10)],
    getNewsDetail: 'MM1016',
    getBillList: ['JF1005', firstPage(10)],
    getPointInfo: 'JF1006',
    getPointList: ['JF100A', firstPage(20)],
    getPointAccountFund: ['MT110B', { date: 'now', SYSID: '1022' }],
    getStarLevel: 'JF1019',
    queryInvitedAccount: 'JF1008',
    queryPayableAccount: 'JF100F',
  }),
  ...transactions(CMD, {
    calcFreightCharge: 'MM0131',
    calcFreightCharge2SettleCart: 'MM0134',
    setGoodsKeepState: 'MM0139',
    setShopSaveState: 'MM0141',
    addCartItem: 'MM1008',
    removeCartItem: 'MM1009',
    cartBill: 'MM1011',
    cancelOrder: 'MM1017',
    getMyPointInfo: 'JF1006',
    getMyPointInfoDetail: ['JF100A', firstPage(20)],
    getMyProfitDetial: ['JF100E', firstPage(20)],
    getMyProfitInfo: 'JF0231',
  }),
  ...transactions(POST, { queryTeamNum: 'PL0075' }),

  getOrderListV2: (
    query: Fields<'status' | 'pageStart' | 'pageSize' | 'isAppraise' | 'goodsName' | 'isChange'>,
  ) =>
    QUERY('MM1005', {
      STATUS: query.status,
      PAGESTART: query.pageStart || 0,
      PAGESIZE: query.pageSize || 10,
      APPRAISESTATUS: query.isAppraise,
      WARENAME: isOnlySpace(query.goodsName) ? undefined : query.goodsName,
      ISCHANGEORDER: isUnset(query.isChange) ? undefined : query.isChange,
    }),
  buyGoods: (
    wareId: Code,
    specNo: Code,
    quantity: Code,
    deliveryId: Code,
    message: string,
    transportType: string,
  ) =>
    CMD('MM1010', {
      WAREID: wareId,
      SPECNO: specNo,
      DEALNUM: quantity,
      DELIVERYID: deliveryId,
      ISRECEIPT: '0',
      RECEIPTTITLE: '',
      BUYMSG: message,
      YSTYPE: transportType,
      MARKETCODE: $conf.SEND_SMS_MARKETCODE,
    }),
  applyRefund: (
    request: Fields<'orderId' | 'amount' | 'reason' | 'remark' | 'refundProof'> & { type?: string },
  ) =>
    CMD('MM0130', {
      BACKTYPE: 'A',
      ORDERID: request.orderId,
      BACKAMOUNT: request.amount,
      RESON: request.reason,
      DESCRIPTION: request.remark,
      RESONPICS: request.refundProof,
      SERVICETYPE: REFUND_KINDS[request.type ?? ''] ?? '1',
    }),
  applyRefundArbitration: (orderId: Code, reason: string, description: string) =>
    CMD('MM0130', { BACKTYPE: 'B', ORDERID: orderId, RESON: reason, DESCRIPTION: description }),

  doBillPay: (
    orderId: Code,
    payType: string,
    payTypeDetail: string,
    payPassword?: string,
    verifyCode?: string,
  ) =>
    CMD('MM1012', {
      FUNDWAYID: '1022',
      ORDERID: orderId,
      PAYTYPE: payType,
      PAYTYPEZE: payTypeDetail,
      COSTSYS: 'H5',
      PAYPWD: isOnlySpace(payPassword) ? undefined : payPassword,
      VERIFYCODE: isOnlySpace(verifyCode) ? undefined : verifyCode,
    }),
  /** The amount is in yuan. */
  channelPay: (orderId: Code, amount: Code, relKey: string, sysId?: string, openId?: string) =>
    CMD('MT160100', {
      CHANGE_TYPE: '08',
      REL_KEY: relKey,
      SYSID: sysId || '1022',
      ORDER_MONEY: convertOrderPrice(amount),
      SOURCE_TYPE: 'B2CORDER',
      SOURCE_ID: orderId,
      PAY_TYPE: '1',
      OPENID: openId || '',
    }),
  getChannelList: (marketCode?: string) =>
    QUERY('MT160000', { CHANGE_TYPE: '08', MARKET_CODE: marketCode || $conf.SYS_ID }),
}
