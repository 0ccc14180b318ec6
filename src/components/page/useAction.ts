import { ref, watch } from 'vue'
import type { Ref } from 'vue'
import { endAskedFailure } from '@/common/failures'
import { pause } from '@/common/pause'
import { showDialog, showToast } from '@/host/dialogs'
import type { DialogOptions, ToastOptions } from '@/host/dialogs'
import { isOnTop, usePage } from '@/host/pageHooks'
import { back, livePages } from '@/host/pageStack'
import type { OpenPage } from '@/host/pageStack'

type Toast = string | ({ text: string } & ToastOptions)

export interface ActionOptions<Subject, Result> {
  /** What speaks against it, such as a missing field. The member reads that, and nothing runs. */
  check?: (subject: Subject) => string | undefined
  /** The question before it: its text, or the whole dialog. Without one the action runs at once. */
  ask?: (subject: Subject) => string | DialogOptions
  /** Resolves only with a success: REST replies go through `accepted`. */
  run: (subject: Subject) => Promise<Result>
  /** Shared by actions of which only one may run at a time, such as those that save a form. */
  lock?: Ref<boolean>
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
  /** It is busy itself, or another action with the same lock is. */
  readonly locked: boolean
}

/**
 * Ask, do, tell, go on. From the tap until the last step has run, further taps do nothing, so two
 * fast taps are one request. When the member has opened another page meanwhile, it goes back once
 * they return.
 */
export function useAction<Subject = void, Result = unknown>(
  options: ActionOptions<Subject, Result>,
): Action<Subject> {
  const page = usePage()
  const busy = ref(false)
  const lock = options.lock ?? ref(false)

  async function act(subject: Subject): Promise<void> {
    if (lock.value) return
    const failure = options.check?.(subject)
    if (failure) return showToast(failure, { duration: 2000 })
    lock.value = busy.value = true
    try {
      if (await confirmed(subject)) await carryOut(subject)
    } catch (reason) {
      endAskedFailure(reason)
    } finally {
      lock.value = busy.value = false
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
    await leave(page, options.pages)
  }

  const state = { busy: { get: () => busy.value }, locked: { get: () => lock.value } }
  return Object.defineProperties(act, state) as Action<Subject>
}

/** Goes back from a page as soon as it is the one shown; one that has been closed needs nothing. */
async function leave(page: OpenPage, pages?: number): Promise<void> {
  const isCovered = () => !isOnTop(page) && livePages.value.includes(page)
  if (isCovered()) await new Promise((resolve) => watch(isCovered, resolve, { once: true }))
  if (isOnTop(page)) back(pages)
}

function tell(toast: Toast): void {
  if (typeof toast === 'string') showToast(toast)
  else showToast(toast.text, toast)
}
