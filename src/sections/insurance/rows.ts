/** The kinds of row from which the tables of this section are made. */
import { isUnset } from '@/common/blank'
import type { ServerRecord } from '@/common/records'
import type { Field } from '@/components/form/records'
import RowCaption from '@/components/rows/RowCaption.vue'
import { repeated } from '@/components/rows/rows'
import type { FieldRowOf, RepeatedRowOf } from '@/components/rows/rows'
import { positionIn } from './dictionaries'
import type { Dictionaries, Offer } from './dictionaries'
import type { InsuranceForm } from './form'

export type AnyRow = FieldRowOf<ServerRecord>

/** Of an application or a claim. */
export type FormRow = FieldRowOf<InsuranceForm>

/** A row that remembers the names of its fields, so that a table can hold them against its record. */
export interface NamedRow<Name extends string> extends AnyRow {
  field?: Name
}

export type RowOf<Subject> = NamedRow<Field<Subject>>

export function shown<Name extends string>(label: string, field: Name, unit = ''): NamedRow<Name> {
  return { label, field, text: (record) => (isUnset(record[field]) ? '' : record[field] + unit) }
}

export function typed<Name extends string>(
  label: string,
  field: Name,
  hint?: string,
): NamedRow<Name> {
  return { label, field, hint }
}

/** Brings up the number keys. */
export function figure<Name extends string>(
  label: string,
  field: Name,
  hint?: string,
): NamedRow<Name> {
  return { label, field, hint, control: 'number' }
}

export function picked<Name extends string>(
  label: string,
  field: Name,
  choices: Offer,
): NamedRow<Name> {
  return { label, field, choices, props: { load: choices.load } }
}

/** Names the rows below it. */
export function caption(label: string): NamedRow<never> {
  return { label, control: RowCaption }
}

export const starred = <Name extends string>(...rows: NamedRow<Name>[]): NamedRow<Name>[] =>
  rows.map((row) => ({ ...row, star: true }))

export function onlyWhen<Name extends string>(
  holds: (record: ServerRecord) => unknown,
  rows: NamedRow<Name>[],
): NamedRow<Name>[] {
  return rows.map((row) => ({
    ...row,
    when: (record, place) => holds(record) && (row.when?.(record, place) ?? true),
  }))
}

type Boxes = Parameters<typeof repeated<ServerRecord, string>>[1]

/** Unfolded, each box takes a screen or more, and a longer list would bury what follows it. */
const LONGEST_OPEN_LIST = 10

export const isLong = (list: unknown[]) => list.length > LONGEST_OPEN_LIST

/** A box for each record of a list that the member can't add to; nothing while it is empty. */
export function boxes<Name extends string>(
  field: Name,
  options: Boxes,
): RepeatedRowOf<{ [name in Name]?: object[] }> {
  return repeated<ServerRecord, string>(field, {
    folded: (_, { owner }) => isLong(owner[field]),
    ...options,
    when: (owner: ServerRecord) => owner[field].length > 0,
  })
}

/** Once the platform knows the record, it stays an individual's or a group's. */
export function patternRow({ pattern }: Dictionaries): FormRow {
  return {
    label: '投保方式',
    field: 'pattern',
    star: true,
    choices: pattern,
    props: (form) => ({ name: pattern[form.insuranceIndex]?.text }),
    locked: (form) => form.insuranceId,
    changed: (form) => (form.insuranceIndex = positionIn(pattern, form.pattern)),
  }
}

export const AREA_UNITS = { 1: '以县为单位', 2: '以乡为单位', 3: '以村为单位' }

export const areaUnitRow: FormRow = {
  label: '团队投保区域',
  field: 'insuranceArea',
  star: true,
  choices: AREA_UNITS,
  when: (form) => form.insuranceIndex > 0,
}
