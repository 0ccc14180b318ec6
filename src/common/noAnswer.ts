import { showDialog } from '../host/dialogs'
import { ABORTED, HttpFailure } from '../host/http'
import { globalData } from './globalData'

/**
 * Tells the member that a server didn't answer, and rejects with the failure once they have read it.
 * Requests that are cut off together show one dialog between them.
 */
export async function rejectNoAnswer(failure: unknown): Promise<never> {
  if (!(failure instanceof HttpFailure)) throw failure
  if (failure.errMsg !== ABORTED) {
    await tell(`请求失败, 原因:${JSON.stringify(failure)}`)
  } else if (globalData.canNetErrPop) {
    globalData.canNetErrPop = false
    await tell('网络异常，请稍后再试!')
    globalData.canNetErrPop = true
  }
  throw failure
}

function tell(content: string) {
  return showDialog({ title: '提示', content, showCancel: false })
}
