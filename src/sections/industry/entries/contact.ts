/** The contact person, whom every application for a directory names in the same rows. */
import { isIDCard, isPhoneNumber } from '@/common/identity'
import type { ServerRecord } from '@/common/records'
import { CARD_SIDES, pictureRow } from '@/components/files/pictureRow'
import { fieldIs, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Row } from '@/components/form/rows'

export const contactRows: Row<ServerRecord>[] = [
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

export const contactChecks: Check<ServerRecord>[] = [
  [unset('linkman'), '联系人不能为空'],
  [unset('linkmanPhone'), '联系电话不能为空'],
  [fieldIs('linkmanPhone', (phone) => !isPhoneNumber(phone)), '手机号格式不正确,请重新输入~'],
  [unset('linkmanIdNumber'), '联系人身份证号不能为空'],
  [fieldIs('linkmanIdNumber', (number) => !isIDCard(number)), '身份证号格式不正确'],
  [unset('linkmanIdCardFront'), '联系人身份证正面不能为空'],
  [unset('linkmanIdCardBack'), '联系人身份证反面不能为空'],
]
