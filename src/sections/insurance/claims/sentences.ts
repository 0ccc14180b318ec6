/** What a claim covers. No sentence speaks of an indemnity: that is for the insurer to work out. */
import { sumOf } from '@/common/sums'
import type { Field } from '@/components/form/records'
import { isGroup } from '@/sections/insurance/dictionaries'
import { parcelsOf, total, warrantsOf } from '@/sections/insurance/form'
import type { InsuranceForm } from '@/sections/insurance/form'
import { HOUSEHOLD, PARCEL } from '@/sections/insurance/grid/grids'
import type { RiskFields } from '@/sections/insurance/grid/grids'
import type { Damage, Household, HouseholdField, ParcelField } from '@/sections/insurance/insured'
import { joined, sentence } from '@/sections/insurance/sentence'
import type { Sentence } from '@/sections/insurance/sentence'
import { countedRows } from './damage'
import type { FiledClaim } from './filedClaim'

/** The number of warrants and of parcels, and the area of the parcels. */
type Extent = [warrants: unknown, parcels: unknown, area: unknown]
/**
 * Words the summary of a claim: its warrants and parcels, the insured area and amount, and the
 * expected damage. `filedClaimSentence` and `productClaimSentence` gather the figures, from the
 * filed record's `tipInfo` or as totals over the rows, and hand them on as an `Extent` with the
 * insured values. `ofForest` then names one figure for each quantity, while `ofSpecialty` splits
 * it into a main and an additional share.
 */
type Shares = [main: unknown, additional: number]

function ofForest(
  [warrants, parcels, area]: Extent,
  insured: unknown,
  amount: unknown,
  damaged: number,
) {
  return joined(
    sentence`本次理赔申请共涉及权属证${warrants}本，${parcels}宗地，宗地面积${area}亩，`,
    sentence`投保面积${insured}亩，保险金额${amount}元，预计受灾面积${damaged}亩，`,
  )
}

/**
 * The first field belongs to the main risk, all others to the additional ones. Rows with 10, 4, 2
 * and 5, 1, 0 give 15 and 7.
 */
function sharesOf<Row>(rows: Row[], [main, ...additional]: RiskFields<Field<Row>>): Shares {
  return [total(rows, main), total(rows, ...additional)]
}

/**
 * The whole is added up here from the two shares, so 15 and 7 read as 22, then 15, then 7. A
 * missing main share leaves its place blank instead of printing "undefined".
 */
function byRisk(lead: string, unit: string, [main, additional]: Shares): Sentence {
  return joined(
    [lead, String(sumOf([main, additional])), `${unit}，`],
    ['其中主险', String(main ?? ''), `${unit}，`],
    ['附加险', String(additional), `${unit}，`],
  )
}

/**
 * Parcels and households both keep amount and damage under the names in `PARCEL`, so `rows` can be
 * either. Their insured areas have different names, which is why the caller works out that share.
 */
function ofSpecialty([warrants, parcels, area]: Extent, insured: Shares, rows: Damage[]) {
  return joined(
    sentence`本次理赔申请共涉及权证${warrants}本，${parcels}宗地，宗地面积${area}亩，`,
    byRisk('投保面积', '亩', insured),
    byRisk('保险金额', '元', sharesOf(rows, PARCEL.amount)),
    byRisk('预计受灾面积', '亩', sharesOf(rows, PARCEL.damageArea)),
  )
}

/**
 * The two field names are parameters because a filed household has them in capitals and an
 * imported one doesn't.
 */
function ofForestGroup(
  rows: Household[],
  amount: HouseholdField,
  damaged: HouseholdField,
): Sentence {
  // Each household counts as one warrant and one parcel: 12 rows read as 12 of both.
  const extent: Extent = [rows.length, rows.length, total(rows, 'AREA')]
  return ofForest(extent, total(rows, 'MAIN_AREA'), total(rows, amount), total(rows, damaged))
}

/** A specialty group has none. */
export function filedClaimSentence(form: FiledClaim): Sentence | undefined {
  if (isGroup(form) && form.isTsInsurance) return undefined
  const rows = countedRows(form)
  if (isGroup(form)) return ofForestGroup(rows, 'INSURANCE_AMOUNT', 'DAMAGE_AREA')

  const { qzNum, dyzdNum, placeArea, tbArea, bsAmount } = form.tipInfo
  if (form.isTsInsurance) {
    // Only the additional share is taken from the rows; the main one is the record's `tbArea`.
    const [, additional] = sharesOf(rows, PARCEL.area)
    return ofSpecialty([qzNum, dyzdNum, placeArea], [tbArea, additional], rows)
  }
  // Parcels and their area follow the counted rows here, whereas the warrants, the insured area
  // and the amount come from the record.
  const extent: Extent = [qzNum, rows.length, total(rows, 'mortgagePlaceArea')]
  return ofForest(extent, tbArea, bsAmount, total(rows, 'damageArea'))
}

export function productClaimSentence(form: InsuranceForm): Sentence {
  const warrants = warrantsOf(form)
  const parcels = parcelsOf(form)
  const households = form.insuredBidList
  const extent: Extent = [warrants.length, parcels.length, total(warrants, 'mortgageTotalArea')]

  if (form.isTsInsurance) {
    return isGroup(form)
      ? ofSpecialty(extent, sharesOf(households, HOUSEHOLD.area), households)
      : ofSpecialty(extent, sharesOf(parcels, PARCEL.area), parcels)
  }
  // A forest group counts its extent from the households, so the one built above from warrants
  // plays no part.
  if (isGroup(form)) return ofForestGroup(households, 'insuranceAmount', 'damageArea')
  const sum = (field: ParcelField) => total(parcels, field)
  return ofForest(extent, sum('insuranceArea'), sum('insuranceAmount'), sum('damageArea'))
}
