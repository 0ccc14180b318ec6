/**
 * The open pages as a stack.
 *
 * The stack is the truth and the browser's history follows it: every history entry holds the
 * description of the whole stack at that moment, so the back and forward keys and a reload only
 * have to put that description back. Pages below the top stay alive, and so do visited tabs.
 */
import { computed, shallowReactive } from 'vue'
import { closeTopOverlay } from './overlays'

export interface PageRecord {
  /** The page's path from the app root, without a leading "/". */
  route: string
  title?: string
  /** false: opens without a sign-in. Absent counts as true. */
  auth?: boolean
  isHome?: boolean
  isLogin?: boolean
  isRegister?: boolean
  pageSkin?: string
  pullDown?: boolean
  /** Distance in px to the end of the page at which the reach-bottom event fires. */
  reachBottom?: number
  /** The page draws its own title bar. */
  customBar?: boolean
  noBounce?: boolean
}

export interface TabRecord {
  text: string
  route: string
  icon: string
  selectedIcon: string
}

/** What a page is opened with: the plain query, and `params` for a parameter record. */
export type LoadOptions = Record<string, string>

export interface OpenPage {
  readonly key: string
  readonly record: PageRecord
  readonly options: LoadOptions
  readonly pullDown: Set<() => unknown>
  readonly reachBottom: Set<() => unknown>
  title: string
  /** A pull-down refresh is under way. */
  refreshing: boolean
  /** What the page's component exposes to the page that it opened. */
  exposed: unknown
}

interface PageDescription {
  key: string
  route: string
  options: LoadOptions
}

interface Setup {
  pages: PageRecord[]
  tabs: TabRecord[]
  homeRoute: string
  /** Decides at every opening: the route to open in the asked one's place, or null to stay. */
  admit: (route: string) => string | null
}

let setup: Setup
const records = new Map<string, PageRecord>()
const state = shallowReactive({ stack: [] as OpenPage[], tabs: [] as OpenPage[] })

/** Every page that is kept alive: the visited tabs, then the pages stacked above. */
export const livePages = computed(() => [...new Set([...state.tabs, ...state.stack])])
export const topPage = computed(() => state.stack.at(-1))
export const stackDepth = computed(() => state.stack.length)

export function startPageStack(given: Setup): void {
  setup = given
  for (const record of given.pages) records.set(record.route, record)
  window.addEventListener('popstate', onPopState)
  const described = history.state?.pages as PageDescription[] | undefined
  restore(described ?? [descriptionFromAddress()])
}

// ---------------------------------------------------------------- moves

/** Opens a page above the current one; a tab page is switched to instead. */
export function pushPage(address: string, options: LoadOptions = {}): void {
  open(address, options, (page) => [...state.stack, page], true)
}

/** Opens a page in the place of the current one. */
export function redirectPage(address: string, options: LoadOptions = {}): void {
  open(address, options, (page) => [...state.stack.slice(0, -1), page], false)
}

/** Closes every page above the tabs and shows a tab. */
export function switchTab(route: string): void {
  const admitted = admittedRoute(route)
  if (admitted === null) return
  if (isTab(admitted)) change([tabPage(admitted)], false)
  else pushPage(admitted)
}

/** Closes every page, the kept tabs included, and starts again with one page. */
export function relaunch(address: string): void {
  state.tabs = []
  const page = createPage(address)
  if (page) change([page], false)
}

/**
 * Closes the top n pages. The lowest page stays; where that is no tab, because it was opened by an
 * address from outside, the home tab takes its place.
 */
export function back(n = 1): void {
  const left = state.stack.slice(0, -n)
  if (left.length > 0) return change(left, false)
  const lowest = state.stack[0]
  if (lowest && isTab(lowest.record.route)) change([lowest], false)
  else switchTab(setup.homeRoute)
}

function open(
  address: string,
  options: LoadOptions,
  place: (page: OpenPage) => OpenPage[],
  push: boolean,
): void {
  const page = createPage(address, options)
  if (!page) return
  if (isTab(page.record.route)) change([page], false)
  else change(place(page), push)
}

// ---------------------------------------------------------------- pages

export function isTab(route: string): boolean {
  return setup.tabs.some((tab) => tab.route === plainRoute(route))
}

