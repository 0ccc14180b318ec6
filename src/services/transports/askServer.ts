/** What the requests to all servers of the platform have in common. */
import { tellInDialog } from '@/common/failures'
import { globalData } from '@/common/globalData'
import { showLoading } from '@/host/dialogs'
import { ABORTED, HttpFailure, request } from '@/host/http'
import type { HttpAnswer, HttpRequest } from '@/host/http'
import { stopPullDown } from '@/host/pageStack'

/** Sends a request, which covers the app while it runs if `loading` is set. */
export function askServer(call: HttpRequest, loading: boolean): Promise<HttpAnswer<string>> {
  const release = loading ? showLoading() : undefined
  return request(call).finally(() => {
    release?.()
    stopPullDown()
  })
}

/**
 * Tells the member that a server didn't answer, and rejects with the failure once they have read it.
 * Requests that are cut off together show one dialog between them.
 */
export async function rejectNoAnswer(failure: unknown): Promise<never> {
  if (!(failure instanceof HttpFailure)) throw failure
  if (failure.errMsg !== ABORTED) {
    await tellInDialog(`请求失败, 原因:${JSON.stringify(failure)}`)
  } else if (globalData.canNetErrPop) {
    globalData.canNetErrPop = false
    await tellInDialog('网络异常，请稍后再试!')
    globalData.canNetErrPop = true
  }
  throw failure
}
