// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest'
import { onPage } from '@/components/page/onPage.testing'
import type { CallOptions } from '@/services/transports/http'
import { $store } from '@/store'
import { usePolling } from './usePolling'

afterEach(() => vi.useRealTimers())

test('asks one question at a time, tells an outage once, and asks nothing for a guest', async () => {
  vi.useFakeTimers()
  $store.setUserInfo({ FIRMID: '1', TOKEN: 'token' })
  // The first question fails after 3.5 s, the second at once, and later ones are answered.
  const ask = vi
    .fn<(options: CallOptions) => Promise<unknown>>(async () => 'answered')
    .mockImplementationOnce(() => new Promise((_, fail) => setTimeout(fail, 3500)))
    .mockRejectedValueOnce('')
  onPage(() => usePolling(1000, ask)).start()

  // The ticks at 1, 2 and 3 s find the first question still out.
  await vi.advanceTimersByTimeAsync(3400)
  expect(ask).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(3000)
  $store.dropSignIn()
  await vi.advanceTimersByTimeAsync(3000)
  // Asked at 0, 4, 5 and 6 s: a question is quiet after a failed one, and the third's answer ends
  // that.
  expect(ask.mock.calls.map(([{ quiet }]) => quiet)).toEqual([false, true, true, false])
})
