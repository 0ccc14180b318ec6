/** What the industry services keep about a member, and the three forms in which it is sent. */
import { isUnset } from '@/common/blank'
import { occupations } from '@/common/industryCodes'
import { emptyTexts } from '@/common/records'
import type { CascadeResult } from '@/components/qx/cascade'
import type { Profile } from '@/sections/profile/profile'
import { threeLevels } from '@/services/areas'
import { pick } from '@/services/fields'
import { isOrganisation } from '@/store/member'
import type { Member } from '@/store/member'

const ORGANISATION_FIELDS = [
  'organizationType1',
  'enterpriseSize',
  'creditCode',
  'legalPerson',
  'legalPersonIdNumber',
  'linkman',
  'linkmanIdNumber',
  'registeredCapital',
  'unitPreviousYearIncome',
  'registrationDate',
  'businessBeginDate',
  'businessEndDate',
  'businessStatus',
  'registerAuthority',
  'webUrl',
  'logoPic',
  'organizationVideo',
] as const

const PERSON_FIELDS = [
  'idCard',
  'idCardFront',
  'idCardBack',
  'sex',
  'unitName',
  'technicalTitle',
  'education',
  'yearTotalIncome',
  'politicalOutlook',
] as const

const COMMON_FIELDS = [
  'firmid',
  'firmkind',
  'forestryIndustryName',
  'linkmanPhone',
  'unitEmail',
  'unitAddress',
  'province',
  'provinceCode',
  'city',
  'cityCode',
  'area',
  'areaCode',
] as const

/** A new record begins with these empty. */
const TEXTS = [
  ...COMMON_FIELDS,
  ...ORGANISATION_FIELDS,
  ...PERSON_FIELDS,
  'companyDetail',
  'addressText',
] as const

/** Fields that only a record with a choice, or a stored one, has. */
type LaterField = 'id' | 'organizationType' | 'businessScope'

export const newExecutive = () => ({
  companyExecutivesName: '',
  companyExecutivesIdNumber: '',
  companyExecutivesYearIncome: '',
  companyExecutivesPost: '',
})

export const newFamilyMember = () => ({
  familyMemberName: '',
  familyRelation: '',
  familyMemberIdNumber: '',
  familyMemberUnit: '',
  familyMemberPost: '',
  familyMemberYearIncome: '',
  familyMemberWorkNumber: '',
  familyMemberStudyNumber: '',
})

/** An executive of an organisation, or one of a person's family. */
export type Relation = Partial<ReturnType<typeof newExecutive> & ReturnType<typeof newFamilyMember>>

export type IndustryRecord = { [field in (typeof TEXTS)[number] | LaterField]?: string } & {
  /** Null until the member has chosen. */
  post?: string | null
  healthCondition?: string | null
  /** The ids of the chosen area, from the top. */
  address?: string[]
  forestryFamilyRelationList: Relation[]
}

/** What the member's profile says already; a new record shows it in its fields. */
export interface KnownFacts {
  email?: string
  rightPerson?: string
  contactPerson?: string
  contactPhone?: string
  contactCardid?: string
  /** A person's own. */
  phone?: string
}

export function knownFacts(profile: Profile): KnownFacts {
  const { email, rightPerson, contactPerson, contactPhone, contactCardid, movetel } = profile
  return { email, rightPerson, contactPerson, contactPhone, contactCardid, phone: movetel }
}

export function newRecord(member: Member, known: KnownFacts): IndustryRecord {
  const record = {
    ...emptyTexts(TEXTS),
    firmid: member.userId,
    firmkind: member.FIRMKIND,
    forestryIndustryName: member.FIRMNAME,
    post: null,
    healthCondition: null,
    audit_status: '2',
  }
  if (!isOrganisation(member)) {
    return {
      ...record,
      linkmanPhone: known.phone,
      forestryFamilyRelationList: [newFamilyMember()],
    }
  }
  return {
    ...record,
    unitEmail: known.email ?? '',
    legalPerson: known.rightPerson ?? '',
    linkman: known.contactPerson ?? '',
    linkmanPhone: known.contactPhone ?? '',
    linkmanIdNumber: known.contactCardid ?? '',
    forestryFamilyRelationList: [newExecutive()],
  }
}

/** As the service keeps it: the third level of its area may stand under either name. */
interface StoredRecord extends Partial<Omit<IndustryRecord, 'organizationType'>> {
  areaCity?: string
  /** "0,2", a list of codes, or a single one as a number. */
  organizationType?: string | string[] | number | null
}

export function storedRecord(data: StoredRecord): IndustryRecord {
  const { province, city, area, areaCity, organizationType, forestryFamilyRelationList } = data
  return {
    ...data,
    organizationType: organizationType?.toString(),
    addressText: [province, city, areaCity || area].join(''),
    forestryFamilyRelationList: forestryFamilyRelationList ?? [],
  }
}

export function areaFields(choice: CascadeResult): Partial<IndustryRecord> {
  const [province, city, area] = threeLevels(choice)
  return {
    province: province.name,
    provinceCode: province.id,
    city: city.name,
    cityCode: city.id,
    area: area.name,
    areaCode: area.id,
    addressText: choice.labels.join(' '),
    address: [province.id, city.id, area.id],
  }
}

// ---------------------------------------------------------------- what is sent

/**
 * For the account information. What is empty here may be known there, so it is left out; where
 * nothing is left, there is nothing to send.
 */
export function accountRecord(record: IndustryRecord, ofOrganisation: boolean) {
  const { forestryIndustryName, unitEmail, creditCode, legalPerson, linkman, idCard } = record
  const fields = {
    name: forestryIndustryName,
    EMAIL: unitEmail,
    ...(ofOrganisation
      ? { idNumber: creditCode, RIGHTPERSON: legalPerson, CONNPERSON: linkman }
      : { idNumber: idCard }),
  }
  const known = Object.entries(fields).filter(([, value]) => !isUnset(value))
  return known.length > 0 ? Object.fromEntries(known) : undefined
}

/** For the industry services. */
export function industryRecord(record: IndustryRecord, ofOrganisation: boolean) {
  const relations = record.forestryFamilyRelationList.filter((relation) =>
    Object.values(relation).some((value) => !isUnset(value)),
  )
  if (!ofOrganisation) {
    return {
      ...pick(record, [...COMMON_FIELDS, ...PERSON_FIELDS, 'post', 'healthCondition', 'id']),
      forestryFamilyRelationList: relations,
    }
  }
  return {
    ...record,
    forestryFamilyRelationList: relations.map((executive) => ({
      ...executive,
      selectJobIndex: Object.keys(occupations).indexOf(String(executive.companyExecutivesPost)),
    })),
  }
}

/** For the directory of organisations, which finds the entry by its credit code. */
export function directoryEntry(record: IndustryRecord) {
  return {
    unifiedSocialCreditCode: record.creditCode,
    organizationName: record.forestryIndustryName,
    registeredCapital: record.registeredCapital,
    enterpriseSize: record.enterpriseSize,
    legalRepresentative: record.legalPerson,
    contacts: record.linkman,
    contactNumber: record.linkmanPhone,
    address: record.unitAddress,
    website: record.webUrl,
    previousYearIncome: record.unitPreviousYearIncome,
  }
}
