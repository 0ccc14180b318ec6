/** Ids, kinds and states, which servers write as numbers in one reply and as texts in the next. */

export type Code = string | number

export type CodeTable = Readonly<Record<string, string>>

export function same(a: unknown, b: unknown): boolean {
  return String(a ?? '') === String(b ?? '')
}

export function isOneOf(code: unknown, codes: readonly Code[]): boolean {
  return codes.some((each) => same(each, code))
}

/** The text of a code, or the empty text for a code that the table doesn't know. */
export function textOf(table: CodeTable, code: unknown): string {
  return table[String(code ?? '')] ?? ''
}
