import { toRaw } from 'vue'
import type { Ref } from 'vue'

/**
 * Records that a form adds and takes away. Each has a key of its own, so that the fields of the
 * others keep what belongs to them when one goes. A record is changed in place. `fresh` may decline.
 */
export function useRepeatedRows<Row extends object>(
  rows: Ref<Row[]>,
  fresh: () => Row | undefined,
) {
  const keys = new WeakMap<Row, number>()
  let lastKey = 0

  function keyOf(row: Row): number {
    const record = toRaw(row)
    const key = keys.get(record) ?? ++lastKey
    keys.set(record, key)
    return key
  }

  /** Gives the new record as the list holds it. */
  function add(): Row | undefined {
    const row = fresh()
    if (!row) return undefined
    rows.value = [...rows.value, row]
    return rows.value.at(-1)
  }

  return {
    keyOf,
    add,
    remove: (row: Row) =>
      void (rows.value = rows.value.filter((each) => keyOf(each) !== keyOf(row))),
  }
}
