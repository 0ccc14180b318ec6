/*
 * Checks the order in which a loan form's missing entries are reported, and what a certificate
 * lookup still needs before it can run. The first table starts from a new application, mends one
 * failure at a time and compares the whole list of messages, so moving a check breaks it as surely
 * as removing one. The second table calls `missingFor` once for each row.
 */
import { expect, test } from 'vitest'
import type { ServerRecord } from '@/common/records'
import { failureOf } from '@/components/form/checks'
import type { KindName } from '@/sections/finance/loanKinds'
import { newApplication } from './application'
import type { Application } from './application'
import { newHolder, newWarrant } from './collateralRecords'
import { loanChecks } from './loanChecks'
import { missingFor } from './lookups'

/** Mends whatever row a check points at, and lists the messages (a file's with its flag) on the way. */
function messagesOf(form: Application, kind: KindName, isCompany: boolean): string[] {
  const messages: string[] = []
  // The cap ends the loop when a mend does not satisfy its check; the test then fails on the list
  // instead of hanging.
  while (messages.length < 40) {
    const failure = failureOf(form, loanChecks(kind, isCompany))
    if (!failure) break
    const record: ServerRecord = failure.records[0]
    // A file check's field has the flag after a space, so its message gets that flag, as in
    // 请上传营业执照07; a plain field leaves `flag` empty.
    const [field = '', flag = ''] = failure.field!.split(' ')
    messages.push(failure.text + flag)
    if (flag) record.files.push({ id: flag, name: '', flag })
    else if (field === 'warrantNo') record.mortgageList.push({ lz: kind === 'pledge' ? 0 : null })
    else record[field] = kind === 'mortgage' && field === 'lz' ? 0 : '1'
  }
  return messages
}

/**
 * The back of the card is left out because its flag depends on the loan: 08 for a mortgage or
 * pledge, 01 for credit.
 */
const PERSON = ['请填写借款方住址', '请上传身份证正面照片00']
const ORGANISATION = [
  '请上传营业执照07',
  '请上传法人身份证正面06',
  '请上传法人身份证反面12',
  '请输入法定代表人联系电话',
  '请输入机构地址',
]
const HOLDER = ['请输入权利人名称', '请输入权利人电话', '请输入权利人地址', '请输入权利人证件号码']
const COMPENSATION = ['请输入补偿标准', '请输入账户户名', '请输入账户开户行', '请输入收益制定账户']
/**
 * The same message comes twice: first for the empty parcel list, then for the added parcel's
 * missing number. Its `lz` of 0 then fails as well, since a pledge refuses 0.
 */
const PLEDGED_PARCEL = ['表单数据不正确', '表单数据不正确', '请选择林种']

test.each<[string, KindName, boolean, applicant: object, holder: object, string[]]>([
  [
    "a person's mortgage with an operator",
    'mortgage',
    false,
    { needsOperator: true },
    {},
    [
      '请输入经办人电话',
      '请输入经办人身份证',
      '请输入经办人地址',
      '请上传经办人身份证01',
      '请上传经办人身份证09',
      '请上传经办人委托书02',
      ...PERSON,
      '请上传身份证反面照片08',
      ...HOLDER,
      '请上传权利人照片04',
      '请上传权利人照片10',
      '请上传同意抵押意见书05',
      '请查询宗地信息',
      '请输入抵押宗地编号',
      '请选择林种',
      '请上传私有企业19',
      '请其他附件26',
    ],
  ],
  [
    "an organisation's pledge of another one's rights",
    'pledge',
    true,
    { operatorName: 'stored, not typed' },
    { idType: 1 },
    [
      '请输入联系电话',
      ...ORGANISATION,
      ...HOLDER,
      '请上传权利人证件图片03',
      '请上传同意质押意见书05',
      '请上传收益权约定情况35',
      '请上传履约承诺书41',
      ...COMPENSATION,
      ...PLEDGED_PARCEL,
      '请上传私有企业19',
    ],
  ],
  [
    "a person's pledge of their own rights",
    'pledge',
    false,
    { bContactPhone: '13800000001' },
    { isRightPerson: 1 },
    [...PERSON, '请上传身份证反面照片08', ...COMPENSATION, ...PLEDGED_PARCEL],
  ],
  ["a person's credit loan", 'credit', false, {}, {}, [...PERSON, '请上传身份证反面照片01']],
  ["an organisation's credit loan", 'credit', true, {}, {}, ORGANISATION],
])('%s asks for everything in its order', (_, kind, isCompany, applicant, holder, messages) => {
  const form = newApplication(kind)
  Object.assign(form.applicants, applicant)
  // `Object.assign` throws on an undefined target, so a credit application must start with a
  // holder too.
  Object.assign(form.collateralUserList[0]!, holder)
  expect(messagesOf(form, kind, isCompany)).toEqual(messages)
})

// The borrower's own number counts only in a pledge of their own rights: "own" does not help while
// the holder is another person.
test.each([
  ['mortgage', '', {}, '', '请输入权证编号'],
  ['mortgage', 'A', {}, 'own', '请输入权利人证件号'],
  ['mortgage', 'A', { collateralUserIdentity: '1' }, '', '请输入权利人姓名'],
  ['mortgage', 'A', { isRightPerson: 1 }, '', undefined],
  ['pledge', 'A', {}, 'own', '请输入权利人证件号'],
  ['pledge', 'A', { collateralUserIdentity: '1' }, '', undefined],
  ['pledge', 'A', { isRightPerson: 1 }, 'own', undefined],
] as const)(
  'a %s lookup of %j, holder %j, borrower %j: %s',
  (kind, warrantNo, typed, userCode, message) => {
    const lookup = {
      warrant: { ...newWarrant(), warrantNo },
      holder: { ...newHolder(kind), ...typed },
      userCode,
    }
    expect(missingFor(lookup, kind)).toBe(message)
  },
)
