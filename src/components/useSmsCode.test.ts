// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { onPage } from './onPage.testing'
import { useSmsCode } from './useSmsCode'

test('a refused request uses up the captcha, one that succeeds starts the countdown', async () => {
  const refresh = vi.fn(async () => {})
  // Only the first send rejects; later ones resolve.
  const send = vi.fn(async () => {}).mockRejectedValueOnce('refused')
  const smsCode = onPage(() => useSmsCode({ send, captcha: { refresh } }))
  await smsCode.ask()
  // The refusal costs one captcha refresh and leaves the countdown at 0, so the next ask can send.
  expect([refresh.mock.calls.length, smsCode.secondsLeft]).toEqual([1, 0])
  await smsCode.ask()
  await smsCode.ask()
  // The third ask falls within the countdown, so send stays at two calls.
  expect([refresh.mock.calls.length, send.mock.calls.length]).toEqual([1, 2])
  expect(smsCode.secondsLeft).toBeGreaterThan(0)
})
