// @vitest-environment happy-dom
import { get } from 'ol/proj'
import { expect, test } from 'vitest'
import { coordinateTexts, lngLatOf, lngLatOfText } from './coordinates'
import { tileLayers } from './drawing'

test.each([
  [
    ['10.5', '20.25'],
    [10.5, 20.25],
  ],
  [
    [10.5, 20.25],
    [10.5, 20.25],
  ],
  [[], null],
  [undefined, null],
  [['', ''], null],
])('The centre %j is read as %j', (given, read) => {
  // A missing or empty part becomes NaN in `parseFloat`, and one such part makes the whole
  // position null.
  expect(lngLatOf(given)).toEqual(read)
})

test('Position texts begin with the longitude; tapped positions have five decimals', () => {
  // The blank after the comma does no harm, because `parseFloat` skips leading white space.
  expect(lngLatOfText('106.62, 26.58')).toEqual([106.62, 26.58])
  expect(lngLatOfText('')).toBeNull()
  expect(coordinateTexts([10.123456, 20.1])).toEqual({
    latitude: '20.10000',
    longitude: '10.12346',
  })
})

test('The label service counts rows from the bottom', () => {
  // Zoom 3 has 2^3 = 8 rows, so row 0 from the top is row 8 - 1 - 0 = 7 for a template with
  // `{-y}`.
  const urls = tileLayers().map((layer) =>
    layer.getSource()!.getTileUrlFunction()([3, 5, 0], 1, get('EPSG:3857')!),
  )
  expect(urls).toEqual(['/3/5/0.jpeg', '/3/5/7.jpeg'])
})
