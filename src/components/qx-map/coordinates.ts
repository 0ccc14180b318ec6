import { mapSettings } from '@/common/config'

/** Positions on the map: longitude first, in decimal degrees. */
export type LngLat = [longitude: number, latitude: number]

/** What pages hand to a map. Texts are read as numbers. */
export interface MapRecord {
  centerCoordinate?: readonly (string | number)[]
  /** The label of the markers. */
  areaName?: string
}

/** Reads longitude and latitude; null unless both are numbers. */
export function lngLatOf([longitude, latitude]: readonly unknown[] = []): LngLat | null {
  const position: LngLat = [parseFloat(String(longitude)), parseFloat(String(latitude))]
  return position.every(Number.isFinite) ? position : null
}

/** Reads a position text: longitude, a comma, latitude. */
export function lngLatOfText(text = ''): LngLat | null {
  return lngLatOf(text.split(','))
}

/** The centre that a record asks for, or the deployment's own. */
export function centerOf({ centerCoordinate }: MapRecord): LngLat {
  return lngLatOf(centerCoordinate) ?? lngLatOf(mapSettings.defaultCenter) ?? [0, 0]
}

/** A tapped position as forms store it: five decimals are one metre. */
export function coordinateTexts([longitude, latitude]: LngLat) {
  return { latitude: latitude.toFixed(5), longitude: longitude.toFixed(5) }
}
