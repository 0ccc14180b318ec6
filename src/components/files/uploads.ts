/**
 * The platform's five file services. Each takes a file and answers in its own way; HTTP status 200
 * alone is no success. What records keep of a file is a text that the service can turn into an
 * address again.
 */
import { same } from '@/common/codes'
import { $conf } from '@/common/config'
import { endFailure, Refusal, refusalWith } from '@/common/failures'
import { recordIn, serverWords } from '@/common/replies'
import { upload } from '@/host/http'
import { messages } from '@/services/market/messages'
import { roots } from '@/services/roots'
import { SIGN_IN_ENDED } from '@/services/transports/http'
import { withRenewal } from '@/services/transports/withRenewal'
import { $store } from '@/store'
import { saysSignInEnded } from './endedSignIn'

export interface FileService {
  /** Gives what records keep of the file, or throws a `Refusal`. */
  send: (file: File, onProgress?: (part: number) => void) => Promise<string>
  /** Where a kept file is read. */
  addressOf: (kept: string) => string
  /** Its addresses hold the member's token, so its documents are opened by `openStored`. */
  isTrading?: boolean
}

/** Its addresses hold nothing of the member who asks, so texts that others read may name them. */
export interface PublicFileService extends FileService {
  isPublic: true
}

const UPLOAD_FAILED = '上传失败'

/** What the member reads when a file couldn't be sent. */
export function uploadFailure(reason: unknown): string {
  if (reason instanceof Refusal) return reason.message
  if (reason === SIGN_IN_ENDED) return reason
  endFailure(reason)
  return UPLOAD_FAILED
}

interface Reply {
  /** Trading files and open pictures. */
  result?: string
  /** Forest-right files. */
  fileId?: string | number
  /** Pictures of financing projects. */
  error?: number | string
  url?: string
  data?: { file_name?: string; file_token?: string; url?: string; values?: { path?: string }[] }
}

interface Shipment {
  url: string
  fields?: Record<string, string>
  /** The name under which the service expects the file, unless it is "file". */
  part?: string
  /** Finds in an answer what records keep; nothing in a refusal. */
  read: (reply: Reply, body: string) => string | false | undefined
  /** Stands before the words with which the service refuses a file. */
  lead?: string
}

/** A shipment that holds the member's token is a function: a renewed sign-in sends it anew. */
function sender(shipment: Shipment | (() => Shipment)): FileService['send'] {
  const present = typeof shipment === 'function' ? shipment : () => shipment
  return async (file, onProgress) => {
    const { status, body } = await withRenewal(() => {
      const { url, fields, part } = present()
      return upload(url, file, fields, onProgress, part)
    }, saysSignInEnded)
    const { read, lead = '' } = present()
    const reply = recordIn(body)
    const kept = status === 200 && read(reply ?? {}, body.trim())
    if (kept) return kept
    const words = serverWords(reply ?? body)
    throw refusalWith(words && lead + words, undefined, UPLOAD_FAILED)
  }
}

/** Every trading file is stored under these keys unless its page names others. */
const TRADING_KEYS = { MODULE: '20063', DATE: '20201217', ORDERKEY: 'TESTKEY' }

/** The fields of an upload. */
type TradingKeys = typeof TRADING_KEYS & Record<string, string>

/** Pictures, videos and documents of listings, contracts and shops. */
export function tradingFiles(kind: string, keys: TradingKeys = TRADING_KEYS): FileService {
  return tradingFilesAt($conf.IMG_UPLOAD + encodeURIComponent(kind), keys)
}

/** For files whose page has an upload path of its own. */
export function tradingFilesAt(path: string, keys: TradingKeys): FileService {
  return {
    send: sender({
      url: $conf.URL_UPLOAD + path,
      fields: keys,
      lead: `${UPLOAD_FAILED}:`,
      read: ({ result, data }) =>
        (!result || result === '000000') &&
        data?.file_name &&
        `/${keys.MODULE}/${keys.DATE}/${keys.ORDERKEY}/${data.file_name}`,
    }),
    addressOf: tradingFileAddress,
    isTrading: true,
  }
}

/**
 * Where a trading file is read: `kept` is "/module/date/order key/file name". `how` goes before it:
 * "action=down&" to save the file, "down_file_name=111123.mp4&action=d&" to play a video.
 */
