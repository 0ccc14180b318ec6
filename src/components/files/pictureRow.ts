/** Pictures of cards and licences as a row of `FormRows`. */
import type { Field } from '@/components/form/records'
import type { FieldRowOf } from '@/components/rows/rows'
import PictureSlots from './PictureSlots.vue'
import { administrationFiles } from './uploads'

export interface Slot<Form> {
  field: Field<Form>
  label: string
  /** The kind of picture, by which `DocumentTile` draws the empty tile. */
  type?: string
}

/** The administration's records name these two alike. */
export const CARD_SIDES = [
  { field: 'linkmanIdCardFront', label: '身份证正面', type: '101' },
  { field: 'linkmanIdCardBack', label: '身份证反面', type: '102' },
] as const

export function pictureRow<Form>(
  slots: readonly Slot<NoInfer<Form>>[],
  service = administrationFiles(),
): FieldRowOf<Form> {
  return { control: PictureSlots, star: true, props: (record) => ({ record, slots, service }) }
}
