/*
 * Plays a slow, a fast and a failing answer against useAddressTips, to see that only the latest
 * question may change the list.
 */
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { request } from '@/host/http'
import { useAddressTips } from './addressTips'

// Only the transport is replaced, so the map service's own code runs too.
vi.mock('@/host/http', () => ({ request: vi.fn() }))

test('The tips of the latest text stay when an earlier answer is late or a later one fails', async () => {
  vi.useFakeTimers()
  vi.mocked(request).mockImplementation(({ url }) => {
    const keywords = new URLSearchParams(url).get('keywords')!
    const body = JSON.stringify({ tips: [{ name: keywords, address: [] }] })
    // The first text is answered after 900 ms, the second after 100, so the older answer comes
    // last.
    const delay = keywords === '松' ? 900 : 100
    return new Promise((resolve) => setTimeout(resolve, delay, { status: 200, body }))
  })
  const { keywords, list, state, search } = useAddressTips()
  for (const text of ['松', '松溪']) {
    keywords.value = text
    // Lets the watcher run for each text; without it both changes would end in a single search.
    await nextTick()
  }
  await vi.advanceTimersByTimeAsync(1000)
  expect(list.value).toEqual([{ name: '松溪', address: '' }])

  vi.mocked(request).mockRejectedValue(new Error('offline'))
  await search()
  expect(list.value).toHaveLength(1)
  expect(state.value).toBe('failed')
})
