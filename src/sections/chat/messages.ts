/** The messages of the chat, and what each of them shows. */
import type { Code } from '@/common/codes'
import { writtenText } from '@/common/texts'
import { webAddress } from '@/common/webAddress'
import { avatars } from '@/components/files/uploads'
import { $websocket } from '@/services/websocket/websocket'
import { emojiNamed } from './emoji'

/** "text" and "emo" stand in `CONTENT`, the address of an "img" in `FILENAME`. */
export interface Content {
  TYPE?: string
  CONTENT?: string
  FILENAME?: string
}

export interface ChatRow {
  /** The member's own new message has none until the history has brought it. */
  MSGID?: Code
  SUSERID?: Code
  SUSERNAME?: string
  STIME?: string
  ISREAD?: 'Y' | 'N'
  CONTENT?: Content | null
}

export type Shown =
  | { kind: 'text'; text: string }
  | { kind: 'emoji' | 'picture'; src: string; text: string }

/** A message comes from a stranger: it names an emoji of the table or a picture on the web, or none. */
export function shownOf(content: Content | null | undefined): Shown {
  const text = writtenText(content?.CONTENT)
  if (content?.TYPE === 'emo') {
    const emoji = emojiNamed(text)
    return emoji
      ? { kind: 'emoji', src: emoji.src, text: emoji.alt }
      : { kind: 'text', text: '[表情]' }
  }
  if (content?.TYPE !== 'img') return { kind: 'text', text }
  const src = webAddress(writtenText(content.FILENAME))?.href
  return src ? { kind: 'picture', src, text: '[图片]' } : { kind: 'text', text: '[图片]' }
}

export function avatarOf(userId: Code = ''): string {
  if (userId === $websocket.marketChatID) return '/static/img/kefu.png'
  return avatars().addressOf(String(userId))
}
