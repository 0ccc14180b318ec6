import type { Code } from '@/common/codes'
import { getCityAreaName } from '@/services/areas'
import type { RegionNode } from '@/services/areas'

/** Ids have two digits for each level. */
function namesAbove(areas: readonly RegionNode[], id: string, digits = 2): string[] {
  const area = areas.find(({ value }) => String(value).startsWith(id.slice(0, digits)))
  if (!area || id.length <= digits) return []
  return [area.label, ...namesAbove(area.children ?? [], id, digits + 2)]
}

/** The names down to an area; of a town that the tree doesn't reach, those of the areas above it. */
export function placeNames(tree: readonly RegionNode[], id: Code = ''): string {
  const names = getCityAreaName(id)
  return (names.length > 0 ? names : namesAbove(tree, String(id))).join(' ')
}
