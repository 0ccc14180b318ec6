/** A shop: the public face of a service agency, or of a seller of raw materials. */
import type { Code } from '@/common/codes'
import { $routerX } from '@/common/router'
import { EQUITY } from '@/sections/equity/routes'

/** What a shop has chosen from a list. */
export interface Chosen {
  label: string
  value: Code
}

export interface Shop {
  SHOPID?: Code
  SHOPNAME?: string
  /** HTML. */
  SHOP_DESC?: string
  SHOP_LOGO?: string
  /** Pictures joined by ",". */
  SHOP_MPIC?: string
  CONNPERSON?: string
  MOVETEL?: string
  AREAID?: Code
  /** The full name of its area. */
  FULLNAME?: string
  ADDRESS?: string
  /** Longitude and latitude. */
  MAPX?: Code
  MAPY?: Code
  /** The area that it serves. */
  area?: Code
  FOLLOWNUM?: Code
  ISSTAR?: Code
  /** "1" when it offers forest-right services. */
  ISLQJY?: Code
  ATTRIB?: { SERVICETYPE?: Chosen[]; SERVICESUBJECT?: Chosen[] }
  /** "1" when it trades raw materials, of the kinds in `YLJYSX`. */
  ISYLJY?: Code
  YLJYSX?: Chosen[]
}

export const AGENCIES = `${EQUITY}/service-agency`

export const openShop = (service: Shop) =>
  $routerX.push({ route: `${EQUITY}/service-agency-detail`, query: { service } })

export const openBooking = (service: Shop) =>
  $routerX.push({ route: `${EQUITY}/reservation-service`, query: { service } })

export const labelsOf = (chosen: Chosen[] | undefined) =>
  Array.isArray(chosen) ? chosen.map(({ label }) => label) : []
