/** Rows of several columns: the three risks of specialty insurance, and the insured of a household. */
import type { Field } from '@/components/form/records'
import type { Household, HouseholdField, ListedParcel } from '@/sections/insurance/insured'
import type { NamedRow, RowOf } from '@/sections/insurance/rows'
import GridRow from './GridRow.vue'
import type { Cell, Head } from './GridRow.vue'

type CellKind = Cell['kind']

/** Of the main risk and of the additional risks A and B. */
export type RiskFields<Name extends string> = readonly [main: Name, a: Name, b: Name]

/** As parcels name them. */
export const PARCEL = {
  subject: ['mainRisk', 'deputyRiskA', 'deputyRiskB'],
  subjectName: ['mainRisk', 'deputyRiskAName', 'deputyRiskBName'],
  area: ['mainRiskArea', 'deputyRiskAreaA', 'deputyRiskAreaB'],
  amount: ['insuranceAmount', 'deputyAmountA', 'deputyAmountB'],
  damageArea: ['damageArea', 'damageAreaA', 'damageAreaB'],
  damageType: ['damageType', 'damageTypeA', 'damageTypeB'],
  damageName: ['damageTypeName', 'damageTypeNameA', 'damageTypeNameB'],
} as const satisfies Record<string, RiskFields<Field<ListedParcel>>>

/** As the households of a group name them. */
export const HOUSEHOLD = {
  subject: ['MAIN_PROJECT', 'FJ_PROJECT', 'FJT_PROJECT'],
  area: ['MAIN_AREA', 'FJ_AREA', 'FJT_AREA'],
  amount: ['INSURANCE_AMOUNT', 'INSURANCE_AMOUNT_FJ', 'INSURANCE_AMOUNT_FJT'],
  damageArea: ['DAMAGE_AREA', 'DAMAGE_AREA_FJ', 'DAMAGE_AREA_FJT'],
  damageType: ['DAMAGE_TYPE', 'DAMAGE_TYPE_FJ', 'DAMAGE_TYPE_FJT'],
  damageName: ['DAMAGE_TYPE_TEXT', 'DAMAGE_TYPE_FJ_TEXT', 'DAMAGE_TYPE_FJT_TEXT'],
} as const satisfies Record<string, RiskFields<HouseholdField>>

const RISKS = [
  { name: '主险', hint: '主险' },
  { name: '附加险A', hint: '附加险' },
  { name: '附加险B', hint: '附加险' },
]

function grid(label: string, heads: Head[], cells: Cell[]): NamedRow<never> {
  return { label, control: GridRow, height: 2.5, props: (record) => ({ record, heads, cells }) }
}

interface RiskGridOptions {
  /** Where the additional risks have another kind of cell than the main one. */
  additional?: CellKind
  /** Stands over the additional risks. */
  head?: string
}

/** The empty name leaves a cell empty. */
export function riskGrid<Name extends string>(
  label: string,
  fields: RiskFields<Name | ''>,
  main: CellKind,
  { additional = main, head = '附件险' }: RiskGridOptions = {},
): NamedRow<Name> {
  const cells = fields.map((field, risk) => ({
    ...RISKS[risk]!,
    field,
    kind: risk === 0 ? main : additional,
  }))
  return grid(label, [{ text: '主险' }, { text: head, span: 2 }], cells)
}

const headOf = ({ name }: Cell): Head => ({ text: name })

/** Who is insured in a household, and where an indemnity goes. */
export function insuredGrids(isOpen: boolean): RowOf<Household>[] {
  const cell = (name: string, field: HouseholdField, kind: CellKind = 'text'): Cell => ({
    name,
    field,
    kind: isOpen ? kind : 'shown',
  })
  const pairs = [
    [cell('姓名', 'NAME'), { ...cell('证件号码', 'CARDNUMBER'), wide: true }],
    [{ ...cell('银行账号', 'BANK_ACCOUNT', 'number'), wide: true }, cell('开户行', 'BANK_NAME')],
  ]
  return pairs.map((cells) => grid('被保险人', cells.map(headOf), cells))
}
