/*
 * Checks that blanks vanish inside a phone number, while any other text loses only its outer ones.
 */
import { expect, test } from 'vitest'
import { accountOf } from './typedAccount'

test.each([
  ['139 1234 5678', '13912345678'],
  ['\u300013912345678\u00a0', '13912345678'],
  [' lin shan ', 'lin shan'],
  ['3860 0001', '3860 0001'],
])('"%s" is the account "%s"', (typed, account) => expect(accountOf(typed)).toBe(account))
