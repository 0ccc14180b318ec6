import { failureOf } from './checks'
import type { Check } from './checks'

/** The message of the first check that the form fails. */
export function firstFailure<Form>(form: Form, checks: Check<Form>[]): string | undefined {
  return failureOf(form, checks)?.text
}
