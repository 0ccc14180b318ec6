import { expect, test } from 'vitest'
import { amountText, dayOf, dealNumber, encryptApplicationUserName, timeText } from './display'

test.each([
  ['松溪县绿岭林业合作社', '松溪县绿****作社'],
  ['青山家庭林场', '青山家庭****'],
  ['林青山', '林青山****'],
  [null, ''],
])('the name %s shows as %s', (name, shown) => {
  expect(encryptApplicationUserName(name)).toBe(shown)
})

test.each([
  ['580102198504120039', '58**************39'],
  ['12345', '12*45'],
  ['1234', '12****'],
  ['123', '12***'],
  [undefined, ''],
])('the number %s shows as %s', (number, shown) => {
  expect(dealNumber(number)).toBe(shown)
})

const moment = new Date(2026, 0, 5, 0, 30, 9)

test.each([
  [moment.getTime(), '2026-01-05 00:30:09', '2026-01-05'],
  [String(moment.getTime()), '2026-01-05 00:30:09', '2026-01-05'],
  [moment.toISOString(), '2026-01-05 00:30:09', '2026-01-05'],
  ['2026-01-05 00:30:09.0', '2026-01-05 00:30:09', '2026-01-05'],
  ['2026-01-05', '2026-01-05 00:00:00', '2026-01-05'],
  [null, '--', ''],
  ['待定', '--', ''],
])('%s is read as a local time', (value, time, day) => {
  expect([timeText(value), dayOf(value)]).toEqual([time, day])
})

test('a missing amount has no unit, and 0 is an amount', () => {
  const shown = [null, '', '很多', 0, '1.5'].map((amount) => amountText(amount, '万元', 2))
  expect(shown).toEqual(['--', '--', '--', '0.00万元', '1.50万元'])
})
