/** Times around today, so that the samples never look old. */

export const DAY = 24 * 60 * 60 * 1000

/** Days from now as the services write times: "2026-01-05 09:30:00". */
export function timeFromNow(days: number): string {
  const time = new Date(Date.now() + days * DAY)
  const local = new Date(time.getTime() - time.getTimezoneOffset() * 60 * 1000)
  return local.toISOString().slice(0, 19).replace('T', ' ')
}

/** A day as the finance services keep it: its midnight in Beijing, in milliseconds. */
export const midnightOf = (day: string) => Date.parse(`${day}T00:00+08:00`)

export function dateFromNow(days: number): string {
  return timeFromNow(days).slice(0, 10)
}
