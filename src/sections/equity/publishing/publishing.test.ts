/*
 * Follows a listing from the service's template through the form's opening values and checks to
 * the record that is sent. `TEMPLATE` and `lists` become `items`, and `FILLED` is a complete form
 * for them, from which the cases depart by a field or two. A change to these shared fixtures
 * therefore shifts the expected messages and texts of many cases.
 */
import { expect, test } from 'vitest'
import type { Goods } from '@/common/goods'
import { firstFailure } from '@/components/form/checks.testing'
import { writeDescription } from '@/sections/equity/description'
import { lookUpChecks, publishChecks } from './checks'
import { bailTrialOf, derivedValues, goodsRecord, listingName, storedAreas } from './record'
import type { ListingForm } from './record'
import { paramListOf } from './template'
import { applyPublisherType, startValues } from './values'
import type { Values } from './values'

/**
 * The key also names the dictionary, which is why `paramValues` below is keyed by property.
 */
const row = (key: string, name: string, control = 'TEXT', required = '1') => ({
  PROPERTYKEY: key,
  PROPERTYNAME: name,
  CONTROLTYPE: control,
  DICT: key,
  ISREQUIRED: required,
})

/**
 * Rows stand alone or in nested groups, as `paramListOf` has to flatten both. `HANG_UP` is absent,
 * and the fixed-price offer to buy relies on that for its empty list.
 */
const TEMPLATE = JSON.stringify({
  SHANG_UP: {
    head: [
      row('NAME', '姓名'),
      [row('IDTYPE', '证件', 'SELECT'), row('IDNUMBER', '证件号'), row('CREDIT_CODE', '信用代码')],
      [
        row('PARCELNUMBER', '证号'),
        row('PRICEUNIT', '单位', 'SELECT'),
        row('ETIME', '截止', 'DATE'),
      ],
    ],
    middle: [
      [row('SAME_PRICE', '价格'), row('RIGHT_AREA', '面积', 'TEXT', '0')],
      [row('PAYTYPE', '付款方式', 'SELECT'), row('EXPLAIN', '付款说明', 'ARTICLE', '0')],
      [row('GOODS_DESCRIBE', '描述', 'ARTICLE')],
    ],
    bottom: [row('MAIN_PIC', '项目主图', 'UPIMG')],
  },
  BIDDING: { head: [row('OPENPRICE', '起拍价')] },
})

/**
 * Ids count from "1" in the order of the names: for `PRICEUNIT`, 元/亩 is "1" and 元 is "2".
 * Reordering the names changes what the cases mean.
 */
const dictionary = (...names: string[]) =>
  names.map((ITEMNAME, index) => ({ ITEMID: String(index + 1), ITEMNAME }))

const lists = {
  operatorList: [],
  paramValues: {
    IDTYPE: dictionary('身份证', '统一社会信用代码', '组织机构代码'),
    PRICEUNIT: dictionary('元/亩', '元'),
    PAYTYPE: dictionary('一次性付款', '分期付款'),
  },
}

const SELLING = { transType: '0', buyOrSale: 'S' }
const items = paramListOf(TEMPLATE, SELLING, lists)

/**
 * Passes every check as it stands. `CREDIT_CODE` and `EXPLAIN` are left out, and cases call for
 * them by setting `APPLICATION_TYPE` or `PAYTYPE` to "2".
 */
const FILLED: Values = {
  APPLICATION_TYPE: '1',
  NAME: '周雨禾',
  IDTYPE: '1',
  IDNUMBER: '580303199206180043',
  PARCELNUMBER: 'QH1',
  PRICEUNIT: '2',
  ETIME: '2030-01-05 09:30',
  SAME_PRICE: '0.57',
  RIGHT_AREA: '12',
  PAYTYPE: '1',
  GOODS_PIC: '/a,/b',
}

/**
 * `own` replaces `values` as a whole, so a case that changes one value has to spread `FILLED`
 * itself.
 */
const formWith = (own: Partial<ListingForm> = {}): ListingForm => ({
  ...SELLING,
  lmId: '01',
  areas: [],
  values: FILLED,
  ...own,
})

const stored = (fields: object, GOODS_PARA = {}) => ({ ...fields, GOODS_PARA }) as Goods

// The second offer says "B" and still gets the auction's items, because `transType` is looked at
// first.
test.each([
  [{ transType: '0', buyOrSale: 'B' }, []],
  [{ transType: '1', buyOrSale: 'B' }, ['OPENPRICE']],
])('an offer %o is asked for %o', (offer, keys) => {
  expect(paramListOf(TEMPLATE, offer, lists).map(({ PROPERTYKEY }) => PROPERTYKEY)).toEqual(keys)
})

