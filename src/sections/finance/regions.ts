/** The two ways in which the finance forms choose a region. Both save division codes. */
import { province } from '@/common/config'
import { listOf } from '@/common/replies'
import { useRegionChain } from '@/components/form/useRegionChain'
import { $mallR386 } from '@/services/market'

export interface Region {
  /** The name, under the key that the boxes show. */
  value: string
  code: string
  /** What the administration knows a city by. */
  id?: string
}

/** Province, city and county anywhere in the country. */
export function useCountryRegions() {
  return useRegionChain<Region>(3, async (above) => {
    const areas = await $mallR386.queryFinanaceArea({ areaCode: above?.code })
    return listOf(areas).map(({ areaCode, areaName }) => ({ code: areaCode, value: areaName }))
  })
}

/** The home province, which is the only one on offer, with one of its cities and counties. */
export function useHomeRegions(): RegionChain {
  const chain = useRegionChain<Region>(3, async (above) => {
    if (!above) return [{ code: province.code, value: province.name }]
    const reply = await (above.id === undefined
      ? $mallR386.queryRootRegionsList()
      : $mallR386.queryChildRegionsList(above.id))
    return listOf(reply?.data).map(({ id, code, name }) => ({ id, code, value: name }))
  })
  // Choosing the one province again leaves city and county as they are.
  return {
    ...chain,
    choose: async (level, area) => (level > 0 ? chain.choose(level, area) : undefined),
  }
}

/** The names of the chosen areas as one text. */
export function addressText({ levels }: RegionChain): string {
  return levels.map(({ chosen }) => chosen?.value ?? '').join('')
}

export type RegionChain = ReturnType<typeof useCountryRegions>
