// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { h } from 'vue'
import { drawOnPage, onPage } from './onPage.testing'
import { useLoad } from './useLoad'
import WhenLoaded from './WhenLoaded.vue'

test('a record shows once it has come, stays while it is read again, and goes with a failure', async () => {
  // Each call of `receive` leaves its two settlers here, so the test answers requests in whatever
  // order it likes; the index is the order of the loads.
  const asked: { answer: (value?: unknown) => void; fail: (reason: string) => void }[] = []
  const { status, load } = onPage(() =>
    useLoad(() => new Promise((answer, fail) => asked.push({ answer, fail }))),
  )
  const screen = drawOnPage(() => h(WhenLoaded, { status: status.value, load }, () => '记录'))
  // A timer fires only after the pending promise callbacks, so the new status and Vue's redraw are
  // both in place when the text is read.
  const after = async (step: () => unknown) => {
    step()
    await new Promise((resolve) => setTimeout(resolve))
    return screen.textContent.trim()
  }

  expect(await after(load)).toBe('加载中...')
  expect(await after(() => asked[0]!.answer())).toBe('记录')
  expect(await after(load)).toBe('记录')
  expect(await after(() => asked[1]!.fail(''))).toBe('加载失败，点此重试')
  expect(await after(() => screen.querySelector('button')!.click())).toBe('加载中...')

  // The failure of an overtaken request doesn't take away what the later one has brought.
  void load()
  // Entry 2 came from the button and entry 3 from the load just above, so this answer belongs to
  // the latest request and sets `ready`.
  expect(await after(() => asked[3]!.answer())).toBe('记录')
  // Request 3 is no longer `latest`, which is 4 by now, so its failure leaves the status as it is.
  expect(await after(() => asked[2]!.fail(''))).toBe('记录')
})
