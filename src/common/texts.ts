/** Texts: tests, masks, random ones and Base64. */

export function base64Encode(text: string): string {
  const bytes = Array.from(new TextEncoder().encode(text), (byte) => String.fromCharCode(byte))
  return btoa(bytes.join(''))
}

export function base64Decode(text: string): string {
  return new TextDecoder().decode(Uint8Array.from(atob(text), (byte) => byte.charCodeAt(0)))
}

/** The entries of a field that joins several by ",". */
export const entriesOf = (joined: unknown) =>
  String(joined ?? '')
    .split(',')
    .filter(Boolean)

/** What somebody has written: only a text or a number is that, whatever else they have sent. */
export const writtenText = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''

// ---------------------------------------------------------------- what no page uses

/** True for no value and the empty text; with `trim` also for a text of blanks. */
export function isEmptyString(value: unknown, trim = false): boolean {
  const text = String(value ?? '')
  return (trim ? text.trim() : text) === ''
}

/** Puts the mask in the place of the last characters; a text with fewer of them is left alone. */
export function getAnonymonString(text: string, count: number, mask: string): string {
  return text && text.length >= count ? text.slice(0, text.length - count) + mask : text
}

const DIGITS_AND_LETTERS = '0123456789abcdefghijklmnopqrstuvwxyz'
const SHORTEST = 3
const LAST_COUNT = 256

let count = 0

/** A random text. Its last two characters count on, so that texts made together always differ. */
export function randomString(prefix = '', length = 10): string {
  if (length < SHORTEST) throw new Error(`Length should not be little than ${SHORTEST}`)
  const random = Array.from({ length: length - 2 }, () =>
    DIGITS_AND_LETTERS.charAt(Math.floor(Math.random() * DIGITS_AND_LETTERS.length)),
  )
  const suffix = count.toString(36).padStart(2, '0')
  count = count === LAST_COUNT ? 0 : count + 1
  return prefix + random.join('') + suffix
}
