/*
 * Puts small JSON replies through the readers and compares what is left of nulls and of keys that
 * break the conversion to text.
 */
import { expect, test } from 'vitest'
import { parseReply, recordIn } from './replies'

test.each([
  ['[null,{"id":1}]', '[{"id":1}]'],
  ['{"data":[{"parcels":[{"id":1},null]},null]}', '{"data":[{"parcels":[{"id":1}]}]}'],
  ['{"data":[null]}', '{"data":[]}'],
  ['{"valueList":[["甲",null],null,[null,null]]}', '{"valueList":[["甲",null],[null,null]]}'],
  ['{"prices":[1,null,0],"name":null}', '{"prices":[1,null,0],"name":null}'],
])('null rows are left out, and null values stay: %s', (reply, read) => {
  expect(JSON.stringify(parseReply(reply))).toBe(read)
})

test.each([parseReply, recordIn])('no value that is read makes String() throw', (read) => {
  const { rows } = Object(read('{"rows":[{"toString":1,"valueOf":1},{"__proto__":null}]}'))
  // `Object.assign` would hand a `__proto__` of null to the copy as its prototype, leaving
  // `String` no method to call.
  for (const row of rows) expect(String(Object.assign({}, row))).toBe('[object Object]')
})