export function plainRoute(route: string): string {
  return route.replace(/^\//, '').split('?')[0] ?? ''
}

export function findPage(route: string): PageRecord | undefined {
  return records.get(plainRoute(route))
}

function admittedRoute(address: string): string | null {
  const admitted = setup.admit(plainRoute(address))
  return admitted === null ? null : plainRoute(admitted)
}

function createPage(address: string, options: LoadOptions = {}, key?: string): OpenPage | null {
  const route = admittedRoute(address)
  const record = route === null ? undefined : records.get(route)
  if (!record) return null
  if (isTab(record.route)) return tabPage(record.route, key)
  const asked = record.route === plainRoute(address)
  return newPage(record, asked ? { ...queryOf(address), ...options } : {}, key)
}

function tabPage(route: string, key?: string): OpenPage {
  const kept = state.tabs.find((page) => page.record.route === route)
  if (kept) return kept
  const record = records.get(route)
  if (!record) throw new Error(`No page record for the tab ${route}`)
  const page = newPage(record, {}, key)
  state.tabs = [...state.tabs, page]
  return page
}

function newPage(record: PageRecord, options: LoadOptions, key = newKey()): OpenPage {
  return shallowReactive({
    key,
    record,
    options,
    pullDown: new Set<() => unknown>(),
    reachBottom: new Set<() => unknown>(),
    title: record.title ?? '',
    refreshing: false,
    exposed: null,
  })
}

function newKey(): string {
  return `${Date.now().toString(36)}${Math.random().toString(36).slice(2, 8)}`
}

/** The plain query of an address, each value decoded once; a value that isn't encoded stays. */
function queryOf(address: string): LoadOptions {
  const mark = address.indexOf('?')
  if (mark < 0) return {}
  const options: LoadOptions = {}
  for (const piece of address.slice(mark + 1).split('&')) {
    if (!piece) continue
    const equals = piece.indexOf('=')
    const name = equals < 0 ? piece : piece.slice(0, equals)
    options[decoded(name)] = equals < 0 ? '' : decoded(piece.slice(equals + 1))
  }
  return options
}

function decoded(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

// ---------------------------------------------------------------- history

function change(next: OpenPage[], push: boolean): void {
  const closed = push ? 0 : Math.max(0, state.stack.length - next.length)
  state.stack = next
  follow(closed, push)
}

let following = Promise.resolve()
let stepsAhead = 0
let arrived: (() => void) | undefined

/** Lets the history catch up with the stack; one step at a time, since going back takes a while. */
function follow(closed: number, push: boolean): void {
  const entry = { pages: state.stack.map(describe) }
  const address = addressOf(state.stack.at(-1))
  stepsAhead += 1
  following = following.then(async () => {
    if (closed > 0) await goBack(closed)
    if (push) history.pushState(entry, '', address)
    else history.replaceState(entry, '', address)
    stepsAhead -= 1
  })
}

function goBack(steps: number): Promise<void> {
  return new Promise((resolve) => {
    // A browser that has dropped older entries never answers: the queue must go on all the same.
    const timer = setTimeout(finish, 1000)
    function finish() {
      clearTimeout(timer)
      arrived = undefined
      resolve()
    }
    arrived = finish
    history.go(-steps)
  })
}

function onPopState(event: PopStateEvent): void {
  if (arrived) return arrived()
  if (stepsAhead > 0) return
  if (closeTopOverlay()) return stayOnPage()
  restore(event.state?.pages ?? [...state.stack.map(describe), descriptionFromAddress()])
}

/** The back key has closed something above the page; its history entry must be the present one. */
function stayOnPage(): void {
  stepsAhead += 1
  following = following.then(async () => {
    await goBack(-1)
    stepsAhead -= 1
  })
}

function describe(page: OpenPage): PageDescription {
  return { key: page.key, route: page.record.route, options: { ...page.options } }
}

/** Brings the stack to a described one: pages that still live are kept, the others open anew. */
function restore(described: PageDescription[]): void {
  const alive = new Map(livePages.value.map((page) => [page.key, page]))
  const pages = described
    .map(({ key, route, options }) => alive.get(key) ?? createPage(route, options, key))
    .filter((page) => page !== null)
  const lastTab = pages.findLastIndex((page) => isTab(page.record.route))
  const next = pages.slice(Math.max(0, lastTab))
  state.stack = next.length > 0 ? next : [tabPage(setup.homeRoute)]
  follow(0, false)
}

function descriptionFromAddress(): PageDescription {
  const address = location.hash.replace(/^#\/?/, '') || setup.homeRoute
  return { key: newKey(), route: plainRoute(address), options: queryOf(address) }
}

/** A parameter record stays out of the address, since it can hold identity numbers. */
function addressOf(page: OpenPage | undefined): string {
  if (!page) return '#/'
  const query = Object.entries(page.options)
    .filter(([name]) => name !== 'params')
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`)
    .join('&')
  return `#/${page.record.route}${query && '?'}${query}`
}

/** What the page below the top one exposes, for handing a choice back to it. */
export function pageBelow<Exposed>(): Exposed | null {
  return (state.stack.at(-2)?.exposed as Exposed | undefined) ?? null
}

/** Ends the pull-down refresh of the page shown. */
export function stopPullDown(): void {
  if (topPage.value) topPage.value.refreshing = false
}

// ---------------------------------------------------------------- tab bar

const badges = shallowReactive(new Map<number, string>())

export const tabBadges: ReadonlyMap<number, string> = badges

/** Shows a text on the tab with this index, or takes it away when the text is empty. */
export function setTabBadge(index: number, text: string): void {
  if (text) badges.set(index, text)
  else badges.delete(index)
}

export function tabRecords(): TabRecord[] {
  return setup.tabs
}
