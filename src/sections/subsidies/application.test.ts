/*
 * Follows a subsidy application from the stored record into the form, through its checks, and back
 * into what is sent. All tests but the last two start from `reopened`, which passes the nested
 * fixtures (vouchers in a contract in an application) through `storedApplication`. Unchanged, they
 * pass every check for a person, so a case changes only what it is about. The last two take a
 * blank contract and fill it from the register's reply with `takeRegistered`.
 */
import { expect, test } from 'vitest'
import type { ServerRecord } from '@/common/records'
import { firstFailure } from '@/components/form/checks.testing'
import { fileOf } from '@/sections/finance/attachments/attachments'
import { organisation, person } from './applicantKinds'
import { sentApplication, storedApplication } from './application'
import type { Application } from './application'
import { checksFor } from './checks'
import { blankContract, takeRegistered } from './contracts'

const files = (...kinds: string[]) =>
  kinds.map((kind) => ({ attachId: `id${kind}`, attachFixFlag: kind, attachName: `${kind}.jpg` }))

/**
 * The dates come as a timestamp, a text with a time and plain days, and the sums as numbers and
 * texts, so that one voucher covers the forms a stored value may have.
 */
const voucher = {
  loanVoucherId: 'v1',
  loanVoucherNo: 'JJ1',
  loanMoney: 0.1,
  loanIndateStart: new Date(2024, 2, 18).getTime(),
  loanIndateEnd: '2027-03-17 00:00:00',
  discountIndateStart: '2025-01-01',
  discountIndateEnd: '2025-12-31',
  acceptLoanMoney: '0.01',
  demandLimit: '0.10',
  attachment: files('0504'),
}

const contract = {
  discountLoanId: 'c1',
  bankName: '01',
  loanMoney: 20,
  contractNo: '1',
  contractIndateStart: '2024-03-18',
  contractIndateEnd: '2027-03-17',
  afforestationTotal: 100,
  afforestationArea: 40,
  nurtureArea: 60,
  createdBy: 'the office',
  attachment: files('0502', '0506', '0102'),
  discountLoanVoucherList: [voucher, { ...voucher, loanMoney: 0.2, demandLimit: '0.20' }],
}

/**
 * Both addresses are filled, though each kind has one `addressField`; the other must be gone after
 * reopening.
 */
const stored = {
  applicantAddress: '桥头村',
  orgAddress: '黄田村',
  operatorName: '吴晓梅',
  operatorPhone: '13800000012',
  operatorIdentity: '580102199010090049',
  operatorAddress: '竹口镇',
  isConsistent: '0',
  attachment: files('0500', '0508', '0507', '0505', '0513', '0501', '0509', '0514'),
  discountLoanList: [contract],
}

/**
 * `storedApplication` resets `agree` to false, and consent is checked first. Without true here,
 * every case would end at that message.
 */
const reopened = (kind = person, changes: ServerRecord = {}) => ({
  ...storedApplication(kind, { ...stored, ...changes }),
  agree: true,
})

test('a reopened application goes back with exact sums, all its files, and nothing of the form', () => {
  const { discounts, discountLoanList } = sentApplication(person, reopened(), '8001')
  // The voucher sums are 0.1 + 0.2, which plain addition turns into 0.30000000000000004.
  // `isRecognizee` repeats the stored `isConsistent` of "0".
  expect(discounts).toMatchObject({ jkbsNum: 1, jkpzMoney: 0.3, txMoney: 0.3, isRecognizee: '0' })
  expect(discountLoanList[0]).toMatchObject({
    discountLoanId: 'c1',
    uploadIds: ['id0502', 'id0506', 'id0102'],
  })
  expect(discountLoanList[0]!.discountLoanVoucherList[0]).toMatchObject({
    loanVoucherId: 'v1',
    loanIndateStart: '2024-03-18',
    loanIndateEnd: '2027-03-17',
    indateEnd: '2025-12-31',
  })
  // The search runs over the JSON text, so it finds a leftover name at any depth, in contracts and
  // vouchers too.
  expect(JSON.stringify([discounts, discountLoanList])).not.toMatch(
    /files|attach|notes|Span|agree|isSameOperator|createdBy|orgAddress/,
  )

  // An organisation has `keepsStoredIds` and `mayActInPerson` false: the stored ids are dropped
  // and neither mark of who acts is sent.
  const ofOrganisation = sentApplication(organisation, reopened(organisation), '8016')
  expect(JSON.stringify(ofOrganisation)).not.toMatch(
    /discountLoanId|loanVoucherId|isConsistent|isRecognizee|applicantAddress/,
  )
})

