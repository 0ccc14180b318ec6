/** The contact person, whom every application for a directory names in the same rows, and its forms. */
import { isIDCard, isPhoneNumber } from '@/common/identity'
import DocumentField from '@/components/files/DocumentField.vue'
import { CARD_SIDES, pictureRow } from '@/components/files/pictureRow'
import { administrationFiles } from '@/components/files/uploads'
import { fieldIs, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Field } from '@/components/form/records'
import type { Row } from '@/components/rows/rows'

/**
 * Every field is optional, so a half-filled form fits as well as a stored record. `Enterprise`
 * extends this, which lets the shared rows and checks name its fields.
 */
export interface Contact {
  linkman?: string
  linkmanPhone?: string
  linkmanIdNumber?: string
  /** The addresses of pictures. */
  linkmanIdCardFront?: string
  linkmanIdCardBack?: string
}

export const contactRows: Row<Contact>[] = [
  { label: '联系人：', field: 'linkman', star: true, hint: '请输入联系人' },
  {
    label: '联系电话：',
    field: 'linkmanPhone',
    control: 'tel',
    star: true,
    hint: '请输入联系电话',
  },
  { label: '联系人身份证：', field: 'linkmanIdNumber', star: true, hint: '请输入联系人身份证' },
  pictureRow(CARD_SIDES),
]

/**
 * A predicate given to `fieldIs` describes the bad value, hence the negations. The check for a
 * missing value stands before the one for its format, so that an empty phone number is first of
 * all a missing one.
 */
export const contactNumberChecks: Check<Contact>[] = [
  [unset('linkmanPhone'), '联系电话不能为空'],
  [fieldIs('linkmanPhone', (phone) => !isPhoneNumber(phone)), '手机号格式不正确,请重新输入~'],
  [unset('linkmanIdNumber'), '联系人身份证号不能为空'],
  [fieldIs('linkmanIdNumber', (number) => !isIDCard(number)), '身份证号格式不正确'],
]

export const cardSideChecks: Check<Contact>[] = [
  [unset('linkmanIdCardFront'), '联系人身份证正面不能为空'],
  [unset('linkmanIdCardBack'), '联系人身份证反面不能为空'],
]

/**
 * Name, numbers, then card pictures: the order of `contactRows`.
 */
export const contactChecks: Check<Contact>[] = [
  [unset('linkman'), '联系人不能为空'],
  ...contactNumberChecks,
  ...cardSideChecks,
]

/**
 * Made once when the module loads and shared by the rows of `applicationFormRow`.
 */
const service = administrationFiles()

/**
 * `NoInfer` keeps the field name from deciding `Form`; the type comes from where the row is used,
 * and a name that form lacks is a type error.
 */
export function applicationFormRow<Form>(label: string, field: Field<NoInfer<Form>>): Row<Form> {
  return {
    label,
    field,
    control: DocumentField,
    star: true,
    // A function, because the wording depends on the record: it changes once the field holds a
    // file.
    props: (record) => ({ service, uploadText: record[field] ? '重新上传' : '上传附件' }),
  }
}
