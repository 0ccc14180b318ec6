/** The two ways in which the finance forms choose a region. Both save division codes. */
import { accepted } from '@/common/answers'
import { province } from '@/common/config'
import { silently } from '@/common/failures'
import { listOf } from '@/common/replies'
import { useRegionChain } from '@/components/fields/useRegionChain'
import { regionsIn } from '@/sections/forestRights/form/places'
import type { Region } from '@/sections/forestRights/form/places'
import { $mallR386 } from '@/services/market'

/** Province, city and county anywhere in the country. */
export function useCountryRegions() {
  return useRegionChain<Region>(3, async (above) => {
    const asked = $mallR386.queryFinanaceArea({ areaCode: above?.code })
    const areas = await accepted(asked, Array.isArray, silently)
    return listOf(areas).map(({ areaCode, areaName }) => ({ code: areaCode, value: areaName }))
  })
}

/** The home province, which is the only one on offer, with one of its cities and counties. */
export function useHomeRegions(): RegionChain {
  return useRegionChain<Region>(3, async (above) => {
    if (!above) return [{ code: province.code, value: province.name }]
    return regionsIn(above.id === undefined ? null : above)
  })
}

/** The names of the chosen areas as one text. */
export function addressText({ levels }: RegionChain): string {
  return levels.map(({ chosen }) => chosen?.value ?? '').join('')
}

export type RegionChain = ReturnType<typeof useCountryRegions>
