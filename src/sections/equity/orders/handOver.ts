/** How an order or a contract of raw materials reaches the form that a list opens for it. */
import { onPageClose, usePage } from '@/host/pageHooks'
import { getStored, removeStored, setStored } from '@/host/storage'
import { HANDED_ROW } from '@/store'
import { readDraft, writeDraft } from '@/store/drafts'
import { isParty } from './orders'
import type { Parties } from './orders'

export const handOver = (row: Parties) => setStored(HANDED_ROW, row)

export const removeHandedRow = () => removeStored(HANDED_ROW)

/**
 * The row lasts as long as the page. One that another member has left behind doesn't count. All
 * windows share the key, so the page keeps a copy: after a reload the key may hold another order.
 */
export function useHandedRow<Row extends Parties>(): Row | undefined {
  onPageClose(removeHandedRow)
  const page = usePage()
  const row = readDraft<Row>(page, HANDED_ROW) ?? getStored<Row>(HANDED_ROW)
  if (!row || !isParty(row)) return undefined
  writeDraft(page, HANDED_ROW, row)
  return row
}
