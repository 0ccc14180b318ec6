/*
 * Checks the notice and the basic facts of listings that have only the fields under test, so the
 * cases also show what becomes of missing values.
 */
import { expect, test } from 'vitest'
import type { Goods } from '@/common/goods'
import { basicFacts } from './listingFacts'
import { rulesNotice } from './rulesNotice'

/**
 * Joins plain and emphasised pieces without a separator, so an expected text can run across pieces
 * and into the next heading.
 */
const noticeOf = (fields: object) =>
  rulesNotice(fields as Goods, {})
    .flat()
    .map((piece) => (typeof piece === 'string' ? piece : Object.values(piece)))
    .join('')

// A mode that is neither fixed price nor auction leaves section four empty. "$&" must come through
// literally, which a plain replacement string would expand. An area of 0 is a value, but an empty
// PARCELNUMBER drops its clause.
test.each([
  [{ TRADEMODE: 0, SAME_PRICE: 150 }, '签订之日起，起始价：1.5元。三、'],
  [{ TRADEMODE: '0' }, '四、交易方式：摘牌方式五、'],
  [{ TRADEMODE: '1', GOODS_PARA: { OPENPRICE: 57, JJRANGE: 100 } }, '起拍价：0.57，加价幅度：1。'],
  [{ TRADEMODE: '2' }, '四、交易方式：五、'],
  [{ GOODS_NAME: '$&林', PARCELNUMBER: '', RIGHT_AREA: 0 }, '项目名称：$&林，面积：0亩，四至'],
])('the notice of %j says "%s"', (fields, words) => {
  expect(noticeOf(fields)).toContain(words)
  expect(noticeOf(fields)).not.toMatch(/undefined|NaN|%/)
})

test('terms are named by their dictionaries, and a wetland has rows of its own', () => {
  const dictionaries = { MAKE_OVER: [{ ITEMID: '2', ITEMNAME: '转包' }] }
  // RESTRICTIVE_CLAUSE has a value but no dictionary here, so its name is undefined and `valuesOf`
  // drops the row.
  const GOODS_PARA = { MAKE_OVER: 2, RESTRICTIVE_CLAUSE: 1, Wetland_grade: '省级' }
  const valuesOf = (LMID: string) =>
    basicFacts({ LMID, GOODS_PARA } as unknown as Goods, dictionaries).flatMap(
      ([, value]) => value ?? [],
    )
  expect(valuesOf('1')).toEqual(['转包', '省级'])
  // "01" doesn't count as 1, so the wetland row is missing.
  expect(valuesOf('01')).toEqual(['转包'])
})
