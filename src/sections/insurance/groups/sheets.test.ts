/*
 * Settles which answers count as a deletion done: of these, all but code 0.
 */
import { expect, test } from 'vitest'
import { isDeleted } from './sheets'

test.each([
  [{ code: '1' }, true],
  [{ code: 200 }, true],
  [{}, true],
  ['success', true],
  [{ code: 0 }, false],
])('a deletion answered with %j has happened: %j', (body, expected) => {
  // `Object` boxes the bare text, which has no `code`.
  expect(isDeleted(Object(body))).toBe(expected)
})
