/*
 * Checks how a goods record is read: decoding a page of listings, naming the trade mode, choosing
 * the area and the kind of land, and building the address of the main picture.
 */
import { expect, test } from 'vitest'
import { $conf } from './config'
import {
  getAreaCount,
  getRawMaterialTradeModeDesc,
  getTradeModeDesc,
  landKindOf,
  readGoodsPage,
  thumbnailOf,
} from './goods'
import type { Goods } from './goods'
import { base64Encode } from './texts'

/**
 * Lets a row give only the fields it is about; the cast silences the compiler about the required
 * ones.
 */
const goods = (fields: object) => fields as Goods

test('reads a page of listings, and nothing from what is none', () => {
  const page = { count: 1, data: [{ GOODS_NAME: '杉木林 320亩' }] }
  expect(readGoodsPage(base64Encode(JSON.stringify(page)))).toEqual(page)
  // Having no reply, an empty object or empty text counts as a search without hits.
  for (const reply of [undefined, {}, '']) expect(readGoodsPage(reply)).toEqual({ count: 0 })
  // Text that holds no page gives undefined instead, so a caller can tell it from an empty result.
  for (const reply of ['%%', base64Encode('null'), base64Encode('<html>')]) {
    expect(readGoodsPage(reply)).toBeUndefined()
  }
})

// The code may come as text or as a number, and an auction reads the same whichever side published
// it.
test.each([
  [{ TRADEMODE: '0', BUYORSAL: 'B' }, '买挂牌', '采购'],
  [{ TRADEMODE: 0, BUYORSAL: 'S' }, '卖挂牌', '销售'],
  [{ TRADEMODE: '1', BUYORSAL: 'B' }, '竞价', '竞价'],
])('%j is called %s or %s', (fields, right, rawMaterial) => {
  expect(getTradeModeDesc(goods(fields))).toBe(right)
  expect(getRawMaterialTradeModeDesc(goods(fields))).toBe(rawMaterial)
})

// Category "01" must not be taken for "1": the first reads RIGHT_AREA, the wetland its stock, so
// 40 and not 9. Without either value the text stays empty, with no unit.
test.each([
  ['a right', { LMID: '01', TRADETYPE: '1', RIGHT_AREA: 320 }, '320亩', '林地'],
  ['a field', { LMID: '09', TRADETYPE: 1, RIGHT_AREA: '86.5' }, '86.5亩', '耕地'],
  ['a wetland', { LMID: '1', TRADETYPE: '1', RIGHT_AREA: 9, GOODS_PARA: { STOCKNUM: 40 } }, '40亩'],
  ['a raw material', { LMID: '31', TRADETYPE: '2', GOODS_PARA: { STOCKNUM: 7 } }, '7亩'],
  ['a record without its area', { LMID: '1', TRADETYPE: '1' }, ''],
])('the area and the land of %s', (_, fields, area, land = '林地') => {
  expect(getAreaCount(goods(fields))).toBe(area)
  expect(landKindOf(goods(fields))).toBe(land)
})

// Slashes stay, but "&" has to become %26, or it would end the `path` parameter early. An empty
// first entry is skipped.
test.each([
  ['/20063/20250101/K/林 1&2.jpg,/20063/b.jpg', '/20063/20250101/K/%E6%9E%97%201%262.jpg'],
  [',/20063/b.jpg', '/20063/b.jpg'],
  ['', undefined],
  [undefined, undefined],
])('the thumbnail of %s', (GOODS_PIC, path) => {
  const address = path ? `${$conf.IMG_API_ROOT}path=${path}` : $conf.URL_NO_IMG
  expect(thumbnailOf(goods({ GOODS_PIC }))).toBe(address)
})
