/** Ids, kinds and states, which servers write as numbers in one reply and as texts in the next. */

export type Code = string | number

export type CodeTable = Readonly<Record<string, string>>

export function same(a: unknown, b: unknown): boolean {
  return String(a ?? '') === String(b ?? '')
}

/** The text of a code, or the empty text for a code that the table doesn't know. */
export function textOf(table: CodeTable, code: unknown): string {
  return table[String(code ?? '')] ?? ''
}
