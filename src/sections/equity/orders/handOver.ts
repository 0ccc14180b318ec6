/** How an order or a contract of raw materials reaches the form that a list opens for it. */
import { onPageClose } from '@/host/pageHooks'
import { getStored, removeStored, setStored } from '@/host/storage'
import { isParty } from './orders'
import type { Parties } from './orders'

const KEY = 'rawMeterialOrderItemData'

export const handOver = (row: Parties) => setStored(KEY, row)

export const removeHandedRow = () => removeStored(KEY)

/** The row lasts as long as the page. One that another member has left behind doesn't count. */
export function useHandedRow<Row extends Parties>(): Row | undefined {
  onPageClose(removeHandedRow)
  const row = getStored<Row>(KEY)
  return row && isParty(row) ? row : undefined
}
