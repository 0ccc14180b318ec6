// @vitest-environment happy-dom
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Duplex } from 'node:stream'
import { expect, onTestFinished, test, vi } from 'vitest'
import { openChatSocket } from './chatSocket.ts'
import { historyOf, say } from './subjects/messages/conversations.ts'
import { endSignIn, memberByNumber, memberRecord } from './subjects/members/members.ts'

/**
 * The member numbers of both talkers, and the desk that the session list names 客服. Messages are
 * sent to these, and history is asked by them.
 */
const [LIN, ZHOU, DESK] = ['38600001', '38600004', 'XXX0001']
const soon = (check: () => unknown) => vi.waitFor(check, { timeout: 20_000 })

test('the app’s client signs in, talks, loses the connection and goes on', async () => {
  const connections: Duplex[] = []
  const server = createServer().on('upgrade', (request, socket, head) => {
    connections.push(socket)
    openChatSocket(request, socket, head)
  })
  onTestFinished(() => void server.close())
  await once(server.listen(0), 'listening')
  const { port } = server.address() as AddressInfo
  // The address is stubbed before the app's modules are imported below. With static imports they
  // would load first, and one that reads it while loading would miss the port, which is known just
  // now.
  vi.stubEnv('VITE_URL_IM', `http://localhost:${port}/platform/ws`)
  const { $store } = await import('@/store')
  const { $websocket } = await import('@/services/websocket/websocket')
  const { sendMessage, sendRichMessage, rtnProcess } =
    await import('@/services/websocket/websocketBusiness')

  $store.setUserInfo(memberRecord(memberByNumber(LIN)!, 'token'))
  $websocket.wsInit()
  sendMessage(DESK, '请问 100%？')
  // Nothing awaits the sign-in, so the counts are polled until the server's answers have arrived.
  await soon(() => expect($websocket).toMatchObject({ unreadCount: 4, marketUnreadCount: 1 }))
  // A frame that is no JSON has to be survived: an exception here would fail the test.
  rtnProcess('<html>')

  say(ZHOU, LIN, { TYPE: 'text', CONTENT: '在吗' })
  await soon(() => expect($websocket.msgArray.at(-1)?.msg).toBe('在吗'))
  const partners = $websocket.sessionArray.map(({ senderName }) => senderName)
  expect(partners.slice(0, 2)).toEqual(['客服', '周雨禾'])
  $websocket.cleanUnread(DESK)
  expect($websocket).toMatchObject({ unreadCount: 4, marketUnreadCount: 0 })

  // More than the queue holds of other requests.
  const texts = Array.from({ length: 13 }, (_, index) => `第${index}条`)
  // Cuts the first connection from the server's side. The messages below are sent once the client
  // has noticed, so they have to wait for its next connection.
  connections[0]!.destroy()
  await soon(() => expect($websocket.isOpened).toBe(false))
  for (const text of texts) sendMessage(ZHOU, text)
  sendRichMessage(ZHOU, { type: 'face', face: 'emo_05.gif' })
  // The history has the newest first. The face, sent last, is therefore entry 0, and entries 1 to
  // 14 are the 13 texts and 在吗, turned round into the order of sending.
  const said = () => historyOf(ZHOU, LIN).map(({ content }) => content.CONTENT)
  await soon(() => expect(said()[0]).toBe('emo_05.gif'))
  expect(said().slice(1, 15).toReversed()).toEqual(['在吗', ...texts])

  // The socket stays open when the sign-in ends. The ping brings the refusal from which the client
  // learns of it.
  endSignIn($store.userInfo.AUTH_TOKEN!)
  $websocket.wsPing()
  await soon(() => expect($store.hasLogin).toBe(false))
  const ended = { isOpened: false, taskInterval: undefined, sessionArray: [], unreadCount: 0 }
  expect($websocket).toMatchObject(ended)
}, 60_000)
