/** What the app or a library calls, and Chromium 86 or Safari 15 doesn't have. */

type Test<Item> = (item: Item, index: number, all: readonly Item[]) => unknown

declare global {
  interface Array<T> {
    at(index: number): T | undefined
    findLast(test: Test<T>): T | undefined
    findLastIndex(test: Test<T>): number
  }
  interface ReadonlyArray<T> {
    at(index: number): T | undefined
    findLast(test: Test<T>): T | undefined
    findLastIndex(test: Test<T>): number
  }
  interface ObjectConstructor {
    hasOwn(record: object, key: PropertyKey): boolean
  }
}

/** Like the real ones, they don't show among their owner's keys. */
function fill<Owner extends object>(owner: Owner, methods: object & ThisType<Owner>): void {
  for (const [name, value] of Object.entries(methods)) {
    if (name in owner) continue
    Object.defineProperty(owner, name, { value, writable: true, configurable: true })
  }
}

export function fillIn(): void {
  fill<unknown[]>(Array.prototype, {
    at(index: number) {
      const place = Math.trunc(index) || 0
      return this[place < 0 ? this.length + place : place]
    },
    findLast(test: Test<unknown>) {
      return this[this.findLastIndex(test)]
    },
    findLastIndex(test: Test<unknown>) {
      let index = this.length - 1
      while (index >= 0 && !test(this[index], index, this)) index--
      return index
    },
  })

  fill(Object, {
    hasOwn: (record: object, key: PropertyKey) => Object.prototype.hasOwnProperty.call(record, key),
  })

  fill(globalThis, { structuredClone: copyOf })
}

fillIn()

/** For lists and records of plain values, which is all that the app copies. */
function copyOf(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(copyOf)
  if (typeof value !== 'object' || !value) return value
  return Object.fromEntries(Object.entries(value).map(([key, inner]) => [key, copyOf(inner)]))
}
