/*
 * Tests how a card's number, bank and branch keep in step, how the branch search picks a bank, and
 * what a change request says of the account class. `typedCard` replaces the bank look-up by
 * promises that a test settles by number, so that answers can arrive late, out of order or as
 * failures.
 */
import { expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { $fundApi } from '@/services/fund'
import { findBank } from './branchSearch'
import {
  awaitsLookUp,
  emptyCardBank,
  followCardNumber,
  isAutoIdent,
  knownBanks,
  setBank,
  setBranch,
} from './cardBank'
import { changing } from './changing'

const YUNLING = { id: '002', name: '云岭银行' }
const CUIPING = { id: '003', name: '翠屏村镇银行' }

/**
 * A timer runs after the pending promise callbacks, so the watcher and the code behind its `await`
 * have finished by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve))

/** A card whose look-ups wait until the test answers them; without `DATA` they fail. */
function typedCard() {
  const card = reactive(emptyCardBank())
  const waiting = new Map<string, (DATA?: object) => void>()
  // Must keep each request open: the resolver is stored under the card number, and `answer` calls
  // it later.
  vi.spyOn($fundApi, 'MF1714_f10').mockImplementation(
    (_, number) =>
      new Promise((resolve, reject) =>
        waiting.set(number, (DATA) => (DATA ? resolve({ DATA }) : reject('暂停服务'))),
      ),
  )
  followCardNumber(card)
  function type(number: string) {
    card.cardNumber = number
    return settled()
  }
  function answer(number: string, DATA?: object) {
    waiting.get(number)!(DATA)
    return settled()
  }
  return { card, type, answer }
}

// Both numbers have nine digits, enough for a request. The older answer comes last and must be
// dropped. The eight digits typed afterwards get empty texts without a request, which clears the
// bank.
test('only the look-up of the present number counts, and it is awaited', async () => {
  const { card, type, answer } = typedCard()
  await type('620058020')
  await type('6200580300')
  expect(awaitsLookUp(card)).toBe(true)
  await answer('6200580300', { ACCBANKNAME: CUIPING.name, BANKNUMBER: '003' })
  await answer('620058020', { BANKNAME: YUNLING.name, BANKNUMBER: '002' })
  expect([card.bankName, card.bankId, awaitsLookUp(card)]).toEqual([CUIPING.name, '003', false])

  await type('62005803')
  expect([card.bankName, card.bankId, isAutoIdent(card)]).toEqual(['', '', false])
})

// The card starts with a looked-up bank 002 and branch B1. Only an answer with id 002 keeps B1. A
// name without an id is shown but doesn't count as identified; an id without a name clears
// everything, as a failure does here.
test.each([
  ['the same bank', { BANKNAME: '云岭银行', BANKNUMBER: '002' }, ['云岭银行', '002', 'B1', true]],
  ['another bank', { BANKNAME: '他行', BANKNUMBER: '009' }, ['他行', '009', '', true]],
  ['a name alone', { BANKNAME: '他行' }, ['他行', '', '', false]],
  ['an id alone', { BANKNUMBER: '009' }, ['', '', '', false]],
  ['a failure', undefined, ['', '', '', false]],
])('after bank and branch, a new number brings %s', async (_, DATA, expected) => {
  const { card, type, answer } = typedCard()
  setBank(card, YUNLING, true)
  setBranch(card, 'B1', '城关支行')
  await type('620058020')
  await answer('620058020', DATA)
  expect([card.bankName, card.bankId, card.branchId, isAutoIdent(card)]).toEqual(expected)
})

// `setBank` without its third argument marks the bank as the member's own, which is why the
// failure leaves it alone. Branch B3 then brings bank 003, whose name comes from `knownBanks`.
test('the member’s own bank outlasts a failed look-up, follows its branch, and has no id once typed', async () => {
  const { card, type, answer } = typedCard()
  knownBanks.value = [YUNLING, CUIPING]
  setBank(card, YUNLING)
  await type('999900001')
  await answer('999900001')
  expect(card).toMatchObject({ bankId: '002' })
  setBranch(card, 'B3', '屏山支行', '003')
  expect(card).toMatchObject({ bankId: '003', bankName: CUIPING.name, branchId: 'B3' })
  setBank(card, { id: '', name: '翠屏' })
  expect(card).toMatchObject({ bankId: '', branchId: '', branchName: '' })
})

// An id wins over a name: 003 finds the second bank although the name fits the first. An unlisted
// id falls back to the name, and a name found in both banks gives the first. Empty texts must find
// nothing, though every name includes an empty text.
test.each([
  [{ id: '003', name: '云岭' }, CUIPING],
  [{ id: '', name: '银行' }, YUNLING],
  [{ id: '999', name: '云岭' }, YUNLING],
  [{ id: '999', name: '他行' }, undefined],
  [{ id: '', name: '' }, undefined],
])('the branch search finds the bank of %j', (wanted, found) => {
  expect(findBank([YUNLING, CUIPING], wanted)).toBe(found)
})

// `FIRMKIND` "2" means that the class was never asked for, so even a `custopentype` of "0" must
// give an empty record.
test('a change for a signing of a person sends no account class that wasn’t asked for', () => {
  const { form, request } = changing({ FIRMKIND: '2' })
  expect(request({ ...form, custopentype: '0' })).toHaveProperty('JSONDATA', {})
})
