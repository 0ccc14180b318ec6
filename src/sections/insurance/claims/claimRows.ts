/** The rows that both kinds of claim have. */
import type { Offer } from '@/sections/insurance/dictionaries'
import { documentsRow, FLAG } from '@/sections/insurance/files'
import { riskGrid } from '@/sections/insurance/grid/grids'
import type { RiskFields } from '@/sections/insurance/grid/grids'
import { picked } from '@/sections/insurance/rows'

export const materialRows = [documentsRow('其它材料', FLAG.otherMaterials)]

/**
 * Name is inferred as the literal field name, so the same row serves records that call their
 * damage type differently.
 */
export const damageType = <Name extends string>(field: Name, types: Offer) =>
  picked('受灾类型', field, types)

/** The last three grids of a specialty claim. */
export function expectedDamageGrids<Name extends string>(
  fields: Record<'amount' | 'damageArea' | 'damageType', RiskFields<Name>>,
  types: Offer,
  sums: 'shown' | 'number',
) {
  // The sums argument reaches the amounts alone. The damaged areas are numbers in either case, and
  // the types are picked from the given list.
  return [
    riskGrid('保险金额(元)', fields.amount, sums),
    riskGrid('预计受灾面积(亩)', fields.damageArea, 'number'),
    riskGrid('受灾类型', fields.damageType, types),
  ]
}
