/** What members say to each other, to shops and to the service desk, whichever way they say it. */
import { EventEmitter } from 'node:events'
import { timeFromNow } from '../../days.ts'
import { Refusal, remembered, rowsOfPage } from '../../frame.ts'
import type { Caller, Params, Subject } from '../../frame.ts'
import { shopById } from '../market/shops.ts'
import { memberByNumber } from '../members/members.ts'
import { sampleMessages } from './sampleMessages.ts'

export interface Message {
  id: number
  from: string
  to: string
  time: string
  content: Params
  /** By the receiver. In the sender's history it always is. */
  isRead: boolean
}

const DESK = 'XXX0001'
/** How long the service desk and the shops without a member take to answer, in ms. */
const ANSWER_TIME = 1500

/** Oldest first. */
const everyMessage = remembered<Message[]>(sampleMessages)

/** Tells of every new message. */
export const chatEvents = new EventEmitter<{ message: [Message] }>().setMaxListeners(0)

export function nameOf(id: string): string | undefined {
  if (id === DESK) return '客服'
  const member = memberByNumber(id)
  return member ? member.FIRMNAME || member.MOVETEL : shopById(id)?.SHOPNAME
}

const partnerIn = ({ from, to }: Message, own: string) => (from === own ? to : from)
const messagesOf = (own: string) =>
  everyMessage.value.filter(({ from, to }) => from === own || to === own)

/** Newest first. */
export const historyOf = (own: string, partner: string) =>
  messagesOf(own)
    .filter((message) => partnerIn(message, own) === partner)
    .toReversed()

/** Oldest first; without a partner, everybody's. */
export const unreadOf = (own: string, partner?: string) =>
  everyMessage.value.filter(
    ({ from, to, isRead }) => to === own && !isRead && (!partner || from === partner),
  )

/** The latest first. */
export const partnersOf = (own: string) => [
  ...new Set(
    messagesOf(own)
      .toReversed()
      .map((message) => partnerIn(message, own)),
  ),
]

export function say(from: string, to: string, content: Params): Message {
  if (!nameOf(to)) throw new Refusal('对方账号不存在')
  if (to === from) throw new Refusal('不能给自己发送消息')
  const messages = everyMessage.value
  const id = messages.length + 1
  const message = { id, from, to, time: timeFromNow(0), content, isRead: false }
  messages.push(message)
  chatEvents.emit('message', message)
  if (!memberByNumber(to)) {
    const CONTENT = `您好，这里是${nameOf(to)}。您的消息已收到，我们会尽快与您联系。`
    // After a reset there is nothing to answer.
    const answer = () => messages === everyMessage.value && say(to, from, { TYPE: 'text', CONTENT })
    setTimeout(answer, ANSWER_TIME).unref()
  }
  return message
}

/** A picture's address names the host by which its sender knows the sandbox. */
export function contentFor({ content }: Message, origin: string): Params {
  if (content.TYPE !== 'img') return content
  const FILENAME = String(content.FILENAME).replace(/^(https?:\/\/[^/]+)?(?=\/platform\/)/, origin)
  return { ...content, FILENAME }
}

function rowOf(message: Message, { member, origin }: Caller) {
  return {
    MSGID: String(message.id),
    SUSERID: message.from,
    SUSERNAME: nameOf(message.from),
    RUSERID: message.to,
    STIME: message.time,
    ISREAD: message.isRead || message.from === member.FIRMID ? 'Y' : 'N',
    CONTENT: contentFor(message, origin),
  }
}

function handOutUnread({ SUSERID, pageSize }: Params, caller: Caller) {
  const found = rowsOfPage(unreadOf(caller.member.FIRMID, SUSERID), 1, pageSize)
  const rows = found.map((message) => rowOf(message, caller))
  for (const message of found) message.isRead = true
  return rows
}

function historyPage({ SGROUPID = '', pageIdx, pageSize }: Params, caller: Caller) {
  const own = caller.member.FIRMID
  if (!SGROUPID.startsWith(own)) throw new Refusal('只能查看自己的聊天记录')
  const history = historyOf(own, SGROUPID.slice(own.length))
  return rowsOfPage(history, pageIdx, pageSize).map((message) => rowOf(message, caller))
}

function conversationRow(partner: string, { member, origin }: Caller) {
  const last = historyOf(member.FIRMID, partner)[0]!
  return {
    SUSERID: partner,
    SUSERNAME: nameOf(partner),
    /** "S" an organisation or a shop, "C" a person. */
    STYPE: memberByNumber(partner)?.FIRMKIND === '0' ? 'C' : 'S',
    STIME: last.time,
    CONTENT: contentFor(last, origin),
    NRCOUNT: unreadOf(member.FIRMID, partner).length,
  }
}

export function recordIn(text: string): Params {
  try {
    return Object(JSON.parse(text))
  } catch {
    throw new Refusal('消息格式不正确')
  }
}

export const conversations: Subject = {
  transactions: {
    B2CV200001: (asked, caller) => ({
      data: (asked.ISUNREAD === 'Y' ? handOutUnread : historyPage)(asked, caller),
    }),
    B2CV200002: ({ RUSERID, CONTENT }, { member }) =>
      void say(member.FIRMID, String(RUSERID), recordIn(CONTENT)),
    /** "N" asks for those with messages that the member hasn't read. */
    B2CV200003: ({ ISUNREAD }, caller) => ({
      data: partnersOf(caller.member.FIRMID)
        .map((partner) => conversationRow(partner, caller))
        .filter(({ NRCOUNT }) => ISUNREAD !== 'N' || NRCOUNT > 0),
    }),
  },
}
