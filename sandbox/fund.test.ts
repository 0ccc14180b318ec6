/*
 * Checks the fund account of the sample members: refusals, balances to the fen, a withdrawal that
 * is turned down, and the fund password. Requests go through the trading service's form of a list
 * of directives, of which each test sends one and reads the first reply. The balance and the
 * statement are asked separately and must give the same sums. State is reset before each test, and
 * the clock, which one test moves by a day, is restored afterwards.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { dateFromNow } from './days.ts'
import type { Params } from './frame.ts'
import { platform } from './server.ts'

/** Asks in the name of the sample member whose phone ends in this digit. */
async function ask(digit: number, api: string, params = {}) {
  const directives = JSON.stringify([{ api, params }])
  const body = new URLSearchParams({ TOKEN: `3860000${digit}-test`, directives })
  const answer = await platform.request('/platform/torvel-service/api', { method: 'POST', body })
  return (await answer.json())[0]
}

const CUSTMONEYPWD = 'Sandbox2026'
/**
 * Amounts are compared as whole fen, since sums and products of yuan such as 19.99 × 100 need not
 * come out exact in floating point.
 */
const fen = (yuan: unknown) => Math.round(Number(yuan) * 100)
const balance = async () => (await ask(1, 'ZB0102')).data.DATA[0]

async function sumOfRows(params: object): Promise<number> {
  // Spans all dates up to today in one large page, so that no row is missing from the sum.
  // `params` is spread later and can narrow it, as BEG_DATE does below.
  const period = { BEG_DATE: '2000-01-01', END_DATE: dateFromNow(0), PAGESIZE: 1000 }
  const rows: Params[] = (await ask(1, 'ZB0101', { ...period, ...params })).data.DATA
  return rows.reduce((sum, row) => sum + fen(row.INOUTMONEY) * (row.INOROUT === 'A' ? 1 : -1), 0)
}

beforeEach(() => platform.request('/sandbox/reset', { method: 'POST' }))
afterEach(() => vi.useRealTimers())

// The digit picks the member, whose state in the seed is what the case needs: 1 has signed with a
// bank, 4 has not finished that, and 5 has no account bound.
test.each([
  [1, 'MF1905', { CUSTMONEYPWD: 'wrong', CHANGEMONEY: '10' }, '密码不正确'],
  [1, 'MF1905', { CUSTMONEYPWD, CHANGEMONEY: '-10' }, '金额不正确'],
  [1, 'MF1905', { CUSTMONEYPWD, CHANGEMONEY: '9999999' }, '超过可出资金'],
  [4, 'MF1905', { CUSTMONEYPWD, CHANGEMONEY: '10' }, '尚未完成银行签约'],
  [5, 'MF1905', { CUSTMONEYPWD, CHANGEMONEY: '10' }, '尚未绑定'],
  [1, 'MF150302', { BANKID: '001' }, '已签约'],
  [3, 'MF150302', { BANKID: '001' }, '完善资料'],
  [1, 'MF1519', { OPTTYPE: '3' }, '已绑定'],
  [1, 'MF1504', { CUSTMONEYPWD, BANKID: '001', CUSTBANKACCTNO: '955800138600001' }, '先解绑'],
  [5, 'MF1504', { CUSTMONEYPWD, BANKID: '002', CUSTBANKACCTNO: '1' }, '账号与签约信息不一致'],
])('refuses member %i %s with %j', async (digit, code, params, words) => {
  expect((await ask(digit, code, params)).msg).toContain(words)
})

test('figures and statement agree to the fen, and a refused withdrawal comes back once', async () => {
  const before = await balance()
  await ask(1, 'MF1905', { CUSTMONEYPWD, CHANGEMONEY: '19.99' })
  const paid = await balance()
  expect(fen(before.OUTABLEMONEY) - fen(paid.OUTABLEMONEY)).toBe(1999)
  expect(await sumOfRows({})).toBe(fen(paid.LASTMONEY))
  const today = { QUERY_FLAG: 'SZMX', BEG_DATE: dateFromNow(0) }
  expect(await sumOfRows({ ...today, SYSID: 'IN' })).toBe(fen(paid.OTHINMONEY))
  // Outgoing rows count as negative in `sumOfRows`, while the balance gives their total as a
  // positive figure, hence the minus.
  expect(await sumOfRows({ ...today, SYSID: 'OUT' })).toBe(-fen(paid.OTHOUTMONEY))

  await platform.request('/sandbox/review-fund?phone=13800000001&reason=卡已挂失')
  const [record] = (await ask(1, 'MB1006', { TRANS_TYPE: '0' })).data.values
  expect(record).toMatchObject({ AMOUNT: '19.99', STATUS: 2, TRADE_ERRMSG: '卡已挂失' })
  // Reviews the same record a second time. The 19.99 came back with the first refusal, so the
  // balance has to equal the one before the withdrawal and not lie 19.99 above it.
  await platform.request(`/sandbox/review-fund?id=${record.TRANS_NO}&state=3`)
  expect(await balance()).toEqual(before)

  // On the next day the last balance of the day before becomes the starting one, and all usable
  // money can be withdrawn.
  vi.setSystemTime(Date.now() + 86_400_000)
  expect(await balance()).toMatchObject({
    STARTMONEY: before.LASTMONEY,
    OUTABLEMONEY: before.USEMONEY,
  })
})

test('the fund password stays when that of the sign-in changes', async () => {
  // The old sign-in password is the same text as the fund password, so a platform that kept one
  // password for both would fail here.
  await ask(4, 'MT1103', { pwd: CUSTMONEYPWD, newPwd: 'Another2026' })
  expect((await ask(4, 'MF1901', { CUSTMONEYPWD: 'Another2026' })).appresult).toBeUndefined()
  expect(await ask(4, 'MF1901', { CUSTMONEYPWD })).toMatchObject({ appresult: 10015 })
})
