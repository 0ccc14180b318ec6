/** Times, amounts and names as the finance pages show them. */
import { isOnlySpace } from '@/common/blank'
import { dateFmt, platformDay } from '@/common/dates'
import { masked } from '@/common/masks'

/** Stands for a time or an amount that the service hasn't given. */
export const MISSING = '--'

const MILLISECONDS = /^-?\d+$/
const ZONE = /(Z|[+-]\d\d:?\d\d)$/

/** The services write a moment as milliseconds, as a local time or as a time with its zone. */
function momentOf(value: unknown): Date | undefined {
  if (isOnlySpace(value)) return undefined
  const text = String(value)
  // Not every phone reads a zone that is written "+0800", or a local time with "-" as local.
  const readable = ZONE.test(text)
    ? text.replace(' ', 'T').replace(/([+-]\d\d)(\d\d)$/, '$1:$2')
    : text
        .replace('T', ' ')
        .replace(/\.\d+$/, '')
        .replaceAll('-', '/')
  const moment = new Date(MILLISECONDS.test(text) ? Number(text) : readable)
  return Number.isNaN(moment.getTime()) ? undefined : moment
}

export function timeText(value: unknown): string {
  const moment = momentOf(value)
  return moment ? dateFmt('yyyy-MM-dd hh:mm:ss', moment) : MISSING
}

/**
 * A day as date rows hold it, "yyyy-MM-dd"; the empty text for none. It is the same on every phone,
 * since forms send it back.
 */
export function dayOf(value: unknown): string {
  const moment = momentOf(value)
  if (!moment) return ''
  const isLocal = ![MILLISECONDS, ZONE].some((form) => form.test(String(value)))
  return isLocal ? dateFmt('yyyy-MM-dd', moment) : platformDay(moment)
}

/** An amount with its unit: as it has come, or with so many decimals. */
export function amountText(value: unknown, unit = '', decimals?: number): string {
  if (isOnlySpace(value) || Number.isNaN(Number(value))) return MISSING
  return `${decimals === undefined ? value : Number(value).toFixed(decimals)}${unit}`
}

/** Hides the fifth to the eighth character of a name that everybody can read. */
export function encryptApplicationUserName(name: string | null | undefined): string {
  return name ? `${name.slice(0, 4)}****${name.slice(8)}` : ''
}

/** Hides the middle of a document number. */
export function dealNumber(number: unknown): string {
  const text = String(number ?? '')
  return text.length > 4 ? masked(text, 2, 2) : text.slice(0, 2) + '*'.repeat(text.length)
}
