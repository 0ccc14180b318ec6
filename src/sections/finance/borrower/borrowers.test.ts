// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { firstFailure } from '@/components/form/checks.testing'
import { organisation } from './organisation'
import { person } from './person'

/**
 * It has to pass `isIDCard`, because the cases without a message rest on it. The first failing
 * case below changes only its last digit, from 9 to 0.
 */
const IDENTITY = '580102198504120039'

/** Boxes whose lists have every stored code. */
const showing = (form: { areaCity?: string | null; areaCounty?: string | null }) => () => ({
  city: form.areaCity,
  county: form.areaCounty,
})

const userBaseInfo = { userId: '1', userName: '林青山', userIdentity: IDENTITY }
const userDetail = {
  gender: '男',
  post: '务农',
  workNumber: 2,
  studyNumber: 0,
  areaCity: '580100',
  areaCounty: '580102',
  mailAddress: '桥头村12号',
}
/**
 * An income of 0 counts as filled in; the last case of the table shows that null doesn't.
 */
const relative = {
  familyName: '吴晓梅',
  familyRelationship: '夫妻',
  familyIdentity: IDENTITY,
  familyAddress: '合作社',
  familyPost: '会计',
  annualIncome: 0,
}

// Each case alters a complete profile. Those with two faults, such as no gender and no post, also
// fix the order of the checks, as only the first message is expected.
test.each([
  [{}, {}, undefined],
  [{ userIdentity: '580102198504120030' }, {}, '申请人身份证号格式不正确'],
  [{ gender: null, post: null }, {}, '请选择性别'],
  [{ areaCounty: '' }, {}, '请输入通讯地址'],
  [{ mailAddress: 'undefined' }, {}, '请输入通讯地址'],
  [{}, { familyRelationship: '0' }, '请选择家庭成员与本人关系'],
  [{}, { familyRelationship: -1 }, '请选择家庭成员与本人关系'],
  [{}, { familyIdentity: '1', familyPost: '' }, '家庭成员身份证号格式不正确'],
  [{}, { annualIncome: null }, '请输入年收入'],
])('a stored person with %j and a second relative with %j: %s', (detail, second, message) => {
  // The first relative is always complete, so a message about the family shows that the later rows
  // are checked too.
  const form = person.formOf({
    userBaseInfo,
    userDetail: { ...userDetail, ...detail },
    userFamily: [relative, { ...relative, ...second }],
  })
  expect(firstFailure(form, person.checks(showing(form)))).toBe(message)
})

test('an id that no dictionary knows is not taken over, and a family has at least one row', () => {
  const form = person.formOf({
    userBaseInfo: null,
    userDetail: { fkHealth: 'gone', fkPoliticalOutlook: '402840a16b979e47016b97a5bd9c0007' },
    userFamily: [],
  })
  expect(form).toMatchObject({ health: undefined, zzmm: '402840a16b979e47016b97a5bd9c0007' })
  expect(form.family).toHaveLength(1)
})

/**
 * The three dates come in three forms, as milliseconds, as a time and as a day, and all must pass.
 * There is no county, which an organisation isn't asked for.
 */
const company = {
  organizationName: '绿岭合作社',
  organizationType: '9',
  userSocialCreditCode: '93580102MA0QHLY01L',
  userMobilePhone: '13800000002',
  representativeName: '赵长林',
  representativeIdentity: IDENTITY,
  userRmail: 'lvling@example.com',
  registerDate: 1_458_230_400_000,
  approvalDate: '2016-03-18 00:00:00',
  approvalEndDate: '2046-03-17',
  manageState: '存续',
  registerOrg: '市场监督管理局',
  areaCity: '580100',
  registerCapital: '500',
}
/**
 * A manager's identity number only has to be there, so "any" will do. The name is under `name`, as
 * the service gives it back.
 */
const manager = { name: '赵长林', identity: 'any', post: '理事长', annualIncome: '18' }

test.each([
  [{}, {}, undefined],
  [{ organizationType: 0 }, {}, undefined],
  [{ organizationType: '-1' }, {}, '请选择机构类别'],
  [{ representativeIdentity: '1' }, {}, '法人身份证号格式不正确'],
  [{ approvalDate: null }, {}, '请选择经营期限开始时间'],
  [{ manageState: '-1' }, {}, '请选择经营状态'],
  [{ areaCity: null }, {}, '请选择所属地区'],
  [{}, { name: null }, '请输入高管名称'],
])('a stored organisation with %j and a manager with %j: %s', (own, row, message) => {
  const form = organisation.formOf({
    company: { ...company, ...own },
    companyManager: [{ ...manager, ...row }],
  })
  expect(firstFailure(form, organisation.checks(showing(form)))).toBe(message)
})
