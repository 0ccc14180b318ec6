/** The member's conversations, made from the messages that the chat server brings. */
import { same } from '@/common/codes'
import { getStored, setStored } from '@/host/storage'
import type { MessageBean } from './messagebean'
import { state } from './state'

const storageKey = () => (state.selfId ? `IM.session.${state.selfId}` : 'IM.session')

const peerOf = ({ senderId = '', receiverId = '' }: MessageBean) =>
  same(senderId, state.selfId) ? receiverId : senderId

/**
 * A list that is already filled survives a new connection; the stored one only fills an empty
 * list.
 */
export function readStoredSessions(): void {
  state.sessionCache = getStored<MessageBean[]>(storageKey()) ?? []
  if (state.sessionArray.length === 0) state.sessionArray = [...state.sessionCache]
}

export function receiveMsg(received: MessageBean): void {
  if (!received.senderId || !received.receiverId) return
  const message = completed(received)
  const peer = peerOf(message)
  const held = state.msgMap.get(peer)
  // Ids are compared as numbers, since as texts "9" would come after "12". An older message, as
  // from paged history, leaves the newest one and the counts alone but can still join msgArray
  // below.
  if (!held || Number(held.msgId) < Number(message.msgId)) {
    // A message without a count leaves the partner's earlier unread entry in place.
    if (message.unreadMsgCount) state.unreadSessions.set(peer, message)
    state.msgMap.set(peer, message)
    recount()
  }
  listSessions()
  // The same message can arrive both as a push and as history, so its id decides whether it is
  // added.
  const isNew = !state.msgArray.some(({ msgId }) => same(msgId, message.msgId))
  if (message.msg && isNew) state.msgArray.push(message)
}

function completed(message: MessageBean): MessageBean {
  const { marketChatID, marketChatName } = state
  const fromDesk = message.senderId === marketChatID
  const toDesk = message.receiverId === marketChatID
  return {
    ...message,
    senderName: fromDesk ? marketChatName : message.senderName,
    receiverName: toDesk ? marketChatName : message.receiverName,
    isMarketChat: fromDesk || toDesk,
    shortReceiveTime: message.receiveTime?.slice(2, 10),
  }
}

const unreadOf = (peer: string) => state.unreadSessions.get(peer)?.unreadMsgCount ?? 0

function listSessions(): void {
  const byPeer = new Map(state.sessionCache.map((message) => [peerOf(message), message]))
  // The service desk is listed only once this connection has brought a message of it, not from the
  // stored list.
  byPeer.delete(state.marketChatID)
  for (const [peer, message] of state.msgMap) {
    if (message.senderId === 'system') continue
    // The count comes from the unread entry, because the newest message may have carried none
    // itself.
    message.unreadMsgCount = unreadOf(peer)
    byPeer.set(peer, message)
  }
  // The desk's flag decides first; otherwise the higher id leads, so 12 stands before 9.
  state.sessionArray = [...byPeer.values()].sort(
    (one, other) =>
      Number(other.isMarketChat) - Number(one.isMarketChat) ||
      Number(other.msgId) - Number(one.msgId),
  )
  setStored(storageKey(), state.sessionArray)
}

function recount(): void {
  // Summed anew from the entries each time, so the total can't drift from them.
  state.unreadCount = [...state.unreadSessions.keys()].reduce((sum, id) => sum + unreadOf(id), 0)
  state.marketUnreadCount = unreadOf(state.marketChatID)
}

export function cleanUnread(peer: string): void {
  const session = state.unreadSessions.get(peer)
  // The entry must be zeroed before the recount, which reads it.
  if (session) session.unreadMsgCount = 0
  recount()
}

export function cleanMsg(): void {
  state.msgArray = []
}
