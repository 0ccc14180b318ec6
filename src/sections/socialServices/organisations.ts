/** The organisations that members can entrust: agencies whose registration has been approved. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { silently } from '@/common/failures'
import type { Fact } from '@/components/page/Facts.vue'
import { dayOf } from '@/sections/finance/display'
import { $mallR386 } from '@/services/market'
import { recordsOf } from '@/services/recordPages'
import { encoded } from '@/services/rest'
import { roots } from '@/services/roots'

export interface OrganisationRow {
  id?: Code
  REGISTER_ID: Code
  AGENCY_NAME: string
  /** HTML. */
  INTRODUCING?: string
  SOCIAL_CREDIT_CODE?: string
}

/** One with all that its registration says. */
export interface Organisation {
  registerId?: Code
  agencyName?: string
  /** "0" a legal person; all others are partnerships. */
  orgType?: Code
  socialCreditCode?: string
  lawPerson?: string
  postCode?: Code
  url?: string
  createTime?: string
  /** In 万元. */
  registerMoney?: Code
  registerOrg?: string
  registerAddress?: string
  /** The address of its picture. */
  logoPic?: string
  /** HTML. */
  organizationDescription?: string
}

const APPROVED = 3

/** One page of the organisations with a qualification, or of all. */
export function organisationPage(pageIndex: number, pageSize: number, lawCredential?: number) {
  const query = { pageIndex, pageSize, status: APPROVED, lawCredential }
  return recordsOf<OrganisationRow>($mallR386.querySocialOrganizationList(query), silently)
}

const FILE_FLAGS = { picture: '0309', contract: '0315', filingForm: '0316' }

export const logoOf = ({ REGISTER_ID }: OrganisationRow) =>
  roots.uploadURLRzdk +
  encoded`/np/download?attachFlag=${FILE_FLAGS.picture}&foreignId=${REGISTER_ID}`

export const fileAddress = (registerId: Code | undefined, flag: string) =>
  roots.uploadURLRzdk + encoded`/anon/download?foreignId=${registerId}&attachFlag=${flag}`

/** The rows that name files have the slot "files", whose value lists text and flag of each. */
export function organisationFacts(organisation: Organisation): Fact[] {
  const templates = { 委托合同模板: FILE_FLAGS.contract, 委托备案表: FILE_FLAGS.filingForm }
  return [
    ['机构名称：', organisation.agencyName],
    ['机构类型：', same(organisation.orgType, 0) ? '法人' : '合伙人'],
    ['机构编号：', organisation.registerId],
    ['统一社会信用代码：', organisation.socialCreditCode],
    ['法定代表人：', organisation.lawPerson],
    ['邮政编码：', organisation.postCode],
    ['网址：', organisation.url],
    ['成立时间：', dayOf(organisation.createTime)],
    ['注册资本：', organisation.registerMoney, '万元'],
    ['法定资质图片：', { 点击查看: FILE_FLAGS.picture }, { as: 'files' }],
    ['所属地区：', organisation.registerOrg],
    ['详细地址：', organisation.registerAddress],
    ['模板：', templates, { as: 'files' }],
  ]
}
