import { expect, test, vi } from 'vitest'
import { HttpFailure, request } from '@/host/http'
import { getAreaByLngLat, getAreaNameByLngLat, getLngLatByAreaName } from './geocoding'

vi.mock('@/host/http', async (original) => ({ ...(await original<object>()), request: vi.fn() }))

function reply(data: unknown, code = '200') {
  vi.mocked(request).mockResolvedValue({ status: 200, body: JSON.stringify({ code, data }) })
}

test('A name leads to its last match, a position to the name of its first row', async () => {
  reply([
    { lng: 1, lat: 2 },
    { lng: 3, lat: 4 },
  ])
  expect(await getLngLatByAreaName('青禾省,云岭市')).toEqual({ lng: 3, lat: 4 })

  const row = { province: '青禾省', city: '云岭市', county: '松溪县', address: '松源镇' }
  reply({ rows: [row, {}] })
  expect(await getAreaNameByLngLat([])).toBe('青禾省云岭市松溪县松源镇')
  expect(await getAreaByLngLat([])).toEqual(row)
  reply({ rows: [{ province: '滨海特别市', city: '滨海特别市', county: '港区' }] })
  expect(await getAreaNameByLngLat([])).toBe('滨海特别市港区')
})

test.each([
  ['a refusal', () => reply({ rows: [{}] }, '500')],
  ['no match', () => reply({ rows: [] })],
  ['no data', () => reply(null)],
])('%s is a failure', async (_, answer) => {
  answer()
  await expect(getAreaNameByLngLat([])).rejects.toThrow(/^调用接口失败$/)
  await expect(getAreaByLngLat([])).rejects.toThrow(/^调用接口失败！$/)
})

test('A failure names the reason why no answer came', async () => {
  vi.mocked(request).mockRejectedValue(new HttpFailure('request:fail timeout'))
  await expect(getLngLatByAreaName('')).rejects.toThrow(
    '调用接口失败，失败原因：request:fail timeout',
  )
})
