/** The directory has two sources: the organisations that staff list, and what members publish. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import type { Fact } from '@/components/page/Facts.vue'
import { sizeText } from '@/sections/industry/codes'
import type { StoredEnterprise } from '@/sections/industry/enterpriseRecord'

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
