/** The order of a list, in the words of the trading service. */
import type { ServerRecord } from '@/common/records'

export interface Sort {
  /** The field to sort by; empty for the server's own order. */
  key: string
  direction: '' | 'ASC' | 'DESC'
}

export interface SortEntry {
  text: string
  key: string
}

/** A field is sorted upwards at the first tap, and the other way at each further one. */
export function sortAfterTap(present: Sort, key: string): Sort {
  if (!key) return { key, direction: '' }
  return { key, direction: present.key === key && present.direction === 'ASC' ? 'DESC' : 'ASC' }
}

/** Compares as numbers, also where they come as texts. A row without the field counts as 0. */
export function compareBy(
  { key, direction }: Sort,
  one: ServerRecord,
  other: ServerRecord,
): number {
  const difference = (Number(one[key]) || 0) - (Number(other[key]) || 0)
  return direction === 'DESC' ? -difference : difference
}
