import { ref } from 'vue'
import { endFailure } from '../common/failures'
import { pause } from '../common/pause'
import { showDialog, showToast } from '../host/dialogs'
import type { DialogOptions, ToastOptions } from '../host/dialogs'
import { isOnTop, usePage } from '../host/pageHooks'
import { back } from '../host/pageStack'

type Toast = string | ({ text: string } & ToastOptions)

export interface ActionOptions<Subject, Result> {
  /** The question before it: its text, or the whole dialog. Without one the action runs at once. */
  ask?: (subject: Subject) => string | DialogOptions
  run: (subject: Subject) => Promise<Result>
  /** What the member reads after it has succeeded. */
  toast?: Toast
  /** What follows: reload a list, tell another page. */
  after?: (result: Result, subject: Subject) => unknown
  /** Goes back this many ms after the success. */
  back?: number
  /** How many pages to go back. */
  pages?: number
}

export interface Action<Subject> {
  (subject: Subject): Promise<void>
  readonly busy: boolean
}

/**
 * Ask, do, tell, go on. From the tap until the last step has run, further taps do nothing, so two
 * fast taps are one request. It goes back only if its page is still the one shown.
 */
export function useAction<Subject = void, Result = unknown>(
  options: ActionOptions<Subject, Result>,
): Action<Subject> {
  const page = usePage()
  const busy = ref(false)

  async function act(subject: Subject): Promise<void> {
    if (busy.value) return
    busy.value = true
    try {
      if (await confirmed(subject)) await carryOut(subject)
    } catch (reason) {
      endFailure(reason)
    } finally {
      busy.value = false
    }
  }

  async function confirmed(subject: Subject): Promise<boolean> {
    if (!options.ask) return true
    const question = options.ask(subject)
    const dialog = typeof question === 'string' ? { title: '提示', content: question } : question
    return (await showDialog(dialog)) === 'confirm'
  }

  async function carryOut(subject: Subject): Promise<void> {
    const result = await options.run(subject)
    if (options.toast) tell(options.toast)
    await options.after?.(result, subject)
    if (options.back === undefined) return
    await pause(options.back)
    if (isOnTop(page)) back(options.pages)
  }

  return Object.defineProperty(act, 'busy', { get: () => busy.value }) as Action<Subject>
}

function tell(toast: Toast): void {
  if (typeof toast === 'string') showToast(toast)
  else showToast(toast.text, toast)
}
