/*
 * Checks that a picked area reaches the request either as a city code or as an area code, and that
 * a period with one end is dropped.
 */
import { expect, test } from 'vitest'
import { projectRequest, searchedArea } from './projectSearch'

// Expected are `cityCode` and `areaCode`, in that order; undefined means that the request lacks
// the key.
test.each([
  ['青禾省-云岭市-松溪县', '58000000 58010000 58010200', ['', '580102']],
  ['青禾省-云岭市-市本级', '58000000 58010000 58010000', ['580100', undefined]],
  ['青禾省-白鹭洲', '58000000 58060000', ['580600', undefined]],
  ['京北市-市辖区-东城区', '11000000 11010000 11010100', ['110100', undefined]],
  ['滨海特别市', '81000000', ['', '810000']],
])('%s is searched by city or by area', (label, codes, expected) => {
  const values = codes.split(' ')
  const area = searchedArea({ label, labels: label.split('-'), values, value: values.at(-1)! })
  const request: Record<string, unknown> = projectRequest(1, area)
  expect([request.cityCode, request.areaCode]).toEqual(expected)
})

test('one end of the period alone filters nothing', () => {
  expect(projectRequest(1, { firstDay: '2026-01-01' })).toMatchObject({
    date: [],
    listingStartTime: '',
  })
})
