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
  ['a typed number is brought into the bounds', settled('999', limits), '100'],
  ['a word stays', settled('12a', limits), '12a'],
  ['an empty field stays empty', settled('', { ...limits, min: 10 }), ''],
])('%s', (_, written, expected) => expect(written).toBe(expected))
