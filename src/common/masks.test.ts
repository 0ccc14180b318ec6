/*
 * Checks that masking counts whole characters, so that 𠮷, two UTF-16 units long, is kept as one.
 */
import { expect, test } from 'vitest'
import { masked } from './masks'

// 王林 is too short to keep one character at both ends, so its last one is hidden.
test.each([
  ['13800000021', 3, 4, '138****0021'],
  [93580102, 4, 0, '9358****'],
  ['王林森', 1, 0, '王**'],
  ['𠮷野', 1, 0, '𠮷*'],
  ['王林', 1, 1, '王*'],
  ['王', 1, 0, '王'],
  [null, 1, 0, ''],
])('%s with %i and %i characters left reads %s', (text, first, last, expected) =>
  expect(masked(text, first, last)).toBe(expected),
)
