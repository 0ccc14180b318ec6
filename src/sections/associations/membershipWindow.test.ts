/*
 * Turns stored windows into forms with `windowOf` and compares the first message from
 * `windowChecks`. The flags come as texts and as numbers, which must read alike.
 */
import { expect, test } from 'vitest'
import { firstFailure } from '@/components/form/checks.testing'
import { windowChecks, windowOf } from './membershipWindow'

const NOON = '2026-03-01 12:00:00'

test.each([
  [undefined, '开始时间不能为空!'],
  [{ isForever: '0', gmtStart: NOON }, '结束时间不能为空!'],
  [{ isForever: 0, gmtStart: '2026-03-01 12:01:00', gmtEnd: NOON }, '结束时间不能早于开始时间!'],
  [{ isForever: 0, gmtStart: NOON, gmtEnd: NOON }, undefined],
  [{ isForever: 0, gmtStart: '即日起', gmtEnd: NOON }, undefined],
  [{ isForever: '1' }, undefined],
])('the window %j gets %s', (stored, message) => {
  // `undefined` means that no check fails, as for equal times.
  expect(firstFailure(windowOf(stored), windowChecks)).toBe(message)
})
