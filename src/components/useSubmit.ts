import { showToast } from '../host/dialogs'
import { useAction } from './useAction'
import type { Action, ActionOptions } from './useAction'

/** A test that a record fails, and what the member then reads. */
export type Check<Form> = [fails: (form: Form) => unknown, message: string]

/** The message of the first check that the record fails; the order is the order of the checks. */
export function firstFailure<Form>(form: Form, checks: Check<Form>[]): string | undefined {
  return checks.find(([fails]) => fails(form))?.[1]
}

interface SubmitOptions<Form, Result> extends Omit<ActionOptions<void, Result>, 'run'> {
  form: Form
  checks?: Check<Form>[]
  send: (form: Form) => Promise<Result>
}

/** Checks a form, shows the first failure as a toast, and otherwise sends it as an action. */
export function useSubmit<Form, Result = unknown>(
  options: SubmitOptions<Form, Result>,
): Action<void> {
  const { form, checks = [], send } = options
  const action = useAction<void, Result>({ ...options, run: () => send(form) })

  async function submit(): Promise<void> {
    const failure = firstFailure(form, checks)
    if (failure) showToast(failure)
    else await action()
  }
  return Object.defineProperty(submit, 'busy', { get: () => action.busy }) as Action<void>
}
