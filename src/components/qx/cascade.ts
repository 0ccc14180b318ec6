/** Walking down a tree of choices, level by level. */
import { same } from '@/common/codes'

export interface CascadeNode {
  label: string
  value?: string | number
  /** Absent on a leaf. */
  children?: CascadeNode[]
}

export interface CascadeResult {
  labels: string[]
  values: (string | number)[]
  label: string
  value: string | number
}

export interface CascadeRules {
  maxLevel: number
  /** An empty list of children ends the choice like an absent one. */
  autoLevel: boolean
}

export function isComplete(path: CascadeNode[], { maxLevel, autoLevel }: CascadeRules): boolean {
  const children = path.at(-1)?.children
  if (path.length === 0) return false
  return !children || path.length >= maxLevel || (autoLevel && children.length === 0)
}

/** How many nodes the longest list has that can be reached within so many levels. */
export function longestLevel(nodes: CascadeNode[], levels: number): number {
  const below =
    levels > 1 ? nodes.map(({ children }) => longestLevel(children ?? [], levels - 1)) : []
  return Math.max(nodes.length, ...below)
}

/** What a path stands for; nothing when none of its nodes has a value. */
export function resultOf(path: CascadeNode[], delimiter: string): CascadeResult | undefined {
  const chosen = path.filter((node) => node.value !== undefined && node.value !== null)
  const labels = chosen.map((node) => node.label)
  const values = chosen.map((node) => node.value!)
  const value = values.at(-1)
  return value === undefined ? undefined : { labels, values, label: labels.join(delimiter), value }
}

/** The way from the top to the first node with this value, or an empty path. */
export function pathTo(nodes: CascadeNode[], value: string | number): CascadeNode[] {
  if (value === '') return []
  for (const node of nodes) {
    if (same(node.value, value)) return [node]
    const below = pathTo(node.children ?? [], value)
    if (below.length > 0) return [node, ...below]
  }
  return []
}

/** The way down to the area that a text like "青禾省-翠屏市" names, as far as the tree knows it. */
export function pathNamed(nodes: CascadeNode[], names: string): CascadeNode[] {
  const text = names.replace(/^[^\p{L}\d]+/u, '')
  const node = nodes.find(({ label }) => label && text.startsWith(label))
  return node ? [node, ...pathNamed(node.children ?? [], text.slice(node.label.length))] : []
}
