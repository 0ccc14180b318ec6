import { formChecker } from '@/common/formChecker'
import type { Rule } from '@/common/rules'
import { useAction } from '@/components/page/useAction'
import type { Action, ActionOptions } from '@/components/page/useAction'

/** A test that a record fails, and what the member then reads. */
export type Check<Form> = [
  fails: (form: Form) => unknown,
  message: string | ((form: Form) => string),
]

/** A rule set as checks, for a form whose fields bear the names that the rules know. */
export function checksOf(rules: Rule[]): Check<Record<string, unknown>>[] {
  return rules.map((rule) => [(form) => !formChecker.check(form, [rule]), rule.errorMsg])
}

/** The message of the first check that the record fails; the order is the order of the checks. */
export function firstFailure<Form>(form: Form, checks: Check<Form>[]): string | undefined {
  const message = checks.find(([fails]) => fails(form))?.[1]
  return typeof message === 'function' ? message(form) : message
}

interface SubmitOptions<Form, Result> extends Omit<ActionOptions<void, Result>, 'check' | 'run'> {
  form: Form
  /** Puts what the member has typed in order before it is checked. */
  prepare?: (form: Form) => void
  checks?: Check<Form>[]
  send: (form: Form) => Promise<Result>
}

/** Checks a form, shows the first failure as a toast, and otherwise sends it as an action. */
export function useSubmit<Form, Result = unknown>(
  options: SubmitOptions<Form, Result>,
): Action<void> {
  const { form, prepare, checks = [], send } = options
  return useAction<void, Result>({
    ...options,
    check() {
      prepare?.(form)
      return firstFailure(form, checks)
    },
    run: () => send(form),
  })
}
