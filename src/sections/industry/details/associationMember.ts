/** What others read of an association's member: an organisation, or a person. */
import { isUnset } from '@/common/blank'
import { same, textOf } from '@/common/codes'
import * as codes from '@/common/industryCodes'
import type { Fact } from '@/components/page/Facts.vue'
import { aboveSizeText, kindNames, sizeText } from '@/sections/industry/codes'
import type { Enterprise } from '@/sections/industry/enterpriseRecord'
import { regionOf } from '@/sections/industry/fields'
import type { IndustryRecord, Relation } from '@/sections/profile/directory/industryRecord'
import { registrationFacts } from './enterprise'
import type { Detail } from './RecordDetail.vue'

/**
 * Up to this length a text keeps its first character alone, and two stars follow whatever its
 * length, so 刘青 reads 刘** and doesn't tell how long the name is.
 */
const LONGEST_SHORT_NAME = 3

/**
 * Masks a personal value for other readers. Null and undefined become an empty text, so a missing
 * value shows no stars; a number is turned into text first, so 0 would read 0**.
 */
function hidden(value: unknown): string {
  // Spreading splits by code points, so a rare character that takes two UTF-16 units counts as one
  // and isn't cut in half.
  const characters = [...String(value ?? '')]
  if (characters.length === 0) return ''
  if (characters.length <= LONGEST_SHORT_NAME) return `${characters[0]}**`
  // Two characters stay, the next five give way to six stars, and the rest follows from the eighth
  // on: 13800000012 reads 13******0012, one longer than it was. A text of four to seven characters
  // ends with the stars.
  return [...characters.slice(0, 2), '******', ...characters.slice(7)].join('')
}

/**
 * The functions passed in have a word for every value, even a missing one: without this guard an
 * unknown size would read 省级 and an unknown isGuiShang 是.
 */
const ifKnown = (code: unknown, text: (code: unknown) => string) =>
  isUnset(code) ? '' : text(code)
/**
 * Whatever isn't 0 reads 女, so call it through `ifKnown`.
 */
const sexText = (sex: unknown) => (same(sex, 0) ? '男' : '女')

/**
 * The identity number is masked here while the name stays readable; `relativeFacts` masks both.
 */
const executiveFacts = (executive: Relation): Fact[] => [
  ['职位', textOf(codes.occupations, executive.companyExecutivesPost)],
  ['姓名', executive.companyExecutivesName],
  ['身份证', hidden(executive.companyExecutivesIdNumber)],
  ['年收入(万元)', executive.companyExecutivesYearIncome],
]

/**
 * The names of the associations aren't in the record, so the caller hands them over as a finished
 * text. The labels have no colons, which is why `registrationFacts` is called with its default. A
 * record without a list of executives gives an empty list of boxes.
 */
export function organisationDetail(record: Enterprise, associations: string): Detail {
  return {
    facts: [
      ['机构类型', textOf(codes.institutionTypes, record.organizationType1)],
      ['会员名称', record.forestryIndustryName],
      ['机构标签', kindNames(record.organizationType)],
      ['类型层级', ifKnown(record.enterpriseSize, sizeText)],
      ['入驻协会', associations],
      ['是否规上企业', ifKnown(record.isGuiShang, aboveSizeText)],
      ['统一信用代码', hidden(record.creditCode)],
      ['法定代表人姓名', hidden(record.legalPerson)],
      ['法定代表人身份证', hidden(record.legalPersonIdNumber)],
      ['联系人姓名', hidden(record.linkman)],
      ['联系人身份证', hidden(record.linkmanIdNumber)],
      ['联系人手机', hidden(record.linkmanPhone)],
      ['邮箱', hidden(record.unitEmail)],
      ...registrationFacts(record),
      ['经营状态', textOf(codes.businessStatuses, record.businessStatus)],
      ['登记机关', record.registerAuthority],
      ['所属地区', regionOf(record)],
      ['机构网址', record.webUrl],
      ['机构地址', record.unitAddress],
      ['经营范围', record.businessScope],
    ],
    people: {
      title: '公司高管',
      boxes: (record.forestryFamilyRelationList ?? []).map(executiveFacts),
    },
    texts: [['机构详情', record.companyDetail]],
    video: record.organizationVideo,
    keepsHeadings: true,
  }
}

/**
 * The name, identity number and unit of a relative are masked, since they tell who the person is;
 * post, income and the two counts go through as stored.
 */
const relativeFacts = (relative: Relation): Fact[] => [
  ['姓名', hidden(relative.familyMemberName)],
  ['关系', textOf(codes.familyRelations, relative.familyRelation)],
  ['身份证', hidden(relative.familyMemberIdNumber)],
  ['单位/学校', hidden(relative.familyMemberUnit)],
  ['职务', relative.familyMemberPost],
  ['年收入', relative.familyMemberYearIncome],
  ['就业人口', relative.familyMemberWorkNumber],
  ['就读人口', relative.familyMemberStudyNumber],
]

/**
 * Any field may be missing, and the code for sex goes through `ifKnown` for that reason. A post of
 * 0 is a real code, 务农, so don't put a plain truth test before its lookup.
 */
export function personDetail(record: Partial<IndustryRecord>): Detail {
  return {
    facts: [
      ['会员名称', record.forestryIndustryName],
      ['所属地区', regionOf(record)],
      ['身份证号', hidden(record.idCard)],
      ['性别', ifKnown(record.sex, sexText)],
      ['单位全称', hidden(record.unitName)],
      ['手机', record.linkmanPhone],
      ['职务', textOf(codes.occupations, record.post)],
      ['职称', record.technicalTitle],
      ['健康状况', textOf(codes.healthConditions, record.healthCondition)],
      ['学历', textOf(codes.educations, record.education)],
      ['年总收入', textOf(codes.incomeBands, record.yearTotalIncome)],
      ['政治面貌', textOf(codes.politicalOutlooks, record.politicalOutlook)],
    ],
    people: {
      title: '家庭成员',
      boxes: (record.forestryFamilyRelationList ?? []).map(relativeFacts),
    },
  }
}
