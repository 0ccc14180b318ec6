/*
 * Checks the pure functions behind the price and business reports, without mounting a component or
 * calling a server. Price tasks go through the facts of their cards, through the conversion into a
 * report and through its checks. Business data go through `reportOf`, and `writesIncome` then
 * compares an edited copy with the report that was read.
 */
import { expect, test } from 'vitest'
import { firstFailure } from '@/components/form/checks.testing'
import { reportOf, writesIncome } from './businessReport'
import { priceChecks, priceReportOf } from './priceReport'
import { taskFacts } from './priceTasks'

// A numeric 0 reads as no figure, while the text '0' is a real rate. Only a rate above zero gets a
// plus sign.
test.each([
  [12.5, '+12.5%'],
  ['-3', '-3%'],
  ['0', '0%'],
  [0, '-'],
  [undefined, '-'],
])('a price change of %j reads %s', (priceChangeRate, text) => {
  // `at(-1)` relies on the change rate being the last fact in `taskFacts`.
  expect(taskFacts({ id: 1, status: 3, priceChangeRate }, '').at(-1)?.[1]).toBe(text)
})

test('an update keeps the choices that it knows, and starts price and quantity anew', () => {
  const report = priceReportOf({ specGrade: 3, variety: '9', price: 25.5, quantity: 7 })
  expect(report).toMatchObject({ specGrade: '3', variety: '1', price: 0, quantity: 1 })
})

// Each case overrides a report that is otherwise complete, so the first failure comes from the
// figure under test.
test.each([
  [{ price: '0', quantity: '0.1' }, undefined],
  [{ price: '' }, '请输入销售价格'],
  [{ price: '1000000000' }, '销售价格不能大于999999999'],
  [{ quantity: '0.05' }, '销售数量不能小于0.1'],
])('a price report with %j is told %s', (typed, words) => {
  const report = { ...priceReportOf({ gatherDate: '2026-05-01' }), ...typed }
  expect(firstFailure(report, priceChecks)).toBe(words)
})

test('business data keep a stored 0, and take the first choice for an unknown one', () => {
  expect(
    reportOf({ previousYearTax: 0, bankLevel: null, industryType: '7', baseType: 5 }),
  ).toMatchObject({
    previousYearTax: '0',
    bankLevel: '',
    industryType: '1',
    baseType: '5',
  })
})

// Without a read income, an empty one is not written but '800' is.
test.each([
  [true, { previousYearIncome: '' }, true],
  [true, { unitCreditCode: 'another' }, false],
  [false, {}, false],
  [false, { previousYearIncome: '' }, false],
  [false, { previousYearIncome: '800' }, true],
])('income read: %s, changed: %j, written back: %s', (isIncomeRead, changed, isWritten) => {
  const report = reportOf({ unitCreditCode: 'C', previousYearIncome: '700' })
  expect(writesIncome({ ...report, ...changed }, { report, isIncomeRead })).toBe(isWritten)
})
