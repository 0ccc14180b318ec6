/** What a form tests before it is sent: a list of checks, in the order in which they are made. */
import { isblank, isOnlySpace, isUnset } from '@/common/blank'
import { formChecker } from '@/common/formChecker'
import type { Rule } from '@/common/rules'
import type { Field, ItemOf, ListField, Place } from './records'

/** A test that a record fails. */
type Test<Form, Owner> = (form: Form, place: Place<Owner>) => unknown

/** The fields for which tests such as `unset` were made. */
const testedFields = new WeakMap<object, string>()

interface Words {
  text: string
  /** How long the member reads it, in ms. */
  duration?: number
}

export interface Failure extends Words {
  field?: string
  /** The record that has failed, and those that hold it up to the form. */
  records: [failed: object, ...owners: object[]]
  /** Makes the same test again. */
  persists: () => boolean
}

/**
 * A test, what the member reads when the record fails it, and the field whose row then comes into
 * sight; or several checks in one, as `eachOf` makes them.
 */
export type Check<Form, Owner = unknown> =
  | [
      fails: Test<Form, Owner>,
      message: string | Words | ((form: Form, place: Place<Owner>) => string),
      field?: Field<Form>,
    ]
  | CheckGroup<Form, Owner>

type CheckGroup<Form, Owner = unknown> = (form: Form, place: Place<Owner>) => Failure | undefined

/** A test of one field, whose check needs no third entry. */
export function fieldIs<Form, Name extends Field<Form>>(
  field: Name,
  fails: (value: Form[Name]) => unknown,
): Test<Form, unknown> {
  return atRow(field, (form: Form) => fails(form[field]))
}

/** A test that speaks of the row with this name, which need not be a field of the form. */
export function atRow<Fails extends object>(name: string, test: Fails): Fails {
  testedFields.set(test, name)
  return test
}

/** Absent, null or the empty text. */
export const unset = <Form>(field: Field<NoInfer<Form>>) =>
  fieldIs<Form, Field<Form>>(field, isUnset)
/** As `unset`, and also 0, false and an empty list. */
export const blank = <Form>(field: Field<NoInfer<Form>>) =>
  fieldIs<Form, Field<Form>>(field, isblank)
/** As `unset`, and also nothing but white space. */
export const onlySpace = <Form>(field: Field<NoInfer<Form>>) =>
  fieldIs<Form, Field<Form>>(field, isOnlySpace)

/** The checks of each record of a list: all of them for one record before any for the next. */
export function eachOf<Form, Name extends ListField<Form>>(
  field: Name,
  checks: NoInfer<Check<ItemOf<Form[Name]>, Form>[]>,
): CheckGroup<Form> {
  return (owner) => {
    const items = (owner[field] ?? []) as ItemOf<Form[Name]>[]
    for (const [index, item] of items.entries()) {
      const failure = item && findFailure(item, checks, { index, owner })
      if (failure) return heldBy(owner, failure)
    }
    return undefined
  }
}

/** The checks of the one record that a field holds, such as the applicant of an application. */
export function within<Form, Name extends Field<Form>>(
  field: Name,
  checks: NoInfer<Check<Form[Name], Form>[]>,
): CheckGroup<Form> {
  return (owner) => {
    const failure = findFailure(owner[field], checks, { index: 0, owner })
    return failure && heldBy(owner, failure)
  }
}

/** Checks that are made only for some records, such as those of an organisation. */
export function onlyIf<Form, Owner = unknown>(
  applies: NoInfer<Test<Form, Owner>>,
  checks: NoInfer<Check<Form, Owner>[]>,
): CheckGroup<Form, Owner> {
  return (form, place) => (applies(form, place) ? findFailure(form, checks, place) : undefined)
}

/** A rule set as checks, for a form whose fields bear the names that the rules know. */
export function checksOf(rules: Rule[]): CheckGroup<Record<string, unknown>>[] {
  return rules.map(
    (rule) => (form) =>
      failureOf(form, [[() => !formChecker.check(form, [rule]), rule.errorMsg, rule.name]]),
  )
}

/** The first check that the form fails. */
export function failureOf<Form>(form: Form, checks: NoInfer<Check<Form>[]>): Failure | undefined {
  return findFailure(form, checks, { index: 0, owner: undefined })
}

function findFailure<Form, Owner>(
  form: Form,
  checks: Check<Form, Owner>[],
  place: Place<Owner>,
): Failure | undefined {
  for (const check of checks) {
    if (typeof check === 'function') {
      const failure = check(form, place)
      if (failure) return failure
      continue
    }
    const [fails, message, field = testedFields.get(fails)] = check
    const persists = () => Boolean(fails(form, place))
    if (!persists()) continue
    const told = typeof message === 'function' ? message(form, place) : message
    const words = typeof told === 'string' ? { text: told } : told
    return { ...words, field, records: [form as object], persists }
  }
  return undefined
}

function heldBy(owner: unknown, failure: Failure): Failure {
  return { ...failure, records: [...failure.records, owner as object] }
}
