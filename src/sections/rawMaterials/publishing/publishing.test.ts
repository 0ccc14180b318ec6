/*
 * Checks the raw-material form from stored listing to sent record and back, and the naming of
 * places. The helpers build fitted items and parse the JSON text out of the record, so that each
 * test compares plain values. The contact comes from the shared store, which is filled once before
 * the tests.
 */
import { expect, test } from 'vitest'
import type { Goods } from '@/common/goods'
import { firstFailure } from '@/components/form/checks.testing'
import { writeDescription } from '@/sections/equity/description'
import type { ControlType, ParamItem, ParamKey } from '@/sections/equity/publishing/template'
import type { Values } from '@/sections/equity/publishing/values'
import { $store } from '@/store'
import { placeNames } from './goodsPlace'
import { rawBailTrial, rawChecks, rawRecord } from './record'
import { fitted, rawStartValues } from './values'

const OFFER = { transType: '0', buyOrSale: 'B' }

function item(
  PROPERTYKEY: ParamKey,
  CONTROLTYPE: ControlType = 'TEXT',
  ISREQUIRED = '0',
): ParamItem {
  // The key doubles as the name, which is why the messages expected below contain SAME_PRICE.
  const row = { PROPERTYKEY, PROPERTYNAME: PROPERTYKEY, CONTROLTYPE, ISREQUIRED }
  // Fitting makes ADDRESS required and names it 收货地址 for this offer to buy, and it lifts the
  // requirement from DISCLAIMER.
  return fitted({ ...row, dictValueList: [], isMiddle: false }, OFFER)
}

const ITEMS = [
  item('SAME_PRICE', 'TEXT', '1'),
  item('UNITPRICE'),
  item('ADDRESS', 'SELECT'),
  item('AREAID', 'SELECT'),
  item('LINKMAN'),
  item('TEL'),
  item('OTHER_ONE', 'ARTICLE'),
  item('DISCLAIMER', 'ARTICLE', '1'),
]
const ADDRESSES = [{ value: 801, label: '松溪县' }]

const formOf = (values: Values) => ({ ...OFFER, lmId: '3101', areas: [], values })
const sent = (values: Values) => JSON.parse(rawRecord(formOf(values), ITEMS).GOODSJSON)

$store.userInfo = { ...$store.userInfo, FIRMNAME: '林青山', MOVETEL: '13800000001' }

test('a new listing sends its contact and what was typed: the price in fen, but yuan to the trial', () => {
  const values = { ...rawStartValues(ITEMS, undefined, {}, ADDRESSES), SAME_PRICE: '19.99' }
  // 19.99 yuan become 1999 fen. The untouched items are missing altogether, because start values
  // that are unset get deleted and undefined ones are not sent.
  expect(sent(values)).toEqual({ SAME_PRICE: 1999, LINKMAN: '林青山', TEL: '13800000001' })
  expect(rawBailTrial(formOf(values))).toMatchObject({ price: '19.99', tradeType: '2' })
})

test('a listing that is opened and sent again stays as it was, but for a deleted address', () => {
  const GOODS_PARA = {
    SAME_PRICE: 12_345,
    UNITPRICE: '80',
    ADDRESS: '801,802',
    AREAID: '58010200',
    LINKMAN: '王会计',
    TEL: '0599-1234567',
    OTHER_ONE: writeDescription('分两批交货'),
    DISCLAIMER: writeDescription('以实物为准'),
  }
  // ADDRESS differs on purpose between the listing and its GOODS_PARA: the ids to restore must
  // come from the latter.
  const stored = { SAME_PRICE: 12_345, ADDRESS: '松溪县桥头村', GOODS_PARA } as unknown as Goods
  const values = rawStartValues(ITEMS, stored, {}, ADDRESSES)
  expect(values).toMatchObject({ SAME_PRICE: 123.45, OTHER_ONE: '分两批交货' })
  // 802 is not among the member's addresses and drops out, while 123.45 yuan turn back into 12345
  // fen.
  expect(sent(values)).toEqual({ ...GOODS_PARA, ADDRESS: '801' })
})

// The first row lacks an address too, so it also shows that the price is reported before the
// address.
test.each([
  [{ SAME_PRICE: '面议' }, '请输入SAME_PRICE'],
  [{ SAME_PRICE: '-5', ADDRESS: '801' }, '请输入SAME_PRICE'],
  [{ SAME_PRICE: '12.5' }, '请选择收货地址'],
  [{ SAME_PRICE: '12.5', ADDRESS: '801' }, undefined],
])('%o fails with %s', (values, message) => {
  expect(firstFailure<Values>(values, rawChecks(ITEMS))).toBe(message)
})

const area = (label: string, value: string) => ({ label, text: label, value, FULLNAME: label })

test('a town below the tree is named by the areas above it', () => {
  const city = { ...area('云岭市', '58010000'), children: [area('松溪县', '58010200')] }
  const tree = [{ ...area('青禾省', '58000000'), children: [city] }]
  // The prefixes 58, 5801 and 580102 each find a name; the county has no children, so the walk
  // ends there.
  expect(placeNames(tree, '58010201')).toBe('青禾省 云岭市 松溪县')
  // An empty id is a prefix of everything and would match the first area; the check of its length
  // is what gives no names.
  expect(placeNames(tree, '')).toBe('')
})
