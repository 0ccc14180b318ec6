/** How the industry and investment services say yes and no. Their refusals are told in a toast. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { accepted } from '@/common/answers'
import { endFailure, isOutcomeKnown } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import type { RowPage } from '@/components/list/usePagedList'
import { showToast } from '@/host/dialogs'
import { recordsOf } from '@/services/recordPages'

type Asked = Promise<ServerRecord>

interface Success {
  code?: Code
  /** What a reply must have besides its code. */
  holds?: (reply: ServerRecord) => unknown
  tell?: (message: string) => unknown
}

export const tellInToast = (message: string) => showToast(message, { duration: 2000 })

/** As `accepted`. A refusal may stand inside a success, whose own "操作成功" then explains nothing. */
export function answerOf(
  asked: Asked,
  { code = 200, holds = () => true, tell = tellInToast }: Success = {},
): Asked {
  const worded = asked.then((body): ServerRecord => {
    const reply = Object(body)
    return { ...reply, msg: reply.data?.msg || (same(reply.code, code) ? '' : reply.msg) }
  })
  return accepted(worded, (reply) => same(reply.code, code) && holds(reply), tell)
}

/** The `data` of a success; without it nothing is known. */
export async function dataOf(asked: Asked, success: Omit<Success, 'holds'> = {}) {
  return (await answerOf(asked, { ...success, holds: ({ data }) => data })).data
}

/** As the `catch` of a record that is only shown: after a refusal in words, its labels stand without it. */
export function emptyIfRefused(reason: unknown): ServerRecord {
  if (!isOutcomeKnown(reason)) throw reason
  endFailure(reason)
  return {}
}

/** For a command that the administration passes on: the other service's answer is in `data`. */
export function passedOn(asked: Asked): Asked {
  return answerOf(asked, { holds: ({ data }) => same(data?.code, 0) })
}

/** A page as the administration lists rows. */
export function recordsPage<Row>(asked: Asked): Promise<RowPage<Row>> {
  return recordsOf(asked, tellInToast)
}

/** A page as the forest-right service lists rows. */
export async function rowsPage<Row>(asked: Asked): Promise<{ data: Row[]; count?: number }> {
  const { rows, total } = await answerOf(asked, { code: 0 })
  return { data: rows ?? [], count: total }
}
