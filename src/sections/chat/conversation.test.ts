// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { HttpFailure } from '@/host/http'
import { createConversation } from './conversation'
import type { Line } from './conversation'
import type { ChatRow } from './messages'

/**
 * "cut": the request doesn't arrive. "lose": the work is done, and its answer doesn't come. "late": so
 * too, and the work takes two seconds.
 */
type Trouble = 'cut' | 'lose' | 'late' | 'refuse'

/** A chat that has been opened on a platform with these messages, oldest first. */
async function openChat(earlier: string[] = [], history?: Trouble) {
  // The platform's side, oldest first. A message's `MSGID` is its index here.
  const stored: ChatRow[] = []
  const trouble: Partial<Record<'unread' | 'history' | 'send', Trouble>> = { history }
  const store = (SUSERID: string, CONTENT: string | undefined, ISREAD: 'Y' | 'N') =>
    stored.push({ MSGID: stored.length, SUSERID, ISREAD, CONTENT: { TYPE: 'text', CONTENT } })

  async function answer<Reply>(call: keyof typeof trouble, work: () => Reply): Promise<Reply> {
    const met = trouble[call]
    // Each trouble strikes once, at the next call of its kind. A test that wants it again has to
    // set it again.
    delete trouble[call]
    if (met === 'refuse') throw '对方账号不存在'
    if (met === 'late') await new Promise((resolve) => setTimeout(resolve, 2000))
    // The copy keeps the chat from sharing rows with the platform, where `ISREAD` changes later.
    const reply = met === 'cut' ? undefined : structuredClone(work())
    if (met) throw new HttpFailure('')
    return reply!
  }

  for (const text of earlier) store('me', text, 'Y')
  const line: Line = {
    selfId: 'me',
    unread: () =>
      answer('unread', () => {
        // Rows are marked in the store before the answer can get lost, so a lost answer is never
        // handed out again by this call. It gives at most 20 at a time.
        const rows = stored.filter((row) => row.SUSERID === 'you' && row.ISREAD === 'N')
        return rows.slice(0, 20).map((row) => Object.assign(row, { ISREAD: 'Y' }))
      }),
    history: (page) =>
      answer('history', () => stored.toReversed().slice(page * 20 - 20, page * 20)),
    // The partner hasn't read it yet, which must not hide it from its sender.
    send: ({ CONTENT }) => answer('send', () => store('me', CONTENT, 'N')),
    // Does nothing, so the chat is polled just when a test says so.
    hurry() {},
  }
  let chat = createConversation(line)
  // The first page of the history may be set to fail, and the test then goes on with a chat that
  // lacks it.
  await chat.poll().catch(() => {})
  return {
    // A getter, because `reload` replaces the chat. A test that reloads must read `phone.chat`
    // afresh each time.
    get chat() {
      return chat
    },
    trouble,
    reload() {
      // Only plain data survives the round trip through JSON, as in a real reload. The old chat's
      // request goes on meanwhile and may still reach the store.
      const kept = JSON.parse(JSON.stringify(chat.draft))
      chat = createConversation(line)
      Object.assign(chat.draft, kept)
    },
    hear: (texts: string[]) => texts.forEach((text) => store('you', text, 'N')),
    async say(...texts: string[]) {
      for (const text of texts) {
        chat.box.text = text
        chat.sendText()
      }
      // Long enough for the sent messages to show. Until then `poll` returns without asking for
      // anything.
      await vi.advanceTimersByTimeAsync(1000)
    },
    async poll(times = 1) {
      for (let count = 0; count < times; count++) await chat.poll().catch(() => {})
      await vi.advanceTimersByTimeAsync(1000)
    },
    shown: () => chat.messages.map(textOf),
    stored: () => stored.map(textOf),
  }
}

const textOf = (row: ChatRow) => row.CONTENT?.CONTENT
const numbered = (word: string, length: number) => Array.from({ length }, (_, n) => word + n)

// The delayed echo, the wait for late arrivals and the "late" trouble all run on timers.
beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

test('messages leave in order and show once, also when they say the same', async () => {
  const { chat, say, poll, shown } = await openChat(['好'])
  // The empty text isn't sent, while the blank is. So three messages join the first, with the ids
  // 1 to 3.
  await say('好', ' ', '好', '')
  expect(shown()).toEqual(['好', '好', ' ', '好'])
  await poll()
  expect(shown()).toEqual(['好', '好', ' ', '好'])
  expect(new Set(chat.messages.map(({ MSGID }) => MSGID))).toEqual(new Set([0, 1, 2, 3]))
})

// With 45, the lost answer takes 20 messages with it. After the failed request the history has to
// be read back to the one message that is shown, the oldest of 71, which takes four pages.
test.each([1, 19, 45])('a lost answer loses none of %i messages', async (count) => {
  const { trouble, hear, poll, shown, stored } = await openChat(['在吗'])
  hear(numbered('先', count))
  trouble.unread = 'lose'
  await poll()
  hear(numbered('后', 25))
  trouble.history = 'cut'
  await poll(5)
  expect(shown()).toEqual(stored())
})

test.each([
  ['refuse', '好的，明天', ['好的']],
  ['cut', '好的，明天', ['好的']],
  ['lose', '，明天', ['好的', '好的']],
] as const)('a send that meets "%s" leaves %s in the box', async (met, box, said) => {
  // The chat already holds a message with the same text, which must not pass for the new one.
  const { chat, trouble, poll, shown, stored } = await openChat(['好的'])
  trouble.send = met
  chat.box.text = '好的'
  chat.sendText()
  chat.box.text = '，明天'
  await vi.advanceTimersByTimeAsync(0)
  // At first the box looks the same in all three cases. Only the history in the next poll tells a
  // lost answer from a lost request.
  expect(chat.box.text).toBe('好的，明天')
  await poll()
  expect([chat.box.text, shown(), stored()]).toEqual([box, said, said])
})

