import { reactive } from 'vue'
import { endFailure } from '@/common/failures'

interface Level<Area> {
  /** The areas to choose from. */
  list: Area[]
  /** Whether the list is there; a level waits for a choice in the one above. */
  status: 'waiting' | 'loading' | 'failed' | 'ready'
  chosen: Area | null
}

const newLevel = () => ({ list: [], status: 'waiting', chosen: null }) as const

/**
 * A chain of areas whose lists come from a service, level by level. Choosing an area clears the
 * levels below and asks for the next list; the answer for the latest choice wins.
 */
export function useRegionChain<Area>(
  depth: number,
  childrenOf: (area: Area | null) => Promise<Area[]>,
) {
  const levels = reactive(Array.from({ length: depth }, newLevel)) as unknown as Level<Area>[]
  let latest = 0
  /** Knows the areas of the stored region, until the member chooses another. */
  let isStored: ((area: Area, index: number) => boolean) | undefined

  /** The latest run down the levels. */
  let descent = Promise.resolve()

  /** Gives the list of a level, or nothing when it didn't come or isn't wanted any more. */
  async function fill(index: number): Promise<Area[] | undefined> {
    const request = ++latest
    for (const below of levels.slice(index)) Object.assign(below, newLevel())
    const level = levels[index]
    if (!level) return undefined
    level.status = 'loading'
    try {
      const list = await childrenOf(levels[index - 1]?.chosen ?? null)
      if (request !== latest) return undefined
      Object.assign(level, { list, status: 'ready' })
      return level.list
    } catch (reason) {
      if (request === latest) level.status = 'failed'
      endFailure(reason)
      return undefined
    }
  }

  /** Asks for a level's list, and goes on downwards as far as the lists know the stored region. */
  async function descend(index: number): Promise<void> {
    const stored = (await fill(index))?.find((area) => isStored?.(area, index))
    if (!stored) return
    levels[index]!.chosen = stored
    await descend(index + 1)
  }

  /** Asks for the first list; of a stored region each level that `knows` knows is chosen too. */
  function start(knows?: typeof isStored): Promise<void> {
    isStored = knows
    return (descent = descend(0))
  }

  function choose(index: number, area: Area): Promise<void> {
    isStored = undefined
    levels[index]!.chosen = area
    return (descent = descend(index + 1))
  }

  /** Asks again for the list that didn't come, if there is one. */
  async function retry(): Promise<void> {
    const index = levels.findIndex(({ status }) => status === 'failed')
    if (index >= 0) await (descent = descend(index))
  }

  /** Waits for the lists under way, and asks once more for one that didn't come. */
  async function settle(): Promise<void> {
    await descent
    await retry()
  }

  return { levels, start, choose, retry, settle }
}
