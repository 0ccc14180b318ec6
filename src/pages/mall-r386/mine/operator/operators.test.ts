/*
 * Checks how phone and identity numbers are masked, and in which order operatorChecks reports what
 * is wrong with the form.
 */
import { expect, test } from 'vitest'
import { firstFailure } from '@/components/form/checks.testing'
import { maskedIdNumber, maskedPhone, operatorChecks } from './operators'

test('only numbers of the usual length are masked', () => {
  expect(['13800000021', '1380000002', '138000000210'].map(maskedPhone)).toEqual([
    '138****0021',
    '1380000002',
    '138000000210',
  ])
  // The pattern needs 6 characters, 8 to hide and at least one more: 15 characters keep their last
  // one, 14 stay unmasked.
  expect(['58010219760814001X', '580102760814001', '58010276081400'].map(maskedIdNumber)).toEqual([
    '580102****001X',
    '580102****1',
    '58010276081400',
  ])
})

// Each row gets one check further than the row before. A single space already counts as a name,
// and the identity number may end in a small x.
test.each([
  ['', '', '', '经办人姓名不能为空'],
  [' ', '', '', '手机号不能为空'],
  [' ', '12100000021', '', '手机号格式不正确,请重新输入~'],
  [' ', '19100000021', '', '身份证号不能为空'],
  [' ', '13800000021', '110105194912310021', '身份证号格式不正确'],
  [' ', '13800000021', '11010519491231002x', undefined],
])('name "%s", phone "%s", identity number "%s": %s', (name, phone, cardId, message) => {
  expect(firstFailure({ name, phone, cardId }, operatorChecks)).toBe(message)
})
