/** How commands to the bank end. No answer is no failure: the bank may have done it all the same. */
import { tellInDialog } from '@/common/failures'
import { pause } from '@/common/pause'
import type { Failure } from '@/components/page/useAction'
import { showDialog, showToast } from '@/host/dialogs'
import { isOnTop } from '@/host/pageHooks'
import { back } from '@/host/pageStack'
import type { OpenPage } from '@/host/pageStack'
import { $store } from '@/store'

/** It belongs to the member, who may have left the page of the withdrawal before the reload. */
export const withdrawalMark = () => `withdrawal-under-way:${$store.userInfo.FIRMID}`

export function tellNoAnswer(whereToLook: '出金记录' | '银行签约') {
  return tellInDialog(`尚未收到处理结果，请在${whereToLook}中核对，切勿重复提交。`)
}

export function tellNotice(content: string) {
  return showDialog({ title: '提示', content, showCancel: false, confirmText: '确认' })
}

/** The `failed` of a command whose result shows on the page 银行签约. */
export function ifRefused(tell: (reason: unknown) => unknown) {
  return ({ known, reason }: Failure) => (known ? tell(reason) : tellNoAnswer('银行签约'))
}

/** The ending of a request that the bank answers later. After a failure the form stays. */
export function handedToBank(name: string, refusal: (reason: unknown) => string) {
  return {
    after: () => tellNotice(`${name}信息已提交成功，请耐心等待系统处理结果~`),
    back: 0,
    failed: ifRefused((reason) => showToast(refusal(reason), { duration: 2000 })),
  }
}

const READING_TIME = 2000

/** The ending of a request whose page closes, whatever the answer. */
export function closesEitherWay(page: OpenPage, tellRefusal: () => unknown) {
  async function failed(failure: Failure) {
    await ifRefused(tellRefusal)(failure)
    await pause(READING_TIME)
    if (isOnTop(page)) back()
  }
  return { back: READING_TIME, failed }
}
