/*
 * Covers the two ways an area gets into the form, from the account and from a stored record, and
 * what an entrustment in an unknown state allows.
 */
import { expect, test } from 'vitest'
import { homeArea, reopened } from './entrustments'
import { stateOf } from './entrustmentStates'

const county = { label: '松溪县', value: '58010200' }
const city = { label: '云岭市', value: '58010000', children: [county] }
const tree = [{ label: '青禾省', value: '58000000', children: [city] }]

// Only the county's path has three nodes; the city's has two, so it gives empty texts, as an
// unknown or missing id does.
test.each([
  ['58010200', '青禾省/云岭市/松溪县', '58000000,58010000,58010200'],
  ['58010000', '', ''],
  ['99', '', ''],
  [undefined, '', ''],
])("the account's area %s counts only as a county", (id, areaText, originPlace) => {
  expect(homeArea(tree, id)).toEqual({ areaText, originPlace })
})

test('a stored area shows the levels that it has', () => {
  expect(reopened({ province: '青禾省', city: '白鹭洲', area: null }).areaText).toBe(
    '青禾省/白鹭洲',
  )
})

// `null` and "" parse to NaN and 8 lies past the last state, 7, so none of them gets the buttons
// of state 0.
test.each([null, '', 8])('the unknown state %j is no draft: it allows nothing', (auditStatus) => {
  const { buttons, deletable } = stateOf({ auditStatus })
  expect([buttons, deletable]).toEqual([undefined, undefined])
})
