/** Members type numbers on Chinese keyboards, and paste them with blanks and commas. */

/**
 * In narrow signs, without blanks and the unseen marks that an address book adds. Letters stay, as the
 * number of a contract may hold them.
 */
export function narrowed(typed: string): string {
  return typed
    .replace(/[！-～]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0))
    .replace(/。/g, '.')
    .replace(/[\s\p{Cf}]/gu, '')
}

/** What a number field keeps of a text: its digits and its first point. */
export function keptNumber(typed: string, decimals?: number): string {
  const [whole = '', ...rest] = narrowed(typed)
    .replace(/[^\d.]/g, '')
    .split('.')
  return rest.length > 0 ? `${whole}.${rest.join('').slice(0, decimals)}` : whole
}

export function isNumber(value: unknown): boolean {
  return /^[+-]?(\d+\.?\d*|\.\d+)$/.test(String(value).trim())
}

/** Only a text that is a number as a whole travels as a number, any other as it stands. */
export function asNumber<Value>(value: Value): Value | number {
  return isNumber(value) ? Number(value) : value
}
