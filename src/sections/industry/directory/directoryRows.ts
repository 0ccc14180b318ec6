/** The directory has two sources: the organisations that staff list, and what members publish. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import type { Fact } from '@/components/page/Facts.vue'
import { sizeText } from '@/sections/industry/codes'
import type { Contact } from '@/sections/industry/entries/contact'
import type { Region } from '@/sections/industry/fields'
import type { Relation } from '@/sections/profile/directory/industryRecord'

/** An organisation as staff list it. */
export interface Organisation {
  organizationId: Code
  organizationName?: string
  unifiedSocialCreditCode?: string
  legalRepresentative?: string
  logoPic?: string
  /** By `scales`. */
  enterpriseSize?: Code
  /** "0" above the designated size. */
  isGuiShang?: Code
  /** The person to speak to. */
  contacts?: string
  contactNumber?: string
  address?: string
  website?: string
  /** In 万元. */
  previousYearIncome?: string
}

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

export interface DirectoryRow {
  id: Code
  organizationName?: string
  logoPic?: string
  creditCode?: string
  legalPerson?: string
  enterpriseSize?: Code
  /** "1" above the designated size. */
  isGuiShang?: Code
  /** "1" for an organisation that staff list, "0" for a published record. */
  isKeldo: '0' | '1'
}

function rowOfRecord(record: StoredEnterprise): DirectoryRow {
  const { id, logoPic, creditCode, legalPerson, enterpriseSize, isGuiShang } = record
  const organizationName = record.forestryIndustryName
  const facts: Partial<DirectoryRow> = {
    logoPic,
    creditCode,
    legalPerson,
    enterpriseSize,
    isGuiShang,
  }
  return { id, organizationName, ...facts, isKeldo: '0' }
}

export function rowOfOrganisation(organisation: Organisation): DirectoryRow {
  return {
    id: organisation.organizationId,
    organizationName: organisation.organizationName,
    logoPic: organisation.logoPic,
    creditCode: organisation.unifiedSocialCreditCode,
    legalPerson: organisation.legalRepresentative,
    enterpriseSize: organisation.enterpriseSize,
    // Staff write "0" for yes.
    isGuiShang: same(organisation.isGuiShang, 0) ? '1' : '0',
    isKeldo: '1',
  }
}

/** Published records with a logo stand in for their organisations, and come first. */
export function mergeDirectory(organisations: Organisation[], published: StoredEnterprise[]) {
  const recordsOf = ({ unifiedSocialCreditCode: code }: Organisation) =>
    published.filter(({ creditCode, logoPic }) => logoPic && code && creditCode === code)
  const unmatched = organisations.filter((organisation) => recordsOf(organisation).length === 0)
  return [...organisations.flatMap(recordsOf).map(rowOfRecord), ...unmatched.map(rowOfOrganisation)]
}

/** Wellness bases and demonstration parks. */
const KINDS_WITH_REPRESENTATIVE = [1, 2]

export function rowFacts(row: DirectoryRow, kind: number): Fact[] {
  const representative: Fact = ['法定代表人：', row.legalPerson]
  return [
    ...(KINDS_WITH_REPRESENTATIVE.includes(kind) ? [representative] : []),
    ['规上企业：', same(row.isGuiShang, 1) ? '是' : '否'],
    ['企业规模：', sizeText(row.enterpriseSize)],
  ]
}

export const maskedRowCode = (code: string) => `${code.slice(0, 1)}******${code.slice(7)}`
