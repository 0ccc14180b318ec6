/*
 * Checks that a row's key follows the record itself, through an edit in place and a change of
 * position.
 */
import { expect, test } from 'vitest'
import { ref } from 'vue'
import { useRepeatedRows } from './useRepeatedRows'

test('each row keeps its key while others come and go', () => {
  const rows = ref([{ name: '甲' }, { name: '乙' }])
  const { keyOf, add, remove } = useRepeatedRows(rows, () => ({ name: '' }))
  const [first, second] = rows.value.map(keyOf)
  add()
  rows.value[1]!.name = '丙'
  remove(rows.value[0]!)
  expect(rows.value).toEqual([{ name: '丙' }, { name: '' }])
  expect(keyOf(rows.value[0]!)).toBe(second)
  // Keys count upwards and aren't given out again after a removal.
  expect([first, second]).not.toContain(keyOf(rows.value[1]!))
})
