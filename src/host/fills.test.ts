/*
 * Records what the built-in methods answer, removes them, fills them in and expects the same
 * answers.
 */
import { expect, test } from 'vitest'
import { fillIn } from './fills'

const list = [3, 8, 5, 8, 1]

function outcomes() {
  // The undefined field and the null row must both survive the copy; `toStrictEqual` would notice
  // a dropped key.
  const record = { rows: [{ id: 0, name: '', file: undefined }, null] }
  const copy = structuredClone(record)
  const keys = []
  // `for...in` also walks inherited names, so an enumerable fill would show up here.
  for (const key in list) keys.push(key)
  return {
    at: [0, 4, 5, -1, -5, -6, -1.5, NaN].map((index) => list.at(index)),
    last: [8, 3, 7].map((wanted) => list.findLast((item) => item === wanted)),
    lastIndex: [8, 3, 7].map((wanted) => list.findLastIndex((item) => item === wanted)),
    own: [record, Object.create(record), Object.create(null)].map((it) =>
      Object.hasOwn(it, 'rows'),
    ),
    copy,
    sharesRow: copy.rows[0] === record.rows[0],
    keys,
  }
}

test('the fills answer as the real methods do', () => {
  const real = outcomes()
  const places = [
    [Array.prototype, 'at'],
    [Array.prototype, 'findLast'],
    [Array.prototype, 'findLastIndex'],
    [Object, 'hasOwn'],
    [globalThis, 'structuredClone'],
  ] as const
  // A name that is still present is skipped, so the real methods must go first.
  for (const [owner, name] of places) Reflect.deleteProperty(owner, name)
  fillIn()
  expect(outcomes()).toStrictEqual(real)
})
