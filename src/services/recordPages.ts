/** The administration's lists, in the form that `usePagedList` takes. */
import { same } from '@/common/codes'
import { accepted } from '@/common/answers'
import type { ServerRecord } from '@/common/records'

/** A success without `data` is a failure: it would read as an empty list. */
export async function recordsOf(asked: Promise<ServerRecord>, tell?: (message: string) => unknown) {
  const { data } = await accepted(asked, (reply) => same(reply?.code, 200) && reply.data, tell)
  return { data: data.records, count: data.total }
}
