/** An entry of the directory: where it is read, and what its detail shows. */
import { same, textOf } from '@/common/codes'
import type { Code } from '@/common/codes'
import { businessStatuses, institutionTypes } from '@/common/industryCodes'
import { masked } from '@/common/masks'
import type { Fact } from '@/components/page/Facts.vue'
import { aboveSizeText, sizeText } from '@/sections/industry/codes'
import { rowOfOrganisation } from '@/sections/industry/directory/directoryRows'
import type { Organisation } from '@/sections/industry/directory/directoryRows'
import type { Enterprise } from '@/sections/industry/enterpriseRecord'
import { dataIfAny, recordsPage } from '@/sections/industry/replies'
import { $mallR386 } from '@/services/market'
import type { Detail } from './RecordDetail.vue'

/** What a row of the directory hands over. */
export interface Entry {
  id: Code
  /** The name of its kind. */
  title: string
  isKeldo: string
  creditCode: string
  /** "1" for a demonstration park. */
  isSFYQ: string
}

export async function readEnterprise(entry: Partial<Entry>): Promise<Enterprise> {
  const { id, creditCode = '' } = entry
  const isListed = same(entry.isKeldo, 1)
  if (same(entry.isSFYQ, 1)) {
    const one = { pageNum: 1, organizationId: id, pageSize: 1 }
    const [park] = (await recordsPage<Organisation>($mallR386.queryLeaderOrganizationList(one)))
      .data
    // The id of a published record names no organisation, or somebody else's.
    if (isListed || same(park?.unifiedSocialCreditCode, creditCode))
      return park ? recordOfPark(park) : {}
  }
  if (isListed) return (await dataIfAny($mallR386.queryUserInfoDetail({ creditCode }))) ?? {}
  const record = await dataIfAny($mallR386.queryForestryIndustryDetail({ id }))
  return record ? { ...record, organizationName: record.forestryIndustryName } : {}
}

/** The directory has names of its own for a record's fields. */
function recordOfPark(park: Organisation): Enterprise {
  return {
    linkman: park.contacts,
    linkmanPhone: park.contactNumber,
    unitAddress: park.address,
    webUrl: park.website,
    unitPreviousYearIncome: park.previousYearIncome,
    ...park,
    ...rowOfOrganisation(park),
    forestryIndustryName: park.organizationName,
  }
}

function maskedCode(code: string): string {
  return code.slice(0, 2) + '*'.repeat(Math.max(code.length - 10, 0)) + code.slice(8)
}

/** The same rows in every detail of an organisation, but for their colons. */
export const registrationFacts = (record: Enterprise, colon = ''): Fact[] => [
  [`注册资本(万元)${colon}`, record.registeredCapital],
  [`上年度经营收入(万元)${colon}`, record.unitPreviousYearIncome],
  [`注册日期${colon}`, record.registrationDate],
  [`经营期限开始日期${colon}`, record.businessBeginDate],
  [`经营期限结束日期${colon}`, record.businessEndDate],
]

export function enterpriseDetail(record: Enterprise, kindTitle?: string): Detail {
  // These two rows have a word for every value, even a missing one.
  const ifThere = (text: string) => (Object.keys(record).length > 0 ? text : '')
  return {
    facts: [
      ['企业名称：', record.forestryIndustryName],
      ['机构标签：', kindTitle],
      ['类型层级：', ifThere(sizeText(record.enterpriseSize))],
      ['是否规上企业：', ifThere(aboveSizeText(record.isGuiShang))],
      ['法定代表人姓名：', masked(record.legalPerson, 1)],
      ['法定代表人身份证：', masked(record.legalPersonIdNumber, 2)],
      ['机构网址：', record.webUrl, { empty: '无' }],
      ['统一社会信用代码：', maskedCode(String(record.creditCode ?? ''))],
      ['联系人：', masked(record.linkman, 1)],
      ['联系电话：', masked(record.linkmanPhone, 2)],
      ['邮箱：', masked(record.unitEmail, 2)],
      ['机构地址：', record.unitAddress],
      ...registrationFacts(record, '：'),
      ['经营状态：', textOf(businessStatuses, record.businessStatus), { empty: '--' }],
      ['登记机关：', record.registerAuthority],
      ['所属地区：', record.province],
      ['机构类型：', textOf(institutionTypes, record.organizationType1), { empty: '--' }],
    ],
    logo: record.logoPic,
    texts: [
      ['经营范围', record.businessScope],
      ['企业详情', record.companyDetail],
    ],
    video: record.organizationVideo,
  }
}
