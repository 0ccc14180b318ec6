/*
 * Tables of server replies pin down which of them `accepted`, `unlessRefused`, `ifAny` and
 * `needed` let through, and what a member reads of a refusal. The replies go in as resolved
 * promises, so a rejection comes from how the reply is read, not from a failed request. The
 * readers themselves only throw; the dialog appears once `endFailure` gets what they threw. That
 * dialog is a mock which the tests share.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { showDialog } from '@/host/dialogs'
import { accepted, ifAny, needed, unlessRefused } from './answers'
import { endFailure, isOutcomeKnown } from './failures'

vi.mock('@/host/dialogs', () => ({ showDialog: vi.fn() }))
// Without this the exactly-once checks would also count the dialogs of earlier rows.
beforeEach(() => vi.mocked(showDialog).mockClear())

const PLAIN = '操作失败，请稍后再试'
const isSuccess = (reply: unknown) => reply === 'success'

// A 0 or "0000" inside `data` is no error, and 580102 stands there without `msg` or `data`, so it
// counts as the record's own code. `toBe` asks for the very reply, not a copy.
test.each([
  [{ code: '200', data: 1 }, 200],
  [{ code: 0 }, '0'],
  [{ code: 200, data: { code: 0, msg: '已受理' } }, 200],
  [{ code: 200, data: { code: '0000', msg: '已受理' } }, 200],
  [{ code: 200, data: { code: '580102' } }, 200],
  ['success', isSuccess],
])('%j passes the test %s', async (reply, code) => {
  await expect(accepted(Promise.resolve(reply), code)).resolves.toBe(reply)
})

// A missing code doesn't match 0, since '' differs from '0', and a 200 isn't enough beside an
// inner refusal or a request to sign in again. `null` reaches the test function as the empty text.
test.each([
  [{ code: 500, msg: '库存不足' }, 200, '库存不足'],
  [{ data: [] }, 0, PLAIN],
  [{ code: 200, msg: '操作成功', data: { code: 500, msg: '审核中' } }, 200, '审核中'],
  [{ code: 200, data: { success: false, msg: '审核中' } }, 200, '审核中'],
  [{ code: 200, msg: '登录已过期，请重新登录' }, 200, '登录已过期，请重新登录'],
  ['<html>Bad gateway</html>', 200, PLAIN],
  ['操作成功', 200, PLAIN],
  [null, isSuccess, PLAIN],
])('%j is a refusal, told once', async (reply, code, content) => {
  await accepted<unknown>(Promise.resolve(reply), code).catch(endFailure)
  expect(showDialog).toHaveBeenCalledExactlyOnceWith({ title: '提示', content, showCancel: false })

  const tell = vi.fn()
  await accepted<unknown>(Promise.resolve(reply), code, tell).catch(endFailure)
  expect(tell).toHaveBeenCalledExactlyOnceWith(content)
  // Still the one call from the first round: a `tell` of the caller's own replaces the dialog.
  expect(showDialog).toHaveBeenCalledOnce()
})

test.each([
  [{ code: 500, msg: '产品已下架' }, '产品已下架'],
  [{ errorCode: 1, errorMsg: '请先实名' }, '请先实名'],
  [{ code: 200, msg: '操作成功', data: { code: 0, msg: '查无此证' } }, '查无此证'],
  [{ code: 0, msg: '宗地580102020100GJ00072DSY已抵押' }, '宗地580102020100GJ00072DSY已抵押'],
  [{ code: 0, msg: '宗地580102020100GJ00072DSY: DS 1 closed' }, PLAIN],
  ['该委托已被处理', '该委托已被处理'],
  [{ code: 200, msg: '记录暂不可用' }, '记录暂不可用'],
  [{ code: 200, msg: 'success', data: { code: 1, msg: '操作成功' } }, PLAIN],
  [{ code: 500, msg: 'SQL执行异常' }, PLAIN],
  [{ code: 500, msg: '该业务已办理成功，请勿重复提交' }, '该业务已办理成功，请勿重复提交'],
  [{ code: 500, msg: '请先实名认证成功，再提交' }, '请先实名认证成功，再提交'],
  [{ code: 500, msg: '提交成功，请勿重复提交' }, PLAIN],
])('of the refusal %j the member reads %s', async (reply, words) => {
  // A test that nothing passes leaves just the wording to check. `toThrow` looks for the text
  // within the message.
  await expect(accepted<unknown>(Promise.resolve(reply), () => false)).rejects.toThrow(words)
})

// Both rows give the same words, but the first has them from the fallback: the outcome counts as
// known when the server itself has said something.
test.each([
  [{ code: 500 }, '失败', false],
  [{ code: 500, msg: '失败' }, '失败', true],
])('after %j the member reads %s, and the outcome is known: %s', async (reply, words, known) => {
  const asked = accepted(Promise.resolve(reply), 200, undefined, '失败')
  const reason = await asked.catch((thrown) => thrown)
  expect([reason.message, isOutcomeKnown(reason)]).toEqual([words, known])
})

// With "00000" the code marks a success and '已受理' isn't weighed; with a single 0, '已委托' is a
// refusal, being Chinese that doesn't tell of success. In the last row the key `msg`, though null,
// makes `data` an inner reply, and its 500 refuses.
test.each([
  ['', true],
  [null, true],
  [true, true],
  ['SUCCESS', true],
  ['操作成功', true],
  ['提交成功 请等待审核', true],
  ['8102', true],
  [{ msg: '委托成功，请等待机构受理' }, true],
  [{ code: '00000', msg: '已受理' }, true],
  [{ code: 1, data: { code: '580102' } }, true],
  [{ errorCode: 0, errorMsg: '成功' }, true],
  [false, false],
  ['该委托已被处理', false],
  ['Read timed out', false],
  ['Connection refused', false],
  [{ msg: '提交不成功' }, false],
  [{ msg: '该合同已签订成功，不可修改' }, false],
  [{ code: 0, msg: '已委托' }, false],
  [{ code: 500, msg: '操作成功' }, false],
  [{ errorCode: 1 }, false],
  [{ success: false }, false],
  [{ code: 200, msg: '操作成功', data: { code: 500, msg: '该委托已被处理' } }, false],
  [{ code: 200, msg: '操作成功', data: { code: 500, msg: null } }, false],
])('%j is a yes to a command: %s', async (reply, isYes) => {
  const [outcome] = await Promise.allSettled([unlessRefused(Promise.resolve(reply))])
  expect(outcome.status === 'fulfilled').toBe(isYes)
})

/**
 * Marks a rejected read, to keep it apart from `undefined`, by which `ifAny` says that there is
 * none.
 */
