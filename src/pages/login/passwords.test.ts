/*
 * Checks the accepted phone ranges and where the two password rules part: hasPasswordFormat
 * refuses white space but sets no upper limit, while hasPasswordLength stops at 16 characters but
 * lets a space through.
 */
import { expect, test } from 'vitest'
import { hasPasswordFormat, hasPasswordLength, isMemberPhone } from './passwords'

// The last three have a good prefix but 10 digits, 12 digits and a letter.
test.each([
  ['13000000000', true],
  ['14700000000', true],
  ['14600000000', false],
  ['15400000000', false],
  ['17800000000', true],
  ['17400000000', false],
  ['19900000000', true],
  ['19100000000', false],
  ['1380000000', false],
  ['138000000001', false],
  ['1380000000a', false],
])('%s may register: %s', (phone, expected) => {
  expect(isMemberPhone(phone)).toBe(expected)
})

// Characters of any script count towards the length: six Chinese ones with "a1" just reach 8.
test.each([
  ['abcd1234', true, true],
  ['ABCDEFG8', true, true],
  ['abcd123', false, false],
  ['abcdefgh', false, false],
  ['12345678', false, false],
  ['密码密码密码a1', true, true],
  ['abcd 1234', false, true],
  ['abcd1234abcd12345', true, false],
  ['', false, false],
])('password "%s": format %s, length %s', (password, format, length) => {
  expect([hasPasswordFormat(password), hasPasswordLength(password)]).toEqual([format, length])
})
