/*
 * Builds a small tree with `areaTree`, picks a path in it by names, turns the path into a result
 * with `resultOf` and checks which id `searchedArea` gives. The province is mocked as 58, so the
 * cases don't depend on the real configuration.
 */
import { expect, test, vi } from 'vitest'
import { resultOf } from '@/components/qx/cascade'
import type { CascadeNode } from '@/components/qx/cascade'
import { areaTree, searchedArea } from './tradingAreas'
import type { TradingArea } from './tradingAreas'

vi.mock('@/common/config', () => ({ province: { code: '58', name: '青禾省' } }))

const area = (AREAID: string, AREANAME: string, ...children: TradingArea[]): TradingArea => ({
  AREAID,
  AREANAME,
  children: children.length > 0 ? children : null,
})

const tree = areaTree([
  area('58', '青禾省', area('5801', '云岭市', area('580101', '市辖区')), area('5805', '青禾新区')),
  area('81', '滨海市', area('8101', '市辖区', area('810101', '港口区'))),
])

/**
 * Stops at the first name that isn't found, so an unknown name gives a shorter path and no error.
 */
function pathOf(nodes: CascadeNode[] = [], [name, ...below]: string[]): CascadeNode[] {
  const node = nodes.find(({ label }) => label === name)
  return node ? [node, ...pathOf(node.children, below)] : []
}

// In the last row the label has 市辖区 but not 青禾省, so 8101 from the second level wins over 810101.
// In the second row the home province is in the label, and the deepest id stays.
test.each([
  ['青禾省-云岭市-市本级', '5801'],
  ['青禾省-云岭市-市辖区', '580101'],
  ['青禾省-青禾新区', '5805'],
  ['滨海市-市辖区-港口区', '8101'],
])('%s is searched as %s', (names, id) => {
  const chosen = resultOf(pathOf(tree, names.split('-')), '-')!
  expect([chosen.label, searchedArea(chosen)]).toEqual([names, id])
})

test('only the home province has 市本级', () => {
  expect(pathOf(tree, ['滨海市', '市辖区', '市本级'])).toHaveLength(2)
})
