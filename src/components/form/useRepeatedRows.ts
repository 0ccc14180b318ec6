import { toRaw } from 'vue'
import type { Ref } from 'vue'

/**
 * Records that a form adds and takes away. Each has a key of its own, so that the fields of the
 * others keep what belongs to them when one goes. A record is changed in place.
 */
export function useRepeatedRows<Row extends object>(rows: Ref<Row[]>, fresh: () => Row) {
  const keys = new WeakMap<Row, number>()
  let lastKey = 0

  function keyOf(row: Row): number {
    const record = toRaw(row)
    const key = keys.get(record) ?? ++lastKey
    keys.set(record, key)
    return key
  }

  return {
    keyOf,
    add: () => void (rows.value = [...rows.value, fresh()]),
    remove: (row: Row) =>
      void (rows.value = rows.value.filter((each) => keyOf(each) !== keyOf(row))),
  }
}