// The four results differ, so two swapped fields would show. The last adds the texts "0.1" and
// "0.2" as numbers.
test('each of the four areas is summed over the contracts under its own name', () => {
  const discountLoanList = [
    { afforestationTotal: 100, nurtureTotal: 7, afforestationArea: 40, nurtureArea: '0.1' },
    { afforestationTotal: 30, nurtureTotal: 2, afforestationArea: 10.5, nurtureArea: '0.2' },
  ]
  const form = reopened(person, { discountLoanList })
  expect(sentApplication(person, form, '').discounts).toMatchObject({
    zlzmjNum: 130,
    fyzmjNum: 9,
    zlmjNum: 50.5,
    fymjNum: 0.3,
  })
})

// For a person only 0, "0" and "" mean an operator, so a missing mark counts as acting in person.
// An organisation never acts in person, even with "1".
test.each([
  [person, undefined, true],
  [person, '1', true],
  [person, 0, false],
  [person, '', false],
  [organisation, '1', false],
])('who acts, by the stored mark: case %#', (kind, isConsistent, inPerson) => {
  expect(reopened(kind, { isConsistent }).isSameOperator).toBe(inPerson)
})

const withContract = (changes: object) => ({ discountLoanList: [{ ...contract, ...changes }] })
/**
 * Puts 0510 in the place of 0500, the first file. Reopening turns it into the usual front flag for
 * a person, but leaves it as it is for an organisation.
 */
const otherFront = { attachment: [...files('0510'), ...stored.attachment.slice(1)] }

// The message is that of the first check to fail, so each case also fixes the order: with two
// files only, the licence is missed before the credit report. A list of `null` becomes one blank
// contract, which fails at the bank.
test.each([
  ['without an acceptance report or choices', person, {}, undefined],
  ["a person's card under the other flag", person, otherFront, undefined],
  ["an organisation's card under it", organisation, otherFront, '请上传身份证正面'],
  ['no licence', organisation, { attachment: files('0500', '0508') }, '请上传营业执照'],
  ['no operator', person, { operatorName: null }, '请输入经办人姓名'],
  ['no operator, in person', person, { operatorName: null, isConsistent: '1' }, undefined],
  ['no contracts', person, { discountLoanList: null }, '请选择银行名称'],
  ["another module's file", person, withContract({ attachment: files('0102') }), '请上传借款合同'],
  ['no date', person, withContract({ contractIndateEnd: null }), '请选择合同结束时间'],
  ['a choice of null', person, withContract({ projectTypeLow: null }), '请选择项目类型'],
  ['the number 0', person, withContract({ nurtureArea: 0 }), '请输入已完成项目规模'],
  ['the text "0"', person, withContract({ nurtureArea: '0' }), undefined],
  ['a word as the amount', person, withContract({ loanMoney: '二十' }), '请输入借款合同金额'],
])('the checks of a stored application: %s', (_, kind, changes, message) => {
  expect(firstFailure(reopened(kind, changes), checksFor(kind))).toBe(message)
})

// The blank second contract would fail at its bank name, but the first contract's second voucher
// comes before it.
test("a contract's vouchers are checked before the next contract", () => {
  const form: Application = reopened()
  form.discountLoanList.push(blankContract())
  form.discountLoanList[0]!.discountLoanVoucherList[1]!.indateEnd = ''
  expect(firstFailure(form, checksFor(person))).toBe('请选择结息起止期限（止）')
})

// `null` and 0 count as not given: `county` keeps its text and `afforestationTotal` isn't locked.
// The contract number is locked although the reply doesn't repeat it.
test('a lookup locks what the register has given, and leaves the rest as the member has it', () => {
  const found = { ...blankContract(), county: '桥头村', loanMoney: '5' }
  takeRegistered(found, { bankName: '01', loanMoney: 60, county: null, afforestationTotal: 0 })
  expect(found).toMatchObject({ loanMoney: 60, county: '桥头村', loanType: null })
  expect(found.notes.registeredFields).toEqual(['contractNo', 'bankName', 'loanMoney'])
})

test("the register's acceptance report is sent along, but doesn't stand for the member's", () => {
  const found = blankContract()
  takeRegistered(found, { attachment: files('0502', '0517') })
  expect(found.files.map(({ id }) => id)).toEqual(['id0502', 'id0517'])
  expect(fileOf(found.files, '17')).toBeUndefined()
})
