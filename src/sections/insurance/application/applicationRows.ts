/** The rows that only applications have. */
import type { Row } from '@/components/rows/rows'
import { byPosition } from '@/sections/finance/dictionaries'
import type { Dictionaries } from '@/sections/insurance/dictionaries'
import type { Holder, OpenedForm, Warrant } from '@/sections/insurance/form'
import { PARCEL, riskGrid } from '@/sections/insurance/grid/grids'
import {
  areaUnitRow,
  figure,
  onlyWhen,
  patternRow,
  shown,
  starred,
  typed,
} from '@/sections/insurance/rows'
import type { FormRow, RowOf } from '@/sections/insurance/rows'
import { warrantRows } from '@/sections/insurance/warrants/warrantRows'
import { APPLICATION_WARRANT_TYPES, isOtherPerson } from '@/sections/insurance/warrants/warrants'

/**
 * The number of households borrows its condition from `areaUnitRow`, so the two rows appear and
 * vanish together. A change to that condition moves both.
 */
export function kindRows(dictionaries: Dictionaries): FormRow[] {
  return [
    patternRow(dictionaries),
    ...starred(shown('投保险种', 'name')),
    areaUnitRow,
    {
      ...figure('投保户数', 'insuranceHouse', '请输入投保户数'),
      when: areaUnitRow.when,
      locked: 'never',
    },
  ]
}

/**
 * `forest` is worked into labels and hints: with 商品林 the second row reads 全县商品林总面积(亩). The three
 * starred rows are the ones that `checksWith` demands of a county; the insured project has neither
 * a star nor a check there, so a new star needs a check as well.
 */
export function countyRows(forest: string): FormRow[] {
  return [
    ...starred(
      typed(`${forest}地域名称`, 'gylArea', '请输入地域名称'),
      figure(`全县${forest}总面积(亩)`, 'linquanArea', `请输入全县${forest}总面积`),
    ),
    typed('保险标的项目', 'insureProject', '请输入保险标的项目'),
    ...starred(figure('拟投保面积(亩)', 'insureGylArea', '请输入拟投保面积')),
  ]
}

export const descriptionRows: FormRow[] = [
  { label: '团体投保描述:', field: 'insuranceDescribe', control: 'lines' },
]

/** Who the rights holder is, unless it is the insured party. */
export const holderRows: RowOf<Holder>[] = onlyWhen(
  isOtherPerson,
  starred(
    typed('权利人名称', 'collateralUserName', '请输入权利人名称'),
    { label: '证件类型', field: 'idType', choices: byPosition(['身份证', '统一社会信用代码']) },
    typed('证件号码', 'collateralUserIdentity', '请输入证件号码'),
  ),
)

/**
 * Specialty risks need grids, since a main risk stands beside additional ones; otherwise two plain
 * rows for the main risk are enough. Only the subject grid receives the dictionary of additional
 * risks, because there they are chosen, while the area grid takes numbers. Both grids get the same
 * `head`.
 */
export function insuredWarrantRows(
  { form, dictionaries }: OpenedForm,
  withAdditionalRisks: boolean,
): Row<Warrant>[] {
  const head = '附加险'
  const riskRows = withAdditionalRisks
    ? [
        riskGrid('保险标的项目', PARCEL.subject, 'text', { additional: dictionaries.fjx, head }),
        riskGrid('拟投保面积(亩)', PARCEL.area, 'number', { head }),
      ]
    : [
        typed('保险标的项目', 'mainRisk', '请输入保险标的项目'),
        figure('拟投保面积(亩)', 'mainRiskArea', '请输入拟投保面积'),
      ]
  // The risk rows are handed over rather than appended, so `warrantRows` decides where they stand
  // among the rows of a warrant.
  return warrantRows(form, { types: APPLICATION_WARRANT_TYPES, typeField: 'warrantName', riskRows })
}
