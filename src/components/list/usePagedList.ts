import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { endFailure } from '@/common/failures'
import { onPullDown, onReachBottom } from '@/host/pageHooks'

export type ListStatus = 'loading' | 'more' | 'noMore' | 'empty'

/** A page of rows as the trading service gives it; other services' replies are put into this form. */
export interface RowPage<Raw> {
  data?: Raw[] | null
  count?: number | string | null
}

interface Options<Raw, Row> {
  /** Asks for a page; the first one is 1. REST replies go through `accepted`. */
  load: (page: number, pageSize: number) => Promise<RowPage<Raw>>
  /** Makes of a server's row what the screen shows. */
  row?: (raw: Raw) => Row
  /** What the rows depend on, such as a tab and a filter. When it changes, the list starts anew. */
  question?: () => unknown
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
 * answer of an overtaken one is dropped. Rows stay until others answer the same question, so also
 * after a failure, when the page that failed can be asked again.
 */
export function usePagedList<Raw, Row = Raw>(options: Options<Raw, Row>) {
  const { load, question, end = 'total', pageSize = 20, active = () => true } = options
  const toRow = options.row ?? ((raw: Raw) => raw as unknown as Row)

  const rows = shallowRef<Row[]>([])
  const status = ref<ListStatus>('loading')
  const busy = ref(false)
  /** The page that didn't come; 0 when none is missing. */
  const failedPage = ref(0)
  let pagesHeld = 0
  let pageCount = 0
  let latest = 0

  async function ask(page: number): Promise<void> {
    const request = ++latest
    const restingStatus = status.value
    busy.value = true
    failedPage.value = 0
    status.value = 'loading'
    try {
      const answer = await load(page, pageSize)
      if (request === latest) take(page, answer)
    } catch (reason) {
      if (request === latest) {
        status.value = restingStatus
        failedPage.value = page
      }
      endFailure(reason)
    } finally {
      if (request === latest) busy.value = false
    }
  }

  function take(page: number, { data, count }: RowPage<Raw>): void {
    const fresh = data ?? []
    const total = Number(count ?? 0)
    rows.value = [...(page === 1 ? [] : rows.value), ...fresh.map(toRow)]
    pagesHeld = page
    if (page === 1) pageCount = Math.ceil(total / pageSize)
    const hasMore = {
      total: total > rows.value.length,
      pages: page < pageCount,
      short: fresh.length >= pageSize,
    }
    if (rows.value.length === 0) status.value = 'empty'
    else status.value = hasMore[end] ? 'more' : 'noMore'
  }

  function refresh(): Promise<void> {
    return ask(1)
  }

  function retry(): Promise<void> {
    return ask(failedPage.value || 1)
  }

  async function more(): Promise<void> {
    const knowsNoPages = end === 'pages' && failedPage.value === 1
    if (busy.value || knowsNoPages) return
    if (failedPage.value > 0) await retry()
    else if (status.value === 'more') await ask(pagesHeld + 1)
  }

  function startAnew(): Promise<void> {
    rows.value = []
    return refresh()
  }

  if (question) watch(question, startAnew, { deep: true })
  onPullDown(() => (active() ? refresh() : undefined))
  onReachBottom(() => (active() ? more() : undefined))

  const failed = computed(() => failedPage.value > 0)
  return reactive({ rows, status, busy, failed, refresh, retry, more })
}

export type PagedRows<Row> = Pick<
  ReturnType<typeof usePagedList<Row>>,
  'rows' | 'status' | 'failed' | 'retry' | 'more'
>
