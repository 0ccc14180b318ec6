/*
 * Holds typed texts against what the number helpers make of them.
 */
import { expect, test } from 'vitest'
import { asNumber, keptNumber, narrowed } from './typedNumbers'

// Sign and exponent letter are dropped, so -1e3 leaves 13.
test.each([
  ['1,200', '1200'],
  ['１２。５', '12.5'],
  ['12．5 亩', '12.5'],
  ['1.2.3', '1.23'],
  ['-1e3', '13'],
  ['30m²', '30'],
  ['12.', '12.'],
])('a number field keeps of %j %j', (typed, kept) => expect(keptNumber(typed)).toBe(kept))

test.each([
  ['the number of a card or a contract', '６２２２ 0210\u3000HT-01Ｘ', '62220210HT-01X'],
  ['a phone number from an address book', '\u202d138 0000 0001\u202c', '13800000001'],
])('%s: %j', (_, typed, kept) => expect(narrowed(typed)).toBe(kept))

// The empty text must not count as a number, since `Number('')` is 0.
test.each([
  ['12.50', 12.5],
  ['1,200', '1,200'],
  ['3年', '3年'],
  ['', ''],
])('%j travels as %j', (text, sent) => expect(asNumber(text)).toBe(sent))
