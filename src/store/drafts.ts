/**
 * What members have filled in and not yet sent. It is kept in the browser's session alone, for one
 * opening of a page and the member for whom it was opened.
 */
import type { OpenPage } from '@/host/pageStack'
import { getOfSession, sessionKeys, setOfSession } from '@/host/session'

const PREFIX = 'draft:'

const keyOf = ({ key, member }: OpenPage, form: string) => `${PREFIX}${key}:${member}:${form}`

export function readDraft<Draft>(page: OpenPage, form: string): Draft | undefined {
  return getOfSession(keyOf(page, form))
}

/** Writing nothing removes the draft. */
export function writeDraft(page: OpenPage, form: string, draft: unknown): void {
  setOfSession(keyOf(page, form), draft)
}

export function dropDraftsOfClosedPages(openPages: string[]): void {
  for (const key of sessionKeys()) {
    const isOpen = openPages.some((page) => key.startsWith(`${PREFIX}${page}:`))
    if (key.startsWith(PREFIX) && !isOpen) setOfSession(key, undefined)
  }
}

export function dropAllDrafts(): void {
  dropDraftsOfClosedPages([])
}
