/** Tells the answers of the REST services from what a gateway or a broken server says in their place. */
import { isReadableRefusal, statusFailure } from '@/common/failures'
import { CHINESE, parseReply, serverWords, SIGN_IN_AGAIN } from '@/common/replies'
import type { HttpAnswer } from '@/host/http'

/** An error page, a record that was cut off, or a gateway's line. A web address is none of these. */
const BREAKDOWN = /^\s*[<[{]|^[\w\s.,:-]*(gateway|unavailable|error)/i

/**
 * The body of an answer: a record, a list or a text. Of an error only a refusal in words is handed on,
 * with nothing that a page could take for a success. All else rejects, as a transaction's status does.
 */
export async function restBody(path: string, answer: HttpAnswer<string>): Promise<unknown> {
  const body = parsed(answer.body)
  const status = statusOf(answer, body)
  if (typeof body !== 'string' || !BREAKDOWN.test(body)) {
    if (status < 300) return body
    const msg = serverWords(body)
    if (isRefusal(msg)) return { code: status, msg }
  }
  return Promise.reject(statusFailure(path, status))
}

function parsed(text: string): unknown {
  try {
    return parseReply(text)
  } catch {
    return text.trim()
  }
}

/** A server's own error record names its status, also where a gateway has passed it on with 200. */
function statusOf(answer: HttpAnswer<string>, body: unknown): number {
  const { status, error } = Object(body)
  return error && status >= 400 ? Number(status) : answer.status
}

function isRefusal(words: string): boolean {
  if (SIGN_IN_AGAIN.test(words)) return true
  return CHINESE.test(words) && isReadableRefusal(words)
}
