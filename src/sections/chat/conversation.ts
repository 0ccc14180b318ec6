/**
 * A chat with one partner over a network that loses requests and answers. The platform marks messages
 * as read when it hands them out, and takes a message whether or not its answer arrives. So whenever
 * something has failed, the history is read again: it alone knows what has been said.
 */
import { computed, reactive, ref, shallowReactive, shallowRef } from 'vue'
import type { Code } from '@/common/codes'
import { endFailure, isOutcomeKnown } from '@/common/failures'
import { rowsSent } from '@/common/replies'
import { LATE_ARRIVAL } from '@/components/form/unknownOutcome'
import { isOnline } from '@/host/device'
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
  /** What the member is writing. Texts that couldn't be sent return to its beginning. */
  const box = reactive({ text: '' })
  /** The first page of the history has come. */
  const isReady = ref(false)
  /** The history has failed to come. The chat goes on without it, and keeps asking. */
  const lacksHistory = ref(false)
  const hasOlder = ref(false)
  /** What has been tapped and has no answer yet, in the order of the taps. */
  const queue = shallowReactive<Content[]>([])
  /** The first of them, once it has left. */
  const leaving = shallowRef<Message>()
  /** One whose answer won't come any more, though it may have arrived. */
  const doubted = shallowRef<Message>()
  /** The one that has not arrived if a history that is asked for from now on doesn't hold it. */
  let overdue: Message | undefined
  /** How many have been answered and don't show yet. */
  const taken = ref(0)
  let isBehind = true
  /** At so many polls in a row, all but the history has come. */
  let pollsWithoutHistory = 0
  let olderPage = 2

  const maySend = computed(() => (isReady.value || lacksHistory.value) && !doubted.value)

  /** What outlasts a reload: as after a failure, texts without an answer are in the box again. */
  const draft = reactive({
    text: computed({
      get: () => queue.map(textOf).join('') + box.text,
      set: (text) => (box.text = text),
    }),
    unanswered: computed({
      get: () => leaving.value ?? doubted.value,
      set: (own) => own && doubt(transcript.expect(own.CONTENT!, own.after)),
    }),
  })

  async function poll(options?: CallOptions): Promise<void> {
    // An answer would stand before the message that it answers.
    if (leaving.value || taken.value > 0) return
    const inQuestion = overdue
    try {
      if (lacksHistory.value) await catchUp(inQuestion, { quiet: true }).catch(endFailure)
      else if (isBehind) await catchUp(inQuestion, options)
      transcript.append(await line.unread(options))
    } catch (reason) {
      isBehind = true
      pollsWithoutHistory = 0
      throw reason
    }
    pollsWithoutHistory = lacksHistory.value ? pollsWithoutHistory + 1 : 0
    // Where all but the history answers, the text stays in the box, for the member to decide. A single
    // such poll may only mean that the connection has come back in its midst.
    if (lacksHistory.value) goOn(pollsWithoutHistory > 1 ? inQuestion : undefined)
  }

  /** Reads the history back to a message that is shown already. */
  async function catchUp(inQuestion?: Message, options?: CallOptions): Promise<void> {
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
    const { text } = box
    if (text === '' || !maySend.value) return
    box.text = ''
    send({ TYPE: 'text', CONTENT: text })
  }

  async function sendQueue(): Promise<void> {
    while (!leaving.value && maySend.value && queue.length > 0) await deliver(queue[0]!)
  }

  async function deliver(content: Content): Promise<void> {
    const own = transcript.expect(content)
    const hasSignal = isOnline()
    leaving.value = own
    try {
      await line.send(content)
      queue.shift()
      taken.value += 1
      setTimeout(echo, ECHO_DELAY, own)
    } catch (reason) {
      isBehind = true
      box.text = draft.text
      const [, ...waiting] = queue.splice(0)
      queue.push(...waiting.filter(({ TYPE }) => TYPE !== 'text'))
      // Without the earlier messages, one of them that says the same would pass for this one.
      if (!hasSignal || isOutcomeKnown(reason) || !isReady.value) transcript.forget(own)
      else doubt(own)
    }
    leaving.value = undefined
  }

  function echo(own: Message): void {
    taken.value -= 1
    transcript.show(own)
    isBehind = true
    line.hurry()
  }

  function doubt(own: Message): void {
    doubted.value = own
    setTimeout(() => {
      overdue = own
      isBehind = true
    }, LATE_ARRIVAL)
  }

  function goOn(inQuestion?: Message): void {
    const own = doubted.value
    if (own && (own.MSGID !== undefined || own === inQuestion)) settle(own)
    void sendQueue()
  }

  function settle(own: Message): void {
    transcript.forget(own)
    doubted.value = undefined
    if (own.MSGID !== undefined) box.text = box.text.replace(textOf(own.CONTENT!), '')
  }

  return reactive({
    messages: transcript.messages,
    box,
    draft,
    isReady,
    lacksHistory,
    hasOlder,
    maySend,
    isInDoubt: computed(() => doubted.value !== undefined),
    /** How many of the member's messages don't show yet. */
    unsent: computed(() => queue.length + taken.value),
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
