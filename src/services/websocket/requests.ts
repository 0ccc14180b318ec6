/** How requests reach the chat server: at once where it has taken the sign-in, else through a queue. */
import { setStored } from '@/host/storage'
import { $store } from '@/store'
import { state } from './state'
import type { Command, PendingRequest } from './state'

const LONGEST_QUEUE = 10

/**
 * Counting up from the clock keeps two requests of the same millisecond apart.
 */
let lastId = Date.now()

export function getRequestId(): string {
  return String(++lastId)
}

export function ask(api: Command, fields: object = {}): void {
  const seqo = getRequestId()
  // The id goes into the frame as R_ID and stays outside as seqo, the key under which rtnProcess
  // finds the request when the reply names it.
  wsSend({ api, seqo, request: JSON.stringify({ CD: api, DATA: { R_ID: seqo, ...fields } }) })
}

export function wsSend(request?: PendingRequest): void {
  if (!request || (request.api !== 'LOGIN' && !$store.userInfo.AUTH_TOKEN)) return
  const mayLeave = state.isOpened && (state.isLogin || request.api === 'LOGIN')
  if (mayLeave && state.socketTask?.send(request.request)) {
    state.reqTimeOut.set(request.seqo, { ...request, sendTime: Date.now() })
    return
  }
  if (state.socketMsgQueue.length > LONGEST_QUEUE) keepOnlyMessages()
  state.socketMsgQueue.push(request)
  // Here the sending itself has failed, so the connection is given up and the job opens another. A
  // LOGIN never reaches the branch below, so signing in can't call itself without end.
  if (mayLeave) wsClose()
  else if (state.isOpened) signIn()
}

/** Questions can be asked again; what the member has written waits until it has left. */
export function keepOnlyMessages(): void {
  state.socketMsgQueue = state.socketMsgQueue.filter(({ api }) => api === 'SEND')
}

export function signIn(): void {
  noteSignedOut()
  ask('LOGIN', { TK: $store.userInfo.AUTH_TOKEN })
}

export function noteSignedOut(): void {
  setStored('ws-login-status', '0')
}

export function setLogin(isLogin: boolean): void {
  state.isLogin = isLogin
  if (!isLogin || !state.isOpened) return
  wsPing()
  // The queue is emptied before the loop starts, so a request that wsSend puts back waits for the
  // next sign-in instead of being tried again here.
  for (const request of state.socketMsgQueue.splice(0)) wsSend(request)
}

export function wsPing(): void {
  if (state.isOpened) ask('PING')
}

export function wsClose(): void {
  state.socketTask?.close()
}
