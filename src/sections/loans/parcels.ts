/** The parcels of a certificate: what the app makes of the registry's words, and where they lie. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { sumOf } from '@/common/sums'
import { knownPlaceName, placeName } from '@/sections/finance/placeNames'
import { pick } from '@/services/fields'

export interface Parcel {
  mortgagePlaceNo?: string
  /** In mu. */
  mortgagePlaceArea?: Code
  mortgagePlaceVillage?: string
  mortgagePlaceCity?: Code
  mortgagePlaceCounty?: Code
  mortgagePlaceTownship?: Code
  placeCityText?: string
  placeCountyText?: string
  placeTownshipText?: string
  /** The forest kind as its position, and as its name. */
  lz?: Code | null
  linzhong?: string
  /** The term in years; 0 for an unlimited one. */
  manageYear?: Code | null
  leftYear?: number
  /** 1 while it secures the loan. */
  isMortgage: Code
  isMortgageText: string
  mortgageNature?: string
  mortgageTypeText: string
}

/** A parcel as a registry or a stored application gives it. */
export interface GivenParcel extends Partial<Parcel> {
  /** 1 for each right that goes with it. */
  ldShiYongQuan?: Code
  lmShiYongQaun?: Code
  lmSouYouQuan?: Code
  /** The years of the term that have gone by. */
  mortgageYear?: Code
}

export const FOREST_KINDS = ['商品林', '公益林', '天然商品林']

/** By the 14th character of the parcel's number. */
const NATURES: Record<string, string> = { K: '国有', J: '集体统一经营', Q: '机构', M: '私有' }

/** By their flags, in the service's spelling. */
const RIGHTS = {
  ldShiYongQuan: '林地使用权',
  lmShiYongQaun: '林木使用权',
  lmSouYouQuan: '林木所有权',
}
type Right = keyof typeof RIGHTS

const TAKEN_OVER: (keyof GivenParcel)[] = [
  'mortgagePlaceNo',
  'mortgagePlaceArea',
  'mortgagePlaceVillage',
  ...(Object.keys(RIGHTS) as Right[]),
  'manageYear',
  'mortgageYear',
  'mortgagePlaceCity',
  'mortgagePlaceCounty',
  'mortgagePlaceTownship',
  'placeCityText',
  'placeCountyText',
  'placeTownshipText',
  'linzhong',
]

/** A parcel of a lookup or of a stored application, as the forms show and send it. */
export function handleWarrantInfo(given: GivenParcel): Parcel {
  const isMortgage = same(given.isMortgage, 0) ? '0' : '1'
  return {
    ...pick(given, TAKEN_OVER),
    lz: given.linzhong ? forestKindOf(given.linzhong) : given.lz,
    leftYear: yearsLeft(given),
    isMortgage,
    isMortgageText: pledgeText(isMortgage),
    mortgageNature: NATURES[String(given.mortgagePlaceNo ?? '').charAt(13)],
    mortgageTypeText: Object.entries(RIGHTS)
      .flatMap(([flag, right]) => (same(given[flag as Right], 1) ? right : []))
      .join(' '),
  }
}

function forestKindOf(name: string): number | null {
  return FOREST_KINDS.includes(name) ? FOREST_KINDS.indexOf(name) : null
}

export const pledgeText = (isMortgage: Code) => (same(isMortgage, 0) ? '不质押' : '质押')

const isUnlimited = ({ manageYear }: Pick<Parcel, 'manageYear'>) => Number(manageYear) === 0

function yearsLeft(given: GivenParcel): number | undefined {
  if (isUnlimited(given)) return 0
  if (Number.isNaN(Number(given.manageYear))) return undefined
  return sumOf([given.manageYear, -Number(given.mortgageYear)])
}

/** Only the term tells whether it is unlimited: no years left means that it is used up. */
export function yearsText(parcel: Parcel, field: 'manageYear' | 'leftYear'): Code {
  return isUnlimited(parcel) ? '长期' : (parcel[field] ?? '--')
}

// ---------------------------------------------------------------- where they lie

export const placeCodes = (parcel: Parcel) => [
  parcel.mortgagePlaceCity,
  parcel.mortgagePlaceCounty,
  parcel.mortgagePlaceTownship,
]

/** Resolves when all these parcels' places have names; one that was stored will do. */
export function askPlaceNames(parcels: Parcel[]): Promise<unknown> {
  const unnamed = parcels.filter((parcel) => !placeOf(parcel).every(Boolean))
  return Promise.all(unnamed.flatMap(placeCodes).map(placeName))
}

/** The names that have come; until then those that the parcel has brought. */
export function placeTexts(parcel: Parcel) {
  return {
    placeCityText: knownPlaceName(parcel.mortgagePlaceCity) || parcel.placeCityText,
    placeCountyText: knownPlaceName(parcel.mortgagePlaceCounty) || parcel.placeCountyText,
    placeTownshipText: knownPlaceName(parcel.mortgagePlaceTownship) || parcel.placeTownshipText,
  }
}

/** The registry gives no names, so a parcel that is looked up again keeps those of the `former`. */
export function withFormerNames(parcel: Parcel, former: Parcel[]): Parcel {
  const alike = former.find((each) => placeCodes(each).join() === placeCodes(parcel).join())
  return alike && !parcel.placeCityText ? { ...parcel, ...placeTexts(alike) } : parcel
}

/** City, county and township. */
export const placeOf = (parcel: Parcel) => Object.values(placeTexts(parcel))

/** Each township's forestry department takes the application once: the first parcel stands for it. */
export function onePerTownship(parcels: Parcel[]): Parcel[] {
  const firsts = new Map<string, Parcel>()
  for (const parcel of parcels) {
    const place = placeOf(parcel).join('/')
    if (!firsts.has(place)) firsts.set(place, parcel)
  }
  return [...firsts.values()]
}
