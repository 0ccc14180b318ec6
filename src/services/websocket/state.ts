/** What the chat client knows. All of it belongs to one member, and goes with their sign-in. */
import { reactive } from 'vue'
import type { Socket } from '@/host/socket'
import type { MessageBean } from './messagebean'

export type Command = 'LOGIN' | 'PING' | 'LAST_CONTACTS' | 'HISTORY' | 'SEND' | 'RECEIVE' | 'CANCEL'

export interface PendingRequest {
  /** The frame. */
  request: string
  api: Command
  /** The request's id, which its reply names. */
  seqo: string
  /** When it has left, and when its reply came, in ms. */
  sendTime?: number
  recvTime?: number
}

/** What every connection learns anew. */
export const ofOneConnection = () => ({
  /** By partner: the newest message that came with a number of unread ones. */
  unreadSessions: new Map<string, MessageBean>(),
  /** The requests that have left, by their id. */
  reqTimeOut: new Map<string, PendingRequest>(),
  /** The messages with a text, as they have arrived. */
  msgArray: [] as MessageBean[],
  /** By partner: the newest message. */
  msgMap: new Map<string, MessageBean>(),
  unreadCount: 0,
  marketUnreadCount: 0,
})

export const ofOneMember = () => ({
  isOpened: false,
  /** The chat server has taken the member's token on this connection. */
  isLogin: false,
  selfId: '',
  /** The connection, also while it opens. */
  socketTask: undefined as Socket | undefined,
  /** Requests that wait for the connection or its sign-in. */
  socketMsgQueue: [] as PendingRequest[],
  /** The newest message of each partner: the service desk first, then the latest ones. */
  sessionArray: [] as MessageBean[],
  /** That list as the device had kept it. */
  sessionCache: [] as MessageBean[],
  taskInterval: undefined as ReturnType<typeof setInterval> | undefined,
  ...ofOneConnection(),
})

export const state = reactive({
  /** The platform's service desk. */
  marketChatID: 'XXX0001',
  marketChatName: '客服',
  ...ofOneMember(),
})
