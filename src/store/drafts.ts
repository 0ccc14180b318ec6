/**
 * What members have filled in and not yet sent. It is kept in the browser's session alone, for one
 * opening of a page and the member for whom it was opened.
 */
import type { OpenPage } from '@/host/pageStack'
import { getOfSession, sessionKeys, setOfSession } from '@/host/session'

const PREFIX = 'draft:'

/** What the session holds under such a key goes with the page, and with a sign-out. */
export const draftKey = ({ key, member }: OpenPage, name: string) =>
  `${PREFIX}${key}:${member}:${name}`

export function readDraft<Draft>(page: OpenPage, form: string): Draft | undefined {
  return getOfSession(draftKey(page, form))
}

/** Writing nothing removes the draft. */
export function writeDraft(page: OpenPage, form: string, draft: unknown): void {
  setOfSession(draftKey(page, form), draft)
}

/** Whether a page holds what the member hasn't sent yet. */
export const hasDraft = ({ key }: OpenPage): boolean =>
  sessionKeys().some((kept) => kept.startsWith(`${PREFIX}${key}:`))

export function dropDraftsOfClosedPages(openPages: string[]): void {
  for (const key of sessionKeys()) {
    const isOpen = openPages.some((page) => key.startsWith(`${PREFIX}${page}:`))
    if (key.startsWith(PREFIX) && !isOpen) setOfSession(key, undefined)
  }
}

export function dropAllDrafts(exceptOfMember?: string): void {
  for (const key of sessionKeys()) {
    const [, , member] = key.split(':')
    if (key.startsWith(PREFIX) && member !== exceptOfMember) setOfSession(key, undefined)
  }
}
