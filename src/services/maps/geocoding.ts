/** From area names to a position and back. Failures are rejections: the caller tells the member. */
import { same } from '@/common/codes'
import { $conf, mapSettings } from '@/common/config'
import type { HttpFailure } from '@/host/http'
import { askMapService } from './mapService'

interface Match {
  lng: number
  lat: number
}

export interface AddressRow {
  province?: string
  city?: string
  county?: string
  address?: string
}

const FAILED = '调用接口失败'

/** The places that fit the name of an area, named from the province down. */
export async function matchesOf(keywordList: string): Promise<Match[]> {
  return (await ask<Match[]>('geocode', { keywordList })) ?? []
}

/** The full name of the place at a position. */
export async function getAreaNameByLngLat(points: unknown): Promise<string> {
  const row = await firstRowNear(points, 1000)
  if (!row) throw new Error(FAILED)
  const { province, city, county, address } = row
  // A city under the central government is its own province.
  return [province === city ? '' : province, city, county, address].join('')
}

async function firstRowNear(points: unknown, radius: number): Promise<AddressRow | undefined> {
  const data = await ask<{ rows?: AddressRow[] }>('reverse_geocode', { points, radius })
  return data?.rows?.[0]
}

/** The data of a good reply, or nothing. */
async function ask<Data>(path: string, record: object): Promise<Data | undefined> {
  const { status, reply } = await askMapService<{ code: unknown; data: Data }>(
    `${$conf.URL_WEB_ROOT}/geoEarth/address/v1/${path}`,
    { token: mapSettings.geocodeToken },
    record,
  ).catch(({ errMsg }: HttpFailure) => {
    throw new Error(`${FAILED}，失败原因：${errMsg}`)
  })
  return status === 200 && same(reply.code, 200) ? reply.data : undefined
}

// ---------------------------------------------------------------- what no page uses

/** The position of an area: that of its last match. */
export async function getLngLatByAreaName(keywordList: string): Promise<Match> {
  const match = (await matchesOf(keywordList)).at(-1)
  if (!match) throw new Error(FAILED)
  return { lng: match.lng, lat: match.lat }
}

/** The address row that a position belongs to. */
export async function getAreaByLngLat(points: unknown): Promise<AddressRow> {
  const row = await firstRowNear(points, 10)
  if (!row) throw new Error(`${FAILED}！`)
  return row
}
