/**
 * The open pages as a stack. It is the truth, and the browser's history follows it. Pages below the
 * top stay alive, and so do visited tabs.
 */
import { computed, shallowReactive } from 'vue'
import { closeCovers } from './covers'
import { describe, newKey, newPage } from './openPage'
import type { LoadOptions, OpenPage } from './openPage'
import { addressOf, plainRoute, queryOf } from './pageAddress'
import { followChanged, followOpened, startHistory } from './pageHistory'
import type { PageDescription, Scene } from './pageHistory'
import type { PageRecord, TabRecord } from './pageRecords'

export type { LoadOptions, OpenPage }

interface Setup {
  pages: PageRecord[]
  tabs: TabRecord[]
  homeRoute: string
  /** Opens in the place of a page that isn't admitted. */
  loginRoute: string
  admits: (page: PageRecord) => boolean
  /** Who is signed in; empty for a guest. What one member has opened doesn't open for another. */
  member: () => string
  /** Former routes of pages, with those of today. */
  moved: Record<string, string>
  /** An address leads to no page: the member stays where they are. */
  onUnknown: () => void
}

let setup: Setup
const records = new Map<string, PageRecord>()
const state = shallowReactive({ stack: [] as OpenPage[], tabs: [] as OpenPage[] })

/** Every page that is kept alive: the visited tabs, then the pages stacked above. */
export const livePages = computed(() => [...new Set([...state.tabs, ...state.stack])])
export const topPage = computed(() => state.stack.at(-1))
export const stackDepth = computed(() => state.stack.length)

export function isOpen(page: OpenPage): boolean {
  return livePages.value.includes(page)
}

/** The topmost page of the stack that was opened for a member. */
export function pageOf(member: string): OpenPage | undefined {
  return state.stack.findLast((page) => page.member === member)
}

/**
 * What the page below exposes, for handing a choice back to it. After waiting for a server, name
 * your own page: another may be on top by then.
 */
export function pageBelow<Exposed>(page = topPage.value): Exposed | null {
  return (page?.below?.exposed as Exposed | undefined) ?? null
}

/** Ends the pull-down refresh of the page shown. */
export function stopPullDown(): void {
  if (topPage.value) topPage.value.refreshing = false
}

export function startPageStack(given: Setup): void {
  setup = given
  for (const record of given.pages) records.set(record.route, record)
  startHistory((pages) => restore(pages ?? [...state.stack.map(describe), fromAddress()]))
}

// ---------------------------------------------------------------- moves

/** Opens a page above the current one; a tab page is switched to instead. */
export function pushPage(address: string, options: LoadOptions = {}): void {
  const page = createPage(address, options)
  if (!page) return
  if (isTab(page.record.route)) return chooseTab(page)
  // Where a tab was asked for, this is the sign-in page in its place.
  const signInOver = setup.tabs.find(({ route }) => route === plainRoute(address))?.signInOver
  if (signInOver) switchTab(signInOver)
  followOpened(show([...state.stack, page]))
}

function chooseTab(page: OpenPage): void {
  change([page])
  for (const run of page.tabChosen) run()
}

/** Opens a page in the place of the current one. */
export function redirectPage(address: string, options: LoadOptions = {}): void {
  const page = createPage(address, options)
  if (page) change(isTab(page.record.route) ? [page] : [...state.stack.slice(0, -1), page])
}

/** Closes every page above the tabs and shows a tab. */
export function switchTab(route: string): void {
  pushPage(route)
}

/** Closes every page, with the kept tabs and what lies over them, and starts again with one page. */
export function relaunch(address: string): void {
  closeCovers()
  state.tabs = []
  const page = createPage(address)
  if (page) change([page])
}

/**
 * Closes the top n pages. The lowest page stays; where that is no tab, because it was opened by an
 * address from outside, the home tab takes its place.
 */
export function back(n = 1): void {
  const left = state.stack.slice(0, -n)
  if (left.length > 0) return change(left)
  const lowest = state.stack[0]
  if (lowest && isTab(lowest.record.route)) change([lowest])
  else switchTab(setup.homeRoute)
}

