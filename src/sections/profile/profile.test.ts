/*
 * Follows an account record through the profile code: reading it into a form, matching its
 * pictures with those asked for, merging it with typed changes and checking it. The first two
 * tests draw on `account`, while `complete` is the valid profile that each row of the check table
 * alters. No test changes the shared records, so their order doesn't matter. The last table covers
 * the area text of the older pages on its own.
 */
import { expect, test } from 'vitest'
import { firstFailure } from '@/components/form/checks.testing'
import { readOlderProfile } from './olderProfile'
import {
  industryFacts,
  organisationChecks,
  personChecks,
  pictureSlots,
  readProfile,
  withChanges,
} from './profile'

const parameters = {
  OPEN: { ZRR: [{ ID: '101', NAME: '正面' }], QYFR: [{ ID: '203' }, { ID: '204' }] },
}
/**
 * The empty FIRMNAME makes the name fall back to MOVETEL. CARDID and idNumber differ, so taking
 * the wrong one for a person or an organisation would show.
 */
const account = {
  FIRMNAME: '',
  MOVETEL: '13800000003',
  CARDID: '11010519491231002X',
  idNumber: '91350100M000100Y43',
  RIGHTPERSON: '赵长林',
  IMAGE: [
    { INFOTYPE: '204', LINKURL: '/b' },
    { INFOTYPE: '999', LINKURL: '/c' },
  ],
}

test('a member is read as the person or the organisation that they are', () => {
  const person = readProfile(account, false)
  expect(person).toMatchObject({ firmname: '13800000003', cardid: '11010519491231002X', email: '' })
  expect(person.rightPerson).toBeUndefined()
  const organisation = readProfile(account, true)
  expect(organisation).toMatchObject({ cardid: '91350100M000100Y43', rightPerson: '赵长林' })
  expect(industryFacts(organisation, true)).toMatchObject({ creditCode: '91350100M000100Y43' })
  expect(industryFacts(person, false)).toMatchObject({ idCard: '11010519491231002X' })
})

test('only the pictures that are asked for are shown and sent back', () => {
  // '203' is asked for but not given, so its link is empty; '999' is given but not asked for, so
  // it is dropped.
  expect(
    pictureSlots(parameters, true, account.IMAGE).map(({ type, link }) => [type, link]),
  ).toEqual([
    ['203', ''],
    ['204', '/b'],
  ])
  // Persons get '103' in addition to the kinds in ZRR. Organisations get no such extra, so without
  // parameters their list is empty.
  expect(pictureSlots(parameters, false).map(({ label }) => label)).toEqual(['正面', '银行卡'])
  expect(pictureSlots({}, true)).toEqual([])
})

test('an account that has changed elsewhere takes nothing that was typed, and gives the rest', () => {
  const former = readProfile({ FIRMNAME: '林青', EMAIL: 'a@b.cn' }, false)
  const now = readProfile({ FIRMNAME: '林青山', EMAIL: 'c@d.cn' }, false)
  const [front, ...others] = former.pictures
  const pictures = [{ ...front!, link: '/new' }, ...others]
  // The name equals the former one, so the account's new name wins. The e-mail differs and is
  // kept. Pictures are compared as one JSON text, so one new link carries the whole list over.
  const form = { ...former, email: 'typed@b.cn', pictures }
  expect(withChanges(now, form, former)).toEqual({ ...now, email: 'typed@b.cn', pictures })
})

/**
 * Read as an organisation, it has an empty picture list, in which the picture check finds nothing
 * missing.
 */
const complete = {
  ...readProfile({ FIRMNAME: '林青', EMAIL: 'a@b.cn' }, true),
  cardtype: '1',
  cardid: '11010519491231002X',
  rightPerson: '赵长林',
  contactPerson: '吴晓梅',
}
const withoutPicture = [{ type: '101', label: '正面', link: '' }]

// Each row gives a change, then the first message for a person and for an organisation; undefined
// means that all checks pass. Rows with two faults pin the order of the checks: without
// `rightPerson` and `cardtype`, an organisation hears of the representative first, while a person
// is never asked for one. Type '29' has no number format, so 'E1' passes.
test.each([
  [{}, undefined, undefined],
  [{ firmname: '', cardid: '' }, '请填写用户名称', '请填写用户名称'],
  [{ firmname: '林'.repeat(101) }, '姓名超过100个汉字', '公司名称超过100个汉字'],
  [{ rightPerson: '', cardtype: '' }, '请选择证件类型!', '请填写法定代表人'],
  [{ cardtype: '' }, '请选择证件类型!', '请选择企业证件类型!'],
  [{ cardid: '', email: '' }, '请填写证件号!', '请填写企业证件号!'],
  [
    { cardid: '110105194912310021', email: '' },
    '中华人民共和国身份证格式不正确!',
    '中华人民共和国身份证格式不正确!',
  ],
  [{ cardtype: '8', cardid: 'D2143569-X' }, undefined, undefined],
  [{ cardtype: '8', cardid: 'D2143569-1' }, '组织机构代码格式不正确!', '组织机构代码格式不正确!'],
  [{ cardtype: '29', cardid: 'E1' }, undefined, undefined],
  [{ email: '', contactPerson: '' }, '请填写邮箱', '请填写邮箱'],
  [{ contactPerson: '', pictures: withoutPicture }, '请上传 正面', '请填写联系人名称'],
])('%o', (change, person, organisation) => {
  const profile = { ...complete, ...change }
  expect(firstFailure(profile, personChecks)).toBe(person)
  expect(firstFailure(profile, organisationChecks)).toBe(organisation)
})

// Names after the third, here the country, are dropped. With fewer than three the text stays as it
// came.
test.each([
  ['松溪县-云岭市 - 青禾省-中国', '青禾省云岭市松溪县'],
  ['云岭市-青禾省', '云岭市-青禾省'],
  [undefined, ''],
])('the area %s is read from the province down', (AREANAME_FULL, names) => {
  expect(readOlderProfile({ AREANAME_FULL }).ssx).toBe(names)
})
