import { onScopeDispose, watch } from 'vue'
import { usePage } from '@/host/pageHooks'
import { isOpen, livePages } from '@/host/pageStack'
import type { OpenPage } from '@/host/pageStack'
import { dropDraftsOfClosedPages, readDraft, writeDraft } from '@/store/drafts'
import { applyChanges, changesBetween, snapshot } from './draftChanges'
import type { Change } from './draftChanges'
import type { Field } from './records'

export interface DraftOptions<Form> {
  /**
   * For a form that is filled with its stored record later, or may turn out to be locked: the draft
   * comes back, and is kept, only from the moment when this holds.
   */
  ready?: () => boolean
  /** Fields that aren't kept, besides those whose names tell of a password or a code. */
  without?: readonly Field<Form>[]
  /** Runs when a draft has come back, for what follows from its fields, such as lists of choices. */
  restored?: (form: Form) => unknown
}

interface Draft {
  /** Writes it at once, as before a sending: a phone may drop the page without a word. */
  keep: () => void
  /** The form as it is now needs no keeping: it has been sent. */
  forget: () => void
}

/** A typed letter costs nothing: the draft is written when the member pauses, in ms. */
const PAUSE = 600

const drafts = new WeakMap<object, Draft>()

watch(livePages, (pages) => dropDraftsOfClosedPages(pages.map(({ key }) => key)))

/**
 * Keeps what the member changes in a form, so that it is there again after a reload. `useSubmit`
 * does it; of several calls for one form, the first one's options hold.
 */
export function useDraft<Form extends object>(form: Form, options: DraftOptions<Form> = {}): Draft {
  const draft = drafts.get(form) ?? startDraft(usePage(), form, options)
  drafts.set(form, draft)
  onScopeDispose(() => drafts.delete(form))
  return draft
}

function startDraft<Form extends object>(
  page: OpenPage,
  form: Form,
  { ready = () => true, without, restored }: DraftOptions<Form>,
): Draft {
  // The forms of one page are told apart by their fields.
  const name = Object.keys(form).sort().join()
  let opened: ReturnType<typeof snapshot> | undefined
  let sent: string | undefined

  function begin() {
    if (opened || !ready()) return
    opened = snapshot(form, without)
    const changes = readDraft<Change[]>(page, name)
    if (!changes) return
    applyChanges(form, changes)
    restored?.(form)
  }

  function keep() {
    if (!opened || !ready() || !isOpen(page)) return
    const now = snapshot(form, without)
    const changes = JSON.stringify(now) === sent ? [] : changesBetween(opened, now)
    writeDraft(page, name, changes.length > 0 ? changes : undefined)
  }

  function forget() {
    sent = JSON.stringify(snapshot(form, without))
    writeDraft(page, name, undefined)
  }

  watch(ready, begin, { immediate: true })
  whenAtRisk(keep)
  return { keep, forget }
}

/** Runs when the browser may be about to drop the page; not every phone says so, hence after input too. */
function whenAtRisk(run: () => void): void {
  let timer: ReturnType<typeof setTimeout> | undefined
  function runSoon() {
    clearTimeout(timer)
    timer = setTimeout(run, PAUSE)
  }
  const listeners = Object.entries({
    pagehide: run,
    visibilitychange: run,
    input: runSoon,
    click: runSoon,
  })
  for (const [event, listener] of listeners) window.addEventListener(event, listener, true)
  onScopeDispose(() => {
    clearTimeout(timer)
    for (const [event, listener] of listeners) window.removeEventListener(event, listener, true)
  })
}
