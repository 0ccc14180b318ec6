/** Records to send, made of some of the fields that a caller gives. */

/** A record with any of these fields. One that is left out isn't sent. */
export type Fields<Name extends string> = { [field in Name]?: unknown }

export function pick<Name extends string>(record: Fields<Name>, names: readonly Name[]) {
  return Object.fromEntries(names.map((name) => [name, record[name]]))
}

/** As `pick`, for filters: with the empty text for a field that is absent, null, false or 0. */
export function pickOrEmpty<Name extends string>(record: Fields<Name>, names: readonly Name[]) {
  return Object.fromEntries(names.map((name) => [name, record[name] || '']))
}

/** As `pick`, with the empty text for a field that is absent or null. In a record a 0 is a value. */
export function pickToStore<Name extends string>(record: Fields<Name>, names: readonly Name[]) {
  return Object.fromEntries(names.map((name) => [name, record[name] ?? '']))
}
