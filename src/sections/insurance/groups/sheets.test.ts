import { expect, test } from 'vitest'
import { isDeleted } from './sheets'

test.each([
  [{ code: '1' }, true],
  [{ code: 200 }, true],
  [{}, true],
  ['success', true],
  [{ code: 0 }, false],
  ['\n<!doctype html><p>502</p>', false],
])('a deletion answered with %j has happened: %j', (body, expected) => {
  expect(isDeleted(Object(body), body)).toBe(expected)
})
