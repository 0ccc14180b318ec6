/** Map tiles, and the services that turn names into positions and back. They agree on every place. */
import type { Params, Subject } from '../../frame.ts'
import { success } from '../../frame.ts'
import { baseTile, hamletAround, labelTile } from '../../mapTiles.ts'
import { chainOf, placeAround, placeNamed, places } from '../../places.ts'
import type { Place, Point } from '../../places.ts'

const COUNTRY = '中国'

const tile = (draw: typeof baseTile, fromBottom: boolean) => (params: Params) => {
  const [zoom, column, row] = [params.z, params.x, params.y].map(Number.parseFloat) as number[]
  const top = fromBottom ? 2 ** zoom! - row! - 1 : row!
  return new Response(draw({ zoom: zoom!, column: column!, row: top }), {
    headers: { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=86400' },
  })
}

/** The names of a point, level by level. */
function addressAt(point: Point) {
  const chain = chainOf(placeAround(point))
  const [province, city, county, town] = chain.map(({ name }) => name)
  const address = (town ?? '') + hamletAround(point)
  const adcode = (chain[2] ?? chain.at(-1)!).code.padEnd(6, '0')
  return { province: province!, city: city!, county: county ?? '', address, adcode }
}

const pointOf = (text: unknown) => String(text).split(',').map(Number) as Point
const textOf = ([longitude, latitude]: Point) => `${longitude.toFixed(6)},${latitude.toFixed(6)}`

// ---------------------------------------------------------------- the platform's geocoding service

function geocode({ keywordList }: Params) {
  const place = placeNamed(String(keywordList))
  return success(place ? [{ lng: place.point[0], lat: place.point[1] }] : [])
}

const reverseGeocode = ({ points }: { points?: { lng: number; lat: number }[] }) =>
  success({ rows: (points ?? []).map(({ lng, lat }) => addressAt([lng, lat])) })

// ---------------------------------------------------------------- the public services

function geocodeProject({ address }: Params) {
  const place = placeNamed(String(address))
  if (!place) return { status: '0', info: 'ENGINE_RESPONSE_DATA_ERROR', infocode: '30001' }
  return { geocodes: [{ location: textOf(place.point) }] }
}

function regeo({ key, location }: Params) {
  if (!key) return { status: '0', info: 'INVALID_USER_KEY' }
  const { province, city, county, address, adcode } = addressAt(pointOf(location))
  return {
    status: '1',
    info: 'OK',
    regeocode: {
      formatted_address: province + city + county + address,
      addressComponent: { country: COUNTRY, province, city, district: county, adcode },
    },
  }
}

/** This service writes latitude first. */
function geocoder({ key, location }: Params) {
  if (!key) return { status: 311, message: 'key格式错误' }
  const [latitude, longitude] = pointOf(location)
  const { province, city, county, address, adcode } = addressAt([longitude, latitude])
  return {
    status: 0,
    message: 'query ok',
    result: {
      address: province + city + county + address,
      address_component: { nation: COUNTRY, province, city, district: county, street: address },
      ad_info: { adcode, province, city, district: county },
    },
  }
}

const BUILDINGS = ['', '人民政府', '林业局', '林权交易服务中心', '汽车客运站']

/** Places and, in each city and county, the buildings that people look for. */
const tips = places.flatMap((place) => {
  const buildings = place.level === 2 || place.level === 3 ? BUILDINGS : ['']
  return buildings.map((building, index) => tipOf(place, building, index * 0.002))
})

function tipOf(place: Place, building: string, distance: number) {
  const [longitude, latitude] = place.point
  const above = chainOf(place).slice(0, -1)
  return {
    name: place.name + building,
    address: above.length > 0 ? above.map(({ name }) => name).join('') : [],
    location: textOf([longitude + distance, latitude - distance / 2]),
  }
}

function addressTips({ key, keywords }: Params) {
  if (!key) return { status: '0', info: 'INVALID_USER_KEY' }
  const found = keywords ? tips.filter(({ name }) => name.includes(keywords)) : []
  return { status: '1', info: 'OK', tips: found.slice(0, 10) }
}

export const maps: Subject = {
  paths: {
    '/platform/maps/tiles/:z/:x/:y': tile(baseTile, false),
    '/platform/maps/labels/:z/:x/:y': tile(labelTile, true),
    '/platform/geoEarth/address/v1/geocode': geocode,
    '/platform/geoEarth/address/v1/reverse_geocode': reverseGeocode,
    '/platform/amap/geo': geocodeProject,
    '/platform/maps/v3/geocode/regeo': regeo,
    '/platform/maps/ws/geocoder/v1': geocoder,
    '/platform/maps/tips': addressTips,
  },
}
