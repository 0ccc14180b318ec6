/** A form as a table of rows in the order of the screen, which `FormRows` draws. */
import type { Component, InjectionKey, ShallowRef, Slots } from 'vue'
import type { ServerRecord } from '@/common/records'
import type { Choices } from '@/components/fields/choices'
import type { Field, ItemOf, ListField, Place } from '@/components/form/records'

/** A value, or how it follows from the row's record. */
type Derived<Value, Form, Owner> = Value | ((record: Form, place: Place<Owner>) => Value)

export type Control =
  | 'text'
  | 'number'
  | 'tel'
  | 'email'
  | 'password'
  | 'lines'
  | 'choice'
  | 'radio'
  | 'choices'
  | 'day'
  | 'minute'
  | 'month'
  | 'year'

interface AnyRow<Form, Owner> {
  /** The row shows only while this holds; its field keeps its value. */
  when?: (record: Form, place: Place<Owner>) => unknown
  /** Without it the row is locked with the form. A test of its own has the last word. */
  locked?:
    | 'always'
    | 'never'
    | ((record: Form, place: Place<Owner> & { locked: boolean }) => unknown)
}

export interface FieldRowOf<Form, Owner = unknown> extends AnyRow<Form, Owner> {
  label?: Derived<string, Form, Owner>
  field?: Field<Form>
  /**
   * A text unless there are `choices`. Any field with `v-model`, `label`, `required` and `disabled`
   * will do too, such as `DocumentField`.
   */
  control?: Control | Component
  /** What else the control takes: `service`, `start`, `end`, `title`, listeners such as `onSent`. */
  props?: Derived<Record<string, unknown>, Form, Owner>
  /** Draws the star and checks nothing. */
  star?: Derived<boolean, Form, Owner>
  hint?: Derived<string, Form, Owner>
  choices?: Derived<Choices, Form, Owner>
  unit?: string
  maxlength?: number
  /** In the place of a control: the row only shows this, or its `hint` where this is empty. */
  text?: (record: Form, place: Place<Owner>) => string | number | null | undefined
  /** In the place of a control: the slot of this name draws the value or, without a label, the row. */
  slot?: string
  /** The slot of this name goes into the control: a button behind its value, a note below pictures. */
  beside?: string
  /** How many plain rows high it is, for the space that is kept until it is drawn. */
  height?: number
  /** Runs when the member has changed the field, not when the page has. */
  changed?: (record: Form, place: Place<Owner>) => unknown
}

interface Boxes<Item, Form, Owner> extends AnyRow<Form, Owner> {
  /** A text is followed by the box's number: "流出方" gives "流出方1". */
  title: Derived<string, Item, Form>
  /** The address of a small picture before each title. */
  icon?: string
  rows: readonly Row<Item, Form>[]
  /** A new record. Without it nothing can be added or taken away; undefined declines this once. */
  fresh?: (owner: Form) => Item | undefined
  /** The caption of the button that adds one; otherwise "增加" and the title. */
  add?: string
  /** The caption of the button that takes one away; otherwise "删除". */
  remove?: string
  /** Which records can be taken away, also where none can be added. */
  removable?: Derived<boolean, Item, Form>
  /** With so few records none can be taken away. */
  min?: number
  /** With so many none can be added. */
  max?: number
  /** The question before a record is taken away; without one it goes at once. */
  ask?: Derived<string, Item, Form>
  removed?: (item: Item, owner: Form) => unknown
  /** The field that is false while a box is folded, where that travels with the record. */
  openField?: Field<Item>
  /** Whether a box begins folded. */
  folded?: Derived<boolean, Item, Form>
  /** What a folded box tells of its record, such as a name. */
  summary?: (item: Item) => string | undefined
}

export interface RepeatedRowOf<Form, Owner = unknown> extends AnyRow<Form, Owner> {
  /** It never has one. With this said, the type check names a misspelt `field` of the other rows. */
  label?: undefined
  field: string
  boxes: Boxes<ServerRecord, unknown, unknown>
}

export type Row<Form, Owner = unknown> = FieldRowOf<Form, Owner> | RepeatedRowOf<Form, Owner>

/** A list of records as boxes to add, fold and take away. `locked` speaks of adding and taking away. */
export function repeated<Form, Name extends ListField<Form>, Owner = unknown>(
  field: Name,
  { when, locked, ...boxes }: NoInfer<Boxes<ItemOf<Form[Name]>, Form, Owner>>,
): RepeatedRowOf<Form, Owner> {
  // The types have been checked here; what draws the boxes takes any record.
  return { field, when, locked, boxes: boxes as unknown as RepeatedRowOf<Form>['boxes'] }
}

/** What a slot of `FormRows` gets. A page that wants types names them: `RowSlot<Parcel, Owner>`. */
export interface RowSlot<
  Form = ServerRecord[string],
  Owner = ServerRecord[string],
> extends Place<Owner> {
  record: Form
  locked: boolean
}

/** For the space that is kept for rows not yet drawn, in px. */
export const ROW_HEIGHT = 51

/** What all rows of a form share, however deep they stand. */
export const FORM: InjectionKey<{ locked: () => boolean; slots: ShallowRef<Slots> }> =
  Symbol('form')

/** About how many rows of the boxes around a list stand above it. */
export const ROWS_ABOVE: InjectionKey<number> = Symbol('rows above')

/** Lets what stands in a box add a record of its own making to the same list, such as a copy. */
export const ADD_BOX: InjectionKey<(item: ServerRecord) => void> = Symbol('add box')

export function derive<Value, Form, Owner>(
  given: Derived<Value, Form, Owner>,
  record: Form,
  place: Place<Owner>,
): Value {
  return typeof given === 'function'
    ? (given as (record: Form, place: Place<Owner>) => Value)(record, place)
    : given
}

/** About how many rows a record takes, with the records within it. */
export function rowCount(rows: readonly Row<ServerRecord>[], record: ServerRecord): number {
  let count = 0
  for (const row of rows) {
    count += ('height' in row && row.height) || 1
    if (!('boxes' in row)) continue
    for (const item of record[row.field] ?? []) count += 1 + rowCount(row.boxes.rows, item ?? {})
  }
  return count
}

export function isLocked<Form>(
  { locked: rule }: AnyRow<Form, unknown>,
  record: Form,
  place: Place,
  locked: boolean,
): boolean {
  if (typeof rule === 'function') return Boolean(rule(record, { ...place, locked }))
  return rule ? rule === 'always' : locked
}
