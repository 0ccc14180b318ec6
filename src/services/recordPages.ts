/** The administration's lists, in the form that `usePagedList` takes. */
import { ifAny } from '@/common/answers'
import type { Tell } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import { listOf, rowsSent } from '@/common/replies'

/** Without rows the list is empty, unless the answer is a refusal. `rows` is the field that has them. */
export async function recordsOf(asked: Promise<ServerRecord>, tell?: Tell, rows = 'records') {
  const page = await ifAny(asked, ({ data }) => rowsSent(listOf(data?.[rows])) && data, tell)
  return { data: page?.[rows], count: page?.total }
}
