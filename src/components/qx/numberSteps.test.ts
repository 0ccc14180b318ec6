/*
 * Checks the button steps and the settling of typed numbers with tables of cases. The first table
 * calls `lowered` and `raised` while it is being built, so its tests only compare finished
 * strings; the second hands its inputs to `settled` inside each test.
 */
import { expect, test } from 'vitest'
import { lowered, raised, settled } from './numberSteps'

const limits = { min: 0, max: 100, step: 1, decimal: 0 }
const tenths = { ...limits, step: 0.1, decimal: 2 }

test.each([
  ['minus stops at the minimum', lowered(10, { ...limits, min: 10 }), '10'],
  ['plus stops at the maximum', raised('100', limits), '100'],
  ['plus starts at the minimum', raised('', { ...limits, min: 10 }), '10'],
  ['plus writes the decimal places', raised(3.5, tenths), '3.60'],
  ['tenths add up without a remainder', raised('0.2', tenths), '0.30'],
  ['an empty field counts from 0', raised('', limits), '1'],
  ['a word counts from 0', lowered('abc', { ...limits, min: -5 }), '-1'],
  [
    'without decimal places a step keeps them',
    raised(0.5, { ...limits, decimal: undefined }),
    '1.5',
  ],
])('%s', (_, written, expected) => expect(written).toBe(expected))

// With 0 decimal places 5.5 is written "6", a new value within the bounds, so the reason is the
// places. "5.50" equals 5.5 as a number and gets none.
test.each([
  ['999', limits, '100', '不能大于100'],
  ['5', { ...limits, min: 10 }, '10', '不能小于10'],
  ['5.5', limits, '6', '只能填整数'],
  ['5.126', tenths, '5.13', '最多2位小数'],
  ['5.5', tenths, '5.50', undefined],
  ['12a', limits, '12a', undefined],
  ['', { ...limits, min: 10 }, '', undefined],
])(
  'a typed %j is left as it may be, never changed without a reason',
  (typed, given, text, reason) => {
    // `toEqual` skips undefined properties, so a result without `reason` matches too.
    expect(settled(typed, given)).toEqual({ text, reason })
  },
)
