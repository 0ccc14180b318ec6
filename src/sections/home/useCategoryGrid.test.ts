import { expect, test } from 'vitest'
import { useCategoryGrid } from './useCategoryGrid'
import type { Category, GridPlan } from './useCategoryGrid'

const categories = [
  { id: 'a', name: '竹林' },
  { id: 'b', name: '茶园' },
]

/** A market whose rows are given by hand, so that they can come late or in another order. */
function market(plan: Partial<GridPlan<string>> = {}) {
  const asked: { id: unknown; answer: (rows?: string[]) => void; refuse: () => void }[] = []
  const grid = useCategoryGrid<string>({
    title: '',
    categories: async () => categories,
    rows: (chosen?: Category) =>
      new Promise((answer, reject) => {
        asked.push({ id: chosen?.id, answer, refuse: () => reject('refused') })
      }),
    card: (name) => ({ picture: '', name }),
    cardHeight: 0,
    ...plan,
  })
  return { grid, asked }
}
const settled = () => new Promise((resolve) => setTimeout(resolve))

test('shows the rows of the latest choice, whatever comes of an earlier one', async () => {
  const { grid, asked } = market()
  void grid.load()
  await settled()
  void grid.choose(0)
  void grid.choose(1)
  asked[2]!.answer(['tea'])
  await settled()
  asked[1]!.answer(['bamboo'])
  asked[0]!.refuse()
  await settled()
  expect(asked.map(({ id }) => id)).toEqual([undefined, 'a', 'b'])
  expect(grid).toMatchObject({ selected: 1, rows: ['tea'], awaitsRows: false, failed: false })
})

test.each([
  // emptied, rows while others are awaited, rows after an answer without a page
  [false, ['old'], ['old']],
  [true, [], []],
])('a grid that is emptied: %s', async (emptied, meanwhile, afterwards) => {
  const { grid, asked } = market({ emptied })
  void grid.load()
  asked[0]!.answer(['old'])
  await settled()
  void grid.choose(0)
  expect(grid.rows).toEqual(meanwhile)
  asked[1]!.answer(undefined)
  await settled()
  expect(grid).toMatchObject({ rows: afterwards, failed: true })
})

test('a tap on the chosen category asks again where it should, and always after a failure', async () => {
  const quiet = market()
  const eager = market({ reloads: true })
  for (const { grid, asked } of [quiet, eager]) {
    void grid.load()
    await settled()
    void grid.choose(0)
    asked[1]!.answer(['bamboo'])
    await settled()
    void grid.choose(0)
  }
  expect([quiet.asked.length, eager.asked.length]).toEqual([2, 3])

  void quiet.grid.choose(1)
  quiet.asked[2]!.refuse()
  await settled()
  expect(quiet.grid).toMatchObject({ rows: ['bamboo'], failed: true })
  void quiet.grid.choose(1)
  expect(quiet.asked).toHaveLength(4)
})

test('rows that follow the categories are only asked for when those came', async () => {
  const refused = market({ rowsFollow: true, categories: () => Promise.reject('refused') })
  await refused.grid.load()
  expect(refused.asked).toHaveLength(0)
  expect(refused.grid).toMatchObject({ failed: true, awaitsRows: false })
})
