/** What the app can ask of the chat server, and what follows from the server's frames. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { listOf, recordIn } from '@/common/replies'
import { base64Encode } from '@/common/texts'
import { $store } from '@/store'
import { fromJson } from './messagebean'
import type { MessageBean, WireMessage } from './messagebean'
import { ask, setLogin } from './requests'
import { receiveMsg } from './sessions'
import { state } from './state'
import type { PendingRequest } from './state'

export { getRequestId } from './requests'

const IGNORED = '99999'
const SIGN_IN_REFUSED = ['00001', '00002']
const PUSHES = ['M', 'S', 'H']
/** Between the questions for each contact's newest message, in ms. */
const CONTACT_PAUSE = 50
const RECEIVE_PAUSE = 200

/** `tid` is the message to page back from; empty for the newest. */
export function getHistoryMessages(firm: string, tid: Code = '', num: Code = 20): void {
  ask('HISTORY', { NUM: String(num), FIRM: firm, TID: tid, RETALL: '1' })
}

export function getSessionList(): void {
  ask('LAST_CONTACTS', { NUM: '100', RETALL: '1' })
}

let lastReceive = 0

export function startReceiveMessage(firms: unknown): void {
  if (Date.now() - lastReceive < RECEIVE_PAUSE) return
  lastReceive = Date.now()
  ask('RECEIVE', { FIRMS: firms })
}

export function stopReceiveMessage(firms: unknown): void {
  ask('CANCEL', { FIRMS: firms })
}

const encoded = (text: string) => base64Encode(encodeURIComponent(text))

export function sendMessage(peer: string, text: string): void {
  ask('SEND', { MSG: encoded(text), RE_FIRM: peer })
}

export function sendRichMessage(peer: string, record: object): void {
  ask('SEND', { MSG: encoded(JSON.stringify(record)), RE_FIRM: peer, MSG_TYPE: '1' })
}

/** Takes one frame: the reply to a request, or a message that the server pushes. */
export function rtnProcess(text: string): void {
  const frame = recordIn(text) ?? {}
  if (same(frame.EC, IGNORED)) return
  if (frame.R_ID) {
    const request = state.reqTimeOut.get(String(frame.R_ID))
    if (!request) return
    request.recvTime = Date.now()
    if (!same(frame.FLAG, 0)) return takeReply(request, frame.DATA)
    if (SIGN_IN_REFUSED.includes(frame.EC)) {
      if ($store.userInfo.AUTH_TOKEN) $store.setUserInfo({})
      return
    }
  }
  if (PUSHES.includes(frame.INTENT)) receive(frame.DATA)
}

function takeReply({ api, seqo }: PendingRequest, data: unknown): void {
  const list = listOf<WireMessage | null>(data)
  if (api === 'LOGIN') {
    setLogin(true)
    getSessionList()
  }
  if (api === 'LAST_CONTACTS') list.forEach(askForNewest)
  if (api === 'HISTORY') for (const wire of list) receive(wire, { seqo, isHistory: true })
  if (api === 'SEND') receive(data, { seqo })
}

function askForNewest(contact: WireMessage | null, index: number): void {
  const { socketTask } = state
  setTimeout(() => {
    // By now the connection may be another member's.
    if (contact?.R && state.socketTask === socketTask) getHistoryMessages(contact.R, '', 1)
  }, CONTACT_PAUSE * index)
}

function receive(wire: unknown, marks: Partial<MessageBean> = {}): void {
  receiveMsg({ ...fromJson(Object(wire)), ...marks })
}
