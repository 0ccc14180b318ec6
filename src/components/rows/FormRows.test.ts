// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { createApp, h, nextTick, reactive, ref } from 'vue'
import type { Component } from 'vue'
import { eachOf, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { useSubmit } from '@/components/form/useSubmit'
import { startTestPages } from '@/components/page/onPage.testing'
import { PAGE } from '@/host/pageHooks'
import { topPage } from '@/host/pageStack'
import FormRows from './FormRows.vue'
import { repeated } from './rows'
import type { Row } from './rows'

// `show` provides `topPage.value` to the app, so a page must be open before the first mount.
startTestPages({ route: 'home' })

interface Owner {
  name: string
  display: boolean
  parcels: { number: string }[]
}
interface Application {
  owners: Owner[]
}

/**
 * A function, so that each owner gets its own record and parcels; a shared object would let one
 * edit show in every box.
 */
const newOwner = (): Owner => ({
  name: '甲',
  display: true,
  parcels: [{ number: '1' }, { number: '2' }],
})
/**
 * The name row stays editable in a locked form. The parcels have no `fresh`, so their boxes can be
 * neither added nor taken away.
 */
const rows: Row<Application>[] = [
  repeated('owners', {
    title: '流出方',
    openField: 'display',
    fresh: newOwner,
    min: 1,
    rows: [
      { label: '名称', field: 'name', locked: 'never' },
      repeated('parcels', { title: '宗地', rows: [{ label: '宗地号', field: 'number' }] }),
    ],
  }),
]
const checks: Check<Application>[] = [
  eachOf('owners', [eachOf('parcels', [[unset('number'), '请填写宗地号']])]),
]

/**
 * Mounts the rows over a reactive form and returns what the tests act on. `useSubmit` is called
 * within `setup`, and the mixin counts the updates of all components in the app.
 */
function show(owners: number, table = rows) {
  const form = reactive({ owners: Array.from({ length: owners }, newOwner) })
  const locked = ref(false)
  const updated = vi.fn()
  let submit!: () => Promise<void>
  const app = createApp({
    setup() {
      submit = useSubmit({ form, checks, send: async () => {} })
      return () => h(FormRows as Component, { rows: table, record: form, locked: locked.value })
    },
  })
  app.provide(PAGE, topPage.value!).mixin({ updated })
  const screen = document.createElement('div')
  app.mount(screen)
  const all = (selector: string) => [...screen.querySelectorAll<HTMLTextAreaElement>(selector)]
  const buttons = (text: string) => all('button').filter((each) => each.textContent.includes(text))
  return { form, locked, updated, submit, all, buttons }
}

async function type(field: HTMLTextAreaElement, text: string) {
  field.value = text
  field.dispatchEvent(new Event('input'))
  await nextTick()
}

// An owner takes three field rows, one name and two parcels, so 9 rows are three boxes' worth out
// of 300. Textarea 4 is therefore the first parcel of the second owner.
test('a long form draws only its first boxes, and a typed letter only its own row', async () => {
  const { form, updated, all } = show(300)
  expect(all('.field-row')).toHaveLength(9)
  await type(all('textarea')[4]!, '12')
  expect(form.owners[1]!.parcels[0]!.number).toBe('12')
  // The row, its field, the frame and the input.
  expect(updated).toHaveBeenCalledTimes(4)
})

// Two parcels of 25 rows make 50 for each owner and 250 for the five, of which 50 are drawn at
// first.
test('of long boxes within boxes only the first screens are drawn, and all of an added one', async () => {
  const parcelRows = Array.from(
    { length: 25 },
    () => ({ label: '宗地号', field: 'number' }) as const,
  )
  const parcels = repeated<Owner, 'parcels'>('parcels', { title: '宗地', rows: parcelRows })
  const { all, buttons } = show(5, [
    repeated('owners', { title: '流出方', fresh: newOwner, rows: [parcels] }),
  ])
  expect(all('.field-row')).toHaveLength(50)
  buttons('增加流出方')[0]!.click()
  await nextTick()
  expect(all('[aria-label=流出方6] .field-row')).toHaveLength(50)
})

// Titles count from 1, so `owners[47]` is the box 流出方48. It starts folded and its second parcel
// has no number, which the nested check has to find.
test('a failed check unfolds a far box and marks that one row until its value changes', async () => {
  const { form, submit, all } = show(50)
  const far = form.owners[47]!
  far.display = false
  far.parcels[1]!.number = ''
  await submit()
  await nextTick()
  const [marked] = all('[aria-label=流出方48] [aria-label=宗地2] .field-row--flawed textarea')
  expect([far.display, all('.field-row--flawed').length]).toEqual([true, 1])
  await type(marked!, '3')
  expect(all('.field-row--flawed')).toHaveLength(0)
})

// With `min` at 1 a single owner has no delete button. Once the first of two is gone, the second
// is left as the only box.
test('boxes are added and taken away down to the least; a locked form offers neither', async () => {
  const { form, locked, all, buttons } = show(1)
  expect(buttons('删除')).toHaveLength(0)
  buttons('增加流出方')[0]!.click()
  await nextTick()
  await type(all('[aria-label=流出方2] textarea')[0]!, '乙')
  buttons('删除')[0]!.click()
  await nextTick()
  expect(form.owners.map(({ name }) => name)).toEqual(['乙'])

  locked.value = true
  await nextTick()
  expect(buttons('增加')).toHaveLength(0)
  // The parcel rows follow the form's lock and lose their textareas; only the name, locked
  // "never", keeps one.
  expect(all('textarea').map(({ value }) => value)).toEqual(['乙'])
})
