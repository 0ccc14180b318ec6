/** The rows of a warrant with its parcels. Each form puts its own rows for the risks into a parcel. */
import type { Field } from '@/components/form/records'
import type { Row } from '@/components/rows/rows'
import { byPosition } from '@/sections/finance/dictionaries'
import type { InsuranceForm, Warrant } from '@/sections/insurance/form'
import type { Parcel } from '@/sections/insurance/insured'
import { boxes, figure, shown, starred } from '@/sections/insurance/rows'
import type { RowOf } from '@/sections/insurance/rows'
import { placeTexts } from './warrants'

/**
 * The caller's risk rows land between the area and the tree rows. They don't pass through
 * `starred` here, so each form settles their marks itself. A place whose name isn't known adds
 * nothing to 坐落地, since `join` turns undefined into an empty string.
 */
function parcelRows(riskRows: RowOf<Parcel>[]): RowOf<Parcel>[] {
  const rows = [
    ...starred(
      shown('宗地单元编号', 'mortgagePlaceNo'),
      shown('宗地面积', 'mortgagePlaceArea', '亩'),
    ),
    ...riskRows,
    ...starred(
      shown('林种', 'linzhong'),
      shown('树种', 'zysz'),
      { ...figure('树龄', 'network'), unit: '年' },
      { ...figure('平均密度', 'zhushu'), unit: '（株/亩）' },
      shown('东至', 'dongzhi'),
      shown('西至', 'xizhi'),
      shown('北至', 'beizhi'),
      shown('南至', 'nanzhi'),
      { label: '坐落地', text: (parcel) => Object.values(placeTexts(parcel)).join('') },
      shown('坐落村', 'mortgagePlaceVillage'),
    ),
  ]
  // Comes last and covers the risk rows too, so a `locked` that a form sets on a row of its own is
  // overridden here.
  return rows.map((row) => ({ ...row, locked: 'never' }))
}

/** What was found for one number must not be sent for another. */
function forgetFound(warrant: Partial<Warrant>): void {
  // Changes the warrant in place but leaves its number and type. A number next to an empty
  // `collateralId` is what `hasEntries` counts as typed by the member.
  Object.assign(warrant, { collateralId: '', mortgageTotalArea: '', mortgageList: [] })
}

interface Options {
  /**
   * Their order matters: `byPosition` makes the choices, and a warrant stores the position, so new
   * types belong at the end.
   */
  types: string[]
  /** The field that keeps the chosen type. */
  typeField: Field<Warrant>
  riskRows: RowOf<Parcel>[]
}

export function warrantRows(form: InsuranceForm, options: Options): Row<Warrant>[] {
  return [
    ...starred(
      { label: '权证类型', field: options.typeField, choices: byPosition(options.types) },
      {
        label: '权证编号',
        field: 'warrantNo',
        beside: 'lookUp',
        locked: () => !form.showWarrantSearchBtn,
        changed: forgetFound,
      },
      {
        label: '面积',
        // Before a lookup, and again after `forgetFound`, there is no area and the unit stands
        // alone.
        text: (warrant: Partial<Warrant>) => `${warrant.mortgageTotalArea ?? ''}(单位：亩)`,
      },
    ),
    boxes('mortgageList', {
      title: '宗地',
      rows: parcelRows(options.riskRows),
      summary: (parcel: Parcel) => parcel.mortgagePlaceNo?.toString(),
    }),
  ]
}
