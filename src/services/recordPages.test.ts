// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { recordsOf } from './recordPages'

const rows = [{ id: 1 }]

test.each([
  [
    { totalPages: 3, result: rows },
    { data: rows, totalPages: 3 },
  ],
  [
    { errorCode: '0', data: { total: 41, result: rows } },
    { data: rows, count: 41 },
  ],
  [
    { code: 200, data: { total: 1, records: rows } },
    { data: rows, count: 1 },
  ],
  [
    { totalPages: 0, result: '' },
    { data: [], totalPages: 0 },
  ],
  [{ code: 200, data: null }, { data: [] }],
  // A refusal isn't an empty list.
  [{ code: 500, msg: '没有权限', result: [] }, '没有权限'],
  [{ code: 500, msg: '没有权限', result: '999999' }, '没有权限'],
  [{ errorCode: 1, errorMsg: '系统繁忙' }, '系统繁忙'],
])('%j lists %j', async (reply, expected) => {
  const page = await recordsOf(Promise.resolve(reply)).catch(({ message }) => message)
  expect(page).toEqual(expected)
})
