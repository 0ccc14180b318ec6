/*
 * Checks the validators of personal and organisation numbers against samples that must pass or
 * fail, then the lookups that translate document types, bank codes and signing states.
 */
import { expect, test } from 'vitest'
import * as identity from './identity'

// Most bad samples miss by one detail. For A123456 the Hong Kong sum is 8 + 77 = 85, which leaves
// 8 when divided by 11 and so asks for check digit 3; a 4 fails. The last licence has the right
// digits but is a number, and only text is accepted there.
test.each([
  [
    identity.isPhoneNumber,
    ['13800000001', '19112345678', '19912345678'],
    ['12800000001', '1380000000', '138000000012', '', undefined],
  ],
  [
    identity.isIDCard,
    ['11010519491231002X', '11010519491231002x', '440524188001010014'],
    ['110105194912310021', '11010519491231002', '1101051949123100AX', '', undefined],
  ],
  [
    identity.isTWCard,
    ['A123456789', 'F131104093', 'W100000001'],
    ['A123456788', 'a123456789', 'A323456789', 1123456789],
  ],
  [
    identity.isHKCard,
    ['G123456(A)', 'A123456(3)', 'A123456（3）'],
    ['A123456(4)', 'A123456(B)', 'A1234563', 'a123456(3)'],
  ],
  [identity.isMCCard, ['1234567(8)', '5215299（A）'], ['2234567(8)', '1234567(B)', 12345678]],
  [
    identity.isCreditCode,
    ['91350100M000100Y43'],
    ['91350100M000100I43', '91350100m000100Y43', '91350100M000100Y4', '91350100M000100Y433'],
  ],
  [
    identity.checkOrgCode,
    ['D2143569-X', '00000000-0'],
    ['D2143569-1', 'D2143569X', 'd2143569-X', ''],
  ],
  [
    identity.isBusinessLicense,
    ['110108000000016'],
    ['110108000000017', '11010800000001', '11010800000001X', 110108000000016],
  ],
])('%o', (check, valid, invalid) => {
  // Filtering keeps the offending samples, so a failing test names them.
  expect(valid.filter((value) => !check(value))).toEqual([])
  expect(invalid.filter((value) => check(value))).toEqual([])
})

test('document types are found by their id, text or number', () => {
  expect(['', '28', 28, 0].map(identity.getCardTypeName)).toEqual([
    '',
    '统一社会信用代码',
    '统一社会信用代码',
    '不支持该证件类型',
  ])
  expect(identity.cardTypeToBankCardType('30')).toBe('E')
  expect(identity.getCardType('77')).toEqual({})
  // Ids without an entry of their own come back unchanged, as "1" and "9" do.
  expect(['1', '28', '8', '9'].map(identity.getNewCardId)).toEqual(['1', '989', '995', '9'])
})

test('bank codes', () => {
  // A code of three characters has its first one replaced by 0, so "102" gives 002; "0308" is used
  // whole.
  expect(['', '102', '0308'].map(identity.getBankImage)).toEqual([
    '/static/img/bank/000.png',
    '/static/img/bank/002.png',
    '/static/img/bank/0308.png',
  ])
  // "4" and the empty state both become "1", so the way back is ambiguous; "2" has no entry and
  // stays.
  expect(['0', '1', '3', '4', '', '2'].map(identity.bankSignState10to20)).toEqual([
    '5',
    '3',
    '4',
    '1',
    '1',
    '2',
  ])
})
