import { expect, test } from 'vitest'
import { asNumber, keptNumber, narrowed } from './typedNumbers'

test.each([
  ['1,200', '1200'],
  ['１２。５', '12.5'],
  ['12．5 亩', '12.5'],
  ['1.2.3', '1.23'],
  ['-1e3', '13'],
  ['30m²', '30'],
  ['12.', '12.'],
])('a number field keeps of %j %j', (typed, kept) => expect(keptNumber(typed)).toBe(kept))

test('the number of a card or a contract keeps its letters and dashes', () => {
  expect(narrowed('６２２２ 0210\u3000HT-01Ｘ')).toBe('62220210HT-01X')
})

test.each([
  ['12.50', 12.5],
  ['1,200', '1,200'],
  ['3年', '3年'],
  ['', ''],
])('%j travels as %j', (text, sent) => expect(asNumber(text)).toBe(sent))
