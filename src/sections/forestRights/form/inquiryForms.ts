/** The two kinds of application that ask for information. */
import { isUnset } from '@/common/blank'
import { same } from '@/common/codes'
import { isIDCard, isPhoneNumber } from '@/common/identity'
import { fieldIs, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'
import type { Application } from './application'
import { hasIdCard, MANAGEMENT_TYPES } from './codeTables'
import { COMMITMENTS } from './commitments'
import {
  applicantDocumentType,
  DOCUMENT,
  idCardCheck,
  notChosen,
  starred,
  toUpperCase,
} from './declaration'
import type { Declaration } from './declaration'

const NUMBER_HINT = '请输入身份证件号'
const PHONE = { label: '联系电话：', control: 'tel', hint: '请输入联系电话' } as const

/**
 * Puts the rows about the object of the inquiry between the manager's rows and the purpose.
 * starsManager sets only the stars of the manager's phone and document number; the matching tests
 * stand in the checks of each kind. The two have to change together: the credit inquiry passes
 * false and tests neither field, the archive inquiry passes true and tests both.
 */
const rowsAround = (objectRows: Row<Application>[], starsManager: boolean): Row<Application>[] => [
  starred('申请人姓名：', 'respondentName', { locked: 'always' }),
  { ...PHONE, field: 'phone' },
  applicantDocumentType,
  starred('身份证件号：', 'carNumber', { hint: NUMBER_HINT }),
  starred('地址：', 'address', { hint: '请输入住址' }),
  starred('经办人名称：', 'manager', { hint: '请输入经办人名称' }),
  { ...PHONE, field: 'managerPhone', star: starsManager },
  { label: '身份证件号：', field: 'managerCarNumber', hint: NUMBER_HINT, star: starsManager },
  ...objectRows,
  starred('查询目的：', 'inquiryPurpose', { hint: '请输入查询目的' }),
  starred('查询内容：', 'queryContent', { hint: '请输入查询内容' }),
  starred('地址', 'city', { slot: 'region', props: { stacked: true } }),
  starred('身份证明和委托证明：', 'filePath', {
    ...DOCUMENT,
    props: { ...DOCUMENT.props, emptyText: '暂无附件' },
  }),
]

/**
 * Kept apart from contactChecks so that the archive inquiry can put its test of the identity card
 * number between the two lists.
 */
const applicantChecks: Check<Application>[] = [
  [unset('respondentName'), '请填写申请人姓名'],
  [notChosen('carType'), '请选择申请人证件类型'],
  [unset('carNumber'), '请填写申请人证件号'],
]

const contactChecks: Check<Application>[] = [
  [unset('address'), '请填写申请人住址'],
  [unset('manager'), '请填写经办人名称'],
]

/**
 * City and county share one row, that of the field city. They are therefore tested together under
 * one message, and the check names city as the field it belongs to.
 */
const questionChecks: Check<Application>[] = [
  [unset('inquiryPurpose'), '请填写查询目的'],
  [unset('queryContent'), '请填写查询内容'],
  [({ city, county }) => isUnset(city) || isUnset(county), '请选择区域', 'city'],
  [unset('filePath'), '请上传身份证明和委托证明'],
]

/**
 * What both inquiries have in common. Each declaration spreads this first and adds its type, cards
 * and checks; satisfies tests the shape but keeps the exact type, so the compiler still knows
 * after the spread that fresh, commitment and consent are there.
 */
const inquiry = {
  // Type 0 makes asksAboutPerson true from the start, so a new credit inquiry opens with the row
  // for a person's document number.
  fresh: () => ({ loginName: import.meta.env.VITE_INQUIRY_LOGIN_NAME ?? '', queryObjectType: 0 }),
  commitment: COMMITMENTS.inquiry,
  consent: { tested: 'last' },
} satisfies Partial<Declaration>

/** Until its type is chosen, whom the member asks about counts as a person. */
const asksAboutPerson = ({ queryObjectType }: Application) =>
  same(queryObjectType, 0) || same(queryObjectType, 2)
/**
 * The exact opposite of asksAboutPerson, so one of the two holds for any type: 0 and 2 ask for a
 * person, 1, 3 and 4 for an organisation.
 */
const asksAboutOrganisation = (application: Application) => !asksAboutPerson(application)

/**
 * Two rows write to queryObjectNumber, one labelled for a person and one for a legal
 * representative. Their conditions have to exclude each other, or the same value would show twice.
 * With type 3, for example, the second of them appears together with the credit code.
 */
const creditRows: Row<Application>[] = [
  {
    label: '查询对象：',
    field: 'queryObjectType',
    choices: { 0: '身份类型', ...MANAGEMENT_TYPES },
  },
  { label: '名称：', field: 'queryObject', hint: '请输入名称' },
  { label: '身份证件号：', field: 'queryObjectNumber', hint: NUMBER_HINT, when: asksAboutPerson },
  {
    label: '法人身份证件号：',
    field: 'queryObjectNumber',
    hint: '请输入法人身份证件号',
    when: asksAboutOrganisation,
  },
  {
    label: '信用代码：',
    field: 'queryObjectCode',
    hint: '请输入信用代码',
    when: asksAboutOrganisation,
  },
]

export const creditInquiry: Declaration = {
  ...inquiry,
  applicationType: 4,
  cards: () => [{ title: '信用查询申请', rows: rowsAround(creditRows, false) }],
  // The rows about the object of a credit inquiry have no star, and accordingly none of their
  // fields is tested here.
  checks: () => [...applicantChecks, ...contactChecks, ...questionChecks],
}

const archiveRows: Row<Application>[] = [
  starred('查询对象：', 'queryObject', { hint: '请输入查询对象' }),
]

export const archiveInquiry: Declaration = {
  ...inquiry,
  applicationType: 5,
  cards: () => [{ title: '档案查询申请', rows: rowsAround(archiveRows, true) }],
  // The applicant's number is changed only if it is that of an identity card, whose last character
  // may be an X typed as x; numbers of other documents keep their letters as typed. The manager's
  // number is tested as an identity card number whatever the applicant's document is, so it needs
  // no such condition.
  prepare(application) {
    if (hasIdCard(application)) toUpperCase(application, 'carNumber')
    toUpperCase(application, 'managerCarNumber')
  },
  // The manager's document number has two checks, first for being there and then for its format,
  // so that a missing number and a mistyped one have different messages.
  checks: () => [
    ...applicantChecks,
    idCardCheck('申请人身份证号格式不正确'),
    ...contactChecks,
    [fieldIs('managerPhone', (phone) => !isPhoneNumber(phone)), '请填写正确的经办人手机号'],
    [unset('managerCarNumber'), '请填写经办人身份证件号'],
    [fieldIs('managerCarNumber', (number) => !isIDCard(number)), '经办人身份证号格式不正确'],
    [unset('queryObject'), '请填写查询对象'],
    ...questionChecks,
  ],
}
