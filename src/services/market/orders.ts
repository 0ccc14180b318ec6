/** Orders, as their buyer and their seller handle them. */
import type { Code } from '@/common/codes'
import { $conf } from '@/common/config'
import type { Fields } from '@/services/fields'
import { CMD } from '@/services/transports/http'

/**
 * Builds one list operation for each code, so the three order lists share their fields and the
 * configured page size. The page number and both filters are passed without defaults. This and
 * `byNumber` must stand above `orders`, which calls them while the module loads.
 */
const listOf =
  (code: string) =>
  ({
    pageIndex,
    pageSize,
    status,
    tradeType,
  }: Fields<'pageIndex' | 'pageSize' | 'status' | 'tradeType'>) =>
    CMD(code, {
      pageIdx: pageIndex,
      pageSize: pageSize || $conf.API_QUERY_PAGESIZE,
      ORDER_STATUS: status,
      TRADETYPE: tradeType,
    })

/**
 * For steps that need nothing but the order's number.
 */
const byNumber = (code: string) => (orderId: Code) => CMD(code, { ORDERID: orderId })

/**
 * Buyer and seller views differ in their code alone. Apart from the lists, `amendOrderPrice` is
 * the one operation that sends more than an order number.
 */
export const orders = {
  queryBuyList: listOf('B2CV222002'),
  querySaleList: listOf('B2CV222007'),
  queryDelistList: listOf('B2CV222013'),

  queryBuyOrderDetail: byNumber('B2CV222003'),
  querySaleOrderDetail: byNumber('B2CV222008'),
  payOrderEarnestMoney: byNumber('B2CV222004'),
  paymentOrder: byNumber('B2CV222005'),
  submitTransfer: byNumber('B2CV222006'),
  backoutOrder: byNumber('B2CV222011'),

  /** Amounts are in fen. */
  amendOrderPrice: ({
    orderId,
    GOODS_MONEY,
    ORDER_MONEY,
    PAY_MONEY,
  }: Fields<'orderId' | 'GOODS_MONEY' | 'ORDER_MONEY' | 'PAY_MONEY'>) =>
    CMD('B2CV222009', { ORDERID: orderId, GOODS_MONEY, ORDER_MONEY, PAY_MONEY }),
}
