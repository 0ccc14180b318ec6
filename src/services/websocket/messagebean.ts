/** A message of the chat server, as the app keeps it. */
import type { Code } from '@/common/codes'
import { $conf } from '@/common/config'
import type { ServerRecord } from '@/common/records'
import { parseReply } from '@/common/replies'
import { base64Decode } from '@/common/texts'

export interface WireMessage {
  /** Sender and receiver, their names and their times. */
  S?: string
  R?: string
  SN?: string
  RN?: string
  ST?: string
  RT?: string
  /** The type. */
  MT?: Code
  /** The text, URI-encoded and then Base64-encoded. */
  M?: string
  TID?: Code
  /** Unread messages of the conversation. */
  N?: Code
}

export interface MessageBean {
  senderId?: string
  receiverId?: string
  senderName?: string
  receiverName: string
  sendTime?: string
  receiveTime?: string
  msg: string
  msgType?: Code
  msgId?: Code
  unreadMsgCount: number
  /** The id of the request that has brought it. */
  seqo?: string

  /** Its text is the JSON text of `data`: a picture, a video, a face or a link. */
  isRich: boolean
  data?: ServerRecord
  isPic?: boolean
  isVideo?: boolean
  isFace?: boolean
  isBigFace?: boolean
  isLink?: boolean
  isGoodsLink?: boolean
  isOrderLink?: boolean

  isHistory?: boolean
  isMarketChat?: boolean
  shortReceiveTime?: string
}

const RICH_TYPES = ['1', '22']
const PLAIN = { msgType: '0', isRich: false }

export function fromJson(wire: WireMessage): MessageBean {
  const message = {
    senderId: wire.S,
    receiverId: wire.R,
    senderName: wire.SN,
    receiverName: wire.RN ?? '',
    sendTime: wire.ST,
    receiveTime: wire.RT,
    msg: attempt(decodeURIComponent, attempt(fromBase64, String(wire.M ?? ''))),
    msgType: wire.MT,
    msgId: wire.TID,
    unreadMsgCount: Number(wire.N) || 0,
    isRich: RICH_TYPES.includes(String(wire.MT)),
  }
  return message.isRich ? { ...message, ...richParts(message.msg) } : message
}

/** A text that can't be decoded stays as it came. */
function attempt(decode: (text: string) => string, text: string): string {
  try {
    return decode(text)
  } catch {
    return text
  }
}

/** Plain letters may pass for Base64, and then give bytes that are no text. */
function fromBase64(text: string): string {
  const decoded = base64Decode(text)
  return decoded.includes('\uFFFD') ? text : decoded
}

function richParts(text: string): Partial<MessageBean> {
  if (text.includes('&quot;')) return { ...PLAIN, msg: '不支持的消息, 可在PC端查看' }
  try {
    return partsByType(Object(parseReply(text)))
  } catch {
    return PLAIN
  }
}

function partsByType(data: ServerRecord): Partial<MessageBean> {
  switch (data.type) {
    case 'pic':
      return { isPic: true, data: { ...data, pic: addressOf(data.pic) } }
    case 'video': {
      const video = addressOf(data.video, 'action=download&down_file_name=111.mp4&')
      return { isVideo: true, data: { ...data, video } }
    }
    case 'face':
      return { data, isFace: true, isBigFace: !data.face.startsWith('emo_') }
    case 'link': {
      const isGoodsLink = ['DRT', 'COMMON'].includes(data.stype)
      return { data, isLink: true, isGoodsLink, isOrderLink: data.stype === 'ORD' }
    }
    default:
      return { data }
  }
}

/** Whatever is no address on the web counts as the path of a stored file. */
function addressOf(file: string, how = ''): string {
  return /^https?:\/\//i.test(file) ? file : `${$conf.URL_UPLOAD}/common_read?${how}path=${file}`
}
