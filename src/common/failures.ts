/** How failed calls end: what the server's words were, and who tells them to the member. */
import { isCommandUnderWay } from '@/host/commands'
import { showDialog, showToast } from '@/host/dialogs'
import { HttpFailure } from '@/host/http'
import { topPage } from '@/host/pageStack'

const PLAIN_FAILURE = '操作失败，请稍后再试'

/** Words that mark a message as meant for engineers. */
const TECHNICAL_WORDS =
  /JDBC|SQL|HESSION|HESSIAN|DS|ERROR|NULL|CONNECT|无法获取连接|异常|未知|执行器|包头/i

export function isTechnical(message: string): boolean {
  return TECHNICAL_WORDS.test(message)
}

/** Whether a server's message tells a member anything. */
export function isReadable(message: string): boolean {
  return message.trim() !== '' && !message.startsWith('API[') && !isTechnical(message)
}

/** The number of a parcel or a certificate may spell a technical word: "580102020100GJ00072DSY". */
const NUMBERS = /[A-Z]*\d[\dA-Z]*/g

/** As `isReadable`, for the REST services, whose refusals name such numbers. */
export function isReadableRefusal(message: string): boolean {
  return isReadable(message.replace(NUMBERS, '0'))
}

/** What a call rejects with when the server has failed instead of answering. */
export function statusFailure(code: string, status: number): string {
  return `API[${code}]: 状态码异常！(${status})`
}

export type Tell = (message: string) => unknown

export const tellInDialog: Tell = (content) =>
  showDialog({ title: '提示', content, showCancel: false })

/** For a refusal that the member doesn't read: the page shows the failure in its place. */
export function silently(): void {}

/**
 * Called as a request goes out; later tells whether its failure still concerns the member. That of a
 * command always does, that of a read only while they look at the page that asked.
 */
export function whileItConcerns(isCommand = false): () => boolean {
  if (isCommand || isCommandUnderWay()) return () => true
  const page = topPage.value
  return () => topPage.value === page
}

/** The server has answered and refused. The message is meant for the member. */
export class Refusal extends Error {
  readonly tell: Tell

  constructor(message: string, tell = tellInDialog) {
    super(message)
    this.tell = tell
  }
}

/** The answer was no success, and gave no reason. The message is the app's own. */
class Unexplained extends Refusal {}

/**
 * A refusal in the server's words, or in those of the app where the server has given none that a
 * member can read.
 */
export function refusalWith(words: string, tell?: Tell, fallback = ''): Refusal {
  if (isReadableRefusal(words)) return new Refusal(words, tell)
  return new Unexplained(fallback || PLAIN_FAILURE, tell)
}

/**
 * Whether it is certain that a failed command has not been carried out: only after a refusal in words
 * that a member can read. Without an answer, or with one that says nothing, nobody here can tell.
 */
export function isOutcomeKnown(reason: unknown): boolean {
  if (reason instanceof Refusal) return !(reason instanceof Unexplained)
  return typeof reason === 'string' && isReadable(reason)
}

/**
 * Ends a failed call where nothing is left to do. The member reads a refusal here; of everything
 * else the transport has already told them. What only a fault in our own code can throw goes to the
 * console.
 */
export function endFailure(reason: unknown): void {
  if (reason instanceof Refusal) reason.tell(reason.message)
  else if (reason instanceof Error && !(reason instanceof HttpFailure)) console.error(reason)
}

/** As `endFailure`, for what a member has asked for: they always read that it has failed. */
export function endAskedFailure(reason: unknown): void {
  endFailure(reason)
  const isTold =
    reason instanceof Refusal || reason instanceof HttpFailure || isOutcomeKnown(reason)
  if (!isTold) showToast(PLAIN_FAILURE, { duration: 2000 })
}
