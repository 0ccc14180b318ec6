/**
 * The transaction transport: one endpoint, one transaction code for each operation. It unpacks the
 * reply, shows refusals to the member and renews an expired sign-in without asking.
 */
import { same } from '@/common/codes'
import { $conf } from '@/common/config'
import { isReadable, statusFailure, tellInDialog, whileItConcerns } from '@/common/failures'
import { parseReply } from '@/common/replies'
import { commandsAbandoned, refusalListener } from '@/host/commands'
import type { ServerRecord } from '@/common/records'
import type { HttpRequest } from '@/host/http'
import { $store } from '@/store'
import type { Member } from '@/store/member'
import { dropRenewalCredentials, renewalCredential } from '@/store/renewal'
import type { RenewalCredential } from '@/store/renewal'
import { askServer } from './askServer'
import type { Asking } from './askServer'

export interface CallOptions {
  /** Show the loading mask while the request runs. */
  loading?: boolean
  /** What the mask says in the place of its usual words. */
  waitingText?: string
  /** Show the server's refusal in a dialog. */
  showerror?: boolean
  /** Say nothing of any failure, not even of a missing answer: the caller does, or has done. */
  quiet?: boolean
  /** For a look-up that a later one may overtake: its failure is told only while this holds. */
  isWanted?: () => boolean
  /** A refusal resolves too: it says that there is none. */
  noneIfRefused?: boolean
}

interface Call extends Asking {
  code: string
  params: object
  showerror: boolean
  noneIfRefused?: boolean
  onRefusal?: () => void
}

interface Reply {
  api?: string
  result?: string
  msg: string
  data?: ServerRecord
  appresult?: string
}

const SUCCESS = '000000'
const SIGN_IN_EXPIRED = 'GB2006'
const SIGN_IN_VOID = 'GB2004'
const RENEWAL = 'PA0005'
const RENEWED_MEMBER = 'PA1000'
/** Asks about a token that it brings along: if that has ended, the member's own sign-in hasn't. */
const TOKEN_HOLDER = 'PA1012'
const SIGN_OUT = 'MT1102'
const ACCOUNT = 'MT1120'

/** What a call rejects with when the sign-in page has opened instead. */
export const SIGN_IN_ENDED = '您已经退出，请重新登录'

/** The server wants an address with the renewal and takes any. */
export const PLACEHOLDER_IP = '127.0.0.1'

/** Guests may ask these; without a sign-in they are simply empty. */
const EMPTY_FOR_GUESTS = ['MM1004', 'MM101C', 'MM0142']

export function POST<Data = ServerRecord>(
  code: string,
  params: object = {},
  options: CallOptions = {},
): Promise<Data> {
  const { loading = false, waitingText, showerror = true, quiet, isWanted, noneIfRefused } = options
  const isAwaited = whileItConcerns(loading)
  const concerns = () => !quiet && isAwaited() && (isWanted?.() ?? true)
  const call = { code, params, loading, waitingText, showerror, noneIfRefused, concerns }
  return send({ ...call, onRefusal: refusalListener() }, true) as Promise<Data>
}

/** A command: covers the app while it runs. */
export function CMD<Data = ServerRecord>(code: string, params?: object, showerror?: unknown) {
  return POST<Data>(code, params, { loading: true, showerror: showerror !== false })
}

/** A query: runs without covering the app. */
export function QUERY<Data = ServerRecord>(code: string, params?: object, showerror?: unknown) {
  return POST<Data>(code, params, { showerror: showerror !== false })
}

/** Ends the sign-in of a token, which needn't be the present one. The member sees nothing of it. */
export async function endSignIn(token: string): Promise<void> {
  const call = { code: SIGN_OUT, params: {}, loading: false, concerns: () => false }
  const { result, msg } = await exchange(call, token)
  if (result !== SUCCESS && !hasSignInEnded(result)) throw msg
}

export function hasSignInEnded(result: unknown): boolean {
  return result === SIGN_IN_EXPIRED || result === SIGN_IN_VOID
}

