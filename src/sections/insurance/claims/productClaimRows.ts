/** The rows in which a claim on a product tells what was insured and its damage. */
import type { OpenedForm } from '@/sections/insurance/form'
import { HOUSEHOLD, insuredGrids, PARCEL, riskGrid } from '@/sections/insurance/grid/grids'
import {
  areaColumn,
  closingColumns,
  leadingColumns,
  mainRiskColumns,
  signatureColumn,
} from '@/sections/insurance/groups/householdRows'
import type { Household, Parcel } from '@/sections/insurance/insured'
import { figure, typed } from '@/sections/insurance/rows'
import type { RowOf } from '@/sections/insurance/rows'
import { damageType, expectedDamageGrids } from './claimRows'

/**
 * Gives the rows in which the member enters the insured risks and the expected damage, for each
 * parcel of an individual or each imported household of a group. Both functions split on
 * `isTsInsurance`: specialty insurance gets grids that cover its several risks, other insurance a
 * single field for each figure. `productClaim.ts` and `sentences.ts` read the same field names, so
 * a rename has to reach them too.
 */
export function claimedRiskRows({
  form,
  dictionaries: { sztype, fjx },
}: OpenedForm): RowOf<Parcel>[] {
  if (form.isTsInsurance) {
    return [
      riskGrid('保险标的项目', PARCEL.subject, 'text', { additional: fjx }),
      riskGrid('投保面积(亩)', PARCEL.area, 'number'),
      ...expectedDamageGrids(PARCEL, sztype, 'number'),
    ]
  }
  return [
    typed('保险标的项目', 'mainRisk', '请输入保险标的项目'),
    figure('投保面积(亩)', 'insuranceArea', '请输入投保面积'),
    figure('保险金额(元)', 'insuranceAmount', '请输入保险金额'),
    figure('预计受灾面积(亩)', 'damageArea', '请输入预计受灾面积'),
    damageType('damageType', sztype),
  ]
}

/** The sheet's columns have capitals; what the member adds to them bears the names of a parcel. */
export function importedHouseholdRows({
  form,
  dictionaries: { sztype },
}: OpenedForm): RowOf<Household>[] {
  // `entryOf` picks `lz` and `sz` in small letters for the request, so what is typed here must
  // land under these names.
  const leading = [
    ...leadingColumns,
    typed('林种', 'lz', '请输入林种'),
    typed('树种', 'sz', '请输入树种'),
    areaColumn,
  ]
  if (form.isTsInsurance) {
    // Subject and area lie under the sheet's names, the damage under a parcel's, where
    // `ofSpecialty` looks for it in households as well.
    return [
      ...leading,
      riskGrid('保险标的项目', HOUSEHOLD.subject, 'text'),
      riskGrid('投保面积(亩)', HOUSEHOLD.area, 'number'),
      ...expectedDamageGrids(PARCEL, sztype, 'number'),
      ...insuredGrids(true),
      signatureColumn,
    ]
  }
  return [
    ...leading,
    ...mainRiskColumns,
    figure('保险金额', 'insuranceAmount', '请输入保险金额'),
    figure('预计受灾面积', 'damageArea', '请输入预计受灾面积'),
    damageType('damageType', sztype),
    ...closingColumns,
  ]
}
