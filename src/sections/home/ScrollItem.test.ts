// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { drawOnPage } from '@/components/page/onPage.testing'
import ScrollItem from './ScrollItem.vue'

const card = (name: unknown) => ({ picture: '', name: (name as string).trim() })

test("a record that can't be drawn gives way alone, until another takes its place", async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const list = ref<unknown[]>(['甲', {}, '丙'])
  const screen = drawOnPage(() => h(ScrollItem<unknown>, { list: list.value, card }))
  const shown = async () => {
    await nextTick()
    return [...screen.querySelectorAll('li')].map((place) => place.textContent.trim())
  }
  expect(await shown()).toEqual(['甲', '加载失败，点此重试', '丙'])
  list.value = ['甲', '乙']
  expect(await shown()).toEqual(['甲', '乙'])
})
