/** The form of a person and that of an organisation: one page, two declarations. */
import type { Check } from '@/components/form/checks'
import { NAME_LENGTH, organisationChecks, personChecks } from './profile'
import type { Profile } from './profile'

interface Row {
  key: Exclude<keyof Profile, 'pictures'>
  label: string
  placeholder: string
  maxlength?: number
  type?: 'tel' | 'email'
}

interface ProfileForm {
  kind: string
  /** In the order of the screen; the type of document is a choice, all else is typed. */
  rows: Row[]
  pictures: string
  checks: Check<Profile>[]
}

const NUMBER_LENGTH = 18

const email: Row = { key: 'email', label: '邮箱', placeholder: '请输入邮箱', type: 'email' }

export const personForm: ProfileForm = {
  kind: '个人',
  rows: [
    { key: 'firmname', label: '用户名称', placeholder: '请输入姓名', maxlength: NAME_LENGTH },
    { key: 'cardtype', label: '证件类型', placeholder: '请选择证件类型' },
    { key: 'cardid', label: '证件号码', placeholder: '请输入证件号码', maxlength: NUMBER_LENGTH },
    { key: 'movetel', label: '手机', placeholder: '请输入手机号', maxlength: 24, type: 'tel' },
    email,
    { key: 'address', label: '详细地址', placeholder: '请输入详细地址', maxlength: 100 },
  ],
  pictures: '证件照片',
  checks: personChecks,
}

export const organisationForm: ProfileForm = {
  kind: '企业',
  rows: [
    { key: 'firmname', label: '企业名称', placeholder: '请输入企业名称', maxlength: NAME_LENGTH },
    {
      key: 'rightPerson',
      label: '法定代表人',
      placeholder: '请输入法定代表人',
      maxlength: NAME_LENGTH,
    },
    { key: 'cardtype', label: '企业证件类型', placeholder: '请选择企业证件类型' },
    {
      key: 'cardid',
      label: '企业证件号',
      placeholder: '请输入企业证件号码',
      maxlength: NUMBER_LENGTH,
    },
    email,
    {
      key: 'contactPerson',
      label: '联系人名称',
      placeholder: '请输入联系人名称',
      maxlength: NAME_LENGTH,
    },
  ],
  pictures: '企业证件照片',
  checks: organisationChecks,
}
