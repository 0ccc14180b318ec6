/*
 * Checks which word `censored` hides in a title, and that it hides it only once.
 */
import { expect, test } from 'vitest'
import { censored } from './questions'

test.each([
  ['乙甲甲', undefined, '乙****甲'],
  ['只有乙', '理由里有甲', '只有乙'],
  ['无关', undefined, '无关'],
  [undefined, '甲', ''],
])('the title %s beside %s reads %s', (title, beside, shown) => {
  // Every text includes the empty word, so it must be skipped. '甲' precedes '乙' in the list and is
  // therefore the one masked in '乙甲甲'.
  expect(censored(['', '甲', '乙'], title, beside)).toBe(shown)
})
