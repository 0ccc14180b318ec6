/** Copying and building records. */

/** A record whose fields are the server's. Operations that are read in many places narrow it. */
// oxlint-disable-next-line typescript/no-explicit-any
export type ServerRecord = Record<string, any>

/** Turns rows of values into records with these names; rows that are absent are left out. */
export function transferList(
  names: string[],
  rows: (unknown[] | null | undefined)[],
): Record<string, unknown>[] {
  return rows
    .filter((row) => row !== null && row !== undefined)
    .map((row) => {
      if (row.length !== names.length) {
        const text = `Name list length: ${names.length} does not values length: ${row.length}`
        console.error(text)
        throw new Error(text)
      }
      return Object.fromEntries(names.map((name, place) => [name, row[place]]))
    })
}

/** A record with the empty text in each of these fields. */
export function emptyTexts<Field extends string>(fields: readonly Field[]) {
  return Object.fromEntries(fields.map((field) => [field, ''])) as Record<Field, string>
}

// ---------------------------------------------------------------- what no page uses

type AnyRecord = Record<string, unknown>

/** Copies a record or list into another one so that they share no record and no list. */
export function deepClone<Source extends object>(
  source: Source,
  target: object = Array.isArray(source) ? [] : {},
): Source {
  for (const [key, value] of Object.entries(source)) {
    ;(target as AnyRecord)[key] = isRecordOrList(value) ? deepClone(value) : value
  }
  return target as Source
}

/** A date or a file is a value, not a record of its fields. */
function isRecordOrList(value: unknown): value is object {
  return Array.isArray(value) || Object.prototype.toString.call(value) === '[object Object]'
}
