/** How an order or a contract of raw materials reaches the form that a list opens for it. */
import { onPageClose, usePage } from '@/host/pageHooks'
import { getStored, removeStored, setStored } from '@/host/storage'
import { readDraft, writeDraft } from '@/store/drafts'
import { isParty } from './orders'
import type { Parties } from './orders'

const KEY = 'rawMeterialOrderItemData'

export const handOver = (row: Parties) => setStored(KEY, row)

export const removeHandedRow = () => removeStored(KEY)

/**
 * The row lasts as long as the page. One that another member has left behind doesn't count. All
 * windows share the key, so the page keeps a copy: after a reload the key may hold another order.
 */
export function useHandedRow<Row extends Parties>(): Row | undefined {
  onPageClose(removeHandedRow)
  const page = usePage()
  const row = readDraft<Row>(page, KEY) ?? getStored<Row>(KEY)
  if (!row || !isParty(row)) return undefined
  writeDraft(page, KEY, row)
  return row
}