/** Closes the pages above an open one. */
export function backTo(page: OpenPage): void {
  change(state.stack.slice(0, state.stack.indexOf(page) + 1))
}

// ---------------------------------------------------------------- pages

export function tabRecords(): TabRecord[] {
  return setup.tabs
}

export function isTab(route: string): boolean {
  return setup.tabs.some((tab) => tab.route === plainRoute(route))
}

function recordOf(address: string): PageRecord {
  const record = records.get(plainRoute(address))
  if (!record) throw new Error(`No page record for ${address}`)
  return record
}

/** The page that an address opens, or the sign-in page in its place; none when the member stays. */
function createPage(address: string, options: LoadOptions = {}, key?: string): OpenPage | null {
  const route = plainRoute(address)
  const record = records.get(setup.moved[route] ?? route)
  if (!record) {
    setup.onUnknown()
    return null
  }
  // What the asked page was to get is no business of the sign-in page.
  if (!setup.admits(record)) return newPage(recordOf(setup.loginRoute), {}, setup.member(), key)
  if (isTab(record.route)) return tabPage(record, key)
  return newPage(record, { ...queryOf(address), ...options }, setup.member(), key)
}

/** A tab's page is the same one each time, until another member comes. */
function tabPage(record: PageRecord, key?: string): OpenPage {
  const kept = state.tabs.find((page) => page.record === record)
  if (kept && mayOpen(kept)) return kept
  const page = newPage(record, {}, setup.member(), key)
  state.tabs = [...state.tabs.filter((other) => other !== kept), page]
  return page
}

function mayOpen({ member }: { member?: string }): boolean {
  return !member || member === setup.member()
}

/**
 * After a reload on the sign-in page, the pages of the member whose sign-in has ended wait below it.
 * They are drawn for nobody else.
 */
function isWaiting(page: OpenPage): boolean {
  return !page.drawn && !mayOpen(page)
}

function waitingPage({ key, route, options, member = '' }: PageDescription): OpenPage | null {
  const record = records.get(route)
  return record && !setup.member() ? newPage(record, options, member, key) : null
}

// ---------------------------------------------------------------- history

/** Shows other pages in the place of some or all; what the history holds above them is left behind. */
function change(next: OpenPage[]): void {
  const closed = Math.max(0, state.stack.length - next.length)
  followChanged(show(next), closed)
}

/** Gives what the history has to note. */
function show(asked: OpenPage[]): Scene {
  const top = asked.at(-1)
  const next = top && isWaiting(top) ? asked.filter((page) => !isWaiting(page)) : [...asked]
  if (next.length === 0) next.push(tabPage(recordOf(setup.homeRoute)))
  // The page below the top is drawn too: the top one may hand something back to it.
  for (const page of next.slice(-2)) page.drawn ||= mayOpen(page)
  next.forEach((page, index) => (page.below = next[index - 1]))
  state.stack = next
  const pages = next.map(describe)
  return { pages, address: addressOf(pages.at(-1)!) }
}

/** Brings the stack to a described one: pages that still live are kept, the others open anew. */
function restore(described: PageDescription[]): void {
  const alive = new Map(livePages.value.map((page) => [page.key, page]))
  const pages = described
    .map((page) => alive.get(page.key) ?? openAnew(page))
    .filter((page) => page !== null)
  const lastTab = pages.findLastIndex((page) => isTab(page.record.route))
  followChanged(show(pages.slice(Math.max(0, lastTab))))
}

function openAnew(page: PageDescription): OpenPage | null {
  return mayOpen(page) ? createPage(page.route, page.options, page.key) : waitingPage(page)
}

/** Anybody can write an address and have a member follow it. */
function fromAddress(): PageDescription {
  const address = location.hash.replace(/^#\/?/, '')
  const route = plainRoute(address) || plainRoute(setup.homeRoute)
  const options = queryOf(address)
  if (!records.get(route)?.linkable) delete options.params
  return { key: newKey(), route, options }
}
