/** A project as its form holds it, and as it is sent. */
import type { Code } from '@/common/codes'
import type { StoredFile } from '@/components/files/documents'
import type { CascadeResult } from '@/components/qx/cascade'
import { fullAddress, sixDigits } from '@/sections/investment/projects'
import type { Project } from '@/sections/investment/projects'
import { propertyOf, sentProperty, sentValue } from '@/sections/investment/properties'
import type { Property } from '@/sections/investment/properties'
import { pick } from '@/services/fields'
import type { Member } from '@/store/member'

export const [CLAUSE, BASICS, DEMAND] = [1, 2, 3]

const TEXTS = [
  'investAttractProjectId',
  'projectNumber',
  'projectTypeId',
  'projectName',
  'listingStartTime',
  'listingEndTime',
  'projectAddress',
  'province',
  'provinceCode',
  'city',
  'cityCode',
  'area',
  'areaCode',
  'releaseUnit',
  'unitType',
  'projectContacts',
  'contactsPhone',
  'projectPic',
  'projectVideo',
  'location',
  'lng',
  'lat',
  'totalInvest',
  'cooperateOperateWay',
  'projectIntroduce',
  'projectDemand',
  'projectIntroduceFile',
  'projectIntroduceFileName',
  'projectDemandFile',
  'projectDemandFileName',
  'isDisclaimer',
] as const

export type ProjectForm = Record<(typeof TEXTS)[number], string> & {
  step: number
  /** The codes of province, city and county. */
  addList: string[]
  attrb: Property[]
  /** The type whose properties `attrb` holds. */
  typeOfProperties: Code
  /** The address to which `location` belongs. */
  locatedAddress: string
  introduceFiles: StoredFile[]
  demandFiles: StoredFile[]
  /** The ticks of the first and the last step. */
  isExemptionClause: boolean
  isAgree: boolean
}

export function storedForm(project: Partial<Project>): ProjectForm {
  const texts = Object.fromEntries(TEXTS.map((field) => [field, project[field] ?? '']))
  return {
    ...(texts as Record<(typeof TEXTS)[number], string>),
    unitType: project.unitType || '1',
    step: BASICS,
    addList: [project.provinceCode, project.cityCode, project.areaCode].filter(Boolean) as string[],
    attrb: (project.attractPropertyValueList ?? []).map(propertyOf),
    typeOfProperties: project.projectTypeId ?? '',
    locatedAddress: fullAddress(project),
    introduceFiles: [],
    demandFiles: [],
    isExemptionClause: false,
    isAgree: Boolean(project.isAgree),
  }
}

export const newForm = (): ProjectForm => ({
  ...storedForm({ cooperateOperateWay: '1,3' }),
  step: CLAUSE,
})

/** Levels that a place lacks stay empty. */
export function areaFields({ labels, values }: CascadeResult): Partial<ProjectForm> {
  const [province = '', city = '', area = ''] = labels
  const [provinceCode = '', cityCode = '', areaCode = ''] = values.map(String)
  return { province, city, area, provinceCode, cityCode, areaCode, addList: values.map(sixDigits) }
}

const FALLBACK_CITY = '580100'
const INVESTMENT_PROJECTS = '0401'

function generateRandomNumber(): string {
  return String(Math.floor(Math.random() * 10_000)).padStart(4, '0')
}

function createProjectNumber([, cityCode]: string[]): string {
  const city = Number(cityCode) ? cityCode : FALLBACK_CITY
  return `${city}${INVESTMENT_PROJECTS}${new Date().getFullYear()}${generateRandomNumber()}`
}

const addressesOf = (files: StoredFile[]) => files.map(({ id }) => id).join(',')
/** A comma within a name would give the next file the wrong one. */
const namesOf = (files: StoredFile[]) =>
  files.map(({ name }) => name.replaceAll(',', '，')).join(',')

/** What is settled with the first sending; an edit leaves it as it is stored. */
function firstSending(form: ProjectForm): Partial<Record<keyof ProjectForm, string>> {
  return {
    projectNumber: createProjectNumber(form.addList),
    isExemptionClause: form.isExemptionClause ? '1' : '0',
    isDisclaimer: form.isAgree ? '1' : '0',
    projectIntroduceFile: addressesOf(form.introduceFiles),
    projectIntroduceFileName: namesOf(form.introduceFiles),
    projectDemandFile: addressesOf(form.demandFiles),
    projectDemandFileName: namesOf(form.demandFiles),
  }
}

/** A picked day begins at midnight; a stored time stays. */
const withTime = (day: string) => (day.includes(' ') ? day : `${day} 00:00:00`)

export function sentProject(form: ProjectForm, { FIRMID, FIRMNAME }: Member) {
  return {
    ...pick(form, [...TEXTS, 'addList', 'isAgree']),
    listingStartTime: withTime(form.listingStartTime),
    listingEndTime: withTime(form.listingEndTime),
    attrb: form.attrb.map(sentProperty),
    attractPropertyValueList: form.attrb.map(sentValue),
    releaseUserId: FIRMID,
    releaseUser: FIRMNAME,
    ...(form.investAttractProjectId ? {} : firstSending(form)),
  }
}
