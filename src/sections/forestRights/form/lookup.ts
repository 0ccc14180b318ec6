/** A parcel gets its place, area, term and trees from the registry alone. */
import { accepted } from '@/common/answers'
import { same } from '@/common/codes'
import { emptyTexts } from '@/common/records'
import { $mallR386 } from '@/services/market'
import type { Parcel, RegistryEntry, Transferor } from './application'
import { LEVELS } from './places'

const REGISTRY_FIELDS: (keyof RegistryEntry)[] = [
  'warrantNum',
  ...LEVELS.map(({ code }) => code),
  'detailAdress',
  'forestSpecies',
  'area',
  'tenurePeriod',
  'rightType',
  'mainTree',
]
const PLACE_NAMES = LEVELS.map(({ name }) => name)

/** The letters of a unit number tell the rights. The first entry that occurs in it holds. */
const RIGHTS = [
  ['MSY', '2,5,6'],
  ['DSY', '1,2'],
  ['DS', '1'],
  ['DY', '2'],
  ['MS', '2,5'],
  ['MY', '2,6'],
] as const

export function rightAttributeOf(unitNumber: string): string | undefined {
  return RIGHTS.find(([letters]) => unitNumber.includes(letters))?.[1]
}

/** Empties all that a lookup has brought, so that it can't be sent for another parcel. */
export function forgetLookup(parcel: Parcel): void {
  Object.assign(parcel, emptyTexts(['rightAttribute', ...REGISTRY_FIELDS, ...PLACE_NAMES]))
}

/** Fills a parcel from the registry, and tells whether it is known there. */
export async function queryWarrantInfoNum(parcel: Parcel, holder: Transferor): Promise<boolean> {
  parcel.rightAttribute = rightAttributeOf(String(parcel.unitNumber)) ?? parcel.rightAttribute
  const asked = $mallR386.queryWarrantNum({
    warrantType: parcel.warrantType,
    warrantNum: parcel.unitNumber,
    userName: holder.respondentName,
    cardNumber: holder.carNumber,
  })
  // That a parcel is unknown may be told by an error inside the success.
  const { data } = await accepted(asked, ({ code }) => same(code, 200))
  const entry: unknown = same(data?.code, 0) && data.data?.[0]
  if (!(entry instanceof Object)) {
    forgetLookup(parcel)
    return false
  }
  const known = REGISTRY_FIELDS.map((field) => [field, Reflect.get(entry, field)])
  Object.assign(parcel, Object.fromEntries(known), emptyTexts(PLACE_NAMES))
  return true
}
