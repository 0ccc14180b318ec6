/** What the answers of the finance services have in common. */
import { accepted, ifAny } from '@/common/answers'
import type { Tell } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import { listOf } from '@/common/replies'

/** What the member reads when the registry has no certificate for a lookup. */
export const NOTHING_FOUND = '未查询到相关林权权属信息。'

/** A withdrawal and a deletion are answered by a bare text. */
export const succeeded = (asked: Promise<unknown>) =>
  accepted(asked, (reply) => reply === 'success')

const pageIn = (reply: ServerRecord): ServerRecord => reply.data ?? reply

function rowsIn<Row>(reply: ServerRecord): Row[] {
  const { records, result, rows } = pageIn(reply)
  return listOf(records ?? result ?? rows)
}

/** One page of a list, under whichever names it comes. Where there are no rows, all may be missing. */
export async function listed<Row>(asked: Promise<ServerRecord>, pageSize: number, tell?: Tell) {
  const data = (await ifAny(asked, rowsIn<Row>, tell)) ?? []
  const { total, totalPages } = pageIn(Object(await asked))
  return { data, count: total ?? (Number(totalPages) || 0) * pageSize }
}
