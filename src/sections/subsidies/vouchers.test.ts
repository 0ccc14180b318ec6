/*
 * Runs `settle` on vouchers built from `firstVoucher`, with today's date passed in so that no
 * result hangs on the clock. The first table checks the days and the amount worked out, the second
 * the cases in which the former subsidy must survive.
 */
import { expect, test } from 'vitest'
import { firstVoucher, settle } from './vouchers'

/**
 * Months count from 0, so 6 is July. The last minute of July still applies for 2024, the first of
 * August for 2025.
 */
const [JULY_31, AUGUST_1] = [new Date(2025, 6, 31, 23, 59), new Date(2025, 7, 1)]

// In the leap year row, 365 × 366 / 365 × 0.03 gives 10.98.
test.each([
  ['a few days', '100', '2025-03-02', '2025-03-10', AUGUST_1, 9, '0.07'],
  ['more than the year', 10, '2024-06-01', '2026-02-01', AUGUST_1, 365, '0.30'],
  ['a leap year, still applied for', 365, '2023-06-01', '2025-06-01', JULY_31, 366, '10.98'],
  ['up to the first day', 1000, '2024-03-01', '2025-01-01', AUGUST_1, 1, '0.08'],
  ['from the last day', 1000, '2025-12-31', '2026-03-01', AUGUST_1, 1, '0.08'],
  ['one day', 1000, '2025-05-05', '2025-05-05', AUGUST_1, 1, '0.08'],
  ['a year not yet applied for', 100, '2025-03-02', '2025-03-10', JULY_31, 0, '0.00'],
  ['a year gone by', 100, '2024-03-02', '2024-03-10', AUGUST_1, 0, '0.00'],
  ['no amount', null, '2025-03-02', '2025-03-10', AUGUST_1, 9, '0.00'],
  ['a word as the amount', '十万', '2025-03-02', '2025-03-10', AUGUST_1, 9, '0.00'],
])('the subsidy of %s', (_, loanMoney, indateStart, indateEnd, today, days, amount) => {
  const voucher = { ...firstVoucher(), loanMoney, indateStart, indateEnd }
  expect(settle(voucher, today)).toBe(true)
  expect([voucher.discountYear, voucher.demandLimit]).toEqual([days, amount])
})

test.each([
  ['one date alone', null, '2025-03-01', true, '2025-03-01'],
  ['an end before the start', '2025-03-02', '2025-03-01', false, ''],
])('%s leaves the subsidy as it was', (_, indateStart, indateEnd, isInOrder, keptEnd) => {
  // Unlike the zeros of `firstVoucher`, these values would reveal a reset.
  const former = { discountYear: 9, demandLimit: '0.07' }
  const voucher = { ...firstVoucher(), ...former, loanMoney: 50, indateStart, indateEnd }
  expect(settle(voucher, AUGUST_1)).toBe(isInOrder)
  expect(voucher).toMatchObject({ ...former, indateEnd: keptEnd })
})
