import { reactive, ref, shallowRef } from 'vue'
import { endFailure } from '../common/failures'
import { onPullDown, onReachBottom } from '../host/pageHooks'

export type ListStatus = 'loading' | 'more' | 'noMore' | 'empty'

/** A page of rows as the trading service gives it; other services' replies are put into this form. */
export interface RowPage<Raw> {
  data?: Raw[]
  count?: number | string
}

interface Options<Raw, Row> {
  /** Asks for a page; the first one is 1. */
  load: (page: number) => Promise<RowPage<Raw>>
  /** Makes of a server's row what the screen shows. */
  row?: (raw: Raw) => Row
  /**
   * How the end is known: "total" while the count exceeds the rows held; "pages" by the number of
   * pages that the first page's count gives; "short" by a page that isn't full.
   */
  end?: 'total' | 'pages' | 'short'
  pageSize?: number
  /** With several lists on a page: whether this one is shown and takes the page's gestures. */
  active?: () => boolean
}

/**
 * A list that grows at the bottom and starts anew when pulled down. One request runs at a time; the
 * answer of an overtaken one is dropped. After a failure the rows stay and the same page can be
 * asked again.
 */
export function usePagedList<Raw, Row = Raw>(options: Options<Raw, Row>) {
  const { load, end = 'total', pageSize = 20, active = () => true } = options
  const toRow = options.row ?? ((raw: Raw) => raw as unknown as Row)

  const rows = shallowRef<Row[]>([])
  const status = ref<ListStatus>('loading')
  const busy = ref(false)
  const failed = ref(false)
  let pagesHeld = 0
  let pageCount = 0
  let latest = 0

  async function ask(page: number): Promise<void> {
    const request = ++latest
    const restingStatus = status.value
    busy.value = true
    failed.value = false
    status.value = 'loading'
    try {
      const answer = await load(page)
      if (request === latest) take(page, answer)
    } catch (reason) {
      if (request === latest) {
        status.value = restingStatus
        failed.value = true
        if (page === 1) pageCount = 0
      }
      endFailure(reason)
    } finally {
      if (request === latest) busy.value = false
    }
  }

  function take(page: number, { data = [], count }: RowPage<Raw>): void {
    const total = Number(count ?? 0)
    rows.value = [...(page === 1 ? [] : rows.value), ...data.map(toRow)]
    pagesHeld = page
    if (page === 1) pageCount = Math.ceil(total / pageSize)
    const hasMore = {
      total: total > rows.value.length,
      pages: page < pageCount,
      short: data.length >= pageSize,
    }
    if (rows.value.length === 0) status.value = 'empty'
    else status.value = hasMore[end] ? 'more' : 'noMore'
  }

  function refresh(): Promise<void> {
    return ask(1)
  }

  async function more(): Promise<void> {
    const knowsNoPages = end === 'pages' && pageCount === 0
    if (busy.value || knowsNoPages) return
    if (status.value === 'more' || failed.value) await ask(pagesHeld + 1)
  }

  function clear(): void {
    latest += 1
    rows.value = []
    pagesHeld = 0
    busy.value = false
    status.value = 'loading'
  }

  onPullDown(() => (active() ? refresh() : undefined))
  onReachBottom(() => (active() ? more() : undefined))

  return reactive({ rows, status, busy, failed, refresh, more, clear })
}

export type PagedRows<Row> = Pick<
  ReturnType<typeof usePagedList<Row>>,
  'rows' | 'status' | 'failed' | 'refresh' | 'more'
>
