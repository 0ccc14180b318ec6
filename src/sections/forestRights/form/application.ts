/** The record of an application of any kind. A stored one has more fields, which travel back with it. */
import { accepted, needed } from '@/common/answers'
import type { Code } from '@/common/codes'
import { emptyTexts } from '@/common/records'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'
import { isOrganisation } from '@/store/member'
import type { Member } from '@/store/member'

/** The applicant, or a transferor. */
export interface Party {
  respondentName?: string
  carType?: Code
  carNumber?: string
  managementType?: Code
  address?: string
  legalRepresentative?: string
  legalPhone?: string
  legalCarNumber?: string
  /** Who acts for the party. */
  manager?: string
  managerPhone?: string
  managerCarNumber?: string
  /** Of the applicant the main material, of a transferor the letter of authorisation. */
  filePath?: string
}

/** What only the registry knows of a parcel. */
export interface RegistryEntry {
  warrantNum?: string
  city?: Code
  county?: Code
  countrySide?: Code
  village?: Code
  groups?: Code
  detailAdress?: string
  forestSpecies?: string
  area?: Code
  tenurePeriod?: string
  rightType?: Code
  mainTree?: string
}

export interface Parcel extends RegistryEntry {
  unitNumber?: string
  warrantType?: Code
  /** Right codes, joined by ",". */
  rightAttribute?: string
  recordNumber?: string
  circulationPeriodStartTime?: string
  circulationPeriodEndTime?: string
  circulationMethod?: Code
  paymentMethod?: Code
  isAgress?: string
  isRight?: string
  isLimit?: string
  isIncome?: string
  isCost?: string
  isExpire?: string
  other?: string
  /** Its box is unfolded. */
  display?: boolean
  /** The names of its places, from the city down to the group. */
  initValue?: string
  initValue1?: string
  initValue2?: string
  initValue3?: string
  initValue4?: string
}

/** In a mediation, the other party of the dispute. */
export interface Transferor extends Party {
  display?: boolean
  woodlandList?: Parcel[]
}

export interface Application extends Party {
  applicationType?: Code
  auditStatus?: Code | null

  // Transfer review, contract filing and mediation
  respondentList?: Transferor[]
  applicationFilePath?: string
  contractPath?: string
  startingTime?: string
  endTime?: string
  disputes?: string
  /** Stays empty: the commitment is only shown. */
  committed?: string

  // Inquiries
  phone?: string
  loginName?: string
  queryObjectType?: Code
  queryObject?: string
  queryObjectNumber?: string
  queryObjectCode?: string
  inquiryPurpose?: string
  queryContent?: string
  city?: Code
  county?: Code
  countrySide?: Code
}

export function applicantOf(member: Member): Party {
  const kind: Party = isOrganisation(member)
    ? { carType: '8', managementType: '1' }
    : { carType: '1', managementType: '2' }
  return { respondentName: member.FIRMNAME, ...kind }
}

export function newParcel(paymentMethod = '0'): Parcel {
  const fields = emptyTexts<keyof Parcel>([
    'unitNumber',
    'warrantType',
    'warrantNum',
    'rightAttribute',
    'forestSpecies',
    'area',
    'tenurePeriod',
    'city',
    'county',
    'countrySide',
    'village',
    'rightType',
    'mainTree',
    'recordNumber',
    'circulationPeriodStartTime',
    'circulationPeriodEndTime',
    'circulationMethod',
    'isCost',
    'isExpire',
    'other',
  ])
  return { ...fields, paymentMethod, display: true }
}

export function newTransferor(parcel = newParcel()): Transferor {
  const fields = emptyTexts<keyof Party>([
    'respondentName',
    'carType',
    'carNumber',
    'managementType',
    'address',
    'legalRepresentative',
    'legalPhone',
    'legalCarNumber',
    'manager',
    'managerPhone',
    'managerCarNumber',
  ])
  return { ...fields, display: true, woodlandList: [parcel] }
}

export function parcelsOf({ respondentList }: Application): Parcel[] {
  return (respondentList ?? []).flatMap(({ woodlandList }) => woodlandList ?? [])
}

/** Without its record a form would open empty, and be saved as a second application. */
export async function readApplication(lqhtApplicationId: unknown, applicationType: Code) {
  const asked = $mallR386.queryForestRightDetail({ lqhtApplicationId, applicationType })
  const application: Application = await needed(
    asked,
    // A text or a list is no record.
    ({ data }) => typeof data === 'object' && !Array.isArray(data) && data,
  )
  for (const box of [...(application.respondentList ?? []), ...parcelsOf(application)]) {
    box.display = true
  }
  return application
}

/** The service reads the member's credential from within the record. */
export function sendApplication(application: Application, auditStatus: string) {
  const record = { ...application, auditStatus, authToken: $store.userInfo.AUTH_TOKEN }
  return accepted($mallR386.addTransferApplication(record), 200)
}
