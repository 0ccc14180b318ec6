/**
 * `$websocket`: the client of the platform's chat server. It runs from `wsInit` until the member's
 * sign-in ends, and connects again by itself. No page starts it: the chat pages ask by transactions.
 */
import { watch } from 'vue'
import { $conf } from '@/common/config'
import { $routerX } from '@/common/router'
import { openSocket } from '@/host/socket'
import { setStored } from '@/host/storage'
import { $store } from '@/store'
import {
  keepOnlyMessages,
  noteSignedOut,
  setLogin,
  signIn,
  wsClose,
  wsPing,
  wsSend,
} from './requests'
import { cleanMsg, cleanUnread, readStoredSessions, receiveMsg } from './sessions'
import { ofOneConnection, ofOneMember, state } from './state'
import type { Command } from './state'
import { rtnProcess } from './websocketBusiness'

// All in ms.
const JOB_PERIOD = 2000
const CONNECT_PAUSE = 3000
const PING_PAUSE = 10_000
const REPLY_TIME = 5000
const KEEP_TIME = 10_000

/** A connection that leaves one of these unanswered is dead. */
const WATCHED: Command[] = ['LOGIN', 'HISTORY', 'LAST_CONTACTS', 'SEND']

function wsInit(): void {
  wsTaskJob()
  // A connection that is still opening gets its time: on a slow network a new one would be no faster.
  if (state.socketTask || !$store.userInfo.AUTH_TOKEN || !$conf.URL_IM) return
  Object.assign(state, ofOneConnection(), { selfId: $store.userInfo.userId ?? '' })
  readStoredSessions()
  keepOnlyMessages()
  state.socketTask = openSocket($conf.URL_IM, {
    opened() {
      state.isOpened = true
      signIn()
    },
    frame: rtnProcess,
    ended() {
      Object.assign(state, { isOpened: false, isLogin: false, socketTask: undefined })
      noteSignedOut()
    },
  })
}

/** Watches the replies, pings, and connects again. */
function wsTaskJob(): void {
  let lastConnect = Date.now()
  let lastPing = lastConnect
  state.taskInterval ??= setInterval(() => {
    const now = Date.now()
    if (!state.isOpened) {
      if (now - lastConnect <= CONNECT_PAUSE) return
      lastConnect = now
      wsInit()
    } else if (isReplyOverdue(now)) wsClose()
    else if (now - lastPing > PING_PAUSE) {
      lastPing = now
      wsPing()
    }
  }, JOB_PERIOD)
}

/** Also lets go of the requests that are long over. */
function isReplyOverdue(now: number): boolean {
  for (const { api, seqo, sendTime = now, recvTime } of state.reqTimeOut.values()) {
    if (WATCHED.includes(api) && !recvTime && now - sendTime > REPLY_TIME) return true
    if (now - sendTime > KEEP_TIME) state.reqTimeOut.delete(seqo)
  }
  return false
}

/** The next member must neither speak over the former one's connection nor send what they left. */
function end(): void {
  clearInterval(state.taskInterval)
  wsClose()
  Object.assign(state, ofOneMember())
}

watch(
  () => $store.userInfo.FIRMID,
  (_, former) => former && end(),
  { flush: 'sync' },
)

/** Without a conversation, that with the service desk. */
function openChat(conversation?: { id: string; name: string; data?: unknown }): void {
  if (conversation?.data) setStored('im-data', conversation.data)
  const { id, name } = conversation ?? { id: state.marketChatID, name: state.marketChatName }
  $routerX.push({
    route: 'pages/mall-r386/chat/http-chat',
    query: { toUserId: id, toUserName: name, rType: 'C' },
  })
}

export const $websocket = Object.assign(state, {
  wsInit,
  wsSend,
  wsPing,
  wsClose,
  wsTaskJob,
  setLogin,
  receiveMsg,
  cleanUnread,
  cleanMsg,
  openChat,
  openMarketChat: () => openChat(),
})
