/**
 * The commands that a member has given and that are still under way. A command is often several
 * requests in a row, and each goes out with the sign-in of its moment. So when its member has gone,
 * nothing that it waits for ever comes: a mere failure could be caught, and the next step sent for
 * whoever is signed in by then.
 */
import { defineEvent } from './events'

let underWay = new Set<symbol>()
let ended = 0
/** Set only while a command takes its first step: that tells its request from any other. */
let onFirstRefusal: (() => void) | undefined

export const commandsAbandoned = defineEvent()

/** `onRefusal` learns that its first request is refused while the member is still reading why. */
export async function runCommand<Result>(
  run: () => Promise<Result>,
  onRefusal?: () => void,
): Promise<Result> {
  const command = Symbol('command')
  underWay.add(command)
  try {
    onFirstRefusal = onRefusal
    const running = run()
    onFirstRefusal = undefined
    return await running
  } finally {
    onFirstRefusal = undefined
    underWay.delete(command)
    ended++
  }
}

/** Called as a request goes out; gives what to call when it is refused. */
export function refusalListener(): (() => void) | undefined {
  return onFirstRefusal
}

/** What was read before this count last rose may no longer be true. */
export function commandsEnded(): number {
  return ended
}

export function isCommandUnderWay(): boolean {
  return underWay.size > 0
}

/** Stops every command at the step where it is. Their pages must close, since they stay busy. */
export function abandonCommands(): void {
  underWay = new Set()
  commandsAbandoned.emit()
}

/** For whatever a command may wait for: an answer, a dialog, a pause. */
export function unlessAbandoned<Value>(awaited: Promise<Value>): Promise<Value> {
  if (!isCommandUnderWay()) return awaited
  const commands = underWay
  return awaited.finally(() => (commands === underWay ? undefined : new Promise(() => {})))
}
