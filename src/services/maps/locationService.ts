/** Where the member is: the position and the names of the areas around it. */
import { same } from '@/common/codes'
import { $conf, mapSettings } from '@/common/config'
import { showDialog } from '@/host/dialogs'
import type { DialogOptions } from '@/host/dialogs'
import { devicePosition, PositionFailure } from '@/host/position'
import type { Position, PositionFault } from '@/host/position'
import { askMapService } from './mapService'

export interface Address {
  country: string
  province: string
  city: string
  district: string
}

export interface Location extends Position {
  address: Address
}

interface AddressComponent extends Address {
  /** The division code of the district. */
  adcode: string
}

interface ReverseGeocode {
  status: string | number
  info: string
  regeocode: { addressComponent?: Partial<AddressComponent> }
}

/** Faults that only the member can mend are explained to them at once. */
const EXPLAINED: Partial<Record<PositionFault, DialogOptions>> = {
  refused: {
    title: '需要定位权限',
    content: '请在手机设置中打开定位，并允许浏览器和本页面使用位置信息，然后再试一次。',
  },
  unsupported: { title: '提示', content: '当前浏览器不支持定位，请手动选择地区。' },
}

const REASONS: Partial<Record<PositionFault, string>> = {
  unavailable: '暂时无法确定您的位置，请确认手机定位功能已开启',
  timeout: '获取位置超时，请到开阔处再试一次',
}

const NO_ADDRESS = '坐标获取地址信息失败'

/**
 * The member's position and address; null when positions are refused or unknown to the browser,
 * which a dialog then explains. Any other failure rejects with its reason.
 */
export async function getLocation(): Promise<Location | null> {
  try {
    const position = await currentPosition()
    const { country, province, city, district } = await addressAt(position)
    return { ...position, address: { country, province, city, district } }
  } catch (failure) {
    if (!(failure instanceof PositionFailure)) throw failure
    const explanation = EXPLAINED[failure.fault]
    if (!explanation) return fail('获取位置坐标失败', REASONS[failure.fault])
    void showDialog({ ...explanation, showCancel: false, confirmText: '知道了' })
    return null
  }
}

/** The device's position in the datum of the maps and services, GCJ-02. */
export async function currentPosition(): Promise<Position> {
  const [{ longitude, latitude }, { default: gcoord }] = await Promise.all([
    devicePosition(),
    import('gcoord'),
  ])
  const converted = gcoord.transform([longitude, latitude], gcoord.WGS84, gcoord.GCJ02)
  // Six decimals are ten centimetres, and the most that the map services read.
  const [east, north] = converted.map((degrees) => Number(degrees.toFixed(6)))
  return { longitude: east!, latitude: north! }
}

/** The areas that a position lies in. Rejects with the service's message when it knows none. */
export async function addressAt({ longitude, latitude }: Position): Promise<AddressComponent> {
  const { reply } = await askMapService<ReverseGeocode>(
    `${mapSettings.reverseGeocoderRoot}/v3/geocode/regeo`,
    { key: $conf.MAP_AMAP_WEB_KEY, location: `${longitude}, ${latitude}` },
  ).catch((failure: unknown) => fail(NO_ADDRESS, failure))
  const found = reply.regeocode?.addressComponent
  if (same(reply.status, 0) || !found) return fail(NO_ADDRESS, reply.info)
  // The service writes a level that an area doesn't have as an empty list.
  const text = (name: keyof AddressComponent) => String(found[name] ?? '')
  return {
    country: text('country'),
    province: text('province'),
    city: text('city'),
    district: text('district'),
    adcode: text('adcode'),
  }
}

function fail(what: string, reason: unknown): Promise<never> {
  console.warn(`${what}:${JSON.stringify(reason)}`)
  return Promise.reject(reason)
}
