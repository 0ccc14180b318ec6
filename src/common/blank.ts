/** The meanings of "empty" that forms tell apart. A check names the one that it needs. */

/** Absent, null or the empty text. */
export function isUnset(value: unknown): boolean {
  return value === undefined || value === null || value === ''
}

/** As `isUnset`, and also 0, false and an empty list. The text "0" is not blank. */
export function isblank(value: unknown): boolean {
  return isUnset(value) || value === 0 || value === false || (Array.isArray(value) && !value.length)
}

/** As `isUnset`, and also a text of nothing but white space. */
export function isOnlySpace(value: unknown): boolean {
  return isUnset(value) || (typeof value === 'string' && value.trim() === '')
}