// A stored price of 57 fen opens as 0.57 yuan, and an empty field gives way to the parameter of
// the same key. `PAYTYPE` "9" is not among its two choices, so it opens unchosen. For publisher
// type "2", document "3" may stay while "1" turns into "2".
test.each([
  ['nothing', undefined, { PRICEUNIT: '2', IDTYPE: '1', SAME_PRICE: '', APPLICATION_TYPE: '1' }],
  ['fen', stored({ SAME_PRICE: 57 }), { SAME_PRICE: 0.57 }],
  ['a unit other than the usual', stored({ PRICEUNIT: 1 }), { PRICEUNIT: '1' }],
  ['an empty field and a parameter', stored({ NAME: '' }, { NAME: '林' }), { NAME: '林' }],
  ['a choice that is gone', stored({}, { PAYTYPE: '9' }), { PAYTYPE: '' }],
  ['a fitting document', stored({}, { APPLICATION_TYPE: '2', IDTYPE: '3' }), { IDTYPE: '3' }],
  ['an unfitting document', stored({}, { APPLICATION_TYPE: '2', IDTYPE: '1' }), { IDTYPE: '2' }],
  ['pictures', stored({ GOODS_PIC: '/a,/b' }), { GOODS_PIC: '/a,/b' }],
  [
    'a description',
    stored({ GOODS_DESCRIBE: writeDescription('<p>杉</p>') }),
    { GOODS_DESCRIBE: '<p>杉</p>' },
  ],
])('a form opens with %s stored', (_, listing, values) => {
  // Compares only the fields that a case names; the others may hold anything.
  expect(startValues(items, listing)).toMatchObject(values)
})

test('another kind of listing keeps pictures, area and publisher type, and nothing else', () => {
  const values = startValues(items, undefined, { ...FILLED, APPLICATION_TYPE: '2' })
  expect(values).toMatchObject({ GOODS_PIC: '/a,/b', RIGHT_AREA: '12', IDTYPE: '2', NAME: '' })
  values.APPLICATION_TYPE = '1'
  // Changes `values` in place, so the same object is read again below.
  applyPublisherType(items, values)
  expect(values.IDTYPE).toBe('1')
})

// The first failure in template order wins: with name and price both empty, the name is reported,
// since `head` precedes `middle`. A lone space counts as empty, and `RIGHT_AREA` may stay empty
// because its row has "0".
test.each([
  [{}, undefined],
  [{ NAME: ' ', SAME_PRICE: '' }, '请输入名称'],
  [{ NAME: '', APPLICATION_TYPE: '2' }, '请输入法人名称'],
  [{ APPLICATION_TYPE: '2' }, '请输入信用代码'],
  [{ IDNUMBER: '580303199206180044' }, '身份证号格式不正确'],
  [{ ETIME: '' }, '请选择截止'],
  [{ PAYTYPE: '2' }, '请输入付款说明'],
  [{ GOODS_PIC: '' }, '请上传项目主图'],
  [{ RIGHT_AREA: '' }, undefined],
])('publishing with %o: %s', (change, message) => {
  expect(firstFailure<Values>({ ...FILLED, ...change }, publishChecks(items))).toBe(message)
})

// An empty number is reported as missing and "58" as malformed, because the check for emptiness
// comes first.
test.each([
  [{}, undefined],
  [{ NAME: '', PARCELNUMBER: '' }, '请输入申请人名称!'],
  [{ IDNUMBER: '', APPLICATION_TYPE: '2' }, '请输入申请人法人身份证号!'],
  [{ IDNUMBER: '58' }, '申请人身份证号格式不正确'],
  [{ PARCELNUMBER: '' }, '请输入林权证号!'],
])('looking a certificate up with %o: %s', (change, message) => {
  expect(firstFailure<Values>({ ...FILLED, ...change }, lookUpChecks(items))).toBe(message)
})

test('the middle values travel as one text, and count in the bail all the same', () => {
  const form = formWith({ values: { ...FILLED, GOODS_DESCRIBE: '<p>杉</p>' } })
  // `GOODSJSON` is taken out to be compared as exact text further down.
  const { GOODSJSON, ...record } = goodsRecord(form, items)
  // The pictures are kept under `GOODS_PIC` but sent under the item's own key, `MAIN_PIC`. The 16
  // characters of `ETIME` gain ":00", and without areas the names are null while the ids are an
  // empty text.
  expect(record).toMatchObject({
    MAIN_PIC: '/a,/b',
    ETIME: '2030-01-05 09:30:00',
    GOODS_DESCRIBE: writeDescription('<p>杉</p>'),
    AREAFULLNAME: null,
    AREAIDS: '',
  })
  expect(record).not.toHaveProperty('SAME_PRICE')
  // The keys must keep the template's order. `EXPLAIN`, which the form lacks, is sent as an empty
  // text.
  expect(GOODSJSON).toBe(
    '{"SAME_PRICE":"0.57","RIGHT_AREA":"12","PAYTYPE":"1","EXPLAIN":"","GOODS_DESCRIBE":"<p>杉</p>"}',
  )
  expect(bailTrialOf(form)).toMatchObject({ price: '0.57', rightArea: '12' })
})

// Category 17 is measured in 吨, the other one here in 亩. `AREAID` is the last of the ids, so
// "58,5801" gives "5801".
test.each([
  ['青禾省/云岭市', '58,5801', '01', '12', '青禾省云岭市竹林卖出挂牌12亩', '5801'],
  ['青禾省', '58', '17', '12', '青禾省竹林卖出挂牌12吨', '58'],
  ['', '', '01', '', '竹林卖出挂牌', ''],
])('a listing in "%s" gets its name', (AREAFULLNAME, AREAIDS, lmId, RIGHT_AREA, name, AREAID) => {
  const areas = storedAreas(stored({}, { AREAFULLNAME, AREAIDS }))
  const form = formWith({ areas, lmId, values: { RIGHT_AREA } })
  expect(listingName(form, '竹林')).toBe(name)
  // Without an area the sent name still ends in the bare unit, unlike the name that the form
  // shows.
  const GOODS_NAME = RIGHT_AREA ? name : `${name}亩`
  expect(derivedValues(form, '竹林')).toMatchObject({ GOODS_NAME, AREAID })
})
