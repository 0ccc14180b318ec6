/** The tree of provinces, cities and counties: asked for once, then the same for every page. */
import { Refusal, silently } from '@/common/failures'
import { QUERY } from '@/services/transports/http'

export interface RegionNode {
  /** The area's name, under both names that pickers read. */
  readonly label: string
  readonly text: string
  /** The area's id. */
  readonly value: string
  readonly FULLNAME: string
  readonly children?: readonly RegionNode[]
}

interface AreaRecord {
  AREAID: string
  AREANAME: string
  FULLNAME: string
  PARENTID?: string
  SUBS?: AreaRecord[]
}

let tree: readonly RegionNode[] = []
const records = new Map<string, AreaRecord>()

/** Resolves with the shared tree, which is frozen. Who asks while it is on its way waits for it. */
export async function queryCityList(): Promise<readonly RegionNode[]> {
  if (tree.length > 0) return tree
  loading ??= loadTree().finally(() => (loading = undefined))
  return loading
}

let loading: Promise<readonly RegionNode[]> | undefined

async function loadTree(): Promise<readonly RegionNode[]> {
  const { values } = await QUERY<{ values?: AreaRecord[] }>('MO1000', { datatype: 'T' })
  // Pickers offer to ask again; an empty tree would read as a country without areas.
  if (!values) throw new Refusal('地区加载失败', silently)
  tree = regionNodes(values)
  return tree
}

/** The tree as it stands: empty until it has been asked for. */
export const getCityList = () => tree

function regionNodes(areas: AreaRecord[]): readonly RegionNode[] {
  return Object.freeze(areas.map(regionNode))
}

function regionNode(area: AreaRecord): RegionNode {
  const { AREAID, AREANAME, FULLNAME, SUBS } = area
  records.set(String(AREAID), area)
  const node = { label: AREANAME, text: AREANAME, value: AREAID, FULLNAME }
  return Object.freeze(Array.isArray(SUBS) ? { ...node, children: regionNodes(SUBS) } : node)
}

/** The names from the top level down to an area; none before the tree has been asked for. */
export function getCityAreaName(areaId: string | number): string[] {
  const path: AreaRecord[] = []
  let area = records.get(String(areaId))
  // Areas that name each other as parent would lead round for ever.
  while (area && !path.includes(area)) {
    path.unshift(area)
    area = records.get(String(area.PARENTID))
  }
  return path.map(({ AREANAME }) => AREANAME)
}

/**
 * A chosen area as three levels, for records that have a field for each. Where the area has no level
 * below, a nameless one with its own id stands in.
 */
export function threeLevels({ labels, values }: { labels: string[]; values: (string | number)[] }) {
  const level = (index: number) => ({
    name: labels[index] ?? '',
    id: String(values[index] ?? values.at(-1)),
  })
  return [level(0), level(1), level(2)] as const
}
