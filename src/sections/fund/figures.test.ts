/*
 * Pins down what the fund pages show, from raw replies to finished texts. Amounts pass through
 * fenOf and amountText, the balance through readBalance with a mocked $spotApi, and movements and
 * transfers through the declaration of their view or kind. The date cases hand in a fixed day, so
 * the results don't depend on when the tests run.
 */
import { expect, test, vi } from 'vitest'
import { $spotApi } from '@/services/spot'
import { amountText, fenOf } from './amounts'
import { readBalance } from './balance'
import { questionOf, viewOf } from './statement'
import { DEPOSITS, transferOf, WITHDRAWALS } from './transfers'

test.each([
  [7, '7.00'],
  ['19.99', '19.99'],
  [0.126, '0.13'],
  [-5, '-5.00'],
  ['-0.01', '-0.01'],
  ['999999999.99', '999999999.99'],
  [null, '--'],
  ['n/a', '--'],
])('%j yuan show as %s', (yuan, text) => {
  expect(amountText(fenOf(yuan))).toBe(text)
})

test.each([
  [{ COUNT: 0, DATA: [] }, 0, 0],
  [{}, 0, 0],
  [{ COUNT: 1, DATA: [{ USEMONEY: '12.5' }] }, 1250, undefined],
])('a figure of the balance %j is 0 only without rows', async (reply, USEMONEY, OUTABLEMONEY) => {
  vi.spyOn($spotApi, 'ZB0102').mockResolvedValue(reply)
  expect(await readBalance()).toMatchObject({ USEMONEY, OUTABLEMONEY })
})

// Six months before 31 August is 31 February, which runs on into March: by three days in 2026 (28
// days in February), by two in the leap year 2028.
test.each([
  ['lszjmx', 2026, { startDate: '2026-03-03', queryFlag: 'LSZJMX', sysId: '' }],
  ['lszjmx', 2028, { startDate: '2028-03-02', endDate: '2028-08-31' }],
  ['szin', 2026, { startDate: '2026-08-31', queryFlag: 'SZMX', sysId: 'IN' }],
  ['szout', 2026, { endDate: '2026-08-31', sysId: 'OUT' }],
])('the statement %s on 31 August %i', (kind, year, question) => {
  expect(questionOf(viewOf(kind), new Date(year, 7, 31))).toMatchObject(question)
})

test.each([
  ['lszjmx', { FTIME: '093015', INOROUT: 'A' }, { time: '09:30', amount: '+7.5', name: '货款' }],
  ['lszjmx', { FTIME: 93015, INOROUT: 'B' }, { time: '09:30', amount: '-7.5', isIncoming: false }],
  ['szin', {}, { amount: '7.5', isIncoming: true, name: '收入' }],
])('a movement of %s with %j', (kind, fields, shown) => {
  // Both names stand in each row, so the expected name proves which of the two fields the view
  // reads.
  const row = { INOUTMONEY: '7.5', FUNDTYPENAME_SYS: '货款', FUNDTYPENAME: '收入', ...fields }
  expect(viewOf(kind).movementOf(row)).toMatchObject(shown)
})

test.each([
  [
    WITHDRAWALS,
    { FEE: 2, STATUS: '2' },
    { amount: '-10元', fee: '(手续费2元)', note: '备注:挂失' },
  ],
  [WITHDRAWALS, { FEE: '0.00', BANK_ACCT: '1234' }, { fee: '', mark: '', status: undefined }],
  [DEPOSITS, { STATUS: 2 }, { amount: '+10元', status: { text: '失败' }, note: undefined }],
])('a transfer: %#', (kind, fields, shown) => {
  // STATUS 9 is in no entry of STATUSES, so a case that doesn't override it expects an undefined
  // status.
  const row = { AMOUNT: 10, STATUS: 9, TRANS_TIME: '', TRADE_ERRMSG: '挂失' }
  expect(transferOf({ ...row, ...fields }, kind)).toMatchObject(shown)
})
