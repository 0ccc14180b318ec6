/** Wares, holdings, orders and points of the trading platform. No page calls these. */
import type { Code } from '@/common/codes'
import { $conf } from '@/common/config'
import { convertOrderPrice } from '@/common/money'
import { deviceId } from '@/host/device'
import { CMD, POST, QUERY } from '@/services/transports/http'
import { $store } from '@/store'
import { transactions } from './transactions'

/** Runs without a mask and fails without a dialog. */
const SILENT = <Data>(code: string, record?: object) =>
  POST<Data>(code, record, { showerror: false })

/** The name under which an order keeps the device that it came from. */
const getImeiId = () => `${$conf.VERSION_NAME}_${deviceId()}`.slice(0, 40)

function getWareThumbnail2(wareId: Code, date: string, fileName: string, module?: string) {
  const query = new URLSearchParams({
    action: 'view',
    ORDERKEY: String(wareId),
    DATE: date,
    MODULE: module || $conf.SYS_ID,
    file_name: fileName,
  })
  return `${$conf.URL_API_ROOT}/upload/gp_read?${query}`
}

/** The address of a ware's picture, asked for once; the empty text for a ware without one. */
async function thumbnail(code: string, wareId: Code, module?: string): Promise<string> {
  const key = `${wareId}_${module || $conf.SYS_ID}`
  const known = $store.imageCache[key]
  if (known) return known
  const { DATA } = await QUERY(code, { WAREID: String(wareId), PICTYPE: '0' })
  const picture = DATA?.[0]
  if (!picture) return ''
  const address = getWareThumbnail2(picture.WAREID, '0', picture.PICADDRESS, module)
  $store.imageCache[key] = address
  return address
}

interface OrderTerms {
  FLAG?: string
  KIND: string
  AUTOCANCEL: string
}

/** Prices are in yuan; "B" buys and "S" sells. */
function placeOrder(wareId: Code, price: Code, num: Code, buyOrSal: string, terms: OrderTerms) {
  return CMD('PL1101', {
    WAREID: wareId,
    PRICE: convertOrderPrice(price),
    NUM: num,
    BUYORSAL: buyOrSal,
    BAILTYPE: buyOrSal === 'B' ? '0' : '3',
    ...terms,
    IMEI: getImeiId(),
  })
}

/** Commands that also name the device from which they are given. */
const fromDevice =
  (code: string, fixed: object = {}, transport = CMD) =>
  (record: object) =>
    transport(code, { ...record, ...fixed, IMEI: getImeiId() })

