/** What a paged list keeps of the pages that have come. */
import { rowsSent } from '@/common/replies'

export interface HeldPage<Row> {
  rows: Row[]
  /** How many rows the server has sent, null ones too. */
  sent: number
  /** One of them couldn't be made into a row. */
  hasGap: boolean
  /** The same for the same records in the same order. */
  mark: string
}

export function pageOf<Raw, Row>(
  received: (Raw | null)[],
  toRow: (raw: Raw) => Row,
  idOf?: (row: Row) => unknown,
): HeldPage<Row> {
  let hasGap = false
  const rows = received.flatMap((raw) => {
    try {
      return raw == null ? [] : [toRow(raw)]
    } catch (error) {
      console.error(error)
      hasGap = true
      return []
    }
  })
  const mark = JSON.stringify(idOf ? rows.map(idOf) : received)
  return { rows, sent: rowsSent(received), hasGap, mark }
}

export function withoutDoubles<Row>(rows: Row[], idOf: (row: Row) => unknown): Row[] {
  const held = new Set<unknown>()
  return rows.filter((row) => !held.has(idOf(row)) && held.add(idOf(row)))
}
