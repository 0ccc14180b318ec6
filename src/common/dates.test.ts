/*
 * Checks the date conversions and distances against one fixed moment in local time. The clock is
 * frozen there before each test, because the distance functions measure from `Date.now()`;
 * `dateFmt` gets the moment as an argument.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as dates from './dates'

const now = new Date(2024, 0, 5, 7, 8, 9, 42)

beforeEach(() => vi.useFakeTimers({ now }))
afterEach(() => vi.useRealTimers())

test.each([
  ['yyyy-MM-dd hh:mm:ss', '2024-01-05 07:08:09'],
  ['yyyyMMddhhmmss', '20240105070809'],
  ['yy年M月d日 h:m', '24年1月5日 7:8'],
  ['q S', '1 42'],
])('the pattern %s', (pattern, text) => {
  expect(dates.dateFmt(pattern, now)).toBe(text)
})

// Length decides about the cut: 18 characters stay whole where 19 or more lose their seconds, and
// 12 digits stay whole where 14 shrink to 8.
test.each([
  [dates.shortDateToLongDate, '20240105', '2024-01-05'],
  [dates.dateToShortDate, '20240105', '01-05'],
  [dates.shortTimeToLongTime, '070809', '07:08:09'],
  [dates.shortDateTimeToLongDateTime, '20240105070809', '2024-01-05 07:08:09'],
  [dates.longDateToShortDate, '2024-01-05', '20240105'],
  [dates.longDateTimeToShortDateTime, '2024-01-05 07:08:09.5', '2024-01-05 07:08'],
  [dates.longDateTimeToShortDateTime, '2024-01-05 07:08:0', '2024-01-05 07:08:0'],
  [dates.longDateTimeToServersDateTime, '2024-01-05 07:08:09', '20240105'],
  [dates.longDateTimeToServersDateTime, '2024-01-05 07:08', '202401050708'],
  [dates.longDateTimeToTureShortDateTime, '2024-01-05 07:08:09.5', '2024/01/05 07:08:09'],
  [dates.getDateMMDay, '2024-01-05 07:08:09', '01-05'],
])('%o turns %s into %s', (convert, from, to) => {
  expect(convert(from)).toBe(to)
})

test('texts of another length, and none, come back unchanged', () => {
  expect(dates.shortDateToLongDate('2024-01-05')).toBe('2024-01-05')
  expect(dates.shortTimeToLongTime('')).toBe('')
  expect(dates.shortDateToLongDate(undefined as unknown as string)).toBeUndefined()
})

// A unit begins exactly at its length, so 59,999 ms is not yet a minute. The negative row lies in
// the future and reads the same, as the distance is absolute.
test.each([
  [59_999, '刚刚'],
  [60_000, '1分钟前'],
  [3_599_999, '59分钟前'],
  [3_600_000, '1小时前'],
  [-3_600_000, '1小时前'],
  [86_400_000, '1天前'],
  [365 * 86_400_000, '1年前'],
])('%s ms ago reads %s', (passed, text) => {
  expect(dates.secondDiffNow((now.getTime() - passed) / 1000)).toBe(text)
})

test('distances from server texts', () => {
  expect(dates.timeDiffNow('2024-01-05 05:08:00.0')).toBe('2小时前')
  expect(dates.timeDiffNow('')).toBe('')
  // Days are rounded down: midnight of the 3rd is 2 days and 7 hours back, the second date 2 days
  // and 0.958 seconds ahead. "2024" is too short to be read.
  expect(['20240103', '2024-01-07 07:08:10', '2024', ''].map(dates.dateDiffNow)).toEqual([
    2, 2, 0, 0,
  ])
})
