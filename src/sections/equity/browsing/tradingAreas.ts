/** The trading service's tree of areas, as the filter of the fixed-price listings offers it. */
import { province } from '@/common/config'
import type { CascadeNode, CascadeResult } from '@/components/qx/cascade'

export interface TradingArea {
  AREAID: string
  AREANAME: string
  children?: TradingArea[] | null
}

function nodeOf({ AREAID, AREANAME, children }: TradingArea): CascadeNode {
  return { label: AREANAME, value: AREAID, children: children?.map(nodeOf) }
}

/** In the home province a whole city can be chosen among its counties, as 市本级. */
export function areaTree(areas: TradingArea[]): CascadeNode[] {
  const tree = areas.map(nodeOf)
  const home = tree.filter(({ value }) => String(value).startsWith(province.code))
  for (const city of home.flatMap(({ children }) => children ?? [])) {
    city.children?.unshift({ label: '市本级', value: city.value })
  }
  return tree
}

/** The deepest level chosen; but cities under the central government are searched as a whole. */
export function searchedArea({ label, values, value }: CascadeResult): string {
  const isWholeCity = label.includes('市辖区') && !label.includes(province.name)
  return String(isWholeCity ? (values[1] ?? value) : value)
}
