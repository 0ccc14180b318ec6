/** The price index of a category: what the service sends, and how the chart lays it out. */
import { money } from '@/common/money'

/** Lists in the order of the dates, the latest last; prices in fen for one 亩. */
interface IndexRecord {
  X: string[]
  /** Deal prices. */
  Y: number[]
  /** The highest and the lowest prices of each day. */
  MAXY: number[]
  MINY: number[]
}

export interface Series {
  name: string
  /** In yuan. */
  data: number[]
}

export interface PriceIndex {
  newPrice: string
  newDate: string
  chartData: { categories: string[]; series: Series[] }
}

const inYuan = (prices: number[]) => prices.map((fen) => Math.round(fen) / 100)

const isPrice = (fen: unknown) => Number.isFinite(parseFloat(String(fen)))

/** Null for a category without deals; nothing for a reply that can't be read. */
export function readPriceIndex(
  data?: (Partial<IndexRecord> | null)[],
): PriceIndex | null | undefined {
  if (!Array.isArray(data)) return undefined
  if (data.length === 0) return null
  const { X, Y, MAXY, MINY } = data.find(Boolean) ?? {}
  if (X?.length === 0) return null
  if (!X || !MAXY || !MINY) return undefined
  // A day with a gap is left out, rather than drawn at 0.
  const isWhole = (_: unknown, day: number) => X[day] && isPrice(MAXY[day]) && isPrice(MINY[day])
  if (!X.some(isWhole)) return undefined
  const newest = Y?.at(-1)
  return {
    newPrice: isPrice(newest) ? money.plain(newest) : '–',
    newDate: X.at(-1) ?? '–',
    chartData: {
      categories: X.filter(isWhole),
      series: [
        { name: '当日最高价', data: inYuan(MAXY.filter(isWhole)) },
        { name: '当日最低价', data: inYuan(MINY.filter(isWhole)) },
      ],
    },
  }
}

const DIVISIONS = 5

/** The values at the marks of an axis that holds all prices: round ones, in even steps. */
export function axisMarks(prices: number[]): number[] {
  const lowest = Math.min(...prices)
  const highest = Math.max(...prices)
  const leastStep = Math.max((highest - lowest || highest) / DIVISIONS, 0.01)
  const power = 10 ** Math.floor(Math.log10(leastStep))
  const startFor = (step: number) => Math.floor(lowest / step) * step
  const step = [1, 2, 2.5, 5, 10, 20]
    .map((factor) => factor * power)
    .find((each) => startFor(each) + DIVISIONS * each >= highest)!
  return Array.from({ length: DIVISIONS + 1 }, (_, mark) => {
    return Math.round((startFor(step) + mark * step) * 100) / 100
  })
}
