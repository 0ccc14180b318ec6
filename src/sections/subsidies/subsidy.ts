/** The state pays 3 % a year of a loan, for the days of one year on which interest was settled. */

const RATE = 0.03
/** Also in a leap year. */
const DAYS_OF_A_YEAR = 365
const DAY = 86_400_000
const AUGUST = 7

/** Until the end of July members apply for the year before. */
function subsidyYear(today: Date): number {
  return today.getFullYear() - (today.getMonth() < AUGUST ? 1 : 0)
}

/** "yyyy-MM-dd" is read as UTC, where all days are equally long. */
const dayNumber = (day: string) => Date.parse(day) / DAY

/** The days of a settlement period that count, both ends included, and the amount for them in 万元. */
export function subsidyOf(loanMoney: unknown, start: string, end: string, today: Date) {
  const year = subsidyYear(today)
  const first = Math.max(dayNumber(start), dayNumber(`${year}-01-01`))
  const last = Math.min(dayNumber(end), dayNumber(`${year}-12-31`))
  const days = Math.max(last - first + 1, 0)
  const amount = (((Number(loanMoney) || 0) * days) / DAYS_OF_A_YEAR) * RATE
  return { discountYear: days, demandLimit: amount.toFixed(2) }
}
