/** Projects that look for investors: their types, their codes and their pages. */
import { same } from '@/common/codes'
import type { Code, CodeTable } from '@/common/codes'
import { endFailure, silently, tellInDialog } from '@/common/failures'
import type { Tell } from '@/common/failures'
import { $routerX } from '@/common/router'
import { regionOf } from '@/sections/industry/fields'
import type { Region } from '@/sections/industry/fields'
import { dataOf } from '@/sections/industry/replies'
import { $mallR386 } from '@/services/market'
import { recordsOf } from '@/services/recordPages'
import type { DefinedProperty } from './properties'

export const INVESTMENT = '/pages/mall-r386/invest-attract'
export const PROJECT_FORM = `${INVESTMENT}/public-project/index`

/** The `sourceType` of a detail that was opened from a public list. */
export const FROM_PUBLIC = '1'

export const COOPERATION_WAYS: CodeTable = {
  0: '合资',
  1: '独资',
  2: '股权合作',
  3: '有限合作',
  4: '其他',
}
export const UNIT_TYPES: CodeTable = { 1: '政府部门', 2: '园区', 3: '企业' }

export interface ProjectType {
  projectTypeId: Code
  projectTypeName: string
}

export interface Project extends Region {
  investAttractProjectId: Code
  projectNumber?: string
  projectName: string
  projectTypeId: Code
  /** By `shelfState`. */
  groundingStatus: Code
  rejectReason?: string

  /** Of eight digits, as in the tree of areas. */
  provinceCode?: string
  cityCode?: string
  areaCode?: string
  projectAddress?: string
  /** Longitude and latitude: joined by ",", and each by itself. */
  location?: string
  lng?: string
  lat?: string

  /** "yyyy-MM-dd hh:mm:ss", as all its times. */
  listingStartTime?: string
  listingEndTime?: string
  releaseTime?: string
  /** Who publishes it, and the person to speak to. */
  releaseUnit?: string
  /** By `UNIT_TYPES`. */
  unitType?: string
  projectContacts?: string
  contactsPhone?: string

  /** In 万元. */
  totalInvest?: string
  /** By `COOPERATION_WAYS`, joined by ",", as are the addresses of its files. */
  cooperateOperateWay?: string
  projectPic?: string
  projectVideo?: string
  projectIntroduce?: string
  projectIntroduceFile?: string
  projectIntroduceFileName?: string
  projectDemand?: string
  projectDemandFile?: string
  projectDemandFileName?: string
  /** Whether the publisher has agreed to the terms: as it was ticked, and as "1" or "0". */
  isAgree?: boolean
  isDisclaimer?: string
  /** What its type asks for. A list of projects comes without. */
  attractPropertyValueList?: DefinedProperty[]
}

/** How the member hears that something which a page builds on was refused. */
export const tellWithCause: Tell = (message) => tellInDialog(`请求失败, 原因:${message}`)

export async function readTypes(tell = tellWithCause): Promise<ProjectType[]> {
  const asked = $mallR386.queryInvestAttractDict({ status: 1 })
  return (await recordsOf<ProjectType>(asked, tell)).data
}

/** For pages that only name a project's type, and go on without. */
export const typesIfKnown = () => readTypes(silently).catch((reason) => void endFailure(reason))

export function typeName(types: ProjectType[] | undefined, { projectTypeId }: Partial<Project>) {
  if (!types) return '–'
  return types.find((type) => same(type.projectTypeId, projectTypeId))?.projectTypeName ?? '无'
}

export function readProject(investAttractProjectId: Code): Promise<Project> {
  return dataOf($mallR386.queryInvestAttractDetail({ investAttractProjectId }))
}

export const fullAddress = (project: Partial<Project>) =>
  regionOf(project) + (project.projectAddress ?? '')

/** The tree of areas has codes of eight digits; the investment service counts six. */
export const sixDigits = (code: Code) => String(code).slice(0, 6)

export function openProject({ investAttractProjectId: id }: Project, sourceType?: string) {
  $routerX.push({ route: `${INVESTMENT}/detail`, query: { id, sourceType } })
}
