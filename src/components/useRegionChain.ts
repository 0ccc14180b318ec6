import { reactive } from 'vue'
import { endFailure } from '../common/failures'

interface Level<Area> {
  /** The areas to choose from. */
  list: Area[]
  chosen: Area | null
}

/**
 * A chain of areas whose lists come from a service, level by level. Choosing an area clears the
 * levels below and asks for the next list; the answer for the latest choice wins.
 */
export function useRegionChain<Area>(
  depth: number,
  childrenOf: (area: Area | null) => Promise<Area[]>,
) {
  const levels = reactive(
    Array.from({ length: depth }, (): Level<Area> => ({ list: [], chosen: null })),
  ) as Level<Area>[]
  let latest = 0

  async function fill(index: number, parent: Area | null): Promise<void> {
    const request = ++latest
    for (const level of levels.slice(index)) Object.assign(level, { list: [], chosen: null })
    if (index >= depth) return
    try {
      const list = await childrenOf(parent)
      if (request === latest) levels[index]!.list = list
    } catch (reason) {
      endFailure(reason)
    }
  }

  return {
    levels,
    start: () => fill(0, null),
    choose(index: number, area: Area) {
      const next = fill(index + 1, area)
      levels[index]!.chosen = area
      return next
    },
  }
}
