/**
 * The columns of the date-time wheel. A moment is its numbers from the year down; only moments
 * between the start and the end are offered, so a column depends on the choices before it.
 */
export type Moment = number[]

export interface Wheel {
  columns: number[][]
  chosen: Moment
}

const LOWEST = [1900, 1, 1, 0, 0]
const HIGHEST = [2100, 12, 31, 23, 59]

/**
 * The moment of a text like "2024-05-01 09:30" or "20240501093000"; nothing for a text without a
 * whole date. A wheel of two `units` is content with year and month.
 */
export function readMoment(text?: string | number | null, units = 3): Moment | undefined {
  const parted = String(text ?? '').replace(
    /^(\d{4})(\d\d)(\d\d)?(\d\d)?(\d\d)?\d*/,
    '$1 $2 $3 $4 $5 ',
  )
  const numbers = (parted.match(/\d+/g) ?? []).map(Number)
  if (numbers.length < Math.min(units, 3)) return undefined
  return LOWEST.map((lowest, unit) => numbers[unit] ?? lowest)
}

/** Brings the wished moment within the limits, and lists what each column then offers. */
export function buildWheel(wish: Moment, units: number, start?: Moment, end?: Moment): Wheel {
  const first = start ?? LOWEST
  const last = end ?? HIGHEST
  const columns: number[][] = []
  const chosen: Moment = []
  for (let unit = 0; unit < units; unit += 1) {
    const atFirst = chosen.every((value, place) => value === first[place])
    const atLast = chosen.every((value, place) => value === last[place])
    const lowest = atFirst ? first[unit]! : LOWEST[unit]!
    const highest = atLast ? last[unit]! : unit === 2 ? daysIn(chosen) : HIGHEST[unit]!
    // An end before the start leaves the start as the only choice.
    columns.push(numbersBetween(lowest, Math.max(lowest, highest)))
    chosen.push(Math.min(Math.max(wish[unit]!, lowest), Math.max(lowest, highest)))
  }
  return { columns, chosen }
}

function daysIn([year, month]: Moment): number {
  return new Date(year!, month!, 0).getDate()
}

function numbersBetween(lowest: number, highest: number): number[] {
  return Array.from({ length: highest - lowest + 1 }, (_, place) => lowest + place)
}

export const twoDigits = (value: number) => String(value).padStart(2, '0')

/** "yyyy-MM-dd hh:mm", as far as the moment goes. */
export function momentText(moment: Moment): string {
  const date = moment.slice(0, 3).map(twoDigits).join('-')
  const time = moment.slice(3)
  return time.length > 0 ? `${date} ${time.map(twoDigits).join(':')}` : date
}
