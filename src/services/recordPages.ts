/** The lists of the REST services, in the form that `usePagedList` takes. */
import { ifAny } from '@/common/answers'
import type { Code } from '@/common/codes'
import type { Tell } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import { listOf } from '@/common/replies'

const pageIn = (reply: ServerRecord): ServerRecord => reply.data ?? reply

function rowsIn<Row>(reply: ServerRecord): Row[] {
  const { records, result, rows, memberComents } = pageIn(reply)
  return listOf(records ?? result ?? rows ?? memberComents)
}

/**
 * The rows of a page, under whichever name they come, and how many there are in all, or how many
 * pages. Where there are none, all of it may be missing.
 */
export async function recordsOf<Row>(
  asked: Promise<ServerRecord>,
  tell?: Tell,
): Promise<{ data: Row[]; count?: Code; totalPages?: Code }> {
  await ifAny(asked, rowsIn, tell)
  const reply = Object(await asked)
  const { total, totalCount, totalPages } = pageIn(reply)
  return { data: rowsIn(reply), count: total ?? totalCount, totalPages }
}