export const marketFloor = {
  order: (
    wareId: Code,
    price: Code,
    num: Code,
    buyOrSal: string,
    flag?: string,
    kind?: string,
    autoCancel?: string,
  ) =>
    placeOrder(wareId, price, num, buyOrSal, {
      FLAG: flag || 'S',
      KIND: kind || '0',
      AUTOCANCEL: autoCancel || 'N',
    }),
  batchOrder: (wareId: Code, buyOrSal: string, price: Code, num: Code, flag?: string) =>
    placeOrder(wareId, price, num, buyOrSal, { FLAG: flag || 'S', KIND: '1', AUTOCANCEL: 'Y' }),
  presetOrder: (wareId: Code, price: Code, num: Code, buyOrSal: string, mode: string) =>
    placeOrder(
      wareId,
      price,
      num,
      buyOrSal,
      mode === 'get' ? { KIND: '1', AUTOCANCEL: 'Y' } : { KIND: '2', AUTOCANCEL: 'N' },
    ),
  presetBuy: (wareId: Code, price: Code, num: Code) =>
    placeOrder(wareId, price, num, 'B', { FLAG: 'C', KIND: '1', AUTOCANCEL: 'N' }),
  specifySellOrder: fromDevice('PL120E0', { FLAG: 'S' }),
  directOrder: fromDevice('PL1105', { GUEST: '0', DIRETYPE: 'A' }),
  directOrder1: fromDevice('PL1105', { GUEST: '0', DIRETYPE: 'A' }, SILENT),
  directOrder_trade: fromDevice('PL1105', { GUEST: '0', DIRETYPE: 'B' }),
  cancelOrder: fromDevice('PL1102'),
  rationExchange: fromDevice('PL12A7'),
  scoreDisplaceApply: (record: object) => CMD('PL00AB', { ...record, MACADDRESS: getImeiId() }),

  getImeiId,
  getWareThumbnail2,
  doGetWareThumbnail: (wareId: Code) => thumbnail('PL0056', wareId),
  doGetWareThumbnail4PLZB: (wareId: Code, module?: string) => thumbnail('PLZB0056', wareId, module),

  ...transactions(CMD, {
    getLoginSendSMS: 'MT1303',
    queryDelBankCardSms: 'MT1606',
    openAccount: 'MT1305',
    saveTemporaryFile: 'MT1003',
    resetPayPwd: 'MA0018',
    verifyOpendId: 'WX1000',
    getOpenId: 'WX1006',

    bankInMoney2_0: 'MB1004',
    bankOutMoney2_0: 'MB1005',
    bankSigning2_0: 'MB1009',

    putOnShelves: 'PL12A6',
    pullOffShelves: 'PL1503',
    directAllocConfirm: 'PL0089',
    setOrderRecvAddress: 'PL0076',
    stockPickupApply: 'PL1106',
    stockDetailPickupApply: 'PL1106',
    scorePickupApply: 'PL0061',
    pickUpWarehouseReceiptPoint: 'PL00B8',
    exchangeGoods: 'PL00B6',
    carryOverConsumerTickets: 'PL00B7',
    pointConvertOrder: 'PL00A8',
    wareSwapOrder: 'PL0097',
    resaleApply: 'PL00BA',
  }),
  ...transactions(QUERY, {
    getFundAccount: 'MT1013',
    queryBankBranch: 'MO1001',
    queryCardBin: 'MO0039',
    queryBankBaseInfo2_0: 'MB1003',
    queryBankOutMoney2_0: 'MB1006',
    queryBankInMoney2_0: 'MB1006',
    queryCardBin2_0: 'MB1013',
    queryBankInfo2_0: 'MB1014',

    getWareMultipleList: 'PL1209',
    getAlredyBuyList: 'PL0069',
    getWareList: 'PL1402',
    getWareInfo: 'PL1403',
    getNewWareList: 'PL0057',
    getWareThumbnail: 'PL0056',
    getWareThumbnail4PLZB: 'PLZB0056',
    queryOrderQueue: 'PL1406',
    queryWareDetailInfo: 'PL120A',
    queryIssueWareList: 'PL12BC',
    queryRecommendRanking: 'PL0063',
    queryInviteHoldMarket: 'PL1501',
    queryMemberInfo: 'PL0067',
    querySystemParams: 'PL0066',
    queryFrztransNum: 'PL00AE',
    queryWareProfitList: 'PL1506',
    queryWareProfitDetail: 'PL00B3',

    getBalance: 'PL1201',
    getStockNum: 'PL1202',
    getStockSumList: 'PL1202',
    getStockSum: 'PL1202',
    getStockDetailList: 'PL1404',
    queryEnablePickupHoldDetail: 'PL1253',
    queryGoodsAndConsumerTicketsBalance: 'PL00B4',
    queryDetailList: 'PL00B9',

    queryToDayOrder: 'PL1203',
    queryOrderListByDB: 'PL00AA',
    queryCurrentContractList: 'PL1205',
    queryHistoryContractList: 'PL1206',
    queryRationList: 'PL12BD',
    queryExchangeDetailList: 'PL0058',
    queryStockPickupRecord: 'PL0064',
    queryPickupDepotList: 'PL0018',
    queryPickWareSpecList: 'PL1212',
    queryWareScorePickup: 'PL0060',
    queryDisplacePickupDtl: 'PL00AD',
    queryWarehouseReceiptPointList: 'PL00B5',

    queryFavorableList: 'PL0086',
    queryToGiftRecode: 'PL0074',
    queryGiftRecord: 'PL0068',
    queryFlatLoss: 'PL0070',
    queryTeamNum: 'PL0075',
    queryWareScore: 'PL0059',
    queryWareScoreDetail: 'PL0062',
    queryScoreDisplaceList: 'PL00AC',
    warePointQuery: 'PL00A2',
    queryPointDetail: 'PL00A9',
    groupBuyQueueQuery: 'PL00A4',
    groupBuyQueueDetailQuery: 'PL00A5',
    groupBuyListQuery: 'PL00A6',
    groupBuyDealQuery: 'PL00A7',
    queryWareSwapHoldList: 'PL00A0',
    queryWareSwap: 'PL0098',
    queryWareSwapDetail: 'PL0099',
    queryResaleRecord: 'PL00BB',
  }),
  ...transactions(POST, {
    queryBankBranch_new: 'MO1004',
    queryWareListDB: 'PL0093',
    queryWareInfo: 'PL00A1',
    queryFundDetail: 'PL0083',
    getPickUpBillList: 'PL1204',
    queryOrderList: 'PL1502',
    queryDirectAlloc: 'PL0088',
    clientContSum: 'PL0094',
    clientContDetail: 'PL0095',
    queryScore: 'PL00A3',
    queryFoka: 'PL0092',
    queryRemitRecord: 'PL0077',
    queryRemitFirmRecord: 'PL0078',
    queryRemitPerson: 'PL0078',
    // Four kinds of rewards
    PL0079: 'PL0079',
    PL0080: 'PL0080',
    PL0081: 'PL0081',
    PL0082: 'PL0082',
  }),
  ...transactions(SILENT, {
    queryBranchBankList: 'MO1005',
    queryMoneyDetail: 'PL1504',
  }),
}