const NO_ANSWER = 'refused'
const record = { name: '林' }

// An empty list parts the two readers: with a bare code 0 `needed` returns it, but beside '暂无企业'
// the reply is a no and `needed` refuses. `ifAny` gives `undefined` both times.
test.each<[unknown, unknown, unknown]>([
  // What the page wants is there, whatever the marks say.
  [{ data: record }, record, record],
  [{ code: null, msg: '查询完毕', data: record }, record, record],
  [{ code: 500, data: record }, record, record],
  [{ data: '<p>林</p>' }, '<p>林</p>', '<p>林</p>'],
  // A success without it
  [{ code: 200, data: null }, undefined, NO_ANSWER],
  [{ code: 200, data: {} }, undefined, NO_ANSWER],
  [{ code: 0, data: [] }, undefined, []],
  [{}, undefined, NO_ANSWER],
  // Words that there is none
  [{ code: 500, msg: '企业信息不存在' }, undefined, NO_ANSWER],
  [{ code: 0, msg: '查无数据', data: null }, undefined, NO_ANSWER],
  ['未查询到相关信息', undefined, NO_ANSWER],
  [{ code: 0, msg: '暂无企业', data: [] }, undefined, NO_ANSWER],
  [{ code: 200, msg: '您尚未维护资料', data: null }, undefined, NO_ANSWER],
  // No answer to the question
  ['', NO_ANSWER, NO_ANSWER],
  [null, NO_ANSWER, NO_ANSWER],
  [{ code: 500, data: {} }, NO_ANSWER, NO_ANSWER],
  [{ code: 200, msg: '登录已过期，请重新登录' }, NO_ANSWER, NO_ANSWER],
  [{ code: 200, data: { code: 500, msg: '没有权限' } }, NO_ANSWER, NO_ANSWER],
  [{ code: 200, data: { code: 500, msg: null, data: null } }, NO_ANSWER, NO_ANSWER],
  [{ code: 500, msg: '用户信息不存在，请重新登录' }, NO_ANSWER, NO_ANSWER],
  [{ code: 500, msg: '系统异常', data: 'java.lang.NullPointerException' }, NO_ANSWER, NO_ANSWER],
  [{ code: 500, msg: '没有权限' }, NO_ANSWER, NO_ANSWER],
  [{ code: 0, msg: '暂无法查询' }, NO_ANSWER, NO_ANSWER],
  [{ code: 0, msg: '暂无查看权限' }, NO_ANSWER, NO_ANSWER],
  [{ code: 500, msg: '暂无响应，请稍后再试' }, NO_ANSWER, NO_ANSWER],
  [{ code: 200, msg: '系统繁忙', data: null }, NO_ANSWER, NO_ANSWER],
  [{ code: 200, msg: '系统维护中', data: null }, NO_ANSWER, NO_ANSWER],
  [{ code: 500, msg: '接口不存在' }, NO_ANSWER, NO_ANSWER],
  [{ code: 404, msg: '参数不能为空' }, NO_ANSWER, NO_ANSWER],
])('%j holds %j if there is any, and %j where it is needed', async (reply, ifThere, mustBe) => {
  // Catching at each read keeps one refusal from rejecting the `Promise.all` below.
  const outcomes = [ifAny, needed].map((read) =>
    read(Promise.resolve(reply as { data?: unknown }), ({ data }) => data).catch(() => NO_ANSWER),
  )
  expect(await Promise.all(outcomes)).toEqual([ifThere, mustBe])
})
