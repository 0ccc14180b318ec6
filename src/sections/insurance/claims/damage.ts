/** The rows of a claim on a filed insurance: which of them show, and which count. */
import { isUnset } from '@/common/blank'
import type { Field } from '@/components/form/records'
import { HOUSEHOLD, PARCEL } from '@/sections/insurance/grid/grids'
import type { Household, ListedParcel } from '@/sections/insurance/insured'

/** A parcel of an individual, or a household of a group. */
export type DamageRow = ListedParcel & Household

export interface DamageRows {
  /** One for each insured parcel or household, as they were loaded. */
  damageRows: DamageRow[]
  /** By the position of its row: a search has hidden it, or the member has deleted it. */
  standings: ('shown' | 'hidden' | 'deleted')[]
}

/** A household's additional damage types are filled in for the member, and so tell of no damage. */
const DAMAGE_FIELDS: Field<DamageRow>[] = [
  ...PARCEL.damageArea,
  ...PARCEL.damageType,
  ...HOUSEHOLD.damageArea,
  'DAMAGE_TYPE',
]

export const hasDamage = (row: DamageRow) => DAMAGE_FIELDS.some((field) => !isUnset(row[field]))

export function shownRows({ damageRows, standings }: DamageRows): DamageRow[] {
  return damageRows.filter((_, index) => standings[index] === 'shown')
}

export function deletedRows({ damageRows, standings }: DamageRows): DamageRow[] {
  return damageRows.filter((_, index) => standings[index] === 'deleted')
}

/** What the claim covers. Damage that a later search has hidden must not get lost. */
export function countedRows({ damageRows, standings }: DamageRows): DamageRow[] {
  return damageRows.filter(
    (row, index) =>
      standings[index] === 'shown' || (standings[index] === 'hidden' && hasDamage(row)),
  )
}

export function deleteRow({ damageRows, standings }: DamageRows, row: DamageRow): void {
  standings[damageRows.indexOf(row)] = 'deleted'
}

/** A number as a search compares it: letters' case and outer blanks don't count. */
const plain = (number: unknown) =>
  String(number ?? '')
    .trim()
    .toUpperCase()

/** Searches all rows, the deleted ones too. Without a text it changes nothing, and says so. */
export function searchRows(claim: DamageRows, idNumber: string, warrantNo: string): boolean {
  const [identity, warrant] = [plain(idNumber), plain(warrantNo)]
  if (!identity && !warrant) return false
  claim.standings = claim.damageRows.map((row, index) => {
    const isFound = plain(row.idNumber).includes(identity) && plain(row.warrantNo).includes(warrant)
    if (isFound) return 'shown'
    return claim.standings[index] === 'deleted' ? 'deleted' : 'hidden'
  })
  return true
}