test.each([
  ['lose', '好', ['在吗', '在吗']],
  ['late', '好', ['在吗', '在吗']],
  ['cut', '在吗好', ['在吗']],
] as const)(
  'a reload during a send that meets "%s" leaves %s in the box',
  async (met, box, said) => {
    const phone = await openChat(['在吗'])
    phone.trouble.send = met
    phone.chat.box.text = '在吗'
    phone.chat.sendText()
    phone.chat.box.text = '好'
    // Reloads before the send has been answered, so the new chat gets the text back in its box and
    // the message as one in doubt.
    phone.reload()
    expect(phone.chat.box.text).toBe('在吗好')
    await phone.poll(1)
    phone.reload()
    // Each reload starts the wait for a late arrival anew. These polls, a second apart, have to
    // outlast it before the chat gives up on the message that was cut.
    for (let seconds = 0; seconds < 5; seconds++) await phone.poll()
    expect([phone.chat.box.text, phone.shown(), phone.chat.maySend]).toEqual([box, said, true])
  },
)

test('nothing more leaves until the history has told of an unanswered send', async () => {
  const { chat, trouble, say, poll, stored } = await openChat()
  Object.assign(trouble, { send: 'lose', history: 'cut' })
  await say('一', '二')
  // Must do nothing, as `maySend` is false while the first text is in doubt.
  chat.sendText()
  await poll()
  expect([chat.box.text, stored()]).toEqual(['一二', ['一']])
  await poll()
  expect([chat.box.text, chat.maySend, stored()]).toEqual(['二', true, ['一']])
})

// After a failure the waiting texts return to the box as well, so `unsent` is 0. When the first
// turns out to have arrived, just its first occurrence goes: "好你好吗？" keeps the second "好".
test.each([
  ['refuse', '好你好吗？'],
  ['cut', '好你好吗？'],
  ['lose', '你好吗？'],
] as const)('texts behind a send that meets "%s" return to the box as %s', async (met, box) => {
  const { chat, trouble, say, poll } = await openChat()
  trouble.send = met
  await say('好', '你好吗', '？')
  await poll()
  expect([chat.box.text, chat.unsent]).toEqual([box, 0])
})

// The history holds one "好", which already belongs to the first message, so the second stays in
// the box.
test('of the same text twice, the one that was cut off is not taken for sent', async () => {
  const { chat, trouble, say, poll, shown } = await openChat()
  await say('好')
  trouble.send = 'cut'
  await say('好')
  await poll()
  expect([chat.box.text, shown()]).toEqual(['好', ['好']])
})

test('the chat goes on while its history is refused, and takes it in when it comes', async () => {
  const { chat, trouble, hear, say, poll, shown, stored } = await openChat(['好'], 'refuse')
  async function pollRefused() {
    // Set before every poll, as a trouble is used up by one call.
    trouble.history = 'refuse'
    await poll()
  }
  hear(['在吗'])
  await pollRefused()
  await say('在')
  expect([chat.lacksHistory, shown()]).toEqual([true, ['在吗', '在']])

  trouble.send = 'cut'
  // The history has never come yet, so this text is given up at once instead of being held in
  // doubt. The earlier "好" could otherwise be mistaken for it.
  await say('好')
  await poll()
  expect([chat.lacksHistory, chat.box.text, shown()]).toEqual([false, '好', stored()])

  trouble.send = 'cut'
  await say('再见')
  // The history has come by now, so "再见" is in doubt. Once it is overdue and more than one poll in
  // a row has brought all but the history, sending is allowed again and the text stays in the box.
  for (let count = 0; count < 4; count++) await pollRefused()
  expect([chat.box.text, chat.maySend]).toEqual(['再见', true])
})

test('a connection that comes back while the history is asked for leaves the doubt open', async () => {
  const { chat, trouble, say, poll, shown } = await openChat()
  trouble.send = 'lose'
  await say('好')
  for (let count = 0; count < 4; count++) {
    // With both calls failing, no poll counts as one that lacks just the history. The single such
    // poll after the loop isn't enough to end the doubt.
    Object.assign(trouble, { history: 'cut', unread: 'cut' })
    await poll()
  }
  delete trouble.unread
  trouble.history = 'cut'
  await poll()
  expect([chat.box.text, chat.maySend]).toEqual(['好', false])
  await poll()
  expect([chat.box.text, chat.maySend, shown()]).toEqual(['', true, ['好']])
})

test('the same text before and after an answer shows twice when the history comes late', async () => {
  const { trouble, hear, say, poll, shown, stored } = await openChat()
  await say('好')
  hear(['几点？'])
  for (let count = 0; count < 2; count++) {
    trouble.history = 'cut'
    await poll()
  }
  // The first "好" shows without having been found in the history yet. When that comes, the two
  // must be matched on either side of the partner's question.
  await say('好')
  await poll()
  expect(shown()).toEqual(stored())
})

// Of 68 messages, the chat shows those from index 25 on. Page 2 now covers 28 to 47, which brings
// nothing, so the same call goes on to page 3 and shows all from 8. Page 4 has just 8 rows, which
// ends the history.
test('older pages join above, though new messages have moved them', async () => {
  const { chat, hear, poll, shown, stored } = await openChat(numbered('旧', 45))
  hear(numbered('新', 23))
  await poll(2)
  await chat.loadOlder()
  expect(shown()).toEqual(stored().slice(8))
  await chat.loadOlder()
  expect([shown(), chat.hasOlder]).toEqual([stored(), false])
})
