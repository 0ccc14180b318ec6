/**
 * Dates and times as servers write them (`yyyyMMdd`, `hhmmss`, or both in one text) and as members
 * read them. A text of another length, or none, comes back unchanged.
 */

/**
 * Writes a date by a pattern of y, M, d, h (0 to 23), m, s, q (quarter) and S (milliseconds). Two
 * letters and more fill up with zeros; only the first run of a letter counts.
 */
export function dateFmt(pattern: string, date: Date): string {
  const parts = {
    M: date.getMonth() + 1,
    d: date.getDate(),
    h: date.getHours(),
    m: date.getMinutes(),
    s: date.getSeconds(),
    q: Math.floor(date.getMonth() / 3) + 1,
  }
  let text = pattern.replace(/y+/, (run) => String(date.getFullYear()).slice(-run.length))
  for (const [letter, value] of Object.entries(parts)) {
    text = text.replace(new RegExp(`${letter}+`), (run) =>
      run.length === 1 ? String(value) : String(value).padStart(2, '0'),
    )
  }
  return text.replace('S', String(date.getMilliseconds()))
}

/** The platform keeps Beijing time. */
const PLATFORM_OFFSET = 8 * 3_600_000

/** The day of a moment as the platform counts it, "yyyy-MM-dd", wherever the phone is. */
export function platformDay(moment: Date): string {
  return new Date(moment.getTime() + PLATFORM_OFFSET).toISOString().slice(0, 10)
}

/** Today as `yyyyMMdd`. */
export function getFullDate(): string {
  return dateFmt('yyyyMMdd', new Date())
}

/** Drops the seconds and what follows them. */
export function longDateTimeToShortDateTime(text: string): string {
  return text?.length >= 19 ? text.slice(0, 16) : text
}

// ---------------------------------------------------------------- what no page uses

const DAY = 86_400_000

const AGES = [
  [365 * DAY, '年前'],
  [DAY, '天前'],
  [3_600_000, '小时前'],
  [60_000, '分钟前'],
] as const

export function formattedTime(time: number | string): string {
  return dateFmt('yyyy-MM-dd hh:mm:ss', new Date(time))
}

/** Now as "hh:mm:ss". */
export function getFullTime(): string {
  return dateFmt('hh:mm:ss', new Date())
}

/** Rewrites texts of one length; `to` names the groups of `from`. */
function rewrite(length: number, from: RegExp, to: string) {
  return (text: string): string => (text?.length === length ? text.replace(from, to) : text)
}

export const shortDateToLongDate = rewrite(8, /^(.{4})(..)/, '$1-$2-')
/** `yyyyMMdd` as "MM-dd". */
export const dateToShortDate = rewrite(8, /^.{4}(..)/, '$1-')
export const shortTimeToLongTime = rewrite(6, /^(..)(..)/, '$1:$2:')
export const shortDateTimeToLongDateTime = rewrite(14, /^(.{4})(..)(..)(..)(..)/, '$1-$2-$3 $4:$5:')
/** "yyyy-MM-dd" as `yyyyMMdd`. */
export const longDateToShortDate = rewrite(10, /^(.{4}).(..)./, '$1$2')

/** The date alone, as `yyyyMMdd`. */
export function longDateTimeToServersDateTime(text: string): string {
  const digits = ['-', '-', ':', ':', ' '].reduce(
    (rest, mark) => rest.replace(mark, ''),
    text ?? '',
  )
  return digits.length >= 14 ? digits.slice(0, 8) : digits
}

/** "yyyy/MM/dd hh:mm:ss" without a fraction of a second. */
export function longDateTimeToTureShortDateTime(text: string): string {
  return withoutFraction(text ?? '')
    .replace('-', '/')
    .replace('-', '/')
}

/** "MM-dd" of a text that begins with "yyyy-MM-dd". */
export function getDateMMDay(text: string): string {
  return text?.length >= 10 ? text.slice(5, 10) : text
}

/** Whole days between now and a date, whichever comes first. */
export function dateDiffNow(date: string): number {
  if (!date || date.length < 8) return 0
  return Math.floor(distance(localTime(shortDateToLongDate(date))) / DAY)
}

/** How long ago a "yyyy-MM-dd hh:mm:ss" was; the empty text for one that can't be read. */
export function timeDiffNow(dateTime: string): string {
  return age(localTime(dateTime ?? ''))
}

/** As `timeDiffNow`, for seconds since the epoch. */
export function secondDiffNow(seconds: number | string): string {
  return age(Math.trunc(Number(seconds) * 1000))
}

function age(time: number): string {
  const passed = distance(time)
  if (Number.isNaN(passed)) return ''
  const unit = AGES.find(([length]) => passed >= length)
  return unit ? `${Math.floor(passed / unit[0])}${unit[1]}` : '刚刚'
}

function distance(time: number): number {
  return Math.abs(Date.now() - time)
}

/** With "-" some browsers read a date as UTC or not at all, with "/" all read it as local time. */
function localTime(text: string): number {
  return new Date(withoutFraction(text).replaceAll('-', '/')).getTime()
}

function withoutFraction(text: string): string {
  return text.split('.')[0] ?? ''
}
