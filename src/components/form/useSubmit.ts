import { nextTick, ref } from 'vue'
import { endAskedFailure } from '@/common/failures'
import { useAction } from '@/components/page/useAction'
import type { Action, ActionOptions } from '@/components/page/useAction'
import { runCommand } from '@/host/commands'
import { usePage } from '@/host/pageHooks'
import { isOpen } from '@/host/pageStack'
import type { Check } from './checks'
import { passes } from './flaw'
import { useDoubt } from './unknownOutcome'
import type { ListAddress } from './unknownOutcome'
import { useDraft } from './useDraft'
import type { DraftOptions } from './useDraft'
import { leaveField, useInputLock } from './useInputLock'

interface SubmitOptions<Form, Result, Answer> extends Omit<
  ActionOptions<void, Result>,
  'check' | 'run'
> {
  /** A reactive record that stays the same object as long as the form is shown. */
  form: Form
  /** A question that comes even before the checks. With false the run ends without a word. */
  first?: () => Promise<boolean>
  /** Puts what the member has typed in order before it is checked. */
  prepare?: (form: Form) => void
  checks?: Check<Form>[]
  /**
   * A step between the checks and the sending: it asks the platform, a pop-up or another page. With
   * false the run ends without a word; any other answer goes to `send`.
   */
  before?: (form: Form) => Answer | false | Promise<Answer | false>
  send: (form: Form, answer: Answer) => Promise<Result>
  /** The address of the list that shows the record, where sending it again would make a second one. */
  list?: ListAddress
  /** false for what isn't worth keeping over a reload, or only looks something up. */
  draft?: DraftOptions<Form> | false
}

/**
 * Checks a form and sends it as an action. Of a failed check the member reads the message and sees
 * the row. From the checks on the form takes no input. Until it has been sent, what they have filled
 * in survives a reload, and so does a doubt whether it has arrived.
 */
export function useSubmit<Form extends object, Result = unknown, Answer = void>(
  options: SubmitOptions<Form, Result, Answer>,
): Action<void> {
  const { form, first, prepare, checks = [], before, send, after, lock = ref(false) } = options
  const page = usePage()
  const draft = options.draft === false ? undefined : useDraft(form, options.draft)
  const doubt = draft && useDoubt(options.list)
  const asking = ref(false)
  let answer: Answer

  const action = useAction<void, Result>({
    ...options,
    lock,
    ask: options.ask && (() => (doubt?.isOpen() ? undefined : options.ask!())),
    // What ends with its page, such as a sign-in, leaves nothing to look for.
    failed: options.failed ?? (options.endsWithPage ? undefined : doubt?.failed),
    async run() {
      draft?.keep()
      doubt?.noteList()
      const result = await send(form, answer)
      draft?.forget()
      doubt?.settle()
      return result
    },
    async after(result) {
      await after?.(result)
      // What the page has noted in the form since, such as the new id, is no input of the member.
      draft?.forget()
    },
  })

  const isBusy = () => asking.value || action.busy
  // A look-up takes its values at once, and the member goes on meanwhile.
  const holdsForm = Boolean(draft || before)
  if (holdsForm) useInputLock(isBusy)

  function passesChecks(): boolean {
    prepare?.(form)
    return passes(page, form, checks)
  }

  /** With false the run ends. */
  async function getReady() {
    return (!doubt || (await doubt.maySend())) && before?.(form)
  }

  async function submit(): Promise<void> {
    if (first && (lock.value || !(await first()))) return
    // A field may change its value as it is left, and that must be checked too.
    if (holdsForm && leaveField()) await nextTick()
    if (lock.value || !passesChecks()) return
    lock.value = asking.value = true
    try {
      const given = await runCommand(getReady)
      if (given === false || !isOpen(page)) return
      answer = given as Answer
    } catch (reason) {
      return endAskedFailure(reason)
    } finally {
      lock.value = asking.value = false
    }
    return action()
  }

  const state = { busy: { get: isBusy }, locked: { get: () => action.locked } }
  return Object.defineProperties(submit, state) as Action<void>
}
