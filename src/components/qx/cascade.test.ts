/*
 * Checks the walk down a tree of choices on one small province: when a path is complete, how a
 * value or a text of names leads to a path, and what a path yields as a result. The nodes below
 * are shared by the tests and differ on purpose in whether `children` is absent, empty or filled,
 * and in whether values are numbers or texts. Paths are compared with these same nodes, so a
 * change to one of them affects several cases.
 */
import { expect, test } from 'vitest'
import { isComplete, pathNamed, pathTo, resultOf } from './cascade'
import type { CascadeNode } from './cascade'

const county: CascadeNode = { label: '青山县', value: '520101', children: [] }
/**
 * It has no `children` at all, which ends a choice under any rules; the empty list of the county
 * does so only with `autoLevel` or at the deepest level.
 */
const cityItself: CascadeNode = { label: '市本级', value: '520100' }
const city: CascadeNode = { label: '翠屏市', value: 5201, children: [cityItself, county] }
const emptyCity: CascadeNode = { label: '远山市', value: 5202, children: [] }
/**
 * The empty city stands first, so a search for anything in the other city has to come out of a
 * dead end and go on.
 */
const province: CascadeNode = { label: '青禾省', value: 52, children: [emptyCity, city] }

test.each([
  ['nothing chosen', [], { maxLevel: 3, autoLevel: true }, false],
  ['a node with children', [province], { maxLevel: 3, autoLevel: false }, false],
  ['the deepest level allowed', [province], { maxLevel: 1, autoLevel: false }, true],
  [
    'a node without a children list',
    [province, city, cityItself],
    { maxLevel: 5, autoLevel: false },
    true,
  ],
  ['an empty children list', [province, emptyCity], { maxLevel: 3, autoLevel: false }, false],
  [
    'the same where it ends the choice',
    [province, emptyCity],
    { maxLevel: 3, autoLevel: true },
    true,
  ],
])('%s: complete or not', (_, path, rules, expected) =>
  expect(isComplete(path, rules)).toBe(expected),
)

test('a value leads to its path, as number or text alike', () => {
  expect(pathTo([province], '5201')).toEqual([province, city])
  expect(pathTo([province], 520101)).toEqual([province, city, county])
  expect(pathTo([province], '99')).toEqual([])
  // An empty value means no choice, so it gives an empty path even where a node carries that very
  // value.
  expect(pathTo([{ label: '全部', value: '' }], '')).toEqual([])
})

// Separators before each name are skipped, so names may be joined by a dash, a spaced slash or
// nothing. An unknown name ends the path but keeps what was found above it.
test.each([
  ['青禾省翠屏市青山县', [province, city, county]],
  ['青禾省 / 翠屏市', [province, city]],
  ['青禾省-翠屏市-别处', [province, city]],
  ['别处', []],
  ['', []],
])('the names "%s" lead as far as the tree knows them', (names, expected) =>
  expect(pathNamed([province], names)).toEqual(expected),
)

test('a result names the nodes that have a value, 0 and the empty text included', () => {
  const unnamed: CascadeNode = { label: '不限' }
  // The value is that of the last node that has one, here 0, which a plain truth test would have
  // dropped.
  expect(resultOf([{ label: '全部', value: '' }, unnamed, { label: '零', value: 0 }], ' ')).toEqual(
    {
      labels: ['全部', '零'],
      values: ['', 0],
      label: '全部 零',
      value: 0,
    },
  )
  expect(resultOf([unnamed], '-')).toBeUndefined()
})
