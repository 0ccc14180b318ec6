/** One opening of a page: what it was opened with, and the hooks of its components. */
import { shallowReactive } from 'vue'
import type { PageDescription } from './pageHistory'
import type { PageRecord } from './pageRecords'

/** What a page is opened with: the plain query, and `params` for a parameter record. */
export type LoadOptions = Record<string, string>

export interface OpenPage {
  readonly key: string
  readonly record: PageRecord
  readonly options: LoadOptions
  /** The member for whom it was opened; empty for a guest. */
  readonly member: string
  readonly show: Set<() => unknown>
  readonly reload: Set<() => unknown>
  readonly tabChosen: Set<() => unknown>
  readonly pullDown: Set<() => unknown>
  readonly reachBottom: Set<() => unknown>
  readonly scroll: Set<(top: number) => unknown>
  /** The page that it lies on, or lay on when it was closed. */
  below: OpenPage | undefined
  /** It reloads when it comes back to the top. */
  outdated: boolean
  title: string
  /** A pull-down refresh is under way. */
  refreshing: boolean
  /** What the page's component exposes to the page that it opened. */
  exposed: unknown
  /** False for pages deep below the top after a reload: they are drawn when their turn comes. */
  drawn: boolean
}

export function newPage(
  record: PageRecord,
  options: LoadOptions,
  member: string,
  key = newKey(),
): OpenPage {
  return shallowReactive<OpenPage>({
    key,
    record,
    options,
    member,
    show: new Set(),
    reload: new Set(),
    tabChosen: new Set(),
    pullDown: new Set(),
    reachBottom: new Set(),
    scroll: new Set(),
    below: undefined,
    outdated: false,
    title: record.title ?? '',
    refreshing: false,
    exposed: null,
    drawn: false,
  })
}

export function newKey(): string {
  return `${Date.now().toString(36)}${Math.random().toString(36).slice(2, 8)}`
}

/** What the history needs to open it again. */
export function describe(page: OpenPage): PageDescription {
  const { key, record, options, member } = page
  return { key, route: record.route, options: { ...options }, member }
}
