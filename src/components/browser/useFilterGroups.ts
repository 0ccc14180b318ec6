import { reactive } from 'vue'
import { endFailure } from '@/common/failures'
import type { FilterGroup } from '@/components/list/FilterSheet.vue'

type Options = FilterGroup['options']

export interface FilterSource {
  key: string
  title: string
  /** The options, or how to ask for them. Without any, the sheet's slot of this key draws the group. */
  options?: Options | (() => Promise<Options>)
}

export const ALL = { text: '全部', value: '' }

/** The groups of a `FilterSheet`. Options that don't come leave the earlier ones in place. */
export function useFilterGroups(sources: readonly FilterSource[]) {
  const groups = reactive<FilterGroup[]>(
    sources.map(({ key, title, options = [] }) => ({
      key,
      title,
      options: typeof options === 'function' ? [] : options,
    })),
  )

  async function loadGroup({ options }: FilterSource, index: number): Promise<void> {
    if (typeof options !== 'function') return
    const group = groups[index]!
    group.retry = undefined
    try {
      group.options = await options()
    } catch (reason) {
      if (group.options.length === 0) group.retry = () => loadGroup(sources[index]!, index)
      endFailure(reason)
    }
  }

  return { groups, load: () => Promise.all(sources.map(loadGroup)) }
}
