import { beforeEach, expect, test, vi } from 'vitest'
import { favourites } from '@/services/market/favourites'
import { listings } from '@/services/market/listings'
import { members } from '@/services/market/members'
import { messages } from '@/services/market/messages'
import { rawMaterials } from '@/services/market/rawMaterials'
import { shops } from '@/services/market/shops'
import { $fundApi } from './fund'
import { $mallApi } from './shop'
import { $spotApi } from './spot'
import { $api } from './trading'

const { send } = vi.hoisted(() => ({ send: vi.fn() }))
vi.mock('@/services/transports/http', () => ({
  CMD: send.bind(null, 'CMD'),
  QUERY: send.bind(null, 'QUERY'),
  POST: send.bind(null, 'POST'),
}))
vi.mock('@/host/device', () => ({ deviceId: () => 'd'.repeat(60) }))

beforeEach(() => {
  send.mockReset()
  send.mockResolvedValue({})
})

const noFilters = { GOODS_ID: '', SHOPID: '', LMID: '', ISSPEC: '', ISYYZX: '' }
const notices = { PAGESIZE: '20', ISREADED: '', PAGEFLAG: '1', QUERYTYPE: '' }
const bail = {
  GOODS_ID: '',
  LMID: '',
  TRADEMODE: '0',
  BUYORSAL: 'B',
  PRICETYPE: '1',
  PRICEUNIT: '0',
  OPENPRICE: '',
  SAME_PRICE: 900,
  RIGHT_AREA: '',
  STOCKNUM: '0',
  TRADETYPE: '',
}
const shopRecord = { SHOPID: '1', ISSTAR: '', FOLLOWNUM: 9 }
const registration = {
  TJFIRMID: 'R',
  phoneNumber: '138',
  password: 'pw',
  verifyCode: '1234',
  VERIFYCODE_TOKEN: 'T',
  OPENID: '',
  BOURSEID: '',
  FIRMKIND: '0',
  CONNPERSON: '',
  FIRMNAME: '',
}
const withdrawalSms = {
  BANKID: '',
  BANKMOBILE: '',
  CAPTCHA_TOKEN: '',
  VERIFYCODE: '',
  CUSTOPENTYPE: '0',
  SIGN: '0',
  CUSTBANKACCTNO: '',
}
const bill = { FUNDWAYID: '1022', ORDERID: '1', PAYTYPE: 'A', PAYTYPEZE: 'B', COSTSYS: 'H5' }
const order = {
  WAREID: 'W',
  NUM: 2,
  FLAG: 'S',
  IMEI: `${APP_VERSION}_${'d'.repeat(60)}`.slice(0, 40),
}

test.each<[string, () => unknown, object]>([
  [
    'CMD B2CV211001',
    () => listings.queryGoodsList({ pageIndex: 0 }),
    { ...noFilters, pageIdx: '0', pageSize: 20 },
  ],
  [
    'QUERY B2CV211001',
    () => listings.queryGoodsList({ showLoading: false, lmid: 0, ISYYZX: 0 }),
    { ...noFilters, pageIdx: '0', pageSize: 20, ISYYZX: 0 },
  ],
  ['QUERY B2CV221007', () => listings.queryBailMoney({ price: 900, openPrice: 500 }), bail],
  [
    'QUERY B2CV221007',
    () => listings.queryBailMoney({ tradeMode: 1, price: 900, openPrice: 500 }),
    { ...bail, TRADEMODE: '1', OPENPRICE: 500, SAME_PRICE: '' },
  ],
  ['QUERY B2CV227002', () => favourites.favourite({}), { GOODS_ID: '' }],
  ['CMD B2CV224001', () => shops.shopSet(shopRecord), { SHOPID: '1', ISSTAR: '' }],
  ['CMD B2CV2220014', () => rawMaterials.handleSaleDeliver({ NUM: 0 }), { NUM: 0 }],
  ['QUERY UCS0504', () => messages.msgList({}), notices],
  ['QUERY UCS0504', () => messages.msgList({ enablePage: false }), { ...notices, PAGEFLAG: '0' }],
  ['CMD MT1125', () => members.queryMT1125(), { REASON: '' }],

  ['CMD MT1305', () => $api.regAccount('R', '138', 'pw', '1234', 'T'), registration],
  ['CMD MT111E', () => $api.changeCustomInfo({ email: '', rightPerson: '' }), { EMAIL: '' }],
  ['CMD MT1114', () => $api.addRecvAddress({}), { ISDEFAULT: '0' }],
  [
    'CMD PL1101',
    () => $api.order('W', '12.34', 2, 'S'),
    { ...order, PRICE: 1234, BUYORSAL: 'S', BAILTYPE: '3', KIND: '0', AUTOCANCEL: 'N' },
  ],
  [
    'CMD PL1101',
    () => $api.batchOrder('W', 'B', 0.29, 2),
    { ...order, PRICE: 29, BUYORSAL: 'B', BAILTYPE: '0', KIND: '1', AUTOCANCEL: 'Y' },
  ],

  ['CMD MF1713', () => $fundApi.getSMSCode_outmoney(), withdrawalSms],
  ['QUERY ZB0102', () => $spotApi.ZB0102(), { COMPANY_ID: '10100' }],
  ['CMD MM1012', () => $mallApi.doBillPay('1', 'A', 'B', '  '), bill],
])('%s carries its defaults and nothing that is absent', (request, run, params) => {
  void run()
  const [mode, code, sent] = send.mock.lastCall ?? []
  expect(`${mode} ${code}`).toBe(request)
  expect(sent).toEqual(params)
})

test('a thumbnail is asked for once, and its address takes any file name', async () => {
  send.mockResolvedValueOnce({ DATA: [{ WAREID: 5, PICADDRESS: '松 & 杉.jpg' }] })
  const address = await $api.doGetWareThumbnail(5)
  expect(Object.fromEntries(new URL(address, 'http://app').searchParams)).toEqual({
    action: 'view',
    ORDERKEY: '5',
    DATE: '0',
    MODULE: '1022',
    file_name: '松 & 杉.jpg',
  })
  expect(await $api.doGetWareThumbnail('5')).toBe(address)
  expect(await $api.doGetWareThumbnail(6)).toBe('')
  expect(send).toHaveBeenCalledTimes(2)
})
