/** A person's application for membership. */
import { same } from '@/common/codes'
import type { Code, CodeTable } from '@/common/codes'
import { emptyTexts } from '@/common/records'
import { unset } from '@/components/form/checks'
import { MODES } from '@/sections/associations/applicationStates'
import { accountIfKnown } from '@/sections/profile/storedAccount'
import {
  choiceOf,
  earlierApplication,
  FIRST_CHOICE,
  locationRow,
  postRow,
  sendApplication,
  takenFrom,
} from './application'
import type { Application, ApplicationKind, ApplicationRow } from './application'

const DOCUMENT_TYPES: CodeTable = { 1: '身份证', 2: '港澳台身份证', 3: '护照' }

/**
 * Used twice, so that the two can't drift apart: `fresh` blanks these fields and `fillFromEarlier`
 * copies them. `unitIntroduce` is named separately in both places. `as const` keeps the literal
 * names, which the typing of the form's fields needs.
 */
const TYPED = [
  'unitName',
  'contractPerson',
  'contractTel',
  'unitAddr',
  'certificateNumber',
  'addrPostcode',
  'unitEmail',
] as const

const rows: ApplicationRow[] = [
  { label: '申请人名称：', field: 'unitName', star: true },
  { label: '所在单位名称：', field: 'contractPerson' },
  { label: '联系人电话：', field: 'contractTel', star: true, control: 'tel' },
  { label: '单位地址：', field: 'unitAddr' },
  { label: '邮编：', field: 'addrPostcode', control: 'number' },
  { label: '邮箱：', field: 'unitEmail', control: 'email' },
  { label: '证件类型：', field: 'certificateType', star: true, choices: DOCUMENT_TYPES },
  { label: '证件号码：', field: 'certificateNumber', star: true },
  locationRow,
  postRow,
  { label: '个人介绍：', field: 'unitIntroduce', star: true, control: 'lines' },
]

/**
 * Overwrites three fields. What the account lacks becomes an empty text, so the checks for the
 * number and the telephone still ask for it.
 */
async function fillFromAccount(form: Application) {
  const account = await accountIfKnown()
  form.certificateNumber = account.idNumber ?? ''
  form.contractTel = account.CONNPHONE ?? ''
  form.unitEmail = account.EMAIL ?? ''
}

async function fillFromEarlier(form: Application, associationId: Code) {
  const earlier = await earlierApplication(associationId)
  // Without an earlier application the form keeps the values it had.
  if (!earlier) return
  Object.assign(form, takenFrom(earlier, [...TYPED, 'unitIntroduce']))
  // This field holds one of the choices, not a typed text, so the stored code goes through the
  // table instead of being copied with the others.
  form.certificateType = choiceOf(DOCUMENT_TYPES, earlier.certificateType)
}

export const personApply: ApplicationKind = {
  fresh: () => ({
    ...emptyTexts(['associationName', 'associationId', ...TYPED]),
    certificateType: FIRST_CHOICE,
    address: '',
    applyPosition: FIRST_CHOICE,
    ...emptyTexts(['unitIntroduce', 'cityCode', 'areaCode', 'provinceCode', 'location']),
  }),
  // There are three cases. Without a mode the account fills the form, mode "0" leaves it as
  // `fresh` made it, and the others, such as "1" and "2", take the earlier application.
  async prefill(form, associationId, mode) {
    if (mode === undefined) await fillFromAccount(form)
    else if (!same(mode, MODES.blank)) await fillFromEarlier(form, associationId)
  },
  cards: [[{ rows }]],
  // The first check reads the name but reports its failure at `associationId`, the field whose row
  // offers the choice. The `unset` checks need no third entry, as they are given their field.
  checks: () => [
    [({ associationName }) => !associationName, '请选择行业协会', 'associationId'],
    [unset('unitName'), '请输入申请人名称'],
    [unset('contractTel'), '请输入联系电话'],
    [unset('certificateNumber'), '请输入证件号码'],
    [unset('provinceCode'), '请选择坐落地址'],
    [unset('unitIntroduce'), '请输入个人介绍'],
  ],
  // A missing mode counts as blank and may be sent, as may "2" for editing. "1" for reading may
  // not.
  canSend: (mode = MODES.blank) => same(mode, MODES.blank) || same(mode, MODES.edit),
  send: sendApplication,
}
