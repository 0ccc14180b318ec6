/**
 * A reload loses the answer to a command, but not the command. So each is marked in the browser's
 * session from its sending until the member has learnt its outcome.
 */
import { getCurrentInstance, onMounted, watch } from 'vue'
import { commandsAbandoned } from '@/host/commands'
import { isOnTop, usePage } from '@/host/pageHooks'
import { getOfSession, setOfSession } from '@/host/session'
import { draftKey } from '@/store/drafts'

/** The marks of commands whose answers can still come. */
const awaited = new Set<string>()
commandsAbandoned.on(() => awaited.clear())

const counts = new WeakMap<object, number>()

/** A mark that goes with its page. The commands of a component are told apart by their order. */
export function usePageMark(): string {
  const component = getCurrentInstance()!
  const count = (counts.get(component) ?? 0) + 1
  counts.set(component, count)
  // oxlint-disable-next-line no-underscore-dangle -- the name that the compiler takes from the file
  return draftKey(usePage(), `command ${count} of ${component.type.__name}`)
}

export function setMark(mark: string): void {
  awaited.add(mark)
  setOfSession(mark, true)
}

export function clearMark(mark: string): void {
  awaited.delete(mark)
  setOfSession(mark, undefined)
}

/** Runs when the page is shown and the answer to a marked command has been lost. */
export function onAnswerLost(mark: string, tell: () => unknown): void {
  const page = usePage()
  async function look(isShown: boolean) {
    if (!isShown || awaited.has(mark) || !getOfSession(mark)) return
    awaited.add(mark)
    await tell()
    clearMark(mark)
  }
  onMounted(() => watch(() => isOnTop(page), look, { immediate: true }))
}
