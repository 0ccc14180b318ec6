// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { isOutcomeKnown } from '@/common/failures'
import { financeAnswer, innerRecord, listed, unlessRefused } from './replies'

/**
 * The wording expected wherever the service's own text isn't fit for members.
 */
const PLAIN = '操作失败，请稍后再试'

// An inner message goes before the outer one. Technical text and a message that claims success are
// replaced, while a parcel number within a Chinese sentence doesn't spoil it.
test.each([
  [{ code: 500, msg: '产品已下架' }, '产品已下架'],
  [{ errorCode: 1, errorMsg: '请先实名' }, '请先实名'],
  [{ code: 200, msg: '操作成功', data: { code: 0, msg: '查无此证' } }, '查无此证'],
  [{ code: 0, msg: '宗地580102020100GJ00072DSY已抵押' }, '宗地580102020100GJ00072DSY已抵押'],
  [{ code: 0, msg: '宗地580102020100GJ00072DSY: DS 1 closed' }, PLAIN],
  ['该委托已被处理', '该委托已被处理'],
  [{ code: 200, msg: '操作成功', data: { code: 1, msg: '操作成功' } }, PLAIN],
  [{ code: 500, msg: 'SQL执行异常' }, PLAIN],
  [null, PLAIN],
])('of the refusal %j the member reads %s', async (body, words) => {
  // The test `() => false` accepts nothing, so even a body with code 200 is refused. `toThrow`
  // with a text looks for it within the message.
  await expect(financeAnswer(Promise.resolve(body), () => false)).rejects.toThrow(words)
})

// Lists and bare texts pass, though they carry no code. Words under `errorMsg` without a code are
// a refusal, and so is code 500 without words.
test.each([
  [[{ id: '', text: '请选择' }], true],
  [{ code: 1, msg: '成功' }, true],
  [{ code: '200', msg: '操作成功' }, true],
  [{ errorCode: 0, errorMsg: '成功' }, true],
  ['SUCCESS', true],
  [{ code: 500, msg: '已委托' }, false],
  [{ errorMsg: '已委托' }, false],
  [{ code: 500 }, false],
])('without a mark of success, %j passes: %s', async (body, passes) => {
  // `allSettled` never rejects, so both outcomes can be compared as values.
  const [outcome] = await Promise.allSettled([unlessRefused(Promise.resolve(body))])
  expect(outcome.status === 'fulfilled').toBe(passes)
})

test('a success without its record opens no form', async () => {
  await expect(innerRecord(Promise.resolve({ code: 200, data: {} }))).rejects.toThrow(PLAIN)
})

// Both rows read the same, but only a refusal that brings its own words counts as a known outcome.
test.each([
  [{ code: 500 }, '失败', false],
  [{ code: 500, msg: '失败' }, '失败', true],
])('after %j the member reads %s, and the outcome is known: %s', async (body, words, known) => {
  // Were the answer accepted, `reason` would be the body, which has no `message`, and the
  // comparison would fail.
  const reason = await financeAnswer(Promise.resolve(body), 200, '失败').catch((thrown) => thrown)
  expect([reason.message, isOutcomeKnown(reason)]).toEqual([words, known])
})

const rows = [{ id: 1 }]

// A given `total` is the count. With only `totalPages` it is pages times page size: 3 × 20 = 60.
test.each([
  [
    { totalPages: 3, result: rows },
    { data: rows, count: 60 },
  ],
  [
    { errorCode: '0', data: { total: 41, result: rows } },
    { data: rows, count: 41 },
  ],
  [
    { code: 200, data: { total: 1, records: rows } },
    { data: rows, count: 1 },
  ],
  [
    { totalPages: 0, result: '' },
    { data: [], count: 0 },
  ],
  [
    { code: 200, data: null },
    { data: [], count: 0 },
  ],
  // A refusal isn't an empty list.
  [{ code: 500, msg: '没有权限', result: [] }, '没有权限'],
  [{ code: 500, msg: '没有权限', result: '999999' }, '没有权限'],
  [{ errorCode: 1, errorMsg: '系统繁忙' }, '系统繁忙'],
])('%j lists %j', async (reply, expected) => {
  // A failure becomes its message here, so a refusal's row expects a text instead of a page.
  const page = await listed(Promise.resolve(reply), 20).catch(({ message }) => message)
  expect(page).toEqual(expected)
})
