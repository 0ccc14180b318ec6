/** The form of a person and that of an organisation: one page, two declarations. */
import { same } from '@/common/codes'
import { cardTypeList, getCardTypeName } from '@/common/identity'
import type { Check } from '@/components/form/checks'
import type { FieldRowOf } from '@/components/rows/rows'
import { $store } from '@/store'
import { NAME_LENGTH, organisationChecks, personChecks } from './profile'
import type { Profile } from './profile'

/**
 * Narrows the general row to fields of `Profile`, so both forms can name only those.
 */
type Row = FieldRowOf<Profile>

interface ProfileForm {
  rows: Row[]
  pictures: string
  checks: Check<Profile>[]
}

const NUMBER_LENGTH = 18

/**
 * `star` follows the spread, so it wins over a row's own, and read-only rows get it too.
 */
const starred = (rows: Row[]): Row[] => rows.map((row) => ({ ...row, star: true }))

/**
 * Read from the store when the row is shown, so a later sign-in is reflected.
 */
const memberNumber: Row = { label: '用户编号', text: () => $store.userInfo.userId }
const email: Row = { label: '邮箱', field: 'email', control: 'email', hint: '请输入邮箱' }

function documentType(label: string): Row {
  return {
    label,
    field: 'cardtype',
    hint: `请选择${label}`,
    // A function, because the offer depends on who is signed in: only types whose `custType`
    // equals the member's `FIRMKIND` remain.
    choices: () =>
      cardTypeList
        .filter(({ custType }) => same(custType, $store.userInfo.FIRMKIND))
        .map(({ id, name }) => ({ value: id, label: name })),
    // The name is worked out from the stored code each time, so it follows a new choice.
    props: ({ cardtype }) => ({ title: `选择${label}`, name: getCardTypeName(cardtype) }),
  }
}

export const personForm: ProfileForm = {
  rows: starred([
    memberNumber,
    { label: '用户类型', text: () => '个人' },
    { label: '用户名称', field: 'firmname', hint: '请输入姓名', maxlength: NAME_LENGTH },
    documentType('证件类型'),
    { label: '证件号码', field: 'cardid', hint: '请输入证件号码', maxlength: NUMBER_LENGTH },
    { label: '手机', field: 'movetel', control: 'tel', hint: '请输入手机号', maxlength: 24 },
    email,
    { label: '详细地址', field: 'address', hint: '请输入详细地址', maxlength: 100 },
  ]),
  pictures: '证件照片',
  checks: personChecks,
}

/**
 * `firmname` and `cardid` are the person's fields under other labels. `rightPerson` and
 * `contactPerson` appear only here, `movetel` and `address` only in the person's form.
 */
export const organisationForm: ProfileForm = {
  rows: starred([
    memberNumber,
    { label: '用户类型', text: () => '企业' },
    { label: '企业名称', field: 'firmname', hint: '请输入企业名称', maxlength: NAME_LENGTH },
    { label: '法定代表人', field: 'rightPerson', hint: '请输入法定代表人', maxlength: NAME_LENGTH },
    documentType('企业证件类型'),
    { label: '企业证件号', field: 'cardid', hint: '请输入企业证件号码', maxlength: NUMBER_LENGTH },
    email,
    {
      label: '联系人名称',
      field: 'contactPerson',
      hint: '请输入联系人名称',
      maxlength: NAME_LENGTH,
    },
  ]),
  pictures: '企业证件照片',
  checks: organisationChecks,
}
