/** The application by which an organisation enters the directory. */
import RichField from '@/components/fields/RichField.vue'
import { pictureRow } from '@/components/files/pictureRow'
import { unset } from '@/components/form/checks'
import type { Enterprise } from '@/sections/industry/enterpriseRecord'
import { carriedOut } from '@/sections/industry/replies'
import { $mallR386 } from '@/services/market'
import { APPLICATION_KINDS } from './applicationKinds'
import { applicationFormRow, contactChecks, contactRows } from './contact'
import type { EntryDeclaration } from './EntryForm.vue'
import { DRAFT } from './entryStates'

/**
 * Rows and checks are separate lists tied together by field names, so a new required field needs
 * an entry in both. The contact person's rows and checks are spread in from `contact`, and a
 * change there reaches this form too.
 */
export const application: EntryDeclaration<Enterprise> = {
  stateLabel: '状态：',
  rows: [
    { label: '企业名称：', field: 'forestryIndustryName', star: true, hint: '请输入企业名称' },
    { label: '类型：', field: 'type', control: 'radio', choices: APPLICATION_KINDS, star: true },
    { label: '网址：', field: 'webUrl', hint: '' },
    {
      label: '统一社会信用代码：',
      field: 'creditCode',
      star: true,
      hint: '请输入统一社会信用代码',
    },
    pictureRow([
      { field: 'logoPic', label: '企业logo' },
      { field: 'creditPic', label: '统一社会信用代码证' },
    ]),
    { label: '法定代表人：', field: 'legalPerson', star: true, hint: '请输入法定代表人' },
    ...contactRows,
    applicationFormRow('申请表:', 'attachment'),
    { label: '企业介绍', field: 'companyDetail', control: RichField, hint: '请输入企业介绍' },
  ],
  checks: [
    [unset('forestryIndustryName'), '企业名称不能为空'],
    [unset('creditCode'), '统一社会信用代码不能为空'],
    [unset('logoPic'), '企业Logo不能为空'],
    [unset('creditPic'), '统一社会信用代码证不能为空'],
    [unset('legalPerson'), '法定代表人不能为空'],
    ...contactChecks,
    [unset('companyDetail'), '企业详情不能为空'],
    [unset('attachment'), '申请表不能为空'],
  ],
  // A draft and a submission go out by the same request and differ in `auditStatus` alone. It
  // stands after the spread so that it replaces a status the form already holds: a form with 3
  // that is sent with 1 goes out with 1.
  send: (form, auditStatus) => carriedOut($mallR386.forestConfirm({ ...form, auditStatus })),
  // `DRAFT` is 0, so compare with it rather than testing for truth; every other state reads as
  // submitted.
  toast: (state) => ({ text: state === DRAFT ? '保存成功!' : '提交成功!', duration: 2000 }),
  list: '/pages/mall-r386/forestry/forestry-manager',
  back: 1000,
}
