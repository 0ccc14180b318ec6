/*
 * Runs the checks of five kinds of application against records that are filled in step by step.
 * `messagesOf` mends one failure at a time, so its list shows both which messages come and in what
 * order. `complete` uses the same loop to get a record that passes, which later cases spoil in one
 * place. The last test looks at `prepare` alone, which changes numbers in place.
 */
import { expect, test } from 'vitest'
import type { ServerRecord } from '@/common/records'
import { failureOf } from '@/components/form/checks'
import { applicantOf, newTransferor } from './application'
import type { Application } from './application'
import type { Declaration } from './declaration'
import { archiveInquiry, creditInquiry } from './inquiryForms'
import { contractFiling, mediation, transferReview } from './transferForms'
import { allChecks } from './useSending'

/**
 * Ends in a small x, which `prepare` turns to upper case in some kinds.
 */
const ID_CARD = '11010519491231002x'
/**
 * Values for fields where the general filler "2" wouldn't do. Document kind 7 also brings in the
 * checks on a transferor's legal representative.
 */
const MENDED: ServerRecord = {
  agree: true,
  carType: '7',
  carNumber: ID_CARD,
  managerCarNumber: ID_CARD,
  managerPhone: '13800000012',
}

/**
 * The fields of `fresh()` come last, so they win over the applicant's where both have one.
 */
const newOf = (kind: Declaration, FIRMKIND = '0'): Application => ({
  ...applicantOf({ FIRMKIND, FIRMNAME: '林青山' }),
  ...kind.fresh(),
})

/** Mends whatever row a check points at, and lists the messages on the way. */
function messagesOf(kind: Declaration, info: Application, isOrganisation = false): string[] {
  const form = { info, agree: false }
  const messages: string[] = []
  // The limit ends the loop when a mended value still fails its check; the overlong list then
  // fails the test instead of hanging it.
  while (messages.length < 80) {
    // Repeated each round, since the value mended last may need preparing too.
    kind.prepare?.(info)
    const failure = failureOf(form, allChecks(kind, isOrganisation))
    if (!failure) break
    messages.push(failure.text)
    // The first record is the object at fault, be it the form, the application, a transferor or a
    // parcel, and it is changed in place. For 请填写流出方名称 the transferor's `respondentName` becomes
    // "2".
    Object.assign(failure.records[0], { [failure.field!]: MENDED[failure.field!] ?? '2' })
  }
  return messages
}

/** An application that passes every check. */
function complete(kind: Declaration): Application {
  // An empty county also brings 请选择区域, but the loop fills only the one field that a failure names,
  // so the county is set beforehand.
  const info = { ...newOf(kind), county: '2' }
  // Called for what it does to `info`. The consent it gives stays in its own form, so callers pass
  // `agree` themselves.
  messagesOf(kind, info)
  return info
}

const CONSENT = '请阅读并同意申请人承诺'
/**
 * Splits at any white space, so line breaks in the lists below don't matter, but a message mustn't
 * contain a space.
 */
const words = (text: string) => text.trim().split(/\s+/)
/**
 * The two parameters are the messages whose wording differs between a transfer review and the
 * other two transfer kinds.
 */
const parcel = (warrant: string, landKind: string) => `
  请填写单元号/宗地号 请选择标的权证类型 ${warrant} 请选择标的坐落 请填写标的面积 请填写标的权属类型
  请填写标的权属期限 ${landKind} 请填写标的主要树种 请选择拟流转期限（开始） 请选择拟流转期限（结束）
  请选择流转方式 请选择付款方式 请选择再流转约定 请选择抵押融资约定 请选择限制采伐条款
  请选择公益林（或天然林）补偿收益约定 请输入林地被依法征收、征用、占用时有关补偿费的归属
  请输入合同到期地上临时设施、林木等补偿约定 请输入其他`
/**
 * The representative's messages say 流出方 whatever the holder is called, in a mediation too.
 */
const filedHolder = (holder: string) => `
  请填写${holder}名称 请选择${holder}证件类型 请填写${holder}证件号 请选择${holder}经营类型 请填写${holder}住址
  请填写流出方法定代表人 请填写流出方法定代表人电话 请填写流出方法定代表人身份证件号
  ${parcel('请填写标的权证编码', '请选择权属性质')}`

