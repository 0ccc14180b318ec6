/** What the sheet tells of a household, which the forms only show. */
import { HOUSEHOLD, riskGrid } from '@/sections/insurance/grid/grids'
import type { Household } from '@/sections/insurance/insured'
import { shown } from '@/sections/insurance/rows'
import type { RowOf } from '@/sections/insurance/rows'

export const warrantColumns = [
  shown('权证类型', 'TBLAREA'),
  shown('权证编号', 'GYLAREA'),
  shown('坐落', 'ZL'),
  shown('宗地号(单元号)', 'SPLAREA'),
]

/**
 * It ends with the rows of `warrantColumns`, so a change there shows here too.
 */
export const leadingColumns = [
  shown('被保险人名称', 'NAME'),
  shown('证件类型', 'ZJTYPE'),
  shown('证件号码', 'CARDNUMBER'),
  shown('贫困标识', 'PKBS'),
  shown('联系方式', 'LXFS'),
  ...warrantColumns,
]

export const areaColumn = shown('宗地面积(亩)', 'AREA')
export const subjectColumn = shown('保险标的项目', 'MAIN_PROJECT')
export const mainRiskColumns = [subjectColumn, shown('投保面积(亩)', 'MAIN_AREA')]
export const signatureColumn = shown('农户签字', 'SIGNATURE')
export const closingColumns = [
  shown('银行账号', 'BANK_ACCOUNT'),
  shown('开户行', 'BANK_NAME'),
  signatureColumn,
]

/** A household of an application. */
export function householdRows(isTsInsurance: boolean): RowOf<Household>[] {
  // All three cells of each grid are only shown, since `riskGrid` gives the additional risks the
  // main one's kind unless told otherwise.
  const risks = [
    riskGrid('保险标的项目', HOUSEHOLD.subject, 'shown'),
    riskGrid('拟投保面积(亩)', HOUSEHOLD.area, 'shown'),
  ]
  // The grids replace `mainRiskColumns` and don't join them: MAIN_PROJECT and MAIN_AREA are
  // already the grids' first cells and would otherwise appear twice.
  return [
    ...leadingColumns,
    areaColumn,
    ...(isTsInsurance ? risks : mainRiskColumns),
    ...closingColumns,
  ]
}
