/** The places of the administration, from a city down to a group of a village. */
import { ifAny } from '@/common/answers'
import { isUnset } from '@/common/blank'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { endFailure, silently } from '@/common/failures'
import { listOf } from '@/common/replies'
import { $mallR386 } from '@/services/market'
import type { Parcel } from './application'

export interface Region {
  id?: string
  code: string
  /** The name, under the key that the boxes show. */
  value: string
}

/** The fields in which a parcel keeps the code and the name of each level. */
export const LEVELS = [
  { code: 'city', name: 'initValue', hint: '请选择市' },
  { code: 'county', name: 'initValue1', hint: '请选择县/区' },
  { code: 'countrySide', name: 'initValue2', hint: '请选择乡/街道' },
  { code: 'village', name: 'initValue3', hint: '请选择村' },
  { code: 'groups', name: 'initValue4', hint: '请选择组' },
] as const

/** The cities, or what lies in a region. A list that is refused fails without a word. */
export async function regionsIn(above: Region | null): Promise<Region[]> {
  const asked = above
    ? $mallR386.queryChildRegionsList(above.id ?? '')
    : $mallR386.queryRootRegionsList()
  const rows = listOf<{ id: string; code: string; name: string }>(
    await ifAny(asked, ({ data }) => data, silently),
  )
  return rows.map(({ id, code, name }) => ({ id, code, value: name }))
}

/**
 * Gives parcels the names of their places. No service names a code, so this walks down from the
 * cities, only into regions in which a parcel lies, and into each of them once.
 */
export async function nameThePlaces(parcels: Parcel[]): Promise<void> {
  const entered = new Set<Code | undefined>()

  function giveName({ code, value }: Region, levels: readonly (typeof LEVELS)[number][]): boolean {
    if (isUnset(code)) return false
    let isNamed = false
    for (const parcel of parcels) {
      for (const level of levels) {
        if (!same(parcel[level.code], code)) continue
        parcel[level.name] = value
        isNamed = true
      }
    }
    return isNamed
  }

  async function enter(above: Region | null): Promise<void> {
    const levels = above ? LEVELS.slice(1) : LEVELS.slice(0, 1)
    const walks = []
    for (const region of await regionsIn(above)) {
      if (!giveName(region, levels) || entered.has(region.id)) continue
      entered.add(region.id)
      walks.push(enter(region).catch(endFailure))
    }
    await Promise.all(walks)
  }

  if (parcels.some(({ city }) => city)) await enter(null).catch(endFailure)
}
