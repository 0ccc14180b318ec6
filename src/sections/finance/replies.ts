/** How the finance services say yes and no. No two of their operations do it in the same way. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { accepted, ifAny } from '@/common/answers'
import type { Tell } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import { listOf, serverWords } from '@/common/replies'

/** Tests of success that several operations share. */
export const hasNoErrorCode = (reply: ServerRecord) => same(reply.errorCode, 0)
export const hasInnerSuccess = (reply: ServerRecord) =>
  same(reply.code, 200) && same(reply.data?.code, 1)
export const isSuccessText = (_: ServerRecord, body: unknown) => body === 'success'

/** What the member reads when the registry has no certificate for a lookup. */
export const NOTHING_FOUND = '未查询到相关林权权属信息。'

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
  const worded = asked.then((body) => ({ body, msg: serverWords(body) }))
  return (await accepted(worded, ({ body }) => passes(Object(body), body), tell, fallback)).body
}

const hasMarkOfSuccess = (reply: ServerRecord) =>
  same(reply.code, 1) || same(reply.code, 200) || hasNoErrorCode(reply)

const hasMarkOfFailure = (reply: ServerRecord) => reply.code >= 400 || serverWords(reply)

/** For operations without a mark of success: a message or an error's code that comes with none fails. */
export function unlessRefused<Reply = ServerRecord>(asked: Promise<Reply>): Promise<Reply> {
  return financeAnswer(asked, (reply) => hasMarkOfSuccess(reply) || !hasMarkOfFailure(reply))
}

/** The record inside the administration's two wrappers. A success without one is no success. */
export async function innerRecord(asked: Promise<ServerRecord>): Promise<ServerRecord> {
  const reply = await financeAnswer(asked, ({ code, data }) => same(code, 200) && data?.data)
  return reply.data.data
}

const pageIn = (reply: ServerRecord): ServerRecord => reply.data ?? reply

function rowsIn<Row>(reply: ServerRecord): Row[] {
  const { records, result, rows } = pageIn(reply)
  return listOf(records ?? result ?? rows)
}

/** One page of a list, under whichever names it comes. Where there are no rows, all may be missing. */
export async function listed<Row>(asked: Promise<ServerRecord>, pageSize: number, tell?: Tell) {
  const answered = accepted(asked, ({ errorCode }) => !Number(errorCode), tell)
  const data = (await ifAny(answered, rowsIn<Row>, tell)) ?? []
  const { total, totalPages } = pageIn(await answered)
  return { data, count: total ?? (Number(totalPages) || 0) * pageSize }
}
