/*
 * Feeds raw area records through a mocked `QUERY` and checks the frozen tree, the name paths and
 * the three-level form. The module keeps its tree and records between calls, so each test imports
 * it afresh. Name paths need a successful `queryCityList` first, as it fills the records they are
 * read from.
 */
import { beforeEach, expect, test, vi } from 'vitest'

const { QUERY } = vi.hoisted(() => ({ QUERY: vi.fn() }))
vi.mock('@/services/transports/http', () => ({ QUERY }))

const area = (AREAID: string, PARENTID: string, SUBS?: unknown[]) => ({
  AREAID,
  AREANAME: `区${AREAID}`,
  FULLNAME: `全${AREAID}`,
  PARENTID,
  SUBS,
})
const node = (id: string, children?: unknown[]) => ({
  label: `区${id}`,
  text: `区${id}`,
  value: id,
  FULLNAME: `全${id}`,
  ...(children && { children }),
})
const values = [
  area('58', '0', [area('5801', '58', [area('580101', '5801')]), area('5802', '58', [])]),
  area('59', '0'),
]

let areas: typeof import('./areas')
// Without the reset, a tree loaded by one test would answer the next one before its own replies
// are used.
beforeEach(async () => {
  vi.resetModules()
  QUERY.mockReset()
  areas = await import('./areas')
})

test('the tree is asked for until it has come, and then kept', async () => {
  QUERY.mockRejectedValueOnce('忙')
  await expect(areas.queryCityList()).rejects.toBe('忙')
  QUERY.mockResolvedValueOnce({})
  await expect(areas.queryCityList()).rejects.toThrow('地区加载失败')
  QUERY.mockResolvedValueOnce({ values })
  const tree = await areas.queryCityList()

  expect(tree).toEqual([node('58', [node('5801', [node('580101')]), node('5802', [])]), node('59')])
  // The same object comes back without a request, so the count stays at three: the rejection, the
  // reply without values and the success.
  expect(await areas.queryCityList()).toBe(tree)
  expect(Object.isFrozen(tree[0]?.children)).toBe(true)
  expect(QUERY).toHaveBeenCalledTimes(3)
})

test('names lead from the top down, also where areas name each other as parent', async () => {
  expect(areas.getCityAreaName('580101')).toEqual([])
  QUERY.mockResolvedValueOnce({ values: [...values, area('7', '8'), area('8', '7')] })
  await areas.queryCityList()

  expect(areas.getCityAreaName(580101)).toEqual(['区58', '区5801', '区580101'])
  // From 7 the walk adds 8, then meets 7 again and stops.
  expect(areas.getCityAreaName('7')).toEqual(['区8', '区7'])
  expect(areas.getCityAreaName('unknown')).toEqual([])
})

test('an area without counties still fills three levels', () => {
  const levels = areas.threeLevels({ labels: ['青禾省', '白鹭洲'], values: ['58', '5806'] })
  expect(levels.map(({ name }) => name)).toEqual(['青禾省', '白鹭洲', ''])
  expect(levels.map(({ id }) => id)).toEqual(['58', '5806', '5806'])
})
