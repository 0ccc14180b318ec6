/*
 * Sorts sample login replies into unsigned, unusable or logged in; broken JSON still logs in, but
 * not whole, and an empty payee number falls back to FIRMBANKNO.
 */
import { expect, test } from 'vitest'
import { answerOf } from './fundLogin'

test.each([
  [{ CODE: '10015' }, 'unsigned'],
  [{ DATA: { RTNNO: 10015 } }, 'unsigned'],
  [{ CODE: '00000' }, 'unusable'],
  [{ DATA: { JSONDATA: '{' } }, { cardNumber: '', isWhole: false }],
  [
    { DATA: { CUSTBANKACCTNO: '62', FIRMBANKNO: '88', JSONDATA: '{"payeeacct":{"acctno":""}}' } },
    { cardNumber: '62', isWhole: true, payeeacct: { acctno: '88' } },
  ],
])('the answer %j', (reply, answer) => {
  expect(answerOf(reply)).toEqual(answer)
})
