/** Reading what servers send, which may be anything. */
import type { ServerRecord } from './records'

/** A record with one of these, or its copy, would throw wherever it is turned into a text. */
const HARMFUL_KEYS = ['toString', '__proto__']

/** Reads the JSON text of a reply. Throws, as `JSON.parse` does, when it can't be read. */
export function parseReply(text: string): unknown {
  return JSON.parse(text, function (this: unknown, key, value: unknown) {
    if (HARMFUL_KEYS.includes(key)) return undefined
    // A list within a list is one row of a table, whose values are known by their places.
    return isListOfRows(value) && !Array.isArray(this) ? withoutNullRows(value) : value
  })
}

/** Servers leave null where a row was deleted, and one such row would break whatever draws the list. */
function isListOfRows(value: unknown): value is (object | null)[] {
  return Array.isArray(value) && value.every((entry) => typeof entry === 'object')
}

const sentLengths = new WeakMap<unknown[], number>()

function withoutNullRows(sent: unknown[]): unknown[] {
  const rows = sent.filter(Boolean)
  if (rows.length < sent.length) sentLengths.set(rows, sent.length)
  return rows
}

/** How many rows a list had as the server sent it: a page with a null row is still a full one. */
export const rowsSent = (rows: unknown[]) => sentLengths.get(rows) ?? rows.length

/** The rows of a list. Whatever else stands in its place counts as an empty one. */
export function listOf<Row = ServerRecord>(value: unknown): Row[] {
  return Array.isArray(value) ? value : []
}

/** The record in a JSON text; undefined when that can't be read. */
export function recordIn(text: unknown): ServerRecord | undefined {
  try {
    return Object(parseReply(String(text)))
  } catch {
    return undefined
  }
}

/** The longest body that is still a sentence for the member. */
const LONGEST_SENTENCE = 200

/** Words for a member are Chinese. */
export const CHINESE = /[\u4e00-\u9fff]/

/** Such words, and neither a page nor a record that was cut off. */
const SENTENCE = /^[^<[{]*[\u4e00-\u9fff]/

/** "操作成功" and the like, also with an advice behind it, but not "提交不成功". */
const SUCCESS = /^[^不未没]*成功([\s!！。，,~]|$)|^(ok|success)$/i

/** "该业务已办理成功，请勿重复提交" and the like say why nothing was done. */
const REASON = /[已先].*成功.*(勿|不可|不能|不得|无需|再)/s

export const saysSuccess = (words: string) => SUCCESS.test(words) && !REASON.test(words)

/**
 * Why a REST service has refused. The inner message comes first: the administration passes on the
 * refusals of other services inside a success of its own, whose "操作成功" explains no failure.
 */
export function serverWords(body: unknown): string {
  const isSentence =
    typeof body === 'string' && SENTENCE.test(body) && body.length <= LONGEST_SENTENCE
  const { data, errorMsg, msg } = isSentence ? { msg: body } : Object(body)
  const words = [data?.msg, errorMsg, msg].map((each) => String(each ?? ''))
  return words.find((each) => each && !saysSuccess(each)) ?? ''
}

/** The REST and file services have no code for a sign-in that has ended, only words. */
export const SIGN_IN_AGAIN = /重新登录/

export function asksToSignIn(reply: unknown): boolean {
  return [Object(reply).msg, serverWords(reply)].some((words) => SIGN_IN_AGAIN.test(words))
}
