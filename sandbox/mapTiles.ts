/**
 * Draws a quiet country around the sample places: land, woods, rivers, roads and names. Every shape
 * follows from its place in the world alone, so the tiles join and always look the same.
 */
import { places } from './places.ts'
import type { Point } from './places.ts'

/** A part of the world, which is a square from 0 to 1, x to the east and y to the south. */
interface Tile {
  zoom: number
  column: number
  row: number
}

const SIZE = 256

function toWorld([longitude, latitude]: Point): Point {
  const angle = (latitude * Math.PI) / 180
  return [(longitude + 180) / 360, (1 - Math.asinh(Math.tan(angle)) / Math.PI) / 2]
}

/** The pixel of a tile at which a point of the world is drawn. */
function pixel({ zoom, column, row }: Tile, [x, y]: Point): Point {
  const place = (part: number, start: number) =>
    Math.round((part * 2 ** zoom - start) * SIZE * 10) / 10
  return [place(x, column), place(y, row)]
}

function picture(content: string[]): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}">${content.join('')}</svg>`
}

/** A number from 0 to 1 that belongs to a cell of the world. */
function chance(column: number, row: number, kind: number): number {
  const value = Math.sin(column * 127.1 + row * 311.7 + kind * 74.7) * 43758.5453
  return value - Math.floor(value)
}

// ---------------------------------------------------------------- land

const LAND = '#f3f1e8'
const WOODS = '#dcead0'

export function baseTile(tile: Tile): string {
  return picture([
    `<rect width="${SIZE}" height="${SIZE}" fill="${LAND}"/>`,
    ...woods(tile),
    ...LINES.filter(({ fromZoom }) => tile.zoom >= fromZoom).flatMap((lines) => draw(tile, lines)),
    ...highways(tile),
  ])
}

/** Large woods with clearings, smaller woods in these, and so on down to the zoom shown. */
function woods(tile: Tile): string[] {
  const shapes: string[] = []
  for (let level = 6; level <= tile.zoom + 1; level += 2) {
    const fill = level % 4 === 2 ? WOODS : LAND
    const cells = 2 ** (level - tile.zoom)
    for (
      let i = Math.floor(tile.column * cells) - 1;
      i <= Math.ceil((tile.column + 1) * cells);
      i++
    ) {
      for (let j = Math.floor(tile.row * cells) - 1; j <= Math.ceil((tile.row + 1) * cells); j++) {
        if (chance(i, j, level) < (fill === WOODS ? 0.7 : 0.5))
          shapes.push(`<path fill="${fill}" d="${blob(tile, level, i, j)}"/>`)
      }
    }
  }
  return shapes
}

const middle = (a: Point, b: Point) => [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2]

/** A round shape with a soft, uneven edge, somewhat smaller than its cell. */
function blob(tile: Tile, level: number, i: number, j: number): string {
  const corners = Array.from({ length: 7 }, (_, corner): Point => {
    const angle = (corner / 7) * 2 * Math.PI
    const radius = 0.3 + 0.4 * chance(i, j, level + corner + 1)
    const x = (i + 0.5 + radius * Math.cos(angle)) / 2 ** level
    const y = (j + 0.5 + radius * Math.sin(angle)) / 2 ** level
    return pixel(tile, [x, y])
  })
  const curves = corners.map(
    (corner, n) => `Q${corner}${' '}${middle(corner, corners[(n + 1) % 7]!)}`,
  )
  return `M${middle(corners[6]!, corners[0]!)}${curves.join('')}`
}

// ---------------------------------------------------------------- rivers and roads

interface Lines {
  colour: string
  width: number
  fromZoom: number
  /** Lines to the south cross those to the east. */
  crossing: boolean
  /** How far apart the lines run, how far they swing and how long a swing is, in the world. */
  spacing: number
  swing: number
  wave: number
}

const road = (fromZoom: number, width: number): Lines => {
  const spacing = 2 ** -(fromZoom + 1)
  const [swing, wave] = [spacing / 5, spacing / 2]
  return { colour: '#fff', width, fromZoom, crossing: true, spacing, swing, wave }
}

const LINES: Lines[] = [
  {
    colour: '#b3d4e6',
    width: 3,
    fromZoom: 8,
    crossing: false,
    spacing: 0.0021,
    swing: 0.0005,
    wave: 0.0007,
  },
  road(10, 3),
  road(13, 4),
  road(15, 6),
]

