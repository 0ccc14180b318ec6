/** Toasts, dialogs, action sheets and the loading mask. `DialogLayer.vue` draws them. */
import { reactive, readonly } from 'vue'
import { commandsAbandoned, unlessAbandoned } from './commands'
import { coverPages } from './covers'
import { topPage } from './pageStack'

export interface ToastOptions {
  icon?: 'none' | 'success' | 'loading'
  /**
   * How long it shows, in ms; 0 until the next toast or `hideToast`. A long text stays for another
   * such time, and another, until it can have been read, or the member has gone on.
   */
  duration?: number
  /** Nothing can be tapped while it shows. */
  blocksTaps?: boolean
}

export interface DialogOptions {
  title?: string
  content?: string
  showCancel?: boolean
  confirmText?: string
  cancelText?: string
  confirmColor?: string
  cancelColor?: string
  /** false: neither the back key nor a tap beside the dialog closes it. */
  dismissible?: boolean
}

/** How a dialog was left; "dismiss" is the back key or a tap beside it. */
export type DialogAnswer = 'confirm' | 'cancel' | 'dismiss'

interface OpenDialog extends DialogOptions {
  id: number
  answer: (answer: DialogAnswer) => void
}

interface OpenSheet {
  items: string[]
  choose: (index: number) => void
}

const state = reactive({
  toast: null as ({ text: string } & ToastOptions) | null,
  dialogs: [] as OpenDialog[],
  sheet: null as OpenSheet | null,
  loading: [] as { text?: string }[],
})

export const dialogState = readonly(state)

/** Up to so many characters are read at a glance; of a longer text, each takes so many ms. */
const GLANCE = 20
const READING_TIME = 80

let toastTimer: ReturnType<typeof setInterval> | undefined
let readBy = 0

export function showToast(text: string, options: ToastOptions = {}): void {
  clearInterval(toastTimer)
  state.toast = { text, ...options }
  const duration = options.duration ?? 1500
  if (duration === 0) return
  const page = topPage.value
  readBy = text.length > GLANCE ? Date.now() + text.length * READING_TIME : 0
  const isBeingRead = () => Date.now() < readBy && topPage.value === page
  toastTimer = setInterval(() => isBeingRead() || hideToast(), duration)
}

/** Who taps something has read what was told, and wants to see what is below it. */
export function endReading(): void {
  readBy = 0
}

export function hideToast(): void {
  clearInterval(toastTimer)
  state.toast = null
}

let lastDialog = 0

/**
 * Shows a dialog above those already open, and tells how the member left it. Requests that fail
 * together often bring the same notice: it shows once and its answer is for all of them.
 */
export function showDialog(options: DialogOptions): Promise<DialogAnswer> {
  const same = notices.get(noticeOf(options))
  if (same) return unlessAbandoned(same)
  const answered = new Promise<DialogAnswer>((resolve) => {
    const id = ++lastDialog
    const answer = (given: DialogAnswer) => {
      uncover()
      notices.delete(noticeOf(options))
      state.dialogs = state.dialogs.filter((dialog) => dialog.id !== id)
      resolve(given)
    }
    const uncover = coverPages(() => options.dismissible !== false && answer('dismiss'))
    state.dialogs.push({ ...options, id, answer })
  })
  if (options.showCancel === false) notices.set(noticeOf(options), answered)
  return unlessAbandoned(answered)
}

/** The open dialogs that only tell something. */
const notices = new Map<string, Promise<DialogAnswer>>()

function noticeOf({ title, content }: DialogOptions): string {
  return `${title}\n${content}`
}

/** Offers a list of choices; the index of the chosen one, or -1 when the member leaves it. */
export function showActionSheet(items: string[]): Promise<number> {
  state.sheet?.choose(-1)
  return new Promise((resolve) => {
    const choose = (index: number) => {
      uncover()
      state.sheet = null
      resolve(index)
    }
    const uncover = coverPages(() => choose(-1))
    state.sheet = { items, choose }
  })
}

commandsAbandoned.on(() => (state.loading = []))

/**
 * Covers the app until every holder has released the mask; gives the function that releases. Only a
 * `text` shows at once: a quick answer needs no words.
 */
export function showLoading(text?: string): () => void {
  const holder = { text }
  state.loading.push(holder)
  const shown = state.loading.at(-1)
  const release = () => (state.loading = state.loading.filter((other) => other !== shown))
  // The next request of a command finds the mask still up, and goes on under the same words.
  return () => void setTimeout(release)
}
