/**
 * A chat with one partner over a network that loses requests and answers. The platform marks messages
 * as read when it hands them out, and takes a message whether or not its answer arrives. So whenever
 * something has failed, the history is read again: it alone knows what has been said.
 */
import { computed, reactive, ref, shallowReactive, shallowRef } from 'vue'
import type { Code } from '@/common/codes'
import { isOutcomeKnown } from '@/common/failures'
import type { CallOptions } from '@/services/transports/http'
import type { ChatRow, Content } from './messages'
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

export function createConversation(line: Line) {
  const transcript = createTranscript(line.selfId)
  const box = reactive({ text: '' })
  /** The first page of the history has come. */
  const isReady = ref(false)
  const hasOlder = ref(false)
  /** What has been tapped and has not left yet, in the order of the taps. */
  const queue = shallowReactive<Content[]>([])
  /** A message whose send has failed, though it may have arrived. */
  const doubted = shallowRef<Message>()
  /** Messages between leaving and showing. The poll waits, or an answer would stand before them. */
  const underWay = ref(0)
  let isBehind = true
  let isSending = false
  let olderPage = 2
  /** The texts of failed sends with which the box begins. */
  let returned = ''

  const maySend = computed(() => isReady.value && !doubted.value)

  async function poll(options?: CallOptions): Promise<void> {
    if (underWay.value > 0) return
    try {
      if (isBehind) await catchUp(options)
      transcript.append(await line.unread(options))
    } catch (reason) {
      isBehind = true
      throw reason
    }
  }

  /** Reads the history back to a message that is shown already. */
  async function catchUp(options?: CallOptions): Promise<void> {
    // Only a history that was asked for after the failure can tell that a message has not arrived.
    const inQuestion = doubted.value
    isBehind = false
    const rows: ChatRow[] = []
    for (let page = 1; ; page++) {
      const found = await line.history(page, options)
      rows.push(...found)
      if (!isReady.value) hasOlder.value = found.length >= PAGE_SIZE
      if (!isReady.value || found.length < PAGE_SIZE || found.some(transcript.holds)) break
    }
    transcript.weave(rows, 'newest')
    isReady.value = true
    if (inQuestion) settle(inQuestion)
    void sendQueue()
  }

  /** New messages push old ones onto later pages, so a page may hold nothing that isn't shown. */
  async function loadOlder(): Promise<void> {
    while (hasOlder.value) {
      const found = await line.history(olderPage)
      const bringsMore = found.some((row) => row.ISREAD === 'Y' && !transcript.holds(row))
      olderPage += 1
      hasOlder.value = found.length >= PAGE_SIZE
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
    send({ TYPE: 'text', CONTENT: box.text })
    box.text = returned = ''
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
      putBack(textOf(own))
      if (isOutcomeKnown(reason)) transcript.forget(own)
      else doubted.value = own
    }
  }

  function echo(own: Message): void {
    underWay.value -= 1
    transcript.show(own)
    isBehind = true
    line.hurry()
  }

  function putBack(text: string): void {
    const earlier = box.text.startsWith(returned) ? returned : ''
    returned = earlier + text
    box.text = returned + box.text.slice(earlier.length)
  }

  function settle(own: Message): void {
    transcript.forget(own)
    doubted.value = undefined
    if (own.MSGID === undefined) return
    box.text = withoutLast(box.text, textOf(own), returned.length)
    returned = withoutLast(returned, textOf(own), returned.length)
  }

  return reactive({
    messages: transcript.messages,
    box,
    isReady,
    hasOlder,
    maySend,
    isInDoubt: computed(() => doubted.value !== undefined),
    /** How many of the member's messages don't show yet. */
    unsent: computed(() => queue.length + underWay.value),
    poll,
    loadOlder,
    send,
    sendText,
  })
}

export type Conversation = ReturnType<typeof createConversation>

function textOf({ CONTENT: content }: Message): string {
  return content?.TYPE === 'text' ? (content.CONTENT ?? '') : ''
}

/** Takes away the last `part` that ends by `end`, or the first one if the member has typed before it. */
function withoutLast(text: string, part: string, end: number): string {
  const start = text.lastIndexOf(part, end - part.length)
  return start < 0 ? text.replace(part, '') : text.slice(0, start) + text.slice(start + part.length)
}
