/** Rights holders, their warrants and the parcels on them, as the registry fills them in. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { listOf } from '@/common/replies'
import { eachOf, fieldIs } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Field } from '@/components/form/records'
import { knownPlaceName } from '@/sections/finance/placeNames'
import { parcelsOf } from '@/sections/insurance/form'
import type { Holder, InsuranceForm, Warrant } from '@/sections/insurance/form'
import type { Parcel, ParcelField } from '@/sections/insurance/insured'
import { pick } from '@/services/fields'

/** A warrant keeps its type as a position. Claims know the first four. */
export const APPLICATION_WARRANT_TYPES = [
  '不动产权证',
  '林权证',
  '林地经营权登记证明',
  '林地经营权流转证',
  '其他权属证明',
]
export const CLAIM_WARRANT_TYPES = APPLICATION_WARRANT_TYPES.slice(0, 4)

export const HOLDER_FIELDS: Field<Holder>[] = [
  'isRightPerson',
  'collateralUserName',
  'idType',
  'collateralUserIdentity',
]
const WARRANT_FIELDS: Field<Warrant>[] = [
  'collateralId',
  'mortgageTotalArea',
  'warrantName',
  'warrantNo',
]

/** What the registry knows of a parcel. */
export const REGISTERED_FIELDS: ParcelField[] = [
  'beizhi',
  'dongzhi',
  'linzhong',
  'mortgagePlaceArea',
  'mortgagePlaceCity',
  'mortgagePlaceCounty',
  'mortgagePlaceId',
  'mortgagePlaceNo',
  'mortgagePlaceTownship',
  'mortgagePlaceVillage',
  'nanzhi',
  'network',
  'xizhi',
  'zhushu',
  'zysz',
]

/** The field of each place's name, and that of its code. */
export const PLACES = [
  ['placeCityText', 'mortgagePlaceCity'],
  ['placeCountyText', 'mortgagePlaceCounty'],
  ['placeTownshipText', 'mortgagePlaceTownship'],
] as const

/** The names of a parcel's city, county and township, as far as they are known. */
export function placeTexts(parcel: Parcel): Record<string, string | undefined> {
  return Object.fromEntries(
    PLACES.map(([name, code]) => [name, knownPlaceName(parcel[code]) || parcel[name]]),
  )
}

/** The rights holder is somebody else than the insured party. */
export const isOtherPerson = (holder: Partial<Holder>) => same(holder.isRightPerson, 0)

export function blankWarrant(warrantName: string): Warrant {
  return { collateralId: '', mortgageTotalArea: '', warrantName, warrantNo: '', mortgageList: [] }
}

export function newHolder(isRightPerson: string, warrant: Warrant): Holder {
  return {
    collateralList: [warrant],
    collateralUserId: '',
    isRightPerson,
    collateralUserName: '',
    idType: '0',
    collateralUserIdentity: '',
  }
}

export type ParcelOf = (parcel: Parcel) => Parcel

/** Of a stored record's holders, the forms keep these fields and nothing else. */
export function storedHolders(
  stored: unknown,
  fields: Field<Holder>[],
  parcelOf: ParcelOf,
): Holder[] {
  return listOf<Holder>(stored).map((holder) => ({
    collateralList: listOf<Warrant>(holder.collateralList).map((warrant) => ({
      ...pick(warrant, WARRANT_FIELDS),
      mortgageList: listOf(warrant.mortgageList).map(parcelOf),
    })),
    ...pick<Field<Holder>>(holder, ['collateralUserId', ...fields]),
  }))
}

/** A parcel with only these of its fields. */
export const partOf = (parcel: Parcel, fields: ParcelField[]) => pick(parcel, fields) as Parcel

/** What the registry knows of a warrant. */
export interface RegisteredWarrant {
  collateralModel?: {
    collateralId?: Code
    mortgageTotalArea?: Code
    /** The position of its type. */
    warrantType?: Code
    warrantNo?: string
  }
  placeModelList?: Parcel[]
}

/** What a lookup by number was made with. */
export interface Asked {
  type: number
  warrantNo?: string
}

/** A warrant as the registry has found it. The whole of each parcel is to be insured at first. */
export function foundWarrant(found: RegisteredWarrant, parcelOf: ParcelOf, asked?: Asked): Warrant {
  const { collateralId, mortgageTotalArea, warrantType, warrantNo } = found.collateralModel ?? {}
  return {
    collateralId,
    mortgageTotalArea,
    warrantName: asked?.type || warrantType,
    warrantNo: asked?.warrantNo || warrantNo,
    mortgageList: listOf<Parcel>(found.placeModelList).map((parcel): Parcel => ({
      ...parcelOf(parcel),
      mainRiskArea: parcel.mortgagePlaceArea,
    })),
  }
}

/** Notes the parcels as they were found, to tell later whether the member has changed them. */
export function putHolders(form: InsuranceForm, holders: Holder[]): void {
  form.collateralUserList = holders
  form.parcelsAsFound = JSON.stringify(parcelsOf(form))
}

/**
 * Whether the member would lose something of their own with the holders. The warrant that is being
 * looked up keeps its number, and its holder their name.
 */
export function hasEntries(form: InsuranceForm, kept: (Warrant | Holder | undefined)[] = []) {
  const parcels = parcelsOf(form)
  if (parcels.length > 0 && JSON.stringify(parcels) !== form.parcelsAsFound) return true
  const isNamed = (holder: Holder) =>
    !kept.includes(holder) && (holder.collateralUserName || holder.collateralUserIdentity)
  const isTyped = (warrant: Warrant) =>
    !kept.includes(warrant) && warrant.warrantNo && !warrant.collateralId
  return form.collateralUserList.some(
    (holder) => isNamed(holder) || holder.collateralList.some(isTyped),
  )
}

/** Only what the member has erased fails; what the registry doesn't know passes. */
export function notErased(field: ParcelField, message: string): Check<Parcel> {
  return [fieldIs(field, (value) => value === ''), message]
}

export function parcelCheck(first: Check<Parcel>[] = []): Check<InsuranceForm> {
  const checks = [
    ...first,
    notErased('network', '请输入树龄'),
    notErased('zhushu', '请输入平均密度'),
  ]
  return eachOf('collateralUserList', [eachOf('collateralList', [eachOf('mortgageList', checks)])])
}
