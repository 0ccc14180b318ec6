/*
 * Checks the conversions between fen and yuan, the shortened amounts with their units, the limit
 * on decimals and the exact product.
 */
import { expect, test } from 'vitest'
import {
  accMul,
  checkPriceDigit,
  convertOrderPrice,
  getFenNumConvert,
  getNumConvert,
  money,
} from './money'

// The unit changes at 10000 yuan, and shortened amounts round to two decimals: 1005000 fen are
// 1.005万 and read 1.01万. Only `short` goes on to 亿. Zero is an amount, while a missing value stays
// empty.
test.each([
  [57, '0.57', '0.57元', '0.57', '0.57'],
  [99_900, '999', '999元', '999.00', '999'],
  [999_999, '9999.99', '9999.99元', '9999.99', '9999.99'],
  [1_000_000, '1万', '1万元', '10000.00', '10000'],
  [1_005_000, '1.01万', '1.01万元', '10050.00', '10050'],
  ['1234500', '1.23万', '1.23万元', '12345.00', '12345'],
  [15_000_000_000, '1.5亿', '15000万元', '150000000.00', '150000000'],
  [0, '0', '0元', '0.00', '0'],
  ['', '', '', '', ''],
  [undefined, '', '', '', ''],
])('%s fen', (fen, short, wan, fixed2, plain) => {
  expect([money.short(fen), money.wan(fen), money.fixed2(fen), money.plain(fen)]).toEqual([
    short,
    wan,
    fixed2,
    plain,
  ])
})

// In floating point 0.29 * 100 falls just below 29, so cutting off the decimals would lose a fen.
// Blank text must give NaN, though `Number('')` is 0.
test.each([
  ['0.29', 29],
  ['0.1', 10],
  ['12.', 1200],
  ['19.99', 1999],
  [12345.67, 1_234_567],
  ['99999999.99', 9_999_999_999],
  [1.005, 100],
  ['-19.99', -1999],
  [-0.01, -1],
  ['', NaN],
  [' ', NaN],
  ['面议', NaN],
])('%s typed yuan are %s fen', (yuan, fen) => {
  expect(convertOrderPrice(yuan)).toBe(fen)
})

test('amounts with units', () => {
  expect([99_999, 150_000_000, 10_000_000_000].map(getFenNumConvert)).toEqual([
    999.99,
    '150万',
    '1亿',
  ])
  // These inputs are yuan, those above are fen. Below 10000 yuan both return a number instead of
  // text.
  expect([9999.5, 12_345, 2_500_000, 30_000_000, 450_000_000].map(getNumConvert)).toEqual([
    9999.5,
    '1.23万',
    '2.5百万',
    '3千万',
    '4.5亿',
  ])
})

// An empty field and an unfinished "12." pass; a sign or a missing leading digit doesn't.
test('a price has at most two decimals', () => {
  expect(['12', '12.3', '12.', '', 0.25].every(checkPriceDigit)).toBe(true)
  expect(['12.345', '-1', '.5', '1元'].some(checkPriceDigit)).toBe(false)
})

// Plain multiplication makes 1.1 * 1.1 slightly more than 1.21. Empty text counts as 0.
test('products are exact in decimals', () => {
  expect([accMul(50, 1.04), accMul(1.1, 1.1), accMul('', 3)]).toEqual([52, 1.21, 0])
})
