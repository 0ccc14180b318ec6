/*
 * Tests how a parcel is filled from the registry and how its places get their names, with the
 * market service replaced by mocks. The lookup cases start from a parcel that still holds an
 * earlier hit and check what a new hit, an unknown parcel and a failed request each leave of it.
 * The last test walks a small tree of regions and checks both the names written and the requests
 * made. Both functions change the parcels they are given, so the tests look at the parcels as well
 * as at the results.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Refusal } from '@/common/failures'
import { HttpFailure } from '@/host/http'
import type { Parcel } from './application'
import { queryWarrantInfoNum, rightAttributeOf } from './lookup'
import { nameThePlaces } from './places'

/**
 * Vitest moves vi.mock above the imports, so the mocks its factory uses have to be created by
 * vi.hoisted, or they would not exist yet.
 */
const services = vi.hoisted(() => ({
  queryWarrantNum: vi.fn(),
  queryRootRegionsList: vi.fn(),
  queryChildRegionsList: vi.fn(),
}))
vi.mock('@/services/market', () => ({ $mallR386: services }))

// Clears replies as well as recorded calls, so no test can live on the reply of another and the
// last one counts only its own requests.
beforeEach(() => void vi.resetAllMocks())

// The order of the table in lookup.ts decides, not the place in the number: 01DS02MSY has DS first
// but yields the rights of MSY, and 01MS02DY yields those of DY. Small letters match nothing.
test.each([
  ['01DS02MSY', '2,5,6'],
  ['01DSY', '1,2'],
  ['01DS', '1'],
  ['01MS02DY', '2'],
  ['01MY02MS', '2,5'],
  ['01MY', '2,6'],
  ['01msy', undefined],
])('the rights of unit number %s', (unitNumber, rights) => {
  expect(rightAttributeOf(unitNumber)).toBe(rights)
})

/**
 * A parcel whose unit number was changed after a hit: rightAttribute is still "2", though 01MY
 * stands for "2,6". It is built anew on each call because the lookup writes into it.
 */
const lookedUp = (): Parcel => ({
  unitNumber: '01MY',
  rightAttribute: '2',
  warrantNum: 'QH1',
  city: '11',
  groups: '15',
  initValue4: '一组',
  other: '无',
})

test('a hit replaces all of the former one, and nothing that the member has typed', async () => {
  // The entry lacks groups, so the former "15" has to give way to undefined. Its own "other" must
  // not be copied, since that field belongs to the member.
  const entry = { warrantNum: 'QH2', city: '21', other: '登记簿备注' }
  services.queryWarrantNum.mockResolvedValue({ code: '200', data: { code: '0', data: [entry] } })
  const parcel = lookedUp()
  expect(await queryWarrantInfoNum(parcel, {})).toBe(true)
  expect(parcel).toMatchObject({
    rightAttribute: '2,6',
    warrantNum: 'QH2',
    groups: undefined,
    initValue4: '',
    other: '无',
  })
})

// Three ways of being unknown: an empty list, an inner code other than 0 even though an entry
// comes with it, and a success without any data.
test.each([
  { code: 200, data: { code: 0, data: [] } },
  { code: 200, data: { code: 1, data: [{}] } },
  { code: 200 },
])('the reply %j empties what the registry had given', async (reply) => {
  services.queryWarrantNum.mockResolvedValue(reply)
  const parcel = lookedUp()
  expect(await queryWarrantInfoNum(parcel, {})).toBe(false)
  // Only the unit number and the member's own text are left. Even the rights, derived from the
  // unit number before the request, are emptied again.
  expect(Object.values(parcel).filter(Boolean)).toEqual(['01MY', '无'])
})

test.each([{ code: 500, msg: '系统维护中' }, ''])(
  'the reply %j is no word of the registry, and takes nothing away',
  async (reply) => {
    services.queryWarrantNum.mockResolvedValue(reply)
    const parcel = lookedUp()
    await expect(queryWarrantInfoNum(parcel, {})).rejects.toThrow(Refusal)
    // The rights are set before the request goes out, so they change from "2" to "2,6" even when
    // it fails; the rest of the earlier hit stays.
    expect(parcel).toEqual({ ...lookedUp(), rightAttribute: '2,6' })
  },
)

const listOf = (...codes: number[]) => ({
  data: codes.map((code) => ({ id: `id${code}`, code, name: `地${code}` })),
})

test('each region is entered once, and one that fails keeps no other from its name', async () => {
  const below: Record<string, number[]> = { id1: [11, 12], id11: [111], id111: [1111] }
  services.queryRootRegionsList.mockResolvedValue(listOf(1, 2, 3))
  services.queryChildRegionsList.mockImplementation(async (id: string) => {
    // Passes instanceof HttpFailure without running its constructor, so the test need not know
    // what the constructor takes.
    if (id === 'id2') throw Object.create(HttpFailure.prototype)
    return listOf(...(below[id] ?? []))
  })
  const inVillage = { city: '1', county: '11', countrySide: '111', village: '1111', groups: '' }
  // City 2 has a parcel but its list of counties fails, so that parcel gets the name of its city
  // and no more. The other two lie in the same village and have to share one walk.
  const parcels: Parcel[] = [{ city: '2', county: '21' }, { ...inVillage }, { ...inVillage }]

  await nameThePlaces(parcels)

  const named = { initValue: '地1', initValue1: '地11', initValue2: '地111', initValue3: '地1111' }
  expect(parcels).toEqual([
    { city: '2', county: '21', initValue: '地2' },
    { ...inVillage, ...named },
    { ...inVillage, ...named },
  ])
  // Cities 1 and 2 are both asked before any answer comes back, hence id2 before id11. id3 and
  // id12 are missing because no parcel lies there.
  const entered = services.queryChildRegionsList.mock.calls.flat()
  expect(entered).toEqual(['id1', 'id2', 'id11', 'id111', 'id1111'])
})
