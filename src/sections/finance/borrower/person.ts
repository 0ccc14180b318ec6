/** The profile of a person who borrows: they, their household and their family. */
import type { Code } from '@/common/codes'
import { province } from '@/common/config'
import { isIDCard } from '@/common/identity'
import { listOf } from '@/common/replies'
import { eachOf, fieldIs, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { repeated } from '@/components/rows/rows'
import type { Row } from '@/components/rows/rows'
import * as dictionaries from '@/sections/finance/dictionaries'
import type { Choice } from '@/sections/finance/dictionaries'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'
import { addressRows, codePicker, isNotFirst, isUnpicked, labelPicker } from './borrowerKind'
import type { BorrowerKind, LoanApplicant, ShownRegion, StoredProfile } from './borrowerKind'

/**
 * One family member as the form edits it: `relativeOf` builds it from a stored row, `newRelative`
 * makes a blank one, and `save` sends the whole list as one JSON text.
 */
interface Relative {
  familyName: string
  relationShip: Code
  /** The service keeps the relation a second time, as it is shown. */
  shipName: Code
  idCard: string
  org: string
  post: string
  /** In 万元. */
  annualIncome?: Code | null
}

export interface Person {
  /**
   * The empty text when the stored profile has no user id; `save` then sends the id from
   * `$store.userInfo` instead.
   */
  fkUserId: string
  userName: string
  userIdentity: string
  /**
   * Read with the profile and passed on by `handOver`, but it has no row in the form and `save`
   * leaves it out.
   */
  userMobilePhone?: string
  gender?: string | null
  post?: string | null
  workUnit: string
  /** The professional title. */
  zc?: string
  health?: string
  edu: Code
  income: string
  /** The political status. */
  zzmm: string
  /** How the family gets on. */
  jtgx: string
  workNumber?: Code
  studyNumber?: Code
  areaCity: string
  areaCounty: string
  mailAddress: string
  family: Relative[]
}

/** The service gives these fields of the form back under names of its own. */
export interface StoredPerson extends Partial<Person> {
  fkPostName?: string
  fkHealth?: string
  fkEducation?: Code
  fkAnnualIncome?: string
  fkPoliticalOutlook?: string
  fkFamilyRelationship?: string
}

export interface StoredRelative extends Partial<Relative> {
  familyRelationship: Code
  familyIdentity: string
  /** Where they work, in spite of its name. */
  familyAddress: string
  familyPost: string
}

/**
 * This is a function rather than a shared constant because the form changes rows in place, so a
 * new row needs an object of its own. The '0' matches no entry of `RELATIONS`, whose ids are the
 * labels themselves.
 */
function newRelative(): Relative {
  return { familyName: '', relationShip: '0', shipName: '', idCard: '', org: '', post: '' }
}

/** A stored row keeps all its fields, which go back with it. */
function relativeOf(row: StoredRelative): Relative {
  // The order matters: a stored name replaces the empty default, and the fields after the spread
  // win over keys of the same name in the row. A familyRelationship of '夫妻' thus ends up in both
  // relationShip and shipName, whatever shipName the row had.
  return {
    familyName: '',
    ...row,
    relationShip: row.familyRelationship,
    shipName: row.familyRelationship,
    idCard: row.familyIdentity,
    org: row.familyAddress,
    post: row.familyPost,
  }
}

/** Older records hold the word itself where nothing was chosen. */
const addressPart = (stored?: string | null) => (!stored || stored === 'undefined' ? '' : stored)

/** The id, if the dictionary has such an entry. */
const entry = (choices: Choice[], id?: string) => (dictionaries.labelOf(choices, id) ? id : null)

function formOf({ userBaseInfo, company, userDetail, userFamily }: StoredProfile): Person {
  const detail = userDetail ?? {}
  // Later sources win, so a name in the detail replaces the one in the base record. A key that is
  // present but null hides an earlier value too.
  const all = { ...userBaseInfo, ...company, ...detail }
  const family = listOf<StoredRelative>(userFamily).map(relativeOf)
  // Dictionary ids are resolved in steps. An fkAnnualIncome that `INCOME` offers is used as it is;
  // for another one `entry` gives null, so the value under the form's own name is tried, and '0'
  // comes last. Health has no such last step and may stay undefined. An empty family becomes one
  // blank row, so the form has a member to fill in.
  return {
    fkUserId: userBaseInfo?.userId ?? '',
    userName: all.userName ?? '',
    userIdentity: all.userIdentity ?? '',
    userMobilePhone: all.userMobilePhone,
    gender: detail.gender,
    post: detail.post,
    workUnit: all.workUnit ?? '',
    zc: detail.fkPostName,
    health: entry(dictionaries.HEALTH, detail.fkHealth) ?? all.health,
    edu: detail.fkEducation ?? '0',
    income: entry(dictionaries.INCOME, detail.fkAnnualIncome) ?? all.income ?? '0',
    zzmm: entry(dictionaries.POLITICAL_STATUS, detail.fkPoliticalOutlook) ?? all.zzmm ?? '0',
    jtgx: entry(dictionaries.FAMILY_STATE, detail.fkFamilyRelationship) ?? all.jtgx ?? '0',
    workNumber: all.workNumber,
    studyNumber: all.studyNumber,
    areaCity: addressPart(all.areaCity),
    areaCounty: addressPart(all.areaCounty),
    mailAddress: addressPart(all.mailAddress),
    family: family.length > 0 ? family : [newRelative()],
  }
}

/**
 * The picker has to fit how the field is stored: gender and occupation as a label, education as a
 * position from 1 with 0 for none, the other choices as a dictionary id.
 */
const ownRows: Row<Person>[] = [
  { label: '姓名：', field: 'userName', star: true, hint: '请输入申请人姓名' },
  { label: '身份证号：', field: 'userIdentity', star: true, hint: '请输入身份证号' },
  { label: '性别：', star: true, ...labelPicker('gender', dictionaries.GENDERS) },
  { label: '职务：', star: true, ...labelPicker('post', dictionaries.OCCUPATIONS) },
  { label: '单位全称：', field: 'workUnit', hint: '请输入单位全称' },
  { label: '职称：', field: 'zc', hint: '请输入职称' },
  { label: '健康状况：', ...codePicker('health', dictionaries.HEALTH) },
  { label: '最高学历：', ...codePicker('edu', dictionaries.EDUCATION, 0) },
  { label: '年总收入：', ...codePicker('income', dictionaries.INCOME) },
  { label: '政治面貌：', ...codePicker('zzmm', dictionaries.POLITICAL_STATUS) },
  { label: '家庭关系：', ...codePicker('jtgx', dictionaries.FAMILY_STATE) },
  { label: '就业人口：', field: 'workNumber', star: true, hint: '请输入就业人口' },
  { label: '就读人口：', field: 'studyNumber', star: true, hint: '请输入就读人口' },
  ...addressRows<Person>('通讯地址：', 'mailAddress', true),
]

const relativeRows: Row<Relative>[] = [
  { label: '姓名：', field: 'familyName', star: true, hint: '请输入姓名' },
  {
    label: '与本人关系：',
    star: true,
    ...labelPicker('relationShip', dictionaries.RELATIONS),
    // Keeps the second copy in step. When 其他 is changed to 夫妻, `save` would otherwise send the old
    // relation in shipName.
    changed: (relative) => (relative.shipName = relative.relationShip),
  },
  { label: '身份证号：', field: 'idCard', star: true, hint: '请输入身份证号' },
  { label: '单位/学校：', field: 'org', star: true, hint: '请输入单位/学校' },
  { label: '职务：', field: 'post', star: true, hint: '请输入职务' },
  {
    label: '年收入（万元）：',
    field: 'annualIncome',
    star: true,
    control: 'number',
    hint: '请输入年收入',
  },
]

/**
 * The starred fields of both row lists have a matching entry here, while unstarred ones such as
 * workUnit and zc have none, so change rows and checks together. The address check asks the region
 * on display for its county instead of reading the form, and names areaCity as its field.
 */
const checks = (shown: ShownRegion): Check<Person>[] => [
  [unset('userName'), '请填写申请人姓名'],
  [unset('userIdentity'), '请填写申请人身份证号'],
  [fieldIs('userIdentity', (number) => !isIDCard(number)), '申请人身份证号格式不正确'],
  [fieldIs('gender', isUnpicked), '请选择性别'],
  [fieldIs('post', isUnpicked), '请选择职务'],
  [unset('workNumber'), '请输入就业人口'],
  [unset('studyNumber'), '请输入就读人口'],
  [() => !shown().county, '请输入通讯地址', 'areaCity'],
  [unset('mailAddress'), '请输入通讯地址'],
  eachOf('family', [
    [unset('familyName'), '请输入家庭成员姓名'],
    [fieldIs('relationShip', isUnpicked), '请选择家庭成员与本人关系'],
    [unset('idCard'), '请输入家庭成员身份证号'],
    [fieldIs('idCard', (number) => !isIDCard(number)), '家庭成员身份证号格式不正确'],
    [unset('org'), '请输入家庭成员单位/学校'],
    [unset('post'), '请输入家庭成员职务'],
    [unset('annualIncome'), '请输入年收入'],
  ]),
]

export const person: BorrowerKind<Person> = {
  formOf,
  cards: [
    ownRows,
    [
      repeated('family', {
        title: '家庭成员',
        rows: relativeRows,
        fresh: newRelative,
        removable: isNotFirst,
      }),
    ],
  ],
  identityField: 'userIdentity',
  checks,
  // The phone is split off so that it isn't sent. The fields after the spread must stay there,
  // since they replace the form's own: the user id gets its fallback by `||` because `formOf`
  // writes a missing one as the empty text, and the list of relatives becomes a string.
  save: ({ userMobilePhone: _phone, ...form }) =>
    $mallR386.saveUserDataDetail({
      ...form,
      fkUserId: form.fkUserId || $store.userInfo.userId,
      areaProvince: province.code,
      family: JSON.stringify(form.family),
    }),
  handOver: ({ userName, userIdentity, userMobilePhone }): LoanApplicant => ({
    borrowerName: userName,
    bIdentity: userIdentity,
    // The loan forms need a phone and have no row for it.
    bContactPhone: userMobilePhone || $store.userInfo.MOVETEL,
  }),
}
