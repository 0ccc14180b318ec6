import { ref, watch } from 'vue'
import type { Ref } from 'vue'
import { endAskedFailure, endFailure, isOutcomeKnown, Refusal } from '@/common/failures'
import { pause } from '@/common/pause'
import { abandonCommands, runCommand } from '@/host/commands'
import { isOnline } from '@/host/device'
import { showDialog, showToast } from '@/host/dialogs'
import type { DialogOptions, ToastOptions } from '@/host/dialogs'
import { HttpFailure } from '@/host/http'
import { isOnTop, usePage } from '@/host/pageHooks'
import { reloadBelow } from '@/host/pageReload'
import { back, isOpen } from '@/host/pageStack'
import type { OpenPage } from '@/host/pageStack'
import { clearMark, onAnswerLost, setMark, usePageMark } from './underWay'

type Toast = string | ({ text: string } & ToastOptions)

export interface Failure {
  /** true: the server has refused it. false: it may have been carried out all the same. */
  known: boolean
  /** Absent after a reload. */
  reason?: unknown
}

export interface ActionOptions<Subject, Result> {
  /** What speaks against it, such as a missing field. The member reads that, and nothing runs. */
  check?: (subject: Subject) => string | undefined
  /** The question before it, if there is one: its text, or a whole dialog such as `deleteQuestion`. */
  ask?: (subject: Subject) => string | DialogOptions | undefined
  /** Resolves only with a success: REST replies go through `common/answers`. */
  run: (subject: Subject) => Promise<Result>
  /** Shared by actions of which only one may run at a time, such as those that save a form. */
  lock?: Ref<boolean>
  /** What the member reads after it has succeeded. */
  toast?: Toast
  /** What follows: reload a list, tell another page. The member may have left the page by then. */
  after?: (result: Result, subject: Subject) => unknown
  /**
   * What follows a failure. The member has been shown a refusal or the transport's notice, if there
   * is one; all else is for this function to say. It also runs, with an unknown outcome, when the page
   * comes back from a reload that has cut the command off. It doesn't where nothing was sent, because
   * the phone had no signal.
   */
  failed?: (failure: Failure) => unknown
  /** The session's key that marks it as under way, for a command whose mark must outlast its page. */
  mark?: string
  /**
   * The page below reloads after a success. It always does when it can't know by itself: after a
   * success that the member hasn't waited for, and when the outcome isn't known.
   */
  reloadsBelow?: boolean
  /** Who leaves the page has called it off: no further step runs. */
  endsWithPage?: boolean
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
  const { failed, mark = usePageMark() } = options

  async function act(subject: Subject): Promise<void> {
    if (lock.value) return
    const failure = options.check?.(subject)
    if (failure) return showToast(failure, { duration: 2000 })
    lock.value = busy.value = true
    try {
      if (await confirmed(subject)) await carryOut(subject)
    } catch (reason) {
      endFailure(reason)
    } finally {
      lock.value = busy.value = false
    }
  }

  async function confirmed(subject: Subject): Promise<boolean> {
    const question = options.ask?.(subject)
    if (!question) return true
    const dialog = typeof question === 'string' ? { title: '提示', content: question } : question
    return (await showDialog(dialog)) === 'confirm'
  }

  async function carryOut(subject: Subject): Promise<void> {
    let result: Result
    const unmark = () => clearMark(mark)
    // When it fails, the signal may be back.
    const hasSignal = isOnline()
    if (failed && hasSignal) setMark(mark)
    try {
      result = await runCommand(() => options.run(subject), unmark)
    } catch (reason) {
      if (!hasSignal && reason instanceof HttpFailure) return
      return fail(reason).finally(unmark)
    }
    unmark()
    const isLate = !isOpen(page) && !options.endsWithPage
    if (options.reloadsBelow || isLate) reloadBelow(page, options.pages)
    if (options.toast) tell(options.toast)
    await options.after?.(result, subject)
    if (options.back === undefined) return
    await pause(options.back)
    await leave(page, options.pages)
  }

  async function fail(reason?: unknown): Promise<void> {
    const known = isOutcomeKnown(reason)
    if (known) clearMark(mark)
    else reloadBelow(page, options.pages)
    if (!failed) return endAskedFailure(reason)
    // A refusal without words of its own would say that it has failed, which nobody knows.
    if (!(reason instanceof Refusal)) endFailure(reason)
    else if (known) await reason.tell(reason.message)
    await failed({ known, reason })
  }

  if (failed) onAnswerLost(mark, fail)

  if (options.endsWithPage) {
    const isLeft = () => busy.value && !isOpen(page)
    watch(isLeft, (left) => left && abandonCommands(), { flush: 'sync' })
  }

  const state = { busy: { get: () => busy.value }, locked: { get: () => lock.value } }
  return Object.defineProperties(act, state) as Action<Subject>
}

/** Goes back from a page as soon as it is the one shown; one that has been closed needs nothing. */
async function leave(page: OpenPage, pages?: number): Promise<void> {
  const isCovered = () => !isOnTop(page) && isOpen(page)
  if (isCovered()) await new Promise((resolve) => watch(isCovered, resolve, { once: true }))
  if (isOnTop(page)) back(pages)
}

function tell(toast: Toast): void {
  if (typeof toast === 'string') showToast(toast)
  else showToast(toast.text, toast)
}
