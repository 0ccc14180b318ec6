/** Shops and service agencies, their bookings, and the trading area tree that they choose from. */
import type { Code } from '@/common/codes'
import { $conf } from '@/common/config'
import { pick } from '@/services/fields'
import type { Fields } from '@/services/fields'
import { transactions } from '@/services/transactions'
import { CMD, QUERY } from '@/services/transports/http'

const SHOP_SETTINGS = [
  'SHOPID',
  'SHOPNAME',
  'ISSTAR',
  'SERVICETYPE',
  'SERVICESUBJECT',
  'SHOP_MPIC',
  'SHOP_LOGO',
  'SHOP_DESC',
  'FIRMID',
  'AREAID',
  'ADDRESS',
  'CONNPERSON',
  'TELNO',
  'MAPX',
  'MAPY',
  'ISLQJY',
  'ISYLJY',
  'YLJYSX',
] as const

export const shops = {
  ...transactions(CMD, { getRawMaterialLimit: 'B2CV214002' }),

  queryStoreList: (query: Fields<'isstar' | 'recommend' | 'pageIndex' | 'pageSize' | 'areaid'>) =>
    CMD('B2CV214001', {
      ISSTAR: query.isstar || '',
      RECOMMEND: query.recommend || '',
      pageIdx: query.pageIndex || '0',
      pageSize: query.pageSize || '20',
      AREAID: query.areaid,
    }),
  queryShopDetailInfo: ({ shopId }: Fields<'shopId'>) => QUERY('B2CV214002', { SHOPID: shopId }),
  /** Sends the settings alone, whatever else the shop's record holds. */
  shopSet: (shop: Fields<(typeof SHOP_SETTINGS)[number]>) =>
    CMD('B2CV224001', pick(shop, SHOP_SETTINGS)),

  reservationService: (
    booking: Fields<'shopId' | 'connPerson' | 'telNo' | 'areaId' | 'verifyCode'>,
  ) =>
    QUERY('B2CV214003', {
      SHOPID: booking.shopId || '',
      CONNPERSON: booking.connPerson || '',
      TELNO: booking.telNo || '',
      AREAID: booking.areaId || '',
      verifyCode: booking.verifyCode || '',
    }),
  queryBookManageList: (person?: Code, phone?: Code, pageIdx?: Code, pageSize?: Code) =>
    QUERY('B2CV214004', {
      CONNPERSON: person,
      TELNO: phone,
      pageIdx,
      pageSize: pageSize || $conf.API_QUERY_PAGESIZE,
    }),

  /** The children of `areaId`, the chain of areas up from `AREA_ID`, or the whole tree. */
  areaListQuery: ({ areaId, AREA_ID }: Fields<'areaId' | 'AREA_ID'>) =>
    QUERY('B2CV214009', { P_AREA_ID: areaId, AREA_ID }),
}
