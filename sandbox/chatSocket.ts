/** The chat server. It has the same messages as the transactions, so both kinds of chat meet. */
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer } from 'ws'
import type { WebSocket } from 'ws'
import { Refusal } from './frame.ts'
import type { Params } from './frame.ts'
import {
  chatEvents,
  contentFor,
  historyOf,
  nameOf,
  partnersOf,
  recordIn,
  say,
  unreadOf,
} from './subjects/messages/conversations.ts'
import type { Message } from './subjects/messages/conversations.ts'
import { signedInMember } from './subjects/members/members.ts'

/**
 * Kept apart from the general refusal, so that a client can tell an ended sign-in from a single
 * command that failed.
 */
const SIGN_IN_REFUSED = '00001'
const REFUSED = '00009'

/**
 * What the server remembers of one connection. It is made anew in `serve`, so after a reconnect
 * the client has to send LOGIN and RECEIVE again.
 */
interface Visit {
  origin: string
  /**
   * Empty until LOGIN brings one.
   */
  token: string
  /** The partners whose messages count as read as soon as they come. */
  reading: Set<string>
}

/**
 * `replyTo` runs a command once it has found the member, so `own` is a member number here. What a
 * command returns becomes the DATA of the reply, and what it throws becomes a refusal.
 */
const COMMANDS: Record<string, (sent: Params, own: string, visit: Visit) => unknown> = {
  LOGIN: () => ({}),
  PING: () => ({}),
  // Without a NUM the limit is NaN, which `slice` takes as 0, so the list is empty.
  LAST_CONTACTS: ({ NUM }, own) =>
    partnersOf(own)
      .slice(0, Number(NUM))
      .map((R) => ({ R, RN: nameOf(R) })),
  // TID is the oldest message the client already has and is itself left out: with TID 50 and NUM
  // 10 come the ten newest messages whose id is below 50. Without a TID it starts at the newest.
  HISTORY: ({ FIRM, TID, NUM }, own, { origin }) =>
    historyOf(own, FIRM)
      .filter(({ id }) => !TID || id < Number(TID))
      .slice(0, Number(NUM))
      .map((message) => onWire(message, own, origin)),
  SEND: (sent, own, { origin }) => onWire(say(own, sent.RE_FIRM, contentOf(sent)), own, origin),
  // Does two things: it marks what is already there as read, and it notes the partner so that
  // `push` does the same for later messages. The filter drops the empty name that splitting an
  // empty text gives.
  RECEIVE({ FIRMS }, own, { reading }) {
    for (const partner of String(FIRMS).split(',').filter(Boolean)) {
      reading.add(partner)
      for (const message of unreadOf(own, partner)) message.isRead = true
    }
  },
  // Ends the marking of later messages. What has been marked stays read.
  CANCEL({ FIRMS }, _, { reading }) {
    for (const partner of String(FIRMS).split(',')) reading.delete(partner)
  },
}

/** What the transactions have no type for stays whole for this server's clients. */
function contentOf({ MSG = '', MSG_TYPE }: Params): Params {
  // The text is percent-encoded before it becomes Base64, as `onWire` does for the way back. A
  // text with a bare % makes the decoding throw, which `replyTo` turns into a refusal.
  const text = decodeURIComponent(Buffer.from(MSG, 'base64').toString())
  if (MSG_TYPE !== '1') return { TYPE: 'text', CONTENT: text }
  const rich = recordIn(text)
  if (rich.type === 'face') return { TYPE: 'emo', CONTENT: rich.face }
  if (rich.type === 'pic') return { TYPE: 'img', FILENAME: rich.pic }
  return { TYPE: 'text', CONTENT: rich.type === 'video' ? '[视频]' : '[链接]', rich }
}

/**
 * The way back from `contentOf`: a stored emo with CONTENT emo_05.gif becomes a face again. Plain
 * text has no `rich`, so the result is undefined and `onWire` sends it with MT 0.
 */
