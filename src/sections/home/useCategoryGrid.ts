/** The newest records of a market by category: what a grid asks for, keeps and forgets. */
import { shallowReactive } from 'vue'
import { endFailure } from '@/common/failures'
import type { MenuEntry } from '@/components/menu/menuEntries'
import type { Card } from '@/components/list/card'

export interface Category {
  id: string | number
  name: string
}

/** One use of the grid. Where an answer can't be read, nothing comes back: that is a failure. */
export interface GridPlan<Row> {
  title: string
  /** Where the full list is. */
  more?: MenuEntry['opens']
  categories: () => Promise<Category[] | undefined>
  /** The rows of the chosen category, or of all while none is chosen. */
  rows: (chosen: Category | undefined, all: Category[]) => Promise<Row[] | undefined>
  card: (row: Row) => Card
  /** In px, reserved while the rows are on their way. */
  cardHeight: number

  /** Asks nothing until it is told to. */
  idle?: boolean
  /** The rows can only be asked for when the categories are known. */
  rowsFollow?: boolean
  /** The rows go as soon as others are asked for. */
  emptied?: boolean
  /** A tap on the chosen category asks again. */
  reloads?: boolean

  /** How many lines the category names fill: one, unless it says otherwise. */
  bar?: 'two lines' | 'none'
  /** What stays while there are no categories: the grid, unless it says otherwise. */
  withoutCategories?: 'nothing' | 'heading and grid'
  /** Without rows the grid goes, where others say that there is no data. */
  hiddenWhenEmpty?: boolean
}

export type CategoryGridState<Row> = ReturnType<typeof useCategoryGrid<Row>>

export function useCategoryGrid<Row>(plan: GridPlan<Row>) {
  const grid = shallowReactive({
    plan,
    categories: [] as Category[],
    /** Index of the chosen category, -1 for none. */
    selected: -1,
    rows: [] as Row[],
    // From the first moment on, so that nothing jumps when the questions go out.
    awaitsCategories: !plan.idle,
    awaitsRows: !plan.idle,
    /** The last categories or rows that were asked for didn't come. */
    failed: false,
    load,
    loadCategories,
    choose,
    retry: () => (grid.categories.length > 0 ? askAgain() : load()),
  })
  let lastAsked = 0

  async function load() {
    grid.failed = false
    grid.awaitsRows = true
    const categories = loadCategories()
    if (!plan.rowsFollow || (await categories)) await loadRows()
    else grid.awaitsRows = false
  }

  /** Tells whether an answer came. */
  async function loadCategories(): Promise<boolean> {
    grid.selected = -1
    grid.awaitsCategories = true
    const categories = await plan.categories().catch(endFailure)
    if (categories) grid.categories = categories
    else grid.failed = true
    grid.awaitsCategories = false
    return Boolean(categories)
  }

  /** Only the latest choice counts: what comes of an earlier one is dropped. */
  async function loadRows() {
    const asked = ++lastAsked
    if (plan.emptied) grid.rows = []
    grid.awaitsRows = true
    const chosen = grid.categories[grid.selected]
    const rows = await plan.rows(chosen, grid.categories).catch(endFailure)
    if (asked !== lastAsked) return
    if (rows) grid.rows = rows
    else grid.failed = true
    grid.awaitsRows = false
  }

  async function choose(index: number) {
    if (index === grid.selected && !plan.reloads && !grid.failed) return
    grid.selected = index
    await askAgain()
  }

  function askAgain() {
    grid.failed = false
    return loadRows()
  }

  return grid
}
