/**
 * What outlasts a reload, but not the browser's tab. Where the browser forbids that or has no room
 * left, nothing is kept.
 */

export function getOfSession<Value>(key: string): Value | undefined {
  try {
    return JSON.parse(sessionStorage.getItem(key) ?? 'null') ?? undefined
  } catch {
    return undefined
  }
}

/** Keeps a value; undefined removes the key. */
export function setOfSession(key: string, value: unknown): void {
  try {
    // A former value must not come back when the new one doesn't fit.
    sessionStorage.removeItem(key)
    if (value !== undefined) sessionStorage.setItem(key, JSON.stringify(value))
  } catch {
    // The app works on with what it has in memory.
  }
}

export function sessionKeys(): string[] {
  try {
    return Object.keys(sessionStorage)
  } catch {
    return []
  }
}
