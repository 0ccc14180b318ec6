/*
 * Checks the sort state that taps on fields lead to, and the order of rows that a state yields.
 */
import { expect, test } from 'vitest'
import { compareBy, sortAfterTap } from './sorting'
import type { Sort } from './sorting'

test('a field turns its direction at each tap, and another one begins upwards', () => {
  let sort: Sort = { key: '', direction: '' }
  // The third tap leaves ASC, so price shows that a new field starts over instead of flipping to
  // DESC.
  const directions = ['area', 'area', 'area', 'price', ''].map(
    (key) => (sort = sortAfterTap(sort, key)).direction,
  )
  expect(directions).toEqual(['ASC', 'DESC', 'ASC', 'ASC', ''])
})

// Compared as texts, '100' would come before '9'.
test.each([
  ['area', 'ASC', [undefined, '9', 20, '100']],
  ['area', 'DESC', ['100', 20, '9', undefined]],
  ['', '', ['100', undefined, '9', 20]],
] as const)('by "%s" %s, digits count as numbers', (key, direction, areas) => {
  const rows = ['100', undefined, '9', 20].map((area) => ({ area }))
  const sorted = rows.toSorted((one, other) => compareBy({ key, direction }, one, other))
  expect(sorted.map(({ area }) => area)).toEqual(areas)
})
