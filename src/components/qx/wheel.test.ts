/*
 * Checks how texts become moments and how `buildWheel` fits a wished moment between two limits.
 * Texts go through `readMoment` first, so most cases exercise both functions together.
 */
import { expect, test } from 'vitest'
import { buildWheel, momentText, readMoment } from './wheel'

/**
 * An empty or absent limit is read as undefined, and `buildWheel` then falls back to its own
 * lowest or highest moment.
 */
const wheel = (wish: string, start?: string, end?: string, units = 5) =>
  buildWheel(readMoment(wish)!, units, readMoment(start), readMoment(end))

// Parts are fitted from the year down: 2019-02-07 against the start 2020-03-05 gets 2020, then
// month 3 as the year equals the start's, while day 7 is already past 5 and stays.
test.each([
  [
    'a moment within the limits stays',
    wheel('2024-05-01 09:30', '2020-01-01'),
    [2024, 5, 1, 9, 30],
  ],
  ['the day follows a shorter month', wheel('2023-02-31', '', '', 3), [2023, 2, 28]],
  ['and a leap year', wheel('2024-02-31', '', '', 3), [2024, 2, 29]],
  ['each part is raised to the start', wheel('2019-02-07', '2020-03-05', '', 3), [2020, 3, 7]],
  ['each part is lowered to the end', wheel('2031-07-10', '', '2030-06-15', 3), [2030, 6, 10]],
  [
    'an end before the start leaves the start',
    wheel('2025-01-01', '2024-05-09', '2024-05-01', 3),
    [2024, 5, 9],
  ],
])('%s', (_, { chosen }, moment) => expect(chosen).toEqual(moment))

test.each([
  ['2024-5-1', '2024-05-01 00:00'],
  ['20240501', '2024-05-01 00:00'],
  [20240501, '2024-05-01 00:00'],
  ['20240501093000', '2024-05-01 09:30'],
  ['2024-05', undefined],
  ['长期', undefined],
  [null, undefined],
])('%s is read as %s', (text, expected) => {
  const moment = readMoment(text)
  expect(moment && momentText(moment)).toBe(expected)
})

// Two units ask for only two numbers, and a day in the text is left out of `chosen`.
test.each(['2024-05', '202405', '2024-05-17'])('a wheel of months reads %s', (text) => {
  const { chosen } = buildWheel(readMoment(text, 2)!, 2, readMoment('2024-03', 2))
  expect(momentText(chosen)).toBe('2024-05')
})

test.each([
  ['the first day', '2024-05-01 09:00', 8, 23],
  ['a day between', '2024-05-02 09:00', 0, 23],
  ['the last day', '2024-05-03 09:00', 0, 17],
])('the hours of %s', (_, day, first, last) => {
  // Column 3 holds the hours, after year, month and day.
  const hours = wheel(day, '2024-05-01 08:00', '2024-05-03 17:30').columns[3]!
  expect([hours[0], hours.at(-1)]).toEqual([first, last])
})
