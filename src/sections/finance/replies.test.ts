// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { financeAnswer, innerRecord, unlessRefused } from './replies'

const PLAIN = '操作失败，请稍后再试'

test.each([
  [{ code: 500, msg: '产品已下架' }, '产品已下架'],
  [{ errorCode: 1, errorMsg: '请先实名' }, '请先实名'],
  [{ code: 200, msg: '操作成功', data: { code: 0, msg: '查无此证' } }, '查无此证'],
  ['该委托已被处理', '该委托已被处理'],
  [{ code: 200, msg: '操作成功', data: { code: 1, msg: '操作成功' } }, PLAIN],
  [{ code: 500, msg: 'SQL执行异常' }, PLAIN],
  ['<html>Bad Gateway</html>', PLAIN],
  [null, PLAIN],
])('of the refusal %j the member reads %s', async (body, words) => {
  await expect(financeAnswer(Promise.resolve(body), () => false)).rejects.toThrow(words)
})

test.each([
  [[{ id: '', text: '请选择' }], true],
  [{ code: 1, msg: '成功' }, true],
  [{ code: '200', msg: '操作成功' }, true],
  [{ errorCode: 0, errorMsg: '成功' }, true],
  ['SUCCESS', true],
  [{ code: 500, msg: '已委托' }, false],
  [{ errorMsg: '已委托' }, false],
  ['<html>Bad Gateway</html>', false],
  ['{"code":5', false],
  ['Bad Gateway', false],
  [{ status: 500, error: 'Internal Server Error' }, false],
])('without a mark of success, %j passes: %s', async (body, passes) => {
  const [outcome] = await Promise.allSettled([unlessRefused(Promise.resolve(body))])
  expect(outcome.status === 'fulfilled').toBe(passes)
})

test('a success without its record opens no form', async () => {
  await expect(innerRecord(Promise.resolve({ code: 200, data: {} }))).rejects.toThrow(PLAIN)
})
