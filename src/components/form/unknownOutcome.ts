/** What the member is told when nobody knows whether a command has been carried out. */
import { toValue } from 'vue'
import type { MaybeRefOrGetter } from 'vue'
import { tellInDialog } from '@/common/failures'
import { pause } from '@/common/pause'
import { $routerX } from '@/common/router'
import type { Failure } from '@/components/page/useAction'
import { showDialog, showToast } from '@/host/dialogs'
import { usePage } from '@/host/pageHooks'
import { isOpen } from '@/host/pageStack'
import { readDraft, writeDraft } from '@/store/drafts'

const DOUBT = 'doubt'
const LIST = 'list'

export type ListAddress = MaybeRefOrGetter<string | undefined>

async function offerLook(route: string, content: string, cancelText: string) {
  const answer = await showDialog({ title: '提示', content, cancelText, confirmText: '去查看' })
  if (answer === 'confirm') $routerX.push({ route })
  return answer
}

/**
 * The doubt whether a form has arrived. Where sending it again would make a second record, the page
 * remembers it until an answer settles it, and leads to the `list` that shows the record, above the
 * form. Without a list the platform must know the record, since the member is told to try again.
 */
export function useDoubt(list?: ListAddress) {
  const page = usePage()
  const listToSee = () => readDraft<string>(page, DOUBT)
  function settle() {
    writeDraft(page, DOUBT, undefined)
    writeDraft(page, LIST, undefined)
  }
  /** As the form goes out: after a reload it is filled again only later, and may name another list. */
  const noteList = () => writeDraft(page, LIST, toValue(list))

  async function failed({ known }: Failure): Promise<void> {
    if (known) return settle()
    const route = readDraft<string>(page, LIST) ?? toValue(list)
    if (!route) return void (await adviseRepeatIfUnknown({ known }))
    const isKept = isOpen(page)
    if (isKept) writeDraft(page, DOUBT, route)
    const advice = '未能确认是否已提交成功，请先查看，避免重复提交。'
    await offerLook(route, isKept ? `${advice}表单会保留。` : advice, '稍后查看')
  }

  /** Whether the form may go out: without a doubt at once, otherwise when the member insists. */
  async function maySend(): Promise<boolean> {
    const route = listToSee()
    if (!route) return true
    return (await offerLook(route, '可能已提交成功，确定再次提交吗？', '再次提交')) === 'cancel'
  }

  return { isOpen: () => Boolean(listToSee()), settle, noteList, failed, maySend }
}

/** For what no list shows: the member reads these words. */
export const tellIfUnknown =
  (words: string) =>
  ({ known }: Failure) =>
    known || tellInDialog(words)

/** For what the platform keeps once, however often it comes. */
export const adviseRepeatIfUnknown = tellIfUnknown('未能确认是否成功，请再试一次，不会重复提交。')

const advise = (advice: string) => showToast(`未能确认操作结果，${advice}`, { duration: 3000 })

/** For a page that can't show the outcome itself; the one below it is read again. */
export const pointBackIfUnknown = ({ known }: Failure) => known || advise('请返回查看最新状态')

/** So long after its connection has broken, the platform may still be at a command, in ms. */
export const LATE_ARRIVAL = 3000

export async function readTwice(read: () => Promise<unknown>): Promise<void> {
  await read()
  await pause(LATE_ARRIVAL)
  await read()
}

/** A take, a bid or a payment without an answer may have counted, and nobody should pay twice. */
export function readAgainIfUnknown(read: () => unknown, advice = '请查看最新状态') {
  return async ({ known }: Failure): Promise<void> => {
    if (known) return
    advise(advice)
    await read()
  }
}
