/** The price index: what an 亩 of each kind of right has brought over the last half year. */
import { dateFromNow } from '../../days.ts'
import type { Subject } from '../../frame.ts'

const WEEKS = 26

/** In yuan for one 亩. A category that isn't here has had no deals. */
const PRICES: Record<string, number> = {
  '01': 1230,
  '02': 2480,
  '03': 1085,
  '04': 515,
  '09': 890,
  '10': 1560,
  '11': 5240,
  '12': 436,
}

/** One point a week up to today: a slow rise with its ups and downs. */
function index(category: string) {
  const price = PRICES[category]
  if (!price) return []
  const weeks = Array.from({ length: WEEKS }, (_, week) => week)
  const fen = (factor: number) =>
    weeks.map((week) => {
      const level = 0.9 + (week / WEEKS) * 0.1 + 0.03 * Math.sin(week * 0.9 + price)
      return Math.round(price * 100 * level * factor)
    })
  return [
    {
      X: weeks.map((week) => dateFromNow((week - WEEKS + 1) * 7)),
      Y: fen(1),
      MAXY: fen(1.05),
      MINY: fen(0.94),
    },
  ]
}

export const prices: Subject = {
  transactions: {
    B2CV210002: ({ LMIDS }) => ({ data: index(String(LMIDS)) }),
  },
}
