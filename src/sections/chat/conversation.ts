/**
 * A chat with one partner over a network that loses requests and answers. The platform marks messages
 * as read when it hands them out, and takes a message whether or not its answer arrives. So whenever
 * something has failed, the history is read again: it alone knows what has been said.
 */
import { computed, reactive, ref, shallowReactive, shallowRef } from 'vue'
import type { Code } from '@/common/codes'
import { endFailure, isOutcomeKnown } from '@/common/failures'
import { rowsSent } from '@/common/replies'
import type { CallOptions } from '@/services/transports/http'
import type { ChatRow, Content } from './messages'
import { createTextBox } from './textBox'
import { createTranscript } from './transcript'
import type { Message } from './transcript'

const PAGE_SIZE = 20
/** The member's own message shows this long after the platform has taken it, in ms. */
const ECHO_DELAY = 1000

export interface Line {
  selfId: Code
  /** The partner's unread messages, oldest first. */
  unread: (options?: CallOptions) => Promise<ChatRow[]>
  /** Newest first; the first page is 1. */
  history: (page: number, options?: CallOptions) => Promise<ChatRow[]>
  send: (content: Content) => Promise<unknown>
  /** Runs when there is a reason to poll at once. */
  hurry: () => unknown
}

/** A message whose send has failed, though it may have arrived. */
interface Doubt {
  own: Message
  /** Takes its text out of the box again. */
  takeBack: () => void
}

export function createConversation(line: Line) {
  const transcript = createTranscript(line.selfId)
  const { box, take, putBack } = createTextBox()
  /** The first page of the history has come. */
  const isReady = ref(false)
  /** The history has failed to come. The chat goes on without it, and keeps asking. */
  const lacksHistory = ref(false)
  const hasOlder = ref(false)
  /** What has been tapped and has not left yet, in the order of the taps. */
  const queue = shallowReactive<Content[]>([])
  const doubted = shallowRef<Doubt>()
  /** Messages between leaving and showing. The poll waits, or an answer would stand before them. */
  const underWay = ref(0)
  let isBehind = true
  let isSending = false
  let olderPage = 2

  const maySend = computed(() => (isReady.value || lacksHistory.value) && !doubted.value)

  async function poll(options?: CallOptions): Promise<void> {
    if (underWay.value > 0) return
    // Only a history that was asked for after the failure can tell that a message has not arrived.
    const inQuestion = doubted.value
    try {
      if (lacksHistory.value) await catchUp(inQuestion, { quiet: true }).catch(endFailure)
      else if (isBehind) await catchUp(inQuestion, options)
      transcript.append(await line.unread(options))
    } catch (reason) {
      isBehind = true
      throw reason
    }
    // Where all but the history answers, the text stays in the box, for the member to decide.
    if (lacksHistory.value) goOn(inQuestion)
  }

  /** Reads the history back to a message that is shown already. */
  async function catchUp(inQuestion?: Doubt, options?: CallOptions): Promise<void> {
    isBehind = false
    const rows: ChatRow[] = []
    for (let page = 1; ; page++) {
      const found = await line.history(page, options).catch((reason) => {
        lacksHistory.value = true
        throw reason
      })
      rows.push(...found)
      if (!isReady.value) hasOlder.value = rowsSent(found) >= PAGE_SIZE
      if (!isReady.value || rowsSent(found) < PAGE_SIZE || found.some(transcript.holds)) break
    }
    transcript.weave(rows, 'newest')
    isReady.value = true
    lacksHistory.value = false
    goOn(inQuestion)
  }

  /** New messages push old ones onto later pages, so a page may hold nothing that isn't shown. */
  async function loadOlder(): Promise<void> {
    while (hasOlder.value) {
      const found = await line.history(olderPage)
      const bringsMore = found.some((row) => row.ISREAD === 'Y' && !transcript.holds(row))
      olderPage += 1
      hasOlder.value = rowsSent(found) >= PAGE_SIZE
      transcript.weave(found, 'oldest')
      if (bringsMore) return
    }
  }

  function send(content: Content): void {
    queue.push(content)
    void sendQueue()
  }

  function sendText(): void {
    if (box.text === '' || !maySend.value) return
    send({ TYPE: 'text', CONTENT: take() })
  }

  async function sendQueue(): Promise<void> {
    if (isSending) return
    isSending = true
    while (maySend.value && queue.length > 0) await deliver(queue.shift()!)
    isSending = false
  }

  async function deliver(content: Content): Promise<void> {
    const own = transcript.expect(content)
    underWay.value += 1
    try {
      await line.send(content)
      setTimeout(echo, ECHO_DELAY, own)
    } catch (reason) {
      underWay.value -= 1
      isBehind = true
      const takeBack = putBack(textOf(content))
      for (const waiting of queue.splice(0)) {
        if (waiting.TYPE === 'text') putBack(textOf(waiting))
        else queue.push(waiting)
      }
      // Without the earlier messages, one of them that says the same would pass for this one.
      if (isOutcomeKnown(reason) || !isReady.value) transcript.forget(own)
      else doubted.value = { own, takeBack }
    }
  }

  function echo(own: Message): void {
    underWay.value -= 1
    transcript.show(own)
    isBehind = true
    line.hurry()
  }

  function goOn(inQuestion?: Doubt): void {
    if (inQuestion) settle(inQuestion)
    void sendQueue()
  }

  function settle({ own, takeBack }: Doubt): void {
    transcript.forget(own)
    doubted.value = undefined
    if (own.MSGID !== undefined) takeBack()
  }

  return reactive({
    messages: transcript.messages,
    box,
    isReady,
    lacksHistory,
    hasOlder,
    maySend,
    isInDoubt: computed(() => doubted.value !== undefined),
    /** How many of the member's messages don't show yet. */
    unsent: computed(() => queue.length + underWay.value),
    poll,
    hurry: line.hurry,
    loadOlder,
    send,
    sendText,
  })
}

export type Conversation = ReturnType<typeof createConversation>

function textOf({ TYPE, CONTENT = '' }: Content): string {
  return TYPE === 'text' ? CONTENT : ''
}
