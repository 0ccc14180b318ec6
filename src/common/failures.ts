/** How failed calls end: what the server's words were, and who tells them to the member. */
import { showDialog } from '../host/dialogs'
import { HttpFailure } from '../host/http'
import { same } from './codes'
import type { Code } from './codes'

type Tell = (message: string) => unknown

const tellInDialog: Tell = (content) => showDialog({ title: '提示', content, showCancel: false })

/** The server has answered and refused. The message is meant for the member. */
export class Refusal extends Error {
  readonly tell: Tell

  constructor(message: string, tell = tellInDialog) {
    super(message)
    this.tell = tell
  }
}

/**
 * What a REST service answers, if it passes the test of the page that asks: a `code`, or a function
 * where success shows elsewhere. Any other answer is thrown as a refusal, which `endFailure` tells:
 * in a dialog, unless the page names another way, such as `showToast`.
 */
export async function accepted<Reply>(
  asked: Promise<Reply>,
  test: Code | ((reply: Reply) => unknown),
  tell?: Tell,
): Promise<Reply> {
  const reply = await asked
  const { code, msg } = Object(reply)
  if (typeof test === 'function' ? test(reply) : same(code, test)) return reply
  throw new Refusal(msg || '操作失败，请稍后再试', tell)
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
