/** Where the areas of the home province lie, for everything that has to do with a map. */
import { areaChain } from './subjects/platform/areas.ts'

export type Point = [longitude: number, latitude: number]

type Area = ReturnType<typeof areaChain>[number]

export interface Place {
  name: string
  /** Two digits for the province and two more for each level below. */
  code: string
  /** 1 is the province, 2 a city, 3 a county, 4 a town, 5 a village. */
  level: number
  point: Point
  above?: Place
}

const POINTS: Record<string, Point> = {
  // The province is found at its capital.
  青禾省: [106.62, 26.58],

  云岭市: [107.42, 27.14],
  城关区: [107.45, 27.11],
  松溪县: [107.86, 27.38],
  茶坪县: [107.12, 27.46],
  杉口县: [107.74, 26.84],

  临泽市: [106.1, 27.28],
  湖东区: [106.15, 27.25],
  芦洲县: [105.76, 27.02],
  石塘县: [106.44, 27.62],

  翠屏市: [106.62, 26.58],
  翠屏区: [106.65, 26.55],
  竹海县: [106.26, 26.4],
  长丰县: [106.97, 26.84],

  望山市: [107.36, 26.14],
  北麓区: [107.39, 26.11],
  南坡县: [107.66, 25.8],

  青禾新区: [106.74, 26.08],
  白鹭洲: [106.16, 25.92],
}

/** Towns and villages stand around the place above them, this far from it in degrees. */
const RING = [0, 0, 0, 0, 0.07, 0.02]

export const places: Place[] = placesFrom(areaChain('58')[0]!)

function placesFrom(area: Area, above?: Place, index = 0): Place[] {
  const level = area.code.length / 2
  const point = POINTS[area.name] ?? around(above!.point, RING[level]!, index)
  const place: Place = { name: area.name, code: area.code, level, point, above }
  return [place, ...(area.children ?? []).flatMap((each, nth) => placesFrom(each, place, nth))]
}

function around([longitude, latitude]: Point, radius: number, index: number): Point {
  const angle = 0.6 + index * 2.4
  return [longitude + radius * Math.cos(angle), latitude + radius * Math.sin(angle)]
}

/** The way from the province down to a place. */
export function chainOf(place: Place): Place[] {
  return place.above ? [...chainOf(place.above), place] : [place]
}

/** The smallest place that an address names. */
export function placeNamed(address: string): Place | undefined {
  return places
    .filter(({ name }) => address.includes(name))
    .toSorted((a, b) => b.level - a.level)[0]
}

/** The smallest area around a point. Every point on earth belongs to the province. */
export function placeAround(point: Point): Place {
  let place = places[0]!
  for (;;) {
    const below = places.filter(({ above }) => above === place && place.level < 4)
    if (below.length === 0) return place
    place = below.reduce((a, b) => (distance(a.point, point) <= distance(b.point, point) ? a : b))
  }
}

function distance(a: Point, b: Point): number {
  return Math.hypot(a[0] - b[0], a[1] - b[1])
}
