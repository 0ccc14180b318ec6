import type { Code } from '@/common/codes'
import type { Relation } from '@/sections/profile/directory/industryRecord'
import type { Contact } from './entries/contact'
import type { Region } from './fields'

/**
 * The record that an organisation keeps of itself, partly in its profile, whose form has it as an
 * `IndustryRecord`. The tables of its codes stand in `industryCodes`.
 */
export interface Enterprise extends Contact, Region {
  id?: Code
  forestryIndustryName?: string
  /** The same, where the record was looked up by its credit code. */
  organizationName?: string
  creditCode?: string
  /** Its kinds, joined by ",", by `organisationTags`. */
  organizationType?: string
  /** By `institutionTypes`. */
  organizationType1?: Code
  /** By `scales`. */
  enterpriseSize?: Code
  /** "1" above the designated size. */
  isGuiShang?: Code
  legalPerson?: string
  legalPersonIdNumber?: string
  unitEmail?: string
  unitAddress?: string
  unitZipCode?: Code
  webUrl?: string
  /** In 万元. */
  registeredCapital?: Code
  unitPreviousYearIncome?: Code
  registrationDate?: string
  businessBeginDate?: string
  businessEndDate?: string
  /** By `businessStatuses`. */
  businessStatus?: Code
  registerAuthority?: string
  businessScope?: string
  /** HTML */
  companyDetail?: string
  /** Its executives. */
  forestryFamilyRelationList?: Relation[]

  /** The addresses of files. */
  logoPic?: string
  creditPic?: string
  organizationVideo?: string
  attachment?: string

  /** What it applies for, by `APPLICATION_KINDS`. `classifyId` goes before it, if there is one. */
  type?: Code
  classifyId?: Code
  classifyName?: string
  /** By `ENTRY_STATES`. */
  auditStatus?: Code
  auditRemark?: string
}

export interface StoredEnterprise extends Enterprise {
  id: Code
  auditStatus: Code
}
