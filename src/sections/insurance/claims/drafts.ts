/**
 * What a claim keeps of its rows over a reload. A group has hundreds of them, with other people's
 * identity and bank numbers, which stay off the device.
 */
import { toRaw } from 'vue'
import type { Field } from '@/components/form/records'
import type { DraftOptions } from '@/components/form/useDraft'
import type { InsuranceForm } from '@/sections/insurance/form'
import type { Household } from '@/sections/insurance/insured'
import { pick } from '@/services/fields'
import type { DamageRow, DamageRows } from './damage'
import type { FiledClaim } from './filedClaim'

/** Gives the form a field that is worked out when the draft is written, and taken when it comes back. */
function addKeptField<Kept>(form: object, get: () => Kept, set: (kept: Kept) => void): void {
  Object.defineProperty(form, 'keptRows', { enumerable: true, get, set })
}

interface KeptRow {
  key: string
  standing: DamageRows['standings'][number]
  entered: object
}

/** The claim may have been saved in another window meanwhile, so a position alone tells no row. */
function keyOf({ ID, mortgagePlaceNo }: DamageRow, position: number): string {
  return String(ID ?? `${position} ${mortgagePlaceNo}`)
}

/** Its rows are read again anyway, so only what the member has done to them is kept. */
export function filedClaimDraft(form: DamageRows): DraftOptions<FiledClaim> {
  const loaded = toRaw(form).damageRows.map((row) => ({ ...row }))

  function keptRows(): KeptRow[] {
    const { damageRows, standings } = toRaw(form)
    return damageRows.flatMap((row, position) => {
      const standing = standings[position]!
      const fields = Object.keys(row) as Field<DamageRow>[]
      const changed = fields.filter((field) => row[field] !== loaded[position]![field])
      if (standing === 'shown' && changed.length === 0) return []
      return { key: keyOf(row, position), standing, entered: pick(row, changed) }
    })
  }

  function restore(kept: KeptRow[]): void {
    const keys = loaded.map(keyOf)
    for (const { key, standing, entered } of kept) {
      const position = keys.indexOf(key)
      if (position < 0) continue
      form.standings[position] = standing
      Object.assign(form.damageRows[position]!, entered)
    }
  }

  addKeptField(form, keptRows, restore)
  return { without: ['damageRows', 'standings'] }
}

/** The platform has these from the sheet; the claim only shows them. */
const NO_NUMBERS: Household = { CARDNUMBER: '', BANK_ACCOUNT: '', LXFS: '' }

/** No operation gives its imported rows back, so they are kept, but without those numbers. */
export function productClaimDraft(form: InsuranceForm): DraftOptions<InsuranceForm> {
  addKeptField(
    form,
    () => form.insuredBidList.map((row) => ({ ...row, ...NO_NUMBERS })),
    (households) => (form.insuredBidList = households),
  )
  return { without: ['insuredBidList'] }
}
