/*
 * Checks how readPriceIndex turns a reply into chart data, and which marks axisMarks chooses. The
 * result null stands for a category without deals and undefined for an unreadable reply, so the
 * tests tell the two apart.
 */
import { expect, test } from 'vitest'
import { axisMarks, readPriceIndex } from './priceIndex'

test('reads fen as yuan and takes the last deal as the newest', () => {
  const record = { X: ['12-01', '12-08'], Y: [12300, 12345], MAXY: [15005, 15010], MINY: [9900, 0] }
  expect(readPriceIndex([record])).toEqual({
    newPrice: '123.45',
    newDate: '12-08',
    chartData: {
      categories: ['12-01', '12-08'],
      series: [
        { name: '当日最高价', data: [150.05, 150.1] },
        { name: '当日最低价', data: [99, 0] },
      ],
    },
  })
  // The newest price comes from the end of Y and the date from the end of X, so a shorter Y is no
  // error.
  expect(readPriceIndex([{ ...record, Y: [12300] }])?.newPrice).toBe('123')
  expect(readPriceIndex([])).toBeNull()
})

test('what is missing is neither a price of 0 nor a category without deals', () => {
  for (const data of [undefined, [null], [{}], [{ X: ['12-01'], MAXY: [], MINY: [] }]]) {
    expect(readPriceIndex(data)).toBeUndefined()
  }
  // 12-08 has no lowest price and drops out of all three lists, which keeps them equally long.
  const withGap = { X: ['12-01', '12-08'], MAXY: [15000, 15010], MINY: [9900] }
  expect(readPriceIndex([null, withGap])).toMatchObject({
    newPrice: '–',
    chartData: { categories: ['12-01'], series: [{ data: [150] }, { data: [99] }] },
  })
})

// For 1042.5 to 1291.5 the least step is 49.8. Steps of 50 from 1000 would end at 1250, below the
// highest price, so 100 is taken.
test.each([
  [
    [1042.5, 1291.5],
    [1000, 1100, 1200, 1300, 1400, 1500],
  ],
  [
    [0.11, 0.13],
    [0.11, 0.12, 0.13, 0.14, 0.15, 0.16],
  ],
  [
    [99, 101],
    [99, 99.5, 100, 100.5, 101, 101.5],
  ],
  [[300], [300, 310, 320, 330, 340, 350]],
  [[0], [0, 0.01, 0.02, 0.03, 0.04, 0.05]],
])('an axis for %j', (prices, marks) => expect(axisMarks(prices)).toEqual(marks))
