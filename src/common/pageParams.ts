/** How a record of parameters reaches the page that is opened with it. */
import type { LoadOptions } from '@/host/pageStack'
import type { ServerRecord } from './records'

/** The record that a page was opened with; an empty one when there is none or it can't be read. */
export function getJsonParams<Params = ServerRecord>({ params }: LoadOptions): Partial<Params> {
  if (!params) return {}
  try {
    // The options of an address from outside have been decoded once already.
    const text = /^[[{]/.test(params) ? params : decodeURIComponent(params)
    return JSON.parse(text) ?? {}
  } catch (failure) {
    console.error('Unreadable page parameters', failure)
    return {}
  }
}

// ---------------------------------------------------------------- what no page uses

export function makeJsonParams(record: unknown): string {
  return `params=${encodeURIComponent(JSON.stringify(record))}`
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}

export function objParseUrlAndParam(url: string, record: unknown): string {
  const address = url || '/'
  return isRecord(record) ? `${address}?${makeJsonParams(record)}` : address
}

/** The query of an address, its values as they stand there. */
export function getRequestParameters(url: string): Record<string, string | undefined> {
  const pieces = (url.split('?')[1] ?? '').split('&').filter(Boolean)
  return Object.fromEntries(pieces.map((piece) => piece.split('=').slice(0, 2)))
}

/** Joins a record for a query. Callers encode the values that may hold more than letters and digits. */
export function objParseParam(record: unknown): string {
  if (!isRecord(record)) return ''
  return Object.entries(record)
    .map(([name, value]) => `${name}=${value}`)
    .join('&')
}
