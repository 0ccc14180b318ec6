/**
 * Copies of pictures on the device: a list shows them again at once and without the network.
 * No page uses it.
 */
import { download } from '@/host/http'
import { savedFiles } from '@/host/savedFiles'
import { getStored, removeStored, setStored } from '@/host/storage'

const DAY = 86_400_000
const keyOf = (address: string) => `cached-image${address}`

/** An address of the saved copy for an `<img>`; empty when there is none younger than `days`. */
export async function savedCopy(address: string, days: number): Promise<string> {
  const path = getStored<string>(keyOf(address))
  if (!path) return ''
  const saved = await savedFiles.read(path)
  if (saved && (days === 0 || saved.createTime + days * DAY > Date.now())) {
    return URL.createObjectURL(saved.file)
  }
  removeStored(keyOf(address))
  await savedFiles.remove(path)
  return ''
}

/** Serves the next showing; a picture that can't be had now is tried again then. */
export async function saveCopy(address: string): Promise<void> {
  if (getStored(keyOf(address))) return
  try {
    const { status, body } = await download(address)
    if (status === 200) setStored(keyOf(address), await savedFiles.keep(address, body))
  } catch {
    // No network or no room: the address itself keeps working.
  }
}
