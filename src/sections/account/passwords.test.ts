/*
 * Puts the same texts to both password rules, so that each row shows where they agree and where
 * they part: on white space and on a seventeenth character.
 */
import { expect, test } from 'vitest'
import { hasPasswordFormat, hasPasswordLength } from './passwords'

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