// Consent is asked for first in the transfer kinds and last in the inquiries. The applicant's name
// and document kind aren't asked for, as `applicantOf` has filled them.
test.each([
  [
    'a transfer review',
    transferReview,
    `${CONSENT} 请输入申请人证件号 请输入地址
    请输入流入方法定代表人名称 请输入流入方法定代表人电话 请输入流入方法定代表人证件号
    请填写流出方名称 请选择流出方证件类型 请填写流出方证件号 请选择流出方经营类型 请填写流出方住址
    请填写法定代表人 请填写法人电话 请填写法人身份证件号
    ${parcel('请填写标的权证编号', '请选择标的权属性质')} 请上传决策批准材料 请上传合同`,
  ],
  [
    'a contract filing',
    contractFiling,
    `${CONSENT} 请填写流入方证件号 请输入住址
    请输入流入方法定代表人姓名 请输入流入方法定代表人电话 请输入流入方法定代表人证件号
    ${filedHolder('流出方')} 请上传附件材料 请上传合同 请选择合同时效（开始） 请选择合同时效（结束）`,
  ],
  [
    'a mediation',
    mediation,
    `${CONSENT} 请填写纠纷一方证件号 请输入住址
    请输入纠纷一方法定代表人姓名 请输入纠纷一方法定代表人电话 请输入纠纷一方法定代表人证件号
    请填写纠纷情况 ${filedHolder('纠纷另一方')} 请上传证明材料`,
  ],
  [
    'a credit inquiry',
    creditInquiry,
    `请填写申请人证件号 请填写申请人住址 请填写经办人名称
    请填写查询目的 请填写查询内容 请选择区域 请上传身份证明和委托证明 ${CONSENT}`,
  ],
  [
    'an archive inquiry',
    archiveInquiry,
    `请填写申请人证件号 请填写申请人住址 请填写经办人名称
    请填写正确的经办人手机号 请填写经办人身份证件号 请填写查询对象
    请填写查询目的 请填写查询内容 请选择区域 请上传身份证明和委托证明 ${CONSENT}`,
  ],
])('what an organisation is asked for in %s, in order', (_, kind, expected) => {
  const info = { ...newOf(kind, '1'), county: '2' }
  expect(messagesOf(kind, info, true)).toEqual(words(expected))
})

/**
 * These three return the live object within the application, so assigning to it changes what is
 * checked.
 */
const holderOf = (info: Application) => info.respondentList![0]!
const parcelOf = (info: Application) => holderOf(info).woodlandList![0]!
const itself = (info: Application) => info

// Document kind 1, as number or text, has its number tested as an identity card. Kind 5 needs no
// legal phone, while 6 does. A credit inquiry lets 123 pass where an archive inquiry refuses it.
test.each([
  [transferReview, holderOf, { carType: 1, carNumber: '123' }, '流出方身份证号格式不正确'],
  [mediation, holderOf, { carType: '1', carNumber: '123' }, '纠纷另一方身份证号格式不正确'],
  [transferReview, holderOf, { carType: '5', carNumber: '123', legalPhone: '' }, undefined],
  [transferReview, holderOf, { carType: '6', legalPhone: '' }, '请填写法人电话'],
  [transferReview, holderOf, { carType: '0' }, '请选择流出方证件类型'],
  [transferReview, holderOf, { woodlandList: null }, undefined],
  [transferReview, parcelOf, { rightType: '责任山' }, '请选择标的权属性质'],
  [transferReview, parcelOf, { rightType: 0 }, '请选择标的权属性质'],
  [transferReview, parcelOf, { rightAttribute: '1,2' }, undefined],
  [contractFiling, itself, { respondentList: [] }, undefined],
  [creditInquiry, itself, { carNumber: '123' }, undefined],
  [creditInquiry, itself, { county: '' }, '请选择区域'],
  [archiveInquiry, itself, { carNumber: '123' }, '申请人身份证号格式不正确'],
  [archiveInquiry, itself, { carType: '8', carNumber: '123' }, undefined],
  [archiveInquiry, itself, { managerCarNumber: '123' }, '经办人身份证号格式不正确'],
])('case %#: a complete application with one change', (kind, part, change, message) => {
  const info = complete(kind)
  Object.assign(part(info), change)
  // Consent is given and the member isn't an organisation, so only the change can fail. Undefined
  // means that every check passed.
  expect(failureOf({ info, agree: true }, allChecks(kind, false))?.text).toBe(message)
})

test("a transferor's parcels are tested before the next transferor", () => {
  const info = complete(transferReview)
  info.respondentList!.push(newTransferor())
  parcelOf(info).other = ''
  // The first message is the consent, which `messagesOf` starts without, so the slice skips it.
  expect(messagesOf(transferReview, info).slice(1, 3)).toEqual(['请输入其他', '请填写流出方名称'])
})

// The letters stand for the applicant, the manager and two transferors with document kinds 1 and
// 3. Only the transfer review leaves the kind 3 number as it is while raising the other.
test.each([
  [transferReview, 'a a A a'],
  [contractFiling, 'a a A A'],
  [mediation, 'a a A A'],
  [creditInquiry, 'a a a a'],
  [archiveInquiry, 'A A a a'],
])('case %#: which numbers are turned to upper case', (kind, expected) => {
  const respondentList = ['1', '3'].map((carType) => ({ carType, carNumber: 'a' }))
  const info = { carType: '1', carNumber: 'a', managerCarNumber: 'a', respondentList }
  kind.prepare?.(info)
  const holders = respondentList.map(({ carNumber }) => carNumber)
  expect([info.carNumber, info.managerCarNumber, ...holders]).toEqual(words(expected))
})
