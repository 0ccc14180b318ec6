/** How the finance services say yes and no. No two of their operations do it in the same way. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { accepted } from '@/common/failures'
import type { ServerRecord } from '@/common/records'

/** Tests of success that several operations share. */
export const hasNoErrorCode = (reply: ServerRecord) => same(reply.errorCode, 0)
export const hasInnerSuccess = (reply: ServerRecord) =>
  same(reply.code, 200) && same(reply.data?.code, 1)
export const isSuccessText = (_: ServerRecord, body: unknown) => body === 'success'

/** An error page, or a record that was cut off. */
const isMarkup = (body: string) => /^\s*[<[{]/.test(body)

/** What a gateway or a server that has broken down says in the place of the service. */
function isBreakdown(body: unknown): boolean {
  if (typeof body !== 'string') return Object(body).status >= 400
  return isMarkup(body) || /gateway|unavailable|error/i.test(body)
}

/** What the member reads when the registry has no certificate for a lookup. */
export const NOTHING_FOUND = '未查询到相关林权权属信息。'

/** The longest body that is still a sentence for the member, and no error page. */
const LONGEST_SENTENCE = 200

/**
 * Why a service has refused. The inner message comes first: the administration passes on the
 * refusals of the file service inside a success of its own.
 */
export function serverWords(body: unknown): string {
  if (typeof body === 'string') {
    return body.length > LONGEST_SENTENCE || isBreakdown(body) ? '' : body.trim()
  }
  const { code, data, errorMsg, msg } = Object(body)
  // What a wrapper says of its own success, "操作成功", explains no failure.
  const inner = same(data?.code, 1) ? '' : data?.msg
  return String(inner || errorMsg || (same(code, 200) ? '' : msg) || '')
}

/**
 * As `accepted`, with the server's words from wherever they stand, or else the `fallback`. The test
 * gets the reply as a record, whatever has come, and then as it came.
 */
export async function financeAnswer<Reply = ServerRecord>(
  asked: Promise<Reply>,
  test: Code | ((reply: ServerRecord, body: unknown) => unknown),
  fallback = '',
  tell?: (message: string) => unknown,
): Promise<Reply> {
  const passes = typeof test === 'function' ? test : ({ code }: ServerRecord) => same(code, test)
  const worded = asked.then((body) => ({ body, msg: serverWords(body) || fallback }))
  return (await accepted(worded, ({ body }) => passes(Object(body), body), tell)).body
}

const hasMarkOfSuccess = (reply: ServerRecord) =>
  same(reply.code, 1) || same(reply.code, 200) || hasNoErrorCode(reply)

/** For operations without a mark of success: a message that comes with none is a refusal. */
export function unlessRefused<Reply = ServerRecord>(asked: Promise<Reply>): Promise<Reply> {
  return financeAnswer(
    asked,
    (reply, body) => !isBreakdown(body) && (hasMarkOfSuccess(reply) || !serverWords(reply)),
  )
}

/** The record inside the administration's two wrappers. A success without one is no success. */
export async function innerRecord(asked: Promise<ServerRecord>): Promise<ServerRecord> {
  const reply = await financeAnswer(asked, ({ code, data }) => same(code, 200) && data?.data)
  return reply.data.data
}
