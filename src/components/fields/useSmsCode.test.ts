// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest'
import { onPage } from '@/components/page/onPage.testing'
import { ABORTED, HttpFailure } from '@/host/http'
import { useSmsCode } from './useSmsCode'

// Fake timers would otherwise stay on for the tests that follow.
afterEach(() => void vi.useRealTimers())

test('each request that was answered uses up the captcha; one that succeeds starts the countdown', async () => {
  vi.useFakeTimers()
  const refresh = vi.fn(async () => {})
  // No answer, then a refusal, then success: only the refusal calls for a new picture at once.
  const send = vi
    .fn(async () => {})
    .mockRejectedValueOnce(new HttpFailure(ABORTED))
    .mockRejectedValueOnce('refused')
  const smsCode = onPage(() => useSmsCode({ send, captcha: { refresh } }))
  await smsCode.ask()
  expect([refresh.mock.calls.length, smsCode.secondsLeft]).toEqual([0, 0])
  await smsCode.ask()
  expect([refresh.mock.calls.length, smsCode.secondsLeft]).toEqual([1, 0])
  await smsCode.ask()
  // Falls within the countdown, so `send` stays at three calls.
  await smsCode.ask()
  expect([refresh.mock.calls.length, send.mock.calls.length]).toEqual([1, 3])
  expect(smsCode.secondsLeft).toBeGreaterThan(0)

  // Fake time moves `Date.now()` too, from which the countdown reckons; its last tick refreshes
  // the captcha.
  vi.advanceTimersByTime(smsCode.secondsLeft * 1000)
  expect([refresh.mock.calls.length, smsCode.secondsLeft]).toEqual([2, 0])
})
