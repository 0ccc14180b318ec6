/** The messages that a chat shows, oldest first, each of them once whichever way it has come. */
import { shallowRef } from 'vue'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import type { ChatRow, Content } from './messages'

export interface Message extends ChatRow {
  /** Stays the same when the message gets its `MSGID`. */
  key: number
  /** Of the member's own new message: the newest one that was known when it left. */
  after?: Code
}

const isSameContent = (one?: Content | null, other?: Content | null) =>
  (['TYPE', 'CONTENT', 'FILENAME'] as const).every((field) => same(one?.[field], other?.[field]))

export function createTranscript(selfId: Code) {
  const messages = shallowRef<Message[]>([])
  /** By `MSGID`. */
  const known = new Map<string, Message>()
  /** The member's own messages that the history hasn't brought yet, oldest first. */
  let awaited: Message[] = []
  let lastKey = 0

  const holds = ({ MSGID }: ChatRow) => known.has(String(MSGID))
  const isOwn = ({ SUSERID }: ChatRow) => same(SUSERID, selfId)

  function messageOf(row: ChatRow): Message {
    const message = known.get(String(row.MSGID)) ?? { ...row, key: ++lastKey }
    if (row.MSGID !== undefined) known.set(String(row.MSGID), message)
    return message
  }

  function append(rows: ChatRow[]): void {
    const fresh = rows.filter((row) => !holds(row)).map(messageOf)
    if (fresh.length > 0) messages.value = [...messages.value, ...fresh]
  }

  /**
   * Takes in a stretch of the history, newest first, where it overlaps what is shown, or else at one
   * end. The partner's unread messages are left to the poll, which alone marks them as read.
   */
  function weave(rows: ChatRow[], end: 'newest' | 'oldest'): void {
    if (end === 'newest') for (const own of awaited) recognise(own, rows)
    const read = rows.filter((row) => isOwn(row) || row.ISREAD === 'Y')
    const stretch = new Set(read.reverse().map(messageOf))
    const shown = messages.value
    const overlap = shown.findIndex((message) => stretch.has(message))
    const place = overlap >= 0 ? overlap : { newest: shown.length, oldest: 0 }[end]
    const later = shown.slice(place).filter((message) => !stretch.has(message))
    messages.value = [...shown.slice(0, place), ...stretch, ...later]
  }

  /**
   * The platform doesn't tell the id of a sent message, so it is known again by its content. Of two
   * that say the same, the earlier comes first: only the last one can have failed to arrive.
   */
  function recognise(own: Message, rows: ChatRow[]): void {
    const older = rows.findIndex(({ MSGID }) => same(MSGID, own.after))
    const row = rows
      .slice(0, older < 0 ? undefined : older)
      .findLast((each) => isOwn(each) && !holds(each) && isSameContent(each.CONTENT, own.CONTENT))
    if (!row) return
    forget(own)
    known.set(String(row.MSGID), Object.assign(own, row))
  }

  /**
   * A message that is about to leave, or has left before a reload. It gets its `MSGID` as soon as the
   * history has it.
   */
  function expect(CONTENT: Content, after = newestId()): Message {
    const own: Message = { key: ++lastKey, SUSERID: selfId, ISREAD: 'Y', CONTENT, after }
    awaited.push(own)
    return own
  }

  const newestId = () => messages.value.findLast(({ MSGID }) => MSGID !== undefined)?.MSGID

  function show(own: Message): void {
    if (!messages.value.includes(own)) messages.value = [...messages.value, own]
  }

  function forget(own: Message): void {
    awaited = awaited.filter((each) => each !== own)
  }

  return { messages, holds, append, weave, expect, show, forget }
}
