import { computed, reactive, ref, shallowReactive, shallowRef, watch } from 'vue'
import { endFailure } from '@/common/failures'
import { pause } from '@/common/pause'
import { commandsEnded } from '@/host/commands'
import { onPullDown, onReachBottom, usePage } from '@/host/pageHooks'
import { pageOf, withoutDoubles } from './heldPages'
import type { HeldPage } from './heldPages'

/** "idle" is a list that waits until it is asked. */
export type ListStatus = 'idle' | 'loading' | 'more' | 'noMore' | 'empty'

/** A page of rows as the trading service gives it; other services' replies are put into this form. */
export interface RowPage<Raw> {
  data?: (Raw | null)[] | null
  count?: number | string | null
  /** From a service that tells no count. */
  totalPages?: number | string | null
}

interface Options<Raw, Row> {
  /** Asks for a page; the first one is 1. REST replies go through `recordsOf`. */
  load: (page: number, pageSize: number) => Promise<RowPage<Raw>>
  /** Makes of a server's row what the screen shows. */
  row?: (raw: Raw) => Row
  /** What the rows depend on, such as a tab and a filter. When it changes, the list starts anew. */
  question?: () => unknown
  /**
   * How the end is known: "total" while the count exceeds the rows received; "pages" by the number of
   * pages that the first page tells, or that its count gives; "short" by a page that isn't full. An
   * empty page is always the end.
   */
  end?: 'total' | 'pages' | 'short'
  pageSize?: number
  /** With several lists on a page: whether this one is shown and takes the page's gestures. */
  active?: () => boolean
  /** Keeps all rows held in an order, as `sort` would; rows that compare as 0 keep the server's. */
  order?: (one: Row, other: Row) => number
  /** Tells a row again after it has changed, as by a count of views that anybody raises. */
  idOf?: (row: Row) => unknown
  /** Where new rows push others onto the next page: a row whose id is held already is left out. */
  skipsDoubles?: boolean
  /** Shows nothing, and follows neither question nor gesture, until `refresh` or `startAnew`. */
  waits?: boolean
}

const READING_TIME = 1500

/**
 * A list that grows at the bottom and starts anew when pulled down. One request runs at a time; the
 * answer of an overtaken one is dropped. Rows stay until others answer the same question, so also
 * after a failure, when the page that failed can be asked again.
 */
export function usePagedList<Raw, Row = Raw>(options: Options<Raw, Row>) {
  const { load, question, end = 'total', pageSize = 20, active = () => true } = options
  const { order, idOf, row: toRow = (raw: Raw) => raw as unknown as Row } = options

  const pages = shallowRef<HeldPage<Row>[]>([])
  const status = ref<ListStatus>(options.waits ? 'idle' : 'loading')
  const busy = ref(false)
  /** The page that didn't come; 0 when none is missing. */
  const failedPage = ref(0)
  /** Rows are held that failed to come again. */
  const missed = ref(false)
  /** Rows are held from before a command, and those after it are on their way. */
  const behind = ref(false)
  /** Rows as they stood when a command changed them, until the list has come again. */
  const changed = shallowReactive(new Set<string>())
  let commandsRead = commandsEnded()
  let pageCount = 0
  let latest = 0

  const rows = computed(() => {
    const all = pages.value.flatMap((page) => page.rows)
    const held = idOf && options.skipsDoubles ? withoutDoubles(all, idOf) : all
    return order ? held.sort(order) : held
  })
  const hasGap = computed(() => pages.value.some((page) => page.hasGap))

  /** Asks for a page, and then for those held after it: their records may have changed too. */
  async function ask(first: number, keepsPlace = true): Promise<void> {
    const request = ++latest
    const restingStatus = status.value === 'idle' ? 'loading' : status.value
    const commands = commandsEnded()
    const changes = first === 1 ? [...changed] : []
    let page = first
    busy.value = true
    behind.value = first === 1 && commands !== commandsRead
    failedPage.value = 0
    status.value = 'loading'
    try {
      let hasMore: boolean
      do {
        const answer = await load(page, pageSize)
        if (request !== latest) return
        hasMore = take(page, answer, keepsPlace)
      } while (++page <= pages.value.length)
      missed.value = false
      if (first === 1) commandsRead = Math.max(commandsRead, commands)
      if (hasMore) status.value = 'more'
      else status.value = rows.value.length > 0 || hasGap.value ? 'noMore' : 'empty'
    } catch (reason) {
      if (request === latest) {
        status.value = restingStatus
        failedPage.value = page
        missed.value = page <= pages.value.length && rows.value.length > 0
      }
      endFailure(reason)
    } finally {
      if (request === latest) {
        busy.value = behind.value = false
        for (const row of changes) changed.delete(row)
      }
    }
  }

  /** Puts a page in its place, and tells whether another one follows it. */
  function take(page: number, { data, count, totalPages }: RowPage<Raw>, keepsPlace: boolean) {
    const fresh = pageOf(data ?? [], toRow, idOf)
    const upToHere = [...pages.value.slice(0, page - 1), fresh]
    const total = Number(count ?? 0)
    if (page === 1) pageCount = Number(totalPages) || Math.ceil(total / pageSize)
    const follows = {
      total: total > upToHere.reduce((sum, each) => sum + each.sent, 0),
      pages: page < pageCount,
      short: fresh.sent >= pageSize,
    }
    const hasMore = fresh.sent > 0 && follows[end]
    const isSameList = page > 1 || (keepsPlace && fresh.mark === pages.value[0]?.mark)
    pages.value = hasMore && isSameList ? [...upToHere, ...pages.value.slice(page)] : upToHere
    return hasMore
  }

  /** Reads the list again. While the same records fill its first page, the member keeps their place. */
  function refresh(): Promise<void> {
    return ask(1)
  }

  /**
   * For a row that a command has changed: reads the list again once the member has read of the success.
   * Until it has come, this row takes no other command.
   */
  function showChange(row: Row, wait = READING_TIME): void {
    changed.add(JSON.stringify(row))
    // All other rows are as they were.
    commandsRead = commandsEnded()
    void pause(wait).then(refresh)
  }

  function retry(): Promise<void> {
    return ask(failedPage.value || 1)
  }

  async function more(): Promise<void> {
    const knowsNoPages = end === 'pages' && failedPage.value === 1
    if (busy.value || knowsNoPages) return
    if (failedPage.value > 0) await retry()
    else if (status.value === 'more') await ask(pages.value.length + 1)
  }

  /** Lets the rows go at once, as for another question. */
  function startAnew(): Promise<void> {
    pages.value = []
    missed.value = false
    return refresh()
  }

  const isAsked = () => status.value !== 'idle'
  if (question) watch(question, () => isAsked() && startAnew(), { deep: true })
  // Who pulls the list down is at its top and has no place to keep; a page that is told to reload has.
  const openPage = usePage()
  onPullDown(() => (active() && isAsked() ? ask(1, !openPage.refreshing) : undefined))
  onReachBottom(() => (active() ? more() : undefined))

  const failed = computed(() => failedPage.value > 0)
  /** What the row shows may no longer be true. */
  const isOutdated = (row: Row) =>
    missed.value || behind.value || (changed.size > 0 && changed.has(JSON.stringify(row)))
  const state = { rows, status, busy, failed, missed, hasGap }
  return reactive({ ...state, isOutdated, refresh, startAnew, showChange, retry, more })
}

export type PagedRows<Row> = Pick<
  ReturnType<typeof usePagedList<Row>>,
  'rows' | 'status' | 'failed' | 'missed' | 'isOutdated' | 'hasGap' | 'retry' | 'more'
>