function richOf({ TYPE, CONTENT, FILENAME, rich }: Params): Params | undefined {
  if (TYPE === 'emo') return { type: 'face', face: CONTENT }
  return TYPE === 'img' ? { type: 'pic', pic: FILENAME } : rich
}

function onWire(message: Message, own: string, origin: string) {
  // The message is written as `own` sees it. N counts what `own` has not read from the other side,
  // whichever of the two sent this message.
  const { id, from, to, time } = message
  const content = contentFor(message, origin)
  const rich = richOf(content)
  const text = rich ? JSON.stringify(rich) : content.CONTENT
  return {
    S: from,
    R: to,
    SN: nameOf(from),
    RN: nameOf(to),
    ST: time,
    RT: time,
    MT: rich ? '1' : '0',
    M: Buffer.from(encodeURIComponent(text)).toString('base64'),
    TID: String(id),
    N: unreadOf(own, from === own ? to : from).length,
  }
}

/** Nobody once the sign-in has ended. */
function memberOf({ token }: Visit): string | undefined {
  // `signedInMember` throws for a token without a sign-in. Here that is an expected state, so it
  // becomes undefined.
  try {
    return signedInMember(token).FIRMID
  } catch {
    return undefined
  }
}

function replyTo(text: string, visit: Visit): Params {
  // Declared outside the `try` so that a refusal can still name the request it answers. If reading
  // the frame fails, it stays undefined and JSON leaves it out.
  let R_ID: unknown
  try {
    const { CD, DATA = {} } = recordIn(text)
    R_ID = DATA.R_ID
    // The token is stored before the member is looked up, so LOGIN is checked by the very token it
    // brings.
    if (CD === 'LOGIN') visit.token = String(DATA.TK ?? '')
    // Looked up for each frame and not kept, so a sign-in that ends while the socket is open is
    // refused at the next frame.
    const own = memberOf(visit)
    if (!own) return { R_ID, FLAG: '0', EC: SIGN_IN_REFUSED, EM: '请重新登录' }
    const command = COMMANDS[CD]
    if (!command) throw new Refusal(`演示平台不认识命令 ${CD}`)
    return { R_ID, FLAG: '1', EC: '00000', DATA: command(DATA, own, visit) }
  } catch (error) {
    // Whatever a client sends, it must not end the process that serves the app as well.
    return { R_ID, FLAG: '0', EC: REFUSED, EM: (error as Error).message }
  }
}

function serve(client: WebSocket, { headers }: IncomingMessage): void {
  const visit: Visit = { origin: `http://${headers.host}`, token: '', reading: new Set() }
  const send = (frame: object) => client.send(JSON.stringify(frame))

  function push(message: Message): void {
    // Every connection hears every message, and this line picks its own. Before LOGIN there is no
    // member, so nothing matches.
    if (message.to !== memberOf(visit)) return
    // Has to come before `onWire`, which counts the unread messages: otherwise N would include the
    // one the partner's open chat is showing.
    if (visit.reading.has(message.from)) message.isRead = true
    send({ FLAG: '1', EC: '00000', INTENT: 'M', DATA: onWire(message, message.to, visit.origin) })
  }

  // `push` is a named function because `off` needs the same reference. Without that call the
  // emitter would keep a closed connection and go on sending to it.
  chatEvents.on('message', push)
  client.on('message', (text) => send(replyTo(String(text), visit)))
  // An `error` event without a listener is thrown by Node and could end the process. Terminating
  // also leads to `close`, where the listener is removed.
  client.on('error', () => client.terminate())
  client.on('close', () => chatEvents.off('message', push))
}

/**
 * Opens no port of its own and takes over sockets from an HTTP server. The handshake is refused
 * for other paths.
 */
const server = new WebSocketServer({ noServer: true, path: '/platform/ws' })

/** For the `upgrade` event of an HTTP server. */
export function openChatSocket(request: IncomingMessage, socket: Duplex, head: Buffer): void {
  server.handleUpgrade(request, socket, head, serve)
}