/** The lines that run through a tile. */
function draw(tile: Tile, lines: Lines): string[] {
  const { colour, width, spacing, swing, wave } = lines
  const STEPS = 16
  const paths: string[] = []
  for (const south of lines.crossing ? [false, true] : [false]) {
    const [along, across] = south ? [tile.row, tile.column] : [tile.column, tile.row]
    const first = Math.floor((across / 2 ** tile.zoom - 2 * swing) / spacing)
    const last = Math.ceil(((across + 1) / 2 ** tile.zoom + 2 * swing) / spacing)
    for (let n = first; n <= last; n++) {
      const points = Array.from({ length: STEPS + 3 }, (_, step) => {
        const a = (along + (step - 1) / STEPS) / 2 ** tile.zoom
        const phase = a / wave + n * 1.7 + (south ? 2 : 0)
        const b = n * spacing + swing * (Math.sin(phase) + 0.4 * Math.sin(2.3 * phase))
        return pixel(tile, south ? [b, a] : [a, b])
      })
      paths.push(`M${points.join(' ')}`)
    }
  }
  return [`<path fill="none" stroke="${colour}" stroke-width="${width}" d="${paths.join('')}"/>`]
}

/** Every place is reached by a road from the place above it. */
function highways(tile: Tile): string[] {
  const d = places
    .filter(({ above, level }) => above && tile.zoom >= NAMES[level]!.from)
    .map(({ point, above }) => {
      const [from, to] = [pixel(tile, toWorld(above!.point)), pixel(tile, toWorld(point))]
      const bend = [(from[0] + to[0] + (to[1] - from[1]) / 3) / 2, (from[1] + to[1]) / 2]
      return `M${from}Q${bend} ${to}`
    })
    .join('')
  return ['#e3cf9c', '#fbe7b2'].map(
    (colour, n) => `<path fill="none" stroke="${colour}" stroke-width="${5 - 2 * n}" d="${d}"/>`,
  )
}

// ---------------------------------------------------------------- names

/** By the level of a place: the zooms at which it is named, and the size of the name. */
const NAMES = [
  { from: 0, to: 0, size: 0 },
  { from: 3, to: 6, size: 15 },
  { from: 7, to: 10, size: 15 },
  { from: 8, to: 14, size: 13 },
  { from: 11, to: 18, size: 13 },
  { from: 13, to: 18, size: 12 },
]

/** Names reach over the edge of a tile: each tile draws what its neighbours begin. */
const REACH = 100

export function labelTile(tile: Tile): string {
  const named = [
    ...places.map(({ name, level, point }) => ({ name, level, at: toWorld(point) })),
    ...(tile.zoom >= 14 ? hamletsOn(tile) : []),
  ]
  return picture(
    named.flatMap(({ name, level, at }) => {
      const { from, to, size } = NAMES[level]!
      const [x, y] = pixel(tile, at)
      const near = [x, y].every((each) => each > -REACH && each < SIZE + REACH)
      if (!near || tile.zoom < from || tile.zoom > to) return []
      // The name of a city stands above its dot, so that its first district has room below.
      const textY = level === 2 ? y - 8 : y + 18
      return [
        `<circle cx="${x}" cy="${y}" r="3" fill="#fff" stroke="#6d7471" stroke-width="1.5"/>`,
        `<text x="${x}" y="${textY}" font-size="${size}" text-anchor="middle" font-family="sans-serif" fill="#4b5350" stroke="#fff" stroke-width="3" paint-order="stroke">${name}</text>`,
      ]
    }),
  )
}

// ---------------------------------------------------------------- hamlets

const FIRST = [
  '青石',
  '竹园',
  '大坪',
  '水井',
  '白沙',
  '松林',
  '梨树',
  '石桥',
  '桂花',
  '龙潭',
  '高坎',
]
const LAST = ['湾', '坳', '沟', '坝', '寨', '岭']
/** Every square of this zoom has a hamlet. */
const HAMLETS = 15

function hamlet(column: number, row: number) {
  const pick = (words: string[], kind: number) =>
    words[Math.floor(chance(column, row, kind) * words.length)]!
  const place = (start: number, kind: number) =>
    (start + 0.25 + chance(column, row, kind) / 2) / 2 ** HAMLETS
  const at: Point = [place(column, 3), place(row, 4)]
  return { name: pick(FIRST, 1) + pick(LAST, 2), level: 5, at }
}

function hamletsOn({ zoom, column, row }: Tile) {
  const squares = 2 ** (HAMLETS - zoom)
  const span = (start: number) => {
    const first = Math.floor(start * squares) - 1
    return Array.from({ length: Math.ceil(squares) + 2 }, (_, n) => first + n)
  }
  return span(column).flatMap((x) => span(row).map((y) => hamlet(x, y)))
}

export function hamletAround(point: Point): string {
  const [column, row] = toWorld(point).map((part) => Math.floor(part * 2 ** HAMLETS))
  return hamlet(column!, row!).name
}
