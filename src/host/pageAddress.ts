/** The address of a page: its route, and its plain query. */
import type { PageDescription } from './pageHistory'

export function plainRoute(address: string): string {
  return (address.split('?')[0] ?? '').replace(/^\/|\/$/g, '')
}

/** The plain query of an address, each value decoded once; a value that isn't encoded stays. */
export function queryOf(address: string): Record<string, string> {
  const mark = address.indexOf('?')
  if (mark < 0) return {}
  const options: Record<string, string> = {}
  for (const piece of address.slice(mark + 1).split('&')) {
    if (!piece) continue
    const equals = piece.indexOf('=')
    const name = equals < 0 ? piece : piece.slice(0, equals)
    options[decoded(name)] = equals < 0 ? '' : decoded(piece.slice(equals + 1))
  }
  return options
}

function decoded(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** A parameter record stays out of the address, since it can hold identity numbers. */
export function addressOf({ route, options }: PageDescription): string {
  const query = Object.entries(options)
    .filter(([name]) => name !== 'params')
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`)
    .join('&')
  return `#/${route}${query && '?'}${query}`
}
