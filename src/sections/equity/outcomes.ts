/** What the pages of a deal make of answers that leave something open. */
import { Refusal } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import type { Failure } from '@/components/page/useAction'
import { showToast } from '@/host/dialogs'

/** The record of a reply. A success without one fails quietly, so that the page offers to ask again. */
export function recordOf<Wanted>({ data }: ServerRecord, key: keyof Wanted & string): Wanted {
  if (!data?.[key]) throw new Refusal(`The reply holds no ${key}`, () => {})
  return data
}

const advise = (advice: string) => showToast(`未能确认操作结果，${advice}`, { duration: 3000 })

/** For a page that can't show the outcome itself; the one below it is read again. */
export const pointBackIfUnknown = ({ known }: Failure) => known || advise('请返回查看最新状态')

/** A take, a bid or a payment without an answer may have counted, and nobody should pay twice. */
export function readAgainIfUnknown(read: () => unknown, advice = '请查看最新状态') {
  return async ({ known }: Failure): Promise<void> => {
    if (known) return
    advise(advice)
    await read()
  }
}
