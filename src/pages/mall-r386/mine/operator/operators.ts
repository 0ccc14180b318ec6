/** The people whom a member lets act in its name when it trades. */
import { isPhoneNumber, isIDCard } from '@/common/identity'
import { unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'

export interface Operator {
  TRANSACTOR_ID: string
  TRANSACTOR_NAME: string
  PHONE: string
  IDNUMBER: string
}

/** Hides the middle of a mobile number; a text of another length is shown as it is. */
export function maskedPhone(phone: string | undefined): string {
  return (phone ?? '').replace(/^(.{3}).{4}(.{4})$/, '$1****$2')
}

/** Hides the date of birth in an identity number; a text too short for one is shown as it is. */
export function maskedIdNumber(number: string | undefined): string {
  return (number ?? '').replace(/^(.{6}).{8}(.+)$/, '$1****$2')
}

export interface OperatorForm {
  name: string
  phone: string
  cardId: string
}

export const operatorRows: Row<OperatorForm>[] = [
  { label: '经办人姓名:', field: 'name', star: true, hint: '请填写经办人姓名' },
  { label: '手机号:', field: 'phone', control: 'tel', star: true, hint: '请填写经办人手机号' },
  { label: '身份证号:', field: 'cardId', star: true, hint: '请填写经办人身份证号' },
]

export const operatorChecks: Check<OperatorForm>[] = [
  [unset('name'), '经办人姓名不能为空'],
  [unset('phone'), '手机号不能为空'],
  [({ phone }) => !isPhoneNumber(phone), '手机号格式不正确,请重新输入~', 'phone'],
  [unset('cardId'), '身份证号不能为空'],
  [({ cardId }) => !isIDCard(cardId), '身份证号格式不正确', 'cardId'],
]
