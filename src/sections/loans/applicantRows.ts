/** The rows of a loan form that speak of the loan, the borrower and the operator. */
import RowCaption from '@/components/rows/RowCaption.vue'
import type { FieldRowOf, Row } from '@/components/rows/rows'
import { cardSides } from '@/sections/finance/attachments/attachments'
import { fileRows } from '@/sections/finance/attachments/fileRows'
import type { LoanKind } from '@/sections/finance/loanKinds'
import type { Applicant, Application } from './application'
import { borrowerBackFlag, FLAG } from './fileFlags'

type ApplicantRow = FieldRowOf<Applicant>

/**
 * `asked` lets the hint leave out what the label adds: 申请额度（万元） as a label goes with the hint
 * 请输入申请额度.
 */
const typed = (name: string, field: keyof Applicant, asked = name): ApplicantRow => ({
  label: `${name}：`,
  field,
  hint: `请输入${asked}`,
})

/**
 * Takes the same arguments as `typed`, so a separate hint text can be passed through here too.
 */
const required = (...row: Parameters<typeof typed>): ApplicantRow => ({
  ...typed(...row),
  star: true,
})

/** What the borrower's profile has handed over is changed there alone. */
const fixed = (name: string, field: keyof Applicant): ApplicantRow => ({
  ...required(name, field),
  locked: 'always',
})

/**
 * Built with `typed` and not `required`, so neither row sets a star.
 */
export const requestRows: ApplicantRow[] = [
  { ...typed('申请额度（万元）', 'applicantMoney', '申请额度'), control: 'number' },
  { ...typed('申请年限（年）', 'applicantYear', '申请年限'), control: 'number' },
]

export function personRows(
  { name, uploadPath }: LoanKind,
  { picturesOnlyShown = false } = {},
): ApplicantRow[] {
  // The flag for the back of the card depends on the kind of loan: 01 for credit, 08 otherwise,
  // since 01 marks the front of the operator's card in the other kinds.
  const card = cardSides('借款方身份证', FLAG.borrowerFront, borrowerBackFlag(name))
  return [
    fixed('借款方名称', 'borrowerName'),
    fixed('联系电话', 'bContactPhone'),
    fixed('身份证号', 'bIdentity'),
    required('家庭住址', 'bAddress'),
    {
      ...fileRows(uploadPath).pictures(card, name === 'credit' ? 'replace' : 'preview'),
      // Comes after the spread so that it decides the lock whatever the picture row brings along.
      // Without the option it returns false.
      locked: () => picturesOnlyShown,
    },
  ]
}

export function organisationRows({ name, uploadPath }: LoanKind): ApplicantRow[] {
  // The upload path belongs to the kind of loan, so the row builders are made for each call.
  const { pictures } = fileRows(uploadPath)
  const isCredit = name === 'credit'
  const licence = pictures([{ flag: FLAG.licence, label: '营业执照' }], 'preview')
  const address = required('机构地址', 'orgAddress')
  const phone = isCredit
    ? required('联系电话', 'orgContactPhone', '机构联系电话')
    : required('法定代表人联系电话', 'orgContactPhone')
  // A credit loan opens with a fixed borrower type and puts the address before the licence; the
  // other kinds start at the name and put the licence first. The last row also differs in label
  // and hint, but fills `orgContactPhone` either way.
  return [
    ...(isCredit ? [{ label: '借款人类型：', star: true, text: () => '法人' }] : []),
    fixed('借款方名称', 'orgName'),
    fixed('联系电话', 'bContactPhone'),
    fixed('统一社会信用代码', 'socialCreditCode'),
    ...(isCredit ? [address, licence] : [licence, address]),
    fixed('法定代表人', 'lawPersonName'),
    fixed('法定代表人身份证号', 'lawPersonIdentity'),
    pictures(cardSides('法人身份证', FLAG.representativeFront, FLAG.representativeBack), 'preview'),
    { ...phone, control: 'tel' },
  ]
}

/** All of them may stay empty until a name is typed. */
export function operatorRows({ uploadPath }: LoanKind, isCompany: boolean): ApplicantRow[] {
  const { pictures, documents } = fileRows(uploadPath)
  const details: ApplicantRow[] = [
    { ...typed('联系电话', 'oContactPhone'), control: 'tel' },
    typed('经办人身份证号', 'oIdentity'),
    typed(isCompany ? '通讯地址' : '家庭住址', 'oAddress'),
    pictures(cardSides('经办人身份证', FLAG.operatorFront, FLAG.operatorBack)),
    documents('经办人委托书', FLAG.powerOfAttorney),
  ]
  // The stars of the details are worked out from the applicant, so they follow the name as it is
  // typed. `star` stands after the spread to override a star that a picture or document row may
  // have set itself.
  return [
    {
      ...typed('经办人姓名', 'operatorName'),
      // Typing a name sets the flag and emptying the field clears it again. Reopening a stored
      // application does not set it, so a stored name asks for nothing until it is edited.
      changed: (applicant) => (applicant.needsOperator = applicant.operatorName !== ''),
    },
    ...details.map((row) => ({ ...row, star: ({ needsOperator }: Applicant) => !!needsOperator })),
  ]
}

/**
 * These fields exist in the applicant only for a credit loan, where they take the place of the
 * operator's name, phone and identity number.
 */
export const businessRows: ApplicantRow[] = [
  typed('经营类型', 'manageType'),
  typed('产品', 'product'),
  { ...typed('营业额(万元)', 'manageMoney', '经营额'), control: 'number' },
  { label: '主营产品：', field: 'mainProduct', control: 'lines', maxlength: 200 },
]

/** The form's own documents. A person's pledge needs no resolution, a person's mortgage does. */
export function documentRows(
  { name, uploadPath }: LoanKind,
  isCompany: boolean,
): Row<Application>[] {
  // The builder is bound to the loan's upload path, and the flag given with each row tells its
  // files apart.
  const { documents } = fileRows(uploadPath)
  const resolution = [
    { label: '内部决议及审批情况:', control: RowCaption },
    documents('私有企业', FLAG.resolution),
  ]
  // The resolution rows appear for every mortgage and for a company's loan of any kind, so a
  // person's credit or pledge goes without them. `star: false` follows the spread to keep the
  // other attachments optional.
  return [
    ...(name === 'mortgage' || isCompany ? resolution : []),
    { label: '其他附件:（非承包户须提交原承包方同意抵押意见书或流转合同）', control: RowCaption },
    { ...documents('其他附件', FLAG.other), star: false },
  ]
}
