/*
 * Checks how a server's reply is sorted into success or refusal, and that a refusal reaches the
 * member exactly once, in the dialog or through a `tell` handed in instead.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { showDialog } from '@/host/dialogs'
import { accepted, endFailure } from './failures'

vi.mock('@/host/dialogs', () => ({ showDialog: vi.fn() }))
// The rows share one mock, so a call left over from one would break the exact count in the next.
beforeEach(() => vi.mocked(showDialog).mockClear())

const isSuccess = (reply: unknown) => reply === 'success'

test.each([
  [{ code: '200', data: 1 }, 200],
  [{ code: 0 }, '0'],
  ['success', isSuccess],
])('%j passes the test %s', async (reply, code) => {
  await expect(accepted(Promise.resolve(reply), code)).resolves.toBe(reply)
})

// Only the first row brings words of the server; the others must end in the app's own sentence.
test.each([
  [{ code: 500, msg: '库存不足' }, 200, '库存不足'],
  [{ data: [] }, 0, '操作失败，请稍后再试'],
  ['<html>Bad gateway</html>', 200, '操作失败，请稍后再试'],
  [null, isSuccess, '操作失败，请稍后再试'],
])('%j is a refusal, told once', async (reply, code, content) => {
  await accepted<unknown>(Promise.resolve(reply), code).catch(endFailure)
  expect(showDialog).toHaveBeenCalledExactlyOnceWith({ title: '提示', content, showCancel: false })

  const tell = vi.fn()
  await accepted<unknown>(Promise.resolve(reply), code, tell).catch(endFailure)
  expect(tell).toHaveBeenCalledExactlyOnceWith(content)
  // Still the single call from the first half: a given `tell` replaces the dialog, it doesn't add
  // to it.
  expect(showDialog).toHaveBeenCalledOnce()
})
