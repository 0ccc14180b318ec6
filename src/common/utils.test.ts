/*
 * Exercises the helpers that `$utils` gathers, taking them from that one object. Parameter records
 * make a round trip through their encoded form; the other helpers are checked on fixed inputs and
 * their edges. Where failures are logged, a silent spy stands in for `console.error` until the
 * test ends.
 */
import { expect, test, vi } from 'vitest'
import { $utils } from './utils'

/**
 * The name is part of the log message expected further down, so renaming this function breaks that
 * test.
 */
function fails() {
  throw new Error('no')
}

test('a parameter record survives its way to a page', () => {
  const record = { name: '张三 & 100%', list: [1, { a: null }] }
  const params = $utils.makeJsonParams(record).slice('params='.length)
  expect($utils.getJsonParams({ params })).toEqual(record)
  // A text that is already decoded begins with { and is parsed as it is; decoding it again would
  // fail on the bare % after 100.
  expect($utils.getJsonParams({ params: decodeURIComponent(params) })).toEqual(record)
})

test('options without a readable record give an empty one', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  for (const params of ['', '%', 'word', 'null']) {
    expect($utils.getJsonParams({ params })).toEqual({})
  }
  expect($utils.getJsonParams({})).toEqual({})
  // Only % and word throw. The empty text returns early, and null parses but falls back to an
  // empty record.
  expect(log).toHaveBeenCalledTimes(2)
  log.mockRestore()
})

test('addresses and queries', () => {
  expect($utils.objParseUrlAndParam('', {})).toBe('/?params=%7B%7D')
  expect($utils.objParseUrlAndParam('/p', [1])).toBe('/p')
  expect($utils.getRequestParameters('/p?a=1&b')).toEqual({ a: '1', b: undefined })
  expect($utils.getRequestParameters('/p')).toEqual({})
  expect([{ a: 1, b: '' }, {}, [1], null].map($utils.objParseParam)).toEqual(['a=1&b=', '', '', ''])
})

// A unit starts at a tenth of its size: 102 is below 102.4 and stays in bytes, while 103 / 1024
// rounds to 0.1.
test.each([
  [0, '0B'],
  [102, '102B'],
  [103, '0.1KB'],
  [1_048_576, '1MB'],
  [1_610_612_736, '1.5GB'],
])('%i bytes', (bytes, text) => {
  expect($utils.byteConvert(bytes)).toBe(text)
})

test('texts', () => {
  expect($utils.isEmptyString('  ')).toBe(false)
  expect($utils.isEmptyString('  ', true)).toBe(true)
  expect($utils.isEmptyString(0)).toBe(false)
  expect($utils.getAnonymonString('张小三', 1, '*')).toBe('张小*')
  expect($utils.getAnonymonString('张', 2, '*')).toBe('张')
  expect($utils.getAnonymonString('张三', 0, '')).toBe('张三')
  expect($utils.base64Encode('你好👍')).toBe('5L2g5aW98J+RjQ==')
  expect($utils.base64Decode('5L2g5aW98J+RjQ==')).toBe('你好👍')
})

test('random texts differ by their counting end', () => {
  // The count runs from 0 to 256 before it starts again, so 257 texts in a row end differently
  // wherever it stood; one more would repeat the first ending.
  const made = Array.from({ length: 257 }, () => $utils.randomString('x', 3))
  expect(made.every((text) => /^x[\da-z]{3}$/.test(text))).toBe(true)
  expect(new Set(made.map((text) => text.slice(-2))).size).toBe(257)
  expect($utils.randomString()).toHaveLength(10)
  expect(() => $utils.randomString('x', 2)).toThrow('Length should not be little than 3')
})

test('a deep copy shares nothing but values', () => {
  const source = { day: new Date(0), rows: [{ ids: [1] }], none: null }
  const copy = $utils.deepClone(source)
  expect(copy).toEqual(source)
  copy.rows[0]?.ids.push(2)
  expect(source.rows).toEqual([{ ids: [1] }])
  expect($utils.deepClone({ a: 1 }, { b: 2 })).toEqual({ a: 1, b: 2 })
})

test('rows become records, and callbacks fail alone', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  expect($utils.transferList(['a', 'b'], [[1, 2], null])).toEqual([{ a: 1, b: 2 }])
  expect(() => $utils.transferList(['a', 'b'], [[1]])).toThrow(
    'Name list length: 2 does not values length: 1',
  )
  expect($utils.try2Call(fails, null)).toBeUndefined()
  expect(log).toHaveBeenCalledWith('Error occurred while executing function: fails')
  expect($utils.try2Call(undefined, null)).toBeUndefined()
  expect($utils.try2Apply(Math.max, null, [1, 3])).toBe(3)
  log.mockRestore()
})
