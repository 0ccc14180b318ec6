/*
 * Checks how staff's organisations and members' published records merge into one list of rows.
 * Small factories make both sources, and the ids of the merged rows tell which source each came
 * from and in what order.
 */
import { expect, test } from 'vitest'
import { mergeDirectory } from './directoryRows'

const organisation = (code: string | undefined, more = {}) => ({
  organizationId: `o${code}`,
  unifiedSocialCreditCode: code,
  ...more,
})
/**
 * The default logo lets a record stand in for its organisation; passing an empty text takes that
 * away.
 */
const record = (id: string, creditCode?: string, logoPic = 'logo.png') => ({
  id,
  creditCode,
  logoPic,
  auditStatus: '2',
})

test.each([
  [
    'records come first, in the order of their organisations',
    [record('c', 'C'), record('b', 'B')],
    'b c oA',
  ],
  [
    'two records of one organisation are two rows',
    [record('b1', 'B'), record('b2', 'B')],
    'b1 b2 oA oC',
  ],
  ['a record without a logo stands in for nobody', [record('b', 'B', '')], 'oA oB oC'],
  ['a record of another page is left out', [record('d', 'D')], 'oA oB oC'],
])('%s', (_, published, ids) => {
  const rows = mergeDirectory([organisation('A'), organisation('B'), organisation('C')], published)
  expect(rows.map(({ id }) => id).join(' ')).toBe(ids)
})

test('two missing credit codes are no match', () => {
  // The organisation's own row has to survive, alone: `toMatchObject` also compares the length of
  // the array.
  expect(mergeDirectory([organisation(undefined)], [record('x')])).toMatchObject([{ isKeldo: '1' }])
})

test('the two sources mean the opposite by the same isGuiShang', () => {
  const listed = ['0', '1', undefined].map((isGuiShang) => organisation('A', { isGuiShang }))
  const rows = mergeDirectory(
    [...listed, organisation('B')],
    [{ ...record('b', 'B'), isGuiShang: '1' }],
  )
  // The record's "1" comes first and unchanged; staff's "0", "1" and missing value then turn into
  // "1", "0" and "0".
  expect(rows.map(({ isGuiShang }) => isGuiShang)).toEqual(['1', '1', '0', '0'])
})
