/*
 * Checks that a thaw request needs a contract number and a positive, numeric area on each parcel;
 * the first parcel is valid, so an area failure must come from the second.
 */
import { expect, test } from 'vitest'
import { firstFailure } from '@/components/form/checks.testing'
import { thawChecks } from './thaw'

test.each([
  ['', '5', '贷款合同编号'],
  ['HT1', '', '请输入流转面积'],
  ['HT1', '0.0', '请输入流转面积'],
  ['HT1', '-3', '请输入流转面积'],
  ['HT1', '五', '请输入流转面积'],
  ['HT1', '0.5', undefined],
])('contract %j with a second area of %j: %s', (dhNo, loggingArea, message) => {
  const parcel = { WARRANT_NAME: 0, LZ: 0 }
  const ownershipList = [
    { ...parcel, loggingArea: '1' },
    { ...parcel, loggingArea },
  ]
  expect(firstFailure({ dhNo, ownershipList }, thawChecks)).toBe(message)
})
