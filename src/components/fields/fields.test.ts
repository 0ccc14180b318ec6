// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { createApp, h, ref } from 'vue'
import type { Component } from 'vue'
import { dateFmt } from '@/common/dates'
import { startTestPages } from '@/components/page/onPage.testing'
import { PAGE } from '@/host/pageHooks'
import { topPage } from '@/host/pageStack'
import ChoiceField from './ChoiceField.vue'
import DateField from './DateField.vue'
import RichEditor from './RichEditor.vue'
import TextField from './TextField.vue'

// The fields need a page: `show` provides `topPage.value`, so a page has to be there before the
// first test runs.
startTestPages({ route: 'home' })

/** Shows a field whose page keeps of a new value what `keep` makes of it. */
function show<Value>(
  field: Component,
  start: Value,
  keep: (value: Value) => Value = (value) => value,
  props = {},
) {
  const value = ref(start)
  // Where `keep` gives back the present value, the ref doesn't change and the page draws nothing
  // anew. The field itself must then drop what was typed or picked.
  const update = vi.fn((given: Value) => void (value.value = keep(given)))
  const app = createApp(() =>
    h(field, { label: '', modelValue: value.value, 'onUpdate:modelValue': update, ...props }),
  )
  app.provide(PAGE, topPage.value!)
  const screen = document.createElement('div')
  // Clears what earlier tests drew, since `button` searches the whole body.
  document.body.replaceChildren(screen)
  app.mount(screen)
  return { screen, update, value }
}

const button = (text: string) =>
  [...document.body.querySelectorAll('button')].find((each) => each.textContent.trim() === text)

test('a text field shows what the page keeps of a typed text', async () => {
  // The page strips "12b" to "12", which it already holds, so no new `modelValue` arrives to
  // correct the input.
  const { screen } = show(TextField, '12', (text) => text.replace(/\D/g, ''))
  const input = screen.querySelector('textarea')!
  input.value = '12b'
  // Setting `value` from a script fires no event, so the test sends the one that typing would.
  input.dispatchEvent(new Event('input'))
  await vi.waitFor(() => expect(input.value).toBe('12'))
})

test('a date field opens on today for a text without a date, and shows what the page keeps', async () => {
  // Whatever is picked, the page keeps "长期": the update reports today, yet the text must stay.
  const { screen, update } = show(DateField, '长期', () => '长期')
  const field = screen.querySelector<HTMLElement>('.date-picker')!
  field.click()
  await vi.waitFor(() => expect(button('确认')).toBeDefined())
  button('确认')!.click()
  await vi.waitFor(() =>
    expect(update).toHaveBeenCalledExactlyOnceWith(dateFmt('yyyy-MM-dd', new Date())),
  )
  await vi.waitFor(() => expect(field.textContent).toBe('长期'))
})

test('a choice field marks the present choice without reporting it, and keeps codes as they are', async () => {
  const choices = [
    { id: 1, text: '身份证' },
    { id: 2, text: '护照' },
  ]
  // The codes are numbers: an update with the text "1" in place of 1 would fail the last check.
  const { update } = show(ChoiceField, 2, undefined, { choices })
  button('护照')!.click()
  await vi.waitFor(() =>
    expect(document.querySelector('[role=option][aria-selected=true]')?.textContent).toContain(
      '护照',
    ),
  )
  // Checked after the wait, so that an update sent while the choice was being marked would be
  // counted.
  expect(update).not.toHaveBeenCalled()
  button('身份证')!.click()
  expect(update).toHaveBeenCalledExactlyOnceWith(1)
})

test('a rich text that the record has not got yet is an empty one', async () => {
  const { screen, value } = show<string | null>(RichEditor, null)
  const area = screen.querySelector('[role=textbox]')!
  expect(area.innerHTML).toBe('')
  value.value = '<p>林龄</p>'
  await vi.waitFor(() => expect(area.textContent).toBe('林龄'))
  value.value = null
  await vi.waitFor(() => expect(area.innerHTML).toBe(''))
})
