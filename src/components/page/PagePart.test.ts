// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { createApp, h, nextTick, ref } from 'vue'
import PagePart from './PagePart.vue'

test('a part that breaks gives way to its button alone, and comes back with good data', async () => {
  // Vue reports the render error below through `console.error`, which would clutter the test's
  // output.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const rows = ref<{ name?: string }[]>([{ name: '甲' }, { name: '乙' }])
  const retry = () => (rows.value = [{ name: '丙' }, { name: '丁' }])
  const root = document.createElement('div')
  createApp(() =>
    rows.value.map((row) => h(PagePart, { retry }, () => h('p', row.name!.trim()))),
  ).mount(root)

  // The second row has no name, so `trim` throws while its slot is drawn. The first row has a
  // PagePart of its own and keeps its text.
  rows.value = [{ name: '甲' }, {}]
  await nextTick()
  expect(root.textContent).toMatch(/^甲\s*加载失败，点此重试/)
  root.querySelector('button')!.click()
  await vi.waitFor(() => expect(root.textContent).toBe('丙丁'))
})
