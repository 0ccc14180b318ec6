/** The form in which an organisation registers the association that it runs. */
import { accepted } from '@/common/answers'
import type { Code } from '@/common/codes'
import RichField from '@/components/fields/RichField.vue'
import { pictureRow } from '@/components/files/pictureRow'
import { unset } from '@/components/form/checks'
import { tellIfUnknown } from '@/components/form/unknownOutcome'
import { applicationFormRow, contactChecks, contactRows } from '@/sections/industry/entries/contact'
import type { Contact } from '@/sections/industry/entries/contact'
import type { EntryDeclaration } from '@/sections/industry/entries/EntryForm.vue'
import { DRAFT } from '@/sections/industry/entries/entryStates'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'

/** An association as the organisation that runs it keeps it. */
export interface FoundedAssociation extends Contact {
  /**
   * Goes back to the platform along with the rest of the form, as `send` spreads every field.
   */
  id?: Code
  /** The organisation that runs it. */
  firmid?: Code
  industryAssociationName?: string
  /**
   * The one text among these rows without a star, and no check listed below asks for it.
   */
  webUrl?: string
  creditCode?: string
  legalPerson?: string
  /** HTML */
  companyDetail?: string

  /** The addresses of files: pictures, and the forms to apply with. */
  logoPic?: string
  creditPic?: string
  /**
   * The form for registering the association itself. `memberApplicationForm` is the one for those
   * who want to join it, and the checks demand both.
   */
  attachment?: string
  memberApplicationForm?: string

  /** By `ENTRY_STATES`. */
  auditStatus?: Code
  /**
   * Has no row in `rows`, so the member can't edit it there.
   */
  auditRemark?: string
}

/**
 * The rows and the checks are separate lists, so a new compulsory field needs an entry in each: a
 * star alone stops nobody from sending. The fields of the type are all optional because a form may
 * be incomplete until the checks have passed.
 */
export const associationEntry: EntryDeclaration<FoundedAssociation> = {
  stateLabel: '状态：',
  heading: '基本信息',
  rows: [
    { label: '协会名称：', field: 'industryAssociationName', star: true },
    { label: '协会网址：', field: 'webUrl' },
    { label: '统一社会信用代码：', field: 'creditCode', star: true },
    pictureRow([
      { field: 'logoPic', label: '协会logo' },
      { field: 'creditPic', label: '统一社会信用代码证' },
    ]),
    { label: '法定代表人：', field: 'legalPerson', star: true },
    ...contactRows,
    applicationFormRow('协会申请表:', 'attachment'),
    applicationFormRow('会员申请表:', 'memberApplicationForm'),
    { label: '协会详情', field: 'companyDetail', control: RichField, star: true, hint: '协会详情' },
  ],
  checks: [
    [unset('industryAssociationName'), '协会名称不能为空'],
    [unset('creditCode'), '统一社会信用代码不能为空'],
    [unset('logoPic'), '协会Logo不能为空'],
    [unset('creditPic'), '统一社会信用代码证不能为空'],
    [unset('legalPerson'), '法定代表人不能为空'],
    ...contactChecks,
    [unset('companyDetail'), '协会详情不能为空'],
    [unset('attachment'), '协会申请表不能为空'],
    [unset('memberApplicationForm'), '会员申请表不能为空'],
  ],
  send(form, auditStatus) {
    // The order matters: `auditStatus` stands after the spread, so the state that is being sent
    // replaces the one that the form was loaded with. The token is read at the moment of sending,
    // not when the form opens.
    const association = { ...form, auditStatus, authToken: $store.userInfo.AUTH_TOKEN }
    return accepted($mallR386.guildConfirm(association), 200)
  },
  failed: tellIfUnknown('未能确认是否已提交成功。每家机构只有一份协会申请，请再试一次。'),
  // The comparison is strict, so `state` must have the same type as `DRAFT`. Any other state is
  // announced as submitted.
  toast: (state) => ({ text: state === DRAFT ? '保存成功!' : '提交成功!', duration: 2000 }),
  back: 1000,
}
