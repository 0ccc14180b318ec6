/**
 * How the platform's answers are read. Each of its services says yes, no and "there is none" in ways
 * of its own, so what an answer holds counts before any mark that it bears or lacks.
 *
 * A read names what it wants of the answer: `needed` where the page can't do without, `ifAny` where
 * the member may have none yet. A command has succeeded `unlessRefused`; where its success has a mark
 * of its own, it has to be `accepted`.
 *
 * Any other answer is thrown as a refusal, which `endFailure` tells: in a dialog, unless the page names
 * another way, such as `showToast`. The `fallback` stands in for words that the server hasn't given.
 */
import { isUnset } from './blank'
import { same } from './codes'
import type { Code } from './codes'
import { Refusal, refusalWith, silently, whileItConcerns } from './failures'
import type { Tell } from './failures'
import type { ServerRecord } from './records'
import { asksToSignIn, CHINESE, saysSuccess, serverWords } from './replies'

/** What a reader gets of an answer: it can be taken apart, also where nothing came. */
type Received<Reply> = NonNullable<Reply>

/**
 * The answer, if it passes the test: a `code`, unless `data` holds another service's refusal, or a
 * function where success shows elsewhere. None passes that asks to sign in again.
 */
export async function accepted<Reply>(
  asked: Promise<Reply>,
  test: Code | ((reply: Received<Reply>) => unknown),
  tell?: Tell,
  fallback?: string,
): Promise<Received<Reply>> {
  const concerns = whileItConcerns()
  const reply = ((await asked) ?? '') as Received<Reply>
  const passes = typeof test === 'function' ? test(reply) : hasCode(reply, test)
  if (passes && !asksToSignIn(reply)) return reply
  throw refusalWith(serverWords(reply), concerns() ? tell : silently, fallback)
}

/** The answer to a command, unless it says no: an empty one is a yes. */
export function unlessRefused<Reply>(asked: Promise<Reply>, tell?: Tell, fallback?: string) {
  return accepted(asked, (reply) => !saysNo(reply), tell, fallback)
}

/** What `find` gets out of the answer. Without it nothing is known, and the page offers to ask again. */
export async function needed<Reply, Wanted>(
  asked: Promise<Reply>,
  find: (reply: Received<Reply>) => Wanted,
  tell?: Tell,
  fallback?: string,
): Promise<NonNullable<Wanted>> {
  function isThere(reply: Received<Reply>) {
    const found = find(reply)
    // An empty list is an answer, unless it comes with a refusal. An empty record is none.
    return holds(reply, found) || (Array.isArray(found) && !saysNo(reply))
  }
  return find(await accepted(asked, isThere, tell, fallback))!
}

/**
 * As `needed`, but nothing where the answer is a success without it, or says in words that there is
 * none. After any other refusal, an empty answer or a success that tells of trouble there may be a
 * record all the same.
 */
export async function ifAny<Reply, Wanted>(
  asked: Promise<Reply>,
  find: (reply: Received<Reply>) => Wanted,
  tell?: Tell,
  fallback?: string,
): Promise<NonNullable<Wanted> | undefined> {
  const tellsOfIt = (reply: Received<Reply>) => holds(reply, find(reply)) || saysNone(reply)
  const reply = await accepted(asked, tellsOfIt, tell, fallback)
  const found = find(reply)
  return holds(reply, found) ? found! : undefined
}

/** The record that a transaction's answer holds, which has this key. */
export function recordOf<Wanted>({ data }: ServerRecord, key: keyof Wanted & string): Wanted {
  if (isUnset(data?.[key])) throw new Refusal(`The reply holds no ${key}`, silently)
  return data
}

function hasCode(reply: unknown, wanted: Code): boolean {
  const { code, data } = Object(reply)
  return same(code, wanted) && !(isInnerReply(data) && isError(data))
}

/**
 * Whether what was found is what was wanted. A record or a list shows that by itself, but a refusal may
 * stand in its place: that of another service, or the text of an error.
 */
function holds(reply: unknown, found: unknown): boolean {
  if (typeof found !== 'object') return Boolean(found) && !saysNo(reply)
  return Object.keys(found ?? {}).length > 0 && !isInnerRefusal(found)
}

/** A record may have a code of its own, but neither a message nor data. */
const isInnerReply = (record: unknown) => ['msg', 'data'].some((key) => key in Object(record))

const isInnerRefusal = (record: unknown) => isInnerReply(record) && saysNo(record)

const NONE =
  /(记录|数据|信息|资料|企业|机构|单位|用户|会员)不存在|(未|没有|没)(找|查|查询|检索)到|(找|查|查询)不到|查无|(无|没有)(此|该|相关)?(记录|数据|信息|资料)[!！。~]*$|(结果|数据)为空/

/** A service in trouble can't tell that there is none. "尚未维护资料" tells of none, "系统维护中" of trouble. */
const TROUBLE = /繁忙|异常|错误|失败|超时|(^|[^未先])维护|稍[后候]|权限/

function saysNone(reply: unknown): boolean {
  const words = serverWords(reply)
  if (NONE.test(words)) return true
  const isSuccess = typeof reply === 'object' && !saysNo(reply)
  return (isSuccess || /^暂无(?!法)/.test(words)) && !TROUBLE.test(words)
}

/** A single 0 isn't among them: it is the success of some services, and others refuse with it. */
const SUCCESS_CODE = /^(1|200|00+)$/

function saysNo(reply: unknown): boolean {
  if (typeof reply !== 'object') return reply === false || isRefusal(reply)
  const { code, data, errorCode, errorMsg, msg, success } = Object(reply)
  const isSuccess = same(success, true) || same(errorCode, 0) || SUCCESS_CODE.test(code)
  return isError(reply) || (!isSuccess && isRefusal(errorMsg || msg)) || isInnerRefusal(data)
}

function isError(reply: unknown): boolean {
  const { code, errorCode, success } = Object(reply)
  const isErrorCode = !/^0?$/.test(code ?? '') && !SUCCESS_CODE.test(code)
  return isErrorCode || !/^0*$/.test(errorCode ?? '') || same(success, false)
}

/** What servers say that have broken down. */
const BREAKDOWN = /error|exception|fail|refused|time(d )?out/i

function isRefusal(words: unknown): boolean {
  const text = String(words ?? '')
  return BREAKDOWN.test(text) || (CHINESE.test(text) && !saysSuccess(text))
}
