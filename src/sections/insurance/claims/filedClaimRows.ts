/** The rows in which a claim on a filed insurance finds its parcels or households and tells their damage. */
import { isUnset } from '@/common/blank'
import { isGroup } from '@/sections/insurance/dictionaries'
import type { Offer } from '@/sections/insurance/dictionaries'
import type { OpenedForm } from '@/sections/insurance/form'
import { HOUSEHOLD, insuredGrids, PARCEL, riskGrid } from '@/sections/insurance/grid/grids'
import {
  areaColumn,
  subjectColumn,
  warrantColumns,
} from '@/sections/insurance/groups/householdRows'
import type { Household, ListedParcel } from '@/sections/insurance/insured'
import { figure, shown, starred, typed } from '@/sections/insurance/rows'
import type { RowOf } from '@/sections/insurance/rows'
import { CLAIM_WARRANT_TYPES } from '@/sections/insurance/warrants/warrants'
import { damageType, expectedDamageGrids } from './claimRows'
import type { DamageRow } from './damage'

/**
 * Two search fields, by card number and by warrant number, and the rows that present one parcel or
 * household of a filed insurance with its expected damage. Everything meets in `damageRowsOf`,
 * which tests the form for group and for specialty and calls one of four builders. The builders
 * for parcels share `parcelFacts`, those for households share the warrant and area columns. Each
 * is a function because the damage types on offer belong to the opened form.
 */
export const searchFields = [
  typed('证件号码', 'damageCardNumber', '请输入证件号码'),
  typed('权证编号', 'damageWarrantNumber', '请输入权证编号'),
]

/**
 * The code is a position in `CLAIM_WARRANT_TYPES`: "1" gives the second entry. The unset case must
 * come first, since `Number` turns null into 0, which would show the first type for a parcel that
 * has none.
 */
const warrantType = ({ warrantName }: ListedParcel) =>
  isUnset(warrantName) ? '' : CLAIM_WARRANT_TYPES[Number(warrantName)]

const parcelFacts: RowOf<ListedParcel>[] = [
  { label: '权证类型', text: warrantType },
  shown('权证编号', 'warrantNo'),
  shown('坐落', 'areaName'),
  shown('宗地号(单元号)', 'fkCollateralId'),
  shown('林种', 'linzhong'),
  shown('树种', 'zysz'),
  shown('宗地面积(亩)', 'mortgagePlaceArea'),
]

const forestParcel = (types: Offer): RowOf<ListedParcel>[] =>
  starred(
    typed('权利人', 'collateralUserName'),
    ...parcelFacts,
    typed('保险标的项目', 'mainRisk'),
    shown('投保面积(亩)', 'insuranceArea'),
    shown('保险金额(元)', 'insuranceAmount'),
    figure('预计受灾面积(亩)', 'damageArea'),
    damageType('damageType', types),
  )

/**
 * Unlike in a forest parcel, only the holder and the facts pass through `starred`; the grids stay
 * outside it.
 */
const specialtyParcel = (types: Offer): RowOf<ListedParcel>[] => [
  ...starred(shown('权利人', 'collateralUserName'), ...parcelFacts),
  riskGrid('保险标的项目', ['mainRisk', '', ''], 'shown'),
  riskGrid('投保面积(亩)', PARCEL.area, 'shown'),
  ...expectedDamageGrids(PARCEL, types, 'shown'),
]

/**
 * `DAMAGE_AREA` is also the field that `filedClaimSentence` totals for a forest group, so the two
 * must change together.
 */
const forestHousehold = (types: Offer): RowOf<Household>[] => [
  shown('权利人', 'NAME'),
  ...warrantColumns,
  typed('林种', 'LZ', '请输入林种'),
  typed('树种', 'SZ', '请输入树种'),
  areaColumn,
  subjectColumn,
  figure('投保面积(亩)', 'MAIN_AREA', '请输入投保面积(亩)'),
  figure('保险金额(元)', 'INSURANCE_AMOUNT', '请输入保险金额(元)'),
  figure('预计受灾面积(亩)', 'DAMAGE_AREA', '请输入预计受灾面积(亩)'),
  damageType('DAMAGE_TYPE', types),
  ...insuredGrids(true),
]

/**
 * The label has to follow the spread, or the plain one from `shown` would win. It puts the
 * household's name into the label itself and leaves it out where `NAME` is null.
 */
const specialtyHousehold = (types: Offer): RowOf<Household>[] => [
  ...starred(
    { ...shown('权利人', 'NAME'), label: ({ NAME }: Household) => `权利人${NAME ?? ''}` },
    ...warrantColumns,
    shown('林种', 'LZ'),
    shown('树种', 'SZ'),
    areaColumn,
  ),
  riskGrid('保险标的项目', HOUSEHOLD.subject, 'shown'),
  riskGrid('投保面积(亩)', HOUSEHOLD.area, 'shown'),
  ...expectedDamageGrids(HOUSEHOLD, types, 'number'),
  ...insuredGrids(true),
]

export function damageRowsOf({ form, dictionaries: { sztype } }: OpenedForm): RowOf<DamageRow>[] {
  if (isGroup(form))
    return form.isTsInsurance ? specialtyHousehold(sztype) : forestHousehold(sztype)
  return form.isTsInsurance ? specialtyParcel(sztype) : forestParcel(sztype)
}