async function send(call: Call, mayRenew: boolean): Promise<ServerRecord> {
  const { token, userInfo } = $store
  const reply = await exchange(call, token)
  const data = reply.data ?? {}

  const ending = call.code === TOKEN_HOLDER ? undefined : reply.result
  // The answer is about a sign-in that has been renewed or left behind since.
  if (hasSignInEnded(ending) && $store.token !== token) {
    return isStill(userInfo) ? send(call, mayRenew) : refuse(reply.msg)
  }
  if (ending === SIGN_IN_EXPIRED) return renew(call, reply, mayRenew)
  if (reply.api === RENEWAL && reply.result === SUCCESS && data.ERRCODE) {
    return call.code === ACCOUNT ? Promise.reject() : signInAgain(reply.msg)
  }
  const unsignedFund = reply.api === 'MF1901' && same(reply.appresult, 10015)
  if (reply.result === SUCCESS || unsignedFund) return data

  console.log(`API[${call.code}]: 错误:${reply.msg}`)
  if (ending === SIGN_IN_VOID) return signInAgain(reply.msg)
  if (call.noneIfRefused && reply.result) return data
  if (call.showerror && isReadable(reply.msg) && call.concerns()) {
    call.onRefusal?.()
    await tellInDialog(reply.msg)
  }
  return Promise.reject(reply.msg)
}

function isStill({ FIRMID }: Member): boolean {
  return $store.hasLogin && $store.userInfo.FIRMID === FIRMID
}

async function exchange(
  { code, params, ...asking }: Omit<Call, 'showerror'>,
  token: string,
): Promise<Reply> {
  const form = new URLSearchParams({
    TOKEN: token,
    directives: JSON.stringify([{ api: code, params }]),
  })
  const call: HttpRequest = {
    url: `${$conf.URL_API_ROOT}/api`,
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
    body: form.toString(),
  }
  const answer = await askServer(call, asking).catch((failure: unknown) => {
    console.log(`API[${code}]: 错误:`, failure)
    throw failure
  })
  if (answer.status !== 200) {
    const text = statusFailure(code, answer.status)
    console.log(text)
    return Promise.reject(text)
  }
  return firstReply(answer.body)
}

/** An answer that can't be read counts as an empty reply, which is a failure without a message. */
function firstReply(body: string): Reply {
  try {
    const [reply] = parseReply(body) as Partial<Reply>[]
    return { ...reply, msg: String(reply?.msg ?? '') }
  } catch {
    return { msg: '' }
  }
}

function signInAgain(words: string): Promise<never> {
  dropRenewalCredentials()
  $store.reLogin()
  return refuse(words)
}

/** Whatever the words, the code has said no: nobody need wonder whether a command was carried out. */
function refuse(words: string): Promise<never> {
  return Promise.reject(isReadable(words) ? words : SIGN_IN_ENDED)
}

// ---------------------------------------------------------------- silent renewal

/** Signs the member in anew with what the last sign-in left on the device, then asks again. */
async function renew(call: Call, expired: Reply, mayRenew: boolean): Promise<ServerRecord> {
  const credential = renewalCredential()
  if (!credential && EMPTY_FOR_GUESTS.includes(call.code)) return { value: [] }
  if (!credential || !mayRenew || call.code === RENEWAL || call.code === RENEWED_MEMBER) {
    $store.reLogin()
    return refuse(expired.msg)
  }
  // Calls that expire together share a renewal: a second one could end the sign-in of the first.
  renewal ??= renewSignIn(credential).finally(() => (renewal = undefined))
  return (await renewal) ? send(call, false) : refuse(expired.msg)
}

let renewal: Promise<boolean> | undefined
commandsAbandoned.on(() => (renewal = undefined))

/** Tells whether the member is signed in again. */
async function renewSignIn({ key, type, account }: RenewalCredential): Promise<boolean> {
  const { token, userInfo } = $store
  const { TOKEN } = await POST(RENEWAL, {
    USERNAME: '',
    OTHERKEY: key,
    LOAD_AUTH: '0',
    MODULE: '',
    SOURCE: 'MOBILE',
    LOGINIP: PLACEHOLDER_IP,
    OTHE_TYPE: type,
  })
  if (!TOKEN) {
    $store.reLogin()
    return false
  }
  const member = await POST<Member>(RENEWED_MEMBER, { TOKEN })
  // Another window may have renewed the sign-in first; or the member has signed out meanwhile.
  if ($store.token !== token) return isStill(userInfo)
  const { FIRMID = member.FIRMID } = userInfo
  if (!same(FIRMID, member.FIRMID)) return signInAgain('')
  // Written in another way, the number would be that of another member.
  $store.setUserInfo({ ...member, ...account, FIRMID })
  return true
}
