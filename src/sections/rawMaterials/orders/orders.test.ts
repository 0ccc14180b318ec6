/*
 * Pins down, by tables of cases, what a member is offered and told about an order, and what comes
 * of an objection form. The functions take no member as an argument, so the store is given one
 * before each test, and `orderOf` then puts that firm on the side a case asks for. The other side
 * always gets a different firm.
 */
import { beforeEach, expect, test } from 'vitest'
import { firstFailure } from '@/components/form/checks.testing'
import {
  newObjection,
  objectionChecks,
  objectionRecord,
} from '@/sections/rawMaterials/objections/objectionForm'
import { $store } from '@/store'
import { orderActions } from './orderActions'
import { dayOfDeadline, detailFacts } from './orderFacts'
import { directionOf } from './orders'
import type { RawOrder, Side } from './orders'

const ME = '1'

// The spread keeps the other fields of the user and sets only the firm.
beforeEach(() => {
  $store.token = 'token'
  $store.userInfo = { ...$store.userInfo, FIRMID: ME }
})

/** An order in which the member is on this side. */
const orderOf = (side: Side, BUYORSAL: Side, more: Partial<RawOrder> = {}): RawOrder => ({
  ORDERID: '7',
  ORDER_STATUS: '1',
  ISOBJECTION: '0',
  BUYORSAL,
  BFIRMID: side === 'B' ? ME : '2',
  SFIRMID: side === 'S' ? ME : '2',
  ...more,
})

// The member is the lister when side and listing have the same letter, and otherwise the taker. So
// in state 1 side B of a listing "S" may withdraw or pay, while side B of a listing "B" may change
// the price.
test.each<[Side, Side, string, string, string]>([
  // side, listing, state, objection, buttons
  ['B', 'S', '1', '0', '撤销 下一步'],
  ['S', 'B', '1', '1', '撤销 下一步'],
  ['B', 'B', '1', '0', '修改价格'],
  ['B', 'B', '2', '0', '申请异议 发起合同'],
  ['S', 'B', '2', '0', '申请异议'],
  ['B', 'S', '2', '1', ''],
  ['B', 'S', '4', '1', '付款'],
  ['S', 'S', '4', '0', '申请异议'],
  ['S', 'S', '4_1', '0', '申请异议 卖家发货'],
  ['S', 'S', '4_1', '1', ''],
  ['B', 'S', '4_1', '0', '申请异议'],
  ['B', 'S', '5', '1', '确认收货完成'],
  ['B', 'S', '6', '0', ''],
  ['S', 'S', '7', '0', ''],
])('side %s of a listing %s in state %s, objection %s: %s', (side, listing, ...rest) => {
  const [ORDER_STATUS, ISOBJECTION, buttons] = rest
  const order = orderOf(side, listing, { ORDER_STATUS, ISOBJECTION })
  // Only `shown` is run here and no action is started, so an empty function will do for the price
  // change.
  const offered = orderActions(side, () => {}).filter(({ shown }) => shown(order))
  expect(offered.map(({ text }) => text).join(' ')).toBe(buttons)
})

test.each<[Side, Side, string, string]>([
  ['B', 'B', '挂牌买入', '挂牌成交'],
  ['S', 'B', '摘牌卖出', '摘牌成交'],
  ['S', 'S', '挂牌卖出', '挂牌成交'],
  ['B', 'S', '摘牌买入', '摘牌成交'],
])('side %s of a listing %s reads %s and %s', (side, listing, onCard, inDetail) => {
  const order = orderOf(side, listing)
  expect(directionOf(order)).toBe(onCard)
  expect(detailFacts(order, side, '')).toContainEqual(['方向：', inDetail])
})

test.each([
  ['0', true],
  ['1', false],
])('under the bail rule %s the detail promises the bail back: %s', (BOND_RULE, promises) => {
  const facts = detailFacts(orderOf('B', 'S', { BOND_RULE }), 'B', '')
  // The promise stands in a row with an empty label, so the facts are searched as one text.
  expect(JSON.stringify(facts).includes('退回资金账户')).toBe(promises)
})

// The day must stay as written, late in the evening with an offset as well as half an hour past
// midnight. Words that are no time come back whole.
test.each([
  ['2026-03-01T20:00:00.000+0800', '2026-03-01'],
  ['2026-03-01 00:30:00', '2026-03-01'],
  ['2026-03-01', '2026-03-01'],
  ['另行商定', '另行商定'],
])('the deadline %s shows as %s', (time, day) => {
  expect(dayOfDeadline(time)).toBe(day)
})

// The last column is either the message of the first failed check or the damages in fen. "-0.001"
// is less than one fen below zero and must still be refused.
test.each([
  ['0', '', '', 0],
  ['0', '一百', '', '请输入违约金额'],
  ['1', '', '逾期', '请输入违约金额'],
  ['1', '-0.001', '逾期', '请输入违约金额'],
  ['2', '12.5', ' ', '请输入违约说明'],
  ['2', '19.99', '逾期', 1999],
])('an objection against %s over "%s" for "%s" gives %s', (party, money, reason, outcome) => {
  const form = { ...newObjection(), party, money, reason }
  // The record is built only if no check has failed, as the form's own use requires.
  expect(firstFailure(form, objectionChecks) ?? objectionRecord(form).DEFAULTMONEY).toBe(outcome)
})
