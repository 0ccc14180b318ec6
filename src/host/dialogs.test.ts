/*
 * Checks how long a toast stands, under fake timers that also drive `Date.now`. A plain object
 * replaces `topPage`, so a test can change the page by assignment.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { dialogState, endReading, showToast } from './dialogs'

const topPage = vi.hoisted(() => ({ value: '' }))
vi.mock('./pageStack', () => ({ topPage }))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const REFUSAL = `这些宗地已被抵押：${'580102020100GJ00072、'.repeat(4)}请核对后再提交`

// The refusal has 96 characters, and 96 × 80 gives 7680 ms of reading. Ticks of 1500 ms first pass
// that at 9000, ticks of 2000 at 8000.
test.each([
  ['获取验证码成功', 500, 500],
  ['保存成功', undefined, 1500],
  [REFUSAL, undefined, 9000],
  [REFUSAL, 2000, 8000],
])('"%s" for %s ms stands %i ms, and only as asked for who goes on', (text, asked, ms) => {
  const stands = (time: number, goOn = () => {}) => {
    topPage.value = 'form'
    showToast(text, { duration: asked })
    goOn()
    vi.advanceTimersByTime(time - 1)
    expect(dialogState.toast?.text).toBe(text)
    vi.advanceTimersByTime(1)
    expect(dialogState.toast).toBeNull()
  }
  stands(ms)
  stands(asked ?? 1500, () => (topPage.value = 'list'))
  stands(asked ?? 1500, endReading)
})
