/** What the member is told when nobody knows whether a command has been carried out. */
import { tellInDialog } from '@/common/failures'
import type { Failure } from '@/components/page/useAction'
import { showToast } from '@/host/dialogs'

/**
 * The `failed` of a form that must not be sent twice. Where nobody knows whether it has arrived, the
 * member is sent to look in this list first.
 */
export function lookFirstIn(list: string) {
  return ({ known }: Failure) =>
    known || tellInDialog(`未能确认是否已提交成功，请先到${list}中查看，避免重复提交。`)
}

/** The `failed` of every form with a draft that has none of its own. */
export const lookBackFirst = ({ known }: Failure) =>
  known || tellInDialog('未能确认是否已提交成功，请先返回查看')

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
