/*
 * Checks the display helpers with tables of input and expected text: masked names and numbers,
 * local times, calendar days and amounts. Missing or unreadable input is part of the tables, since
 * the helpers answer it with '--' or the empty text.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { amountText, dayOf, dealNumber, encryptApplicationUserName, timeText } from './display'

test.each([
  ['松溪县绿岭林业合作社', '松溪县绿****作社'],
  ['青山家庭林场', '青山家庭****'],
  ['林青山', '林青山****'],
  [null, ''],
])('the name %s shows as %s', (name, shown) => {
  expect(encryptApplicationUserName(name)).toBe(shown)
})

// Above four characters both ends stay readable; up to four, the first two are followed by as many
// stars as the number is long.
test.each([
  ['580102198504120039', '58**************39'],
  ['12345', '12*45'],
  ['1234', '12****'],
  ['123', '12***'],
  [undefined, ''],
])('the number %s shows as %s', (number, shown) => {
  expect(dealNumber(number)).toBe(shown)
})

/**
 * Built from local parts, with month 0 for January, so the expected texts hold in whatever zone
 * the tests run.
 */
const moment = new Date(2026, 0, 5, 0, 30, 9)

test.each([
  [moment.getTime(), '2026-01-05 00:30:09'],
  [String(moment.getTime()), '2026-01-05 00:30:09'],
  [moment.toISOString(), '2026-01-05 00:30:09'],
  ['2026-01-05 00:30:09.0', '2026-01-05 00:30:09'],
  ['2026-01-05', '2026-01-05 00:00:00'],
  [null, '--'],
  ['待定', '--'],
])('%s is shown as a local time', (value, time) => {
  expect(timeText(value)).toBe(time)
})

test.each([
  [Date.parse('2026-01-05T00:00+08:00'), '2026-01-05'],
  [String(Date.parse('2026-01-05T23:59+08:00')), '2026-01-05'],
  // As the contract of a claim keeps a picked day.
  [Date.parse('2026-01-05T00:00Z'), '2026-01-05'],
  ['2026-01-04T16:00:00.000Z', '2026-01-05'],
  ['2026-01-05T00:00:00.000+0800', '2026-01-05'],
  ['2026-01-05T23:30:09', '2026-01-05'],
  ['2026-01-05 00:30:09.0', '2026-01-05'],
  ['2026-01-05', '2026-01-05'],
  [null, ''],
  ['待定', ''],
])('%s is the same day in every time zone', (value, day) => {
  onTestFinished(() => void vi.unstubAllEnvs())
  // Midnight at +08:00 is still 4 January in Los Angeles, so a day read from the phone's own clock
  // would fail here.
  for (const zone of ['America/Los_Angeles', 'Asia/Urumqi', 'Asia/Shanghai', 'Asia/Tokyo']) {
    vi.stubEnv('TZ', zone)
    expect(dayOf(value)).toBe(day)
  }
})

test('a missing amount has no unit, and 0 is an amount', () => {
  const shown = [null, '', '很多', 0, '1.5'].map((amount) => amountText(amount, '万元', 2))
  expect(shown).toEqual(['--', '--', '--', '0.00万元', '1.50万元'])
})