export function tradingFileAddress(
  kept: string,
  how = '',
  signIn = $store.userInfo.AUTH_TOKEN,
): string {
  if (!kept) return ''
  const [module, date, orderKey, fileName] = kept
    .replace(/^\//, '')
    .split('/')
    .map(encodeURIComponent)
  const token = encodeURIComponent(signIn ?? '')
  const parts = `MODULE=${module}&DATE=${date}&ORDERKEY=${orderKey}&TOKEN=${token}`
  return `${$conf.URL_UPLOAD}${$conf.IMG_PATH}${how}${parts}&file_name=${fileName}`
}

/** The member's document pictures, by kind. They are read by kind too, whatever is kept. */
export function openPictures(kind: string, fields: Record<string, string> = {}): FileService {
  const link = $conf.URL_LINK_SYMBOL
  return {
    send: sender(() => ({
      url: `${$conf.URL_UPLOAD}/open${link}TOKEN=${encodeURIComponent($store.token)}&index=${kind}`,
      fields: { TOKEN: $store.token, ...fields },
      read: ({ result, data }) => result === '000000' && data?.values?.[0]?.path,
    })),
    // `t` makes a replaced picture a new address, or the phone would show the one before.
    addressOf: (kept) =>
      `${$conf.URL_UPLOAD}/read${link}TOKEN=${encodeURIComponent($store.token)}&INFOTYPE=${kind}&t=${encodeURIComponent(kept)}`,
  }
}

/** The picture by which others know a member. What is kept is the member's chat identity. */
export function avatars(): FileService {
  return {
    send: sender(() => ({
      url: $conf.URL_UPLOAD_AVATAR,
      fields: { TOKEN: $store.token },
      read: ({ result }) => result === '000000' && $store.userInfo.userId,
    })),
    addressOf: (userId) => `${$conf.URL_DOWNLOAD_AVATAR}USERID=${encodeURIComponent(userId)}`,
  }
}

/** Pictures of the chat, kept as their address. An upload gives a token, and that one a path. */
export function chatPictures(): PublicFileService {
  return {
    isPublic: true,
    async send(file, onProgress) {
      const fileToken = await sender(() => ({
        url: `${$conf.URL_UPLOAD}/common`,
        fields: { type: 'IM-IMAGE', TOKEN: $store.token },
        lead: `${UPLOAD_FAILED}:`,
        read: ({ result, data }) => result === '000000' && data?.file_token,
      }))(file, onProgress)
      const { path } = await messages.uploadedFilePath(fileToken)
      if (!path) throw new Refusal(UPLOAD_FAILED)
      return $conf.URL_UPLOAD + $conf.CHAT_IMG_PATH + path
    },
    addressOf: (kept) => kept,
  }
}

/** Pictures and videos of industry, association and complaint records, kept as their address. */
export function administrationFiles(
  url = $conf.URL_WEB_ROOT + $conf.ZIRO_IMG_UPLOAD,
  fields?: Record<string, string>,
): PublicFileService {
  return {
    isPublic: true,
    send: sender({ url, fields, read: ({ data }) => data?.url }),
    addressOf: (kept) => kept,
  }
}

/** All but a sentence, a record, a page or the word of a failure. */
const ATTACHMENT_ID = /^(?!(error|fail\w*|false|null)$|.*exception)[^\s"<[{\u4e00-\u9fff]+$/i

/** Attachments of loans, insurance and subsidies, kept as their id: the whole body of the answer. */
export function financeFiles(path: string, attachFlag: string): FileService {
  return {
    send: sender({
      url: roots.uploadURLRzdk + path,
      fields: { attachFlag },
      read: (_, body) => ATTACHMENT_ID.test(body) && body,
    }),
    addressOf: (kept) =>
      `${roots.uploadURLRzdk}/np/attachdownload?attachId=${encodeURIComponent(kept)}`,
  }
}

/** Pictures of financing projects, kept as their path on the finance file service's host. */
export function projectPictures(): FileService {
  return {
    send: sender({
      url: `${roots.uploadURLRzdk}/index/uploadOK`,
      part: 'imgFile',
      read: ({ error, url }) => same(error, 0) && url,
    }),
    addressOf: (kept) => roots.baseURLRzdk + kept,
  }
}

/** Documents of forest-right applications, kept as their id. */
export function forestRightFiles(): FileService {
  return {
    send: sender({
      url: `${roots.uploadURLLqlz}/application/upload`,
      fields: { loginName: import.meta.env.VITE_UPLOAD_LOGIN_NAME ?? '' },
      read: ({ fileId }) => (fileId ? String(fileId) : undefined),
    }),
    addressOf: (kept) => `${roots.uploadURLLqlz}/application/download/${encodeURIComponent(kept)}`,
  }
}
