/*
 * Checks which state of an auction wins and how its remaining time is written.
 */
import { expect, test } from 'vitest'
import type { Goods } from '@/common/goods'
import { auctionOf, countdownText } from './auctions'

// A bid state of 0 counts as set and overrides the listing's "2".
test.each([
  [undefined, undefined, '', '', false],
  ['1', undefined, '预展中', '开始时间 B', false],
  ['1', 3, '延时中', '距结束 ', true],
  ['2', 0, '未开始', '开始时间 B', false],
  ['2', '4', '已结束(成功)', '结束时间 E', false],
  ['2', '7', '初始化', '结束时间 E', false],
])('a listing in %s with the bid state %s is "%s"', (own, current, text, time, isOpen) => {
  const listing = { JJSTATE: own, BTIME: 'B', ETIME: 'E' } as Goods
  expect(auctionOf(listing, { JJSTATE: current })).toEqual({ text, time, isOpen })
})

// 93,784 s are 86,400 + 7,200 + 180 + 4; the odd 999 ms are dropped.
test.each([
  [93_784_999, '01天02时03分04秒'],
  [-5000, '00天00时00分00秒'],
])('%i ms are %s', (ms, text) => expect(countdownText(ms)).toBe(text))
