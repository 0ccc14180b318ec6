/** What the requests to all servers of the platform have in common. */
import { tellInDialog } from '@/common/failures'
import { globalData } from '@/common/globalData'
import { commandsAbandoned } from '@/host/commands'
import { showLoading } from '@/host/dialogs'
import { ABORTED, HttpFailure, request } from '@/host/http'
import type { HttpAnswer, HttpRequest } from '@/host/http'
import { stopPullDown } from '@/host/pageStack'
import { $store } from '@/store'

export interface Asking {
  /** Cover the app while the request runs. */
  loading: boolean
  /** What the cover says in the place of its usual words. */
  waitingText?: string
  /** Whether the member is still to be told when it fails. */
  concerns: () => boolean
}

/** Sends a request. Without an answer it rejects, once the member has read that none came. */
export async function askServer(
  call: HttpRequest,
  { loading, waitingText, concerns }: Asking,
): Promise<HttpAnswer<string>> {
  const asker = $store.userInfo.FIRMID
  const release = loading ? showLoading(waitingText) : undefined
  const answer = await request(call)
    .finally(() => {
      release?.()
      stopPullDown()
    })
    .catch(async (failure: unknown) => {
      if (failure instanceof HttpFailure && concerns()) await tellNoAnswer()
      throw failure
    })
  // What one member has asked is no answer for the next.
  const { FIRMID } = $store.userInfo
  if (asker && FIRMID && FIRMID !== asker) throw new HttpFailure(ABORTED)
  return answer
}

/** Requests that are cut off together show one dialog between them. */
async function tellNoAnswer(): Promise<void> {
  if (!globalData.canNetErrPop) return
  globalData.canNetErrPop = false
  await tellInDialog('网络异常，请稍后再试!')
  globalData.canNetErrPop = true
}

commandsAbandoned.on(() => (globalData.canNetErrPop = true))
