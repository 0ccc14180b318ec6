/*
 * Checks which buttons a member is offered by side, kind of listing and state, and which rows the
 * history of an order shows. The button cases compare the parties of an order with the signed-in
 * member, so the store is filled before they run.
 */
import { expect, test } from 'vitest'
import { $store } from '@/store'
import { orderActions } from './orderActions'
import { historyFacts } from './orderFacts'
import type { Order } from './orders'

// Without a sign-in `isMember` is false for any id, and the takers below would be offered 修改价格.
// The id is text here and a number in the orders, and the two must still match.
$store.setUserInfo({ FIRMID: '7', TOKEN: 'token' })

const BUYS = { BFIRMID: 7, SFIRMID: 8 }
const SELLS = { BFIRMID: 8, SFIRMID: 7 }
/**
 * By default a fixed-price offer in state 1 whose amount may be changed, so each case names just
 * what differs.
 */
const orderOf = (fields: object) =>
  ({ ORDER_STATUS: '1', BUYORSAL: 'S', TRADEMODE: '0', PRICE_TYPE: '1', ...fields }) as Order

// With BUYORSAL "B" the lister is the buyer, so the sides swap and member 7 is the taker as the
// seller. 发起合同 depends on the state alone, not on the side.
test.each([
  ['the taker of an offer', BUYS, '撤销 交纳保证金'],
  ['the taker of a buy listing', { ...SELLS, BUYORSAL: 'B' }, '撤销 交纳保证金'],
  ['the lister of an offer', SELLS, '修改价格'],
  ['the lister of a buy listing', { ...BUYS, BUYORSAL: 'B' }, '修改价格'],
  ['the lister of an auction', { ...SELLS, TRADEMODE: '1' }, ''],
  ['the lister of a fixed amount', { ...SELLS, PRICE_TYPE: '0' }, ''],
  ['the seller after the bail', { ...SELLS, ORDER_STATUS: 2 }, '发起合同'],
  ['the buyer during the signing', { ...BUYS, ORDER_STATUS: '3' }, ''],
  ['the taker of a closed order', { ...BUYS, ORDER_STATUS: '7' }, ''],
])('the buttons of %s', (_, fields, texts) => {
  const offered = orderActions(() => {}).filter(({ shown }) => shown(orderOf(fields)))
  expect(offered.map(({ text }) => text).join(' ')).toBe(texts)
})

const PAY_LIST = [{ PAY_WATER: 'first' }, { PAY_WATER: 'second' }]

// In state 5 the order's own PAY_WATER wins over the list. In state 6 it is empty and there is no
// PAY_MONEY, so the first entry of the list counts.
test.each([
  [{ ORDER_STATUS: '4', PAY_WATER: 'own' }, ['started', 'signed']],
  [{ ORDER_STATUS: '5', PAY_WATER: 'own', PAY_LIST }, ['started', 'own', '1.5万元']],
  [{ ORDER_STATUS: '6', PAY_WATER: '', PAY_LIST }, ['started', 'first', '1.5万元']],
  [{ ORDER_STATUS: '7' }, []],
])('the history of %j', (fields, values) => {
  const order = orderOf({
    FQ_TIME: 'started',
    OVERTIME: 'signed',
    GOODS_MONEY: 1_500_000,
    ...fields,
  })
  // Rows without a value, such as the missing ORDERID, drop out here, so the expected lists hold
  // only what is set.
  expect(historyFacts(order).flatMap(([, value]) => value ?? [])).toEqual(values)
})
