import { watch } from 'vue'
import { endAskedFailure, isOutcomeKnown } from '@/common/failures'
import { listOf } from '@/common/replies'
import { useDraft } from '@/components/form/useDraft'
import { runCommand } from '@/host/commands'
import { onPageLoad } from '@/host/pageHooks'
import { $mallR386 } from '@/services/market'
import type { CallOptions } from '@/services/transports/http'
import { $store } from '@/store'
import { isOrganisation } from '@/store/member'
import { createConversation } from './conversation'
import type { ChatRow, Content } from './messages'
import { usePolling } from './usePolling'

async function rowsOf(
  query: Parameters<typeof $mallR386.sessionListQuery>[0],
  options?: CallOptions,
): Promise<ChatRow[]> {
  const { data } = await $mallR386.sessionListQuery(query, options)
  return listOf<ChatRow>(data)
}

/** The signed-in member's conversation with a partner, kept current as long as its page is open. */
export function useChat(toUserId: string, rType?: string) {
  const selfId = $store.userInfo.userId ?? ''
  const sType = isOrganisation($store.userInfo) ? 'S' : 'C'

  async function send(content: Content): Promise<void> {
    const message = { sType, rType, rUserId: toUserId, content: JSON.stringify(content) }
    try {
      // A picture may have been on its way for longer than its member was signed in.
      if ($store.userInfo.userId !== selfId) throw '您已经退出，请重新登录'
      await runCommand(() => $mallR386.addSession(message))
    } catch (reason) {
      endAskedFailure(reason)
      // The member knows of the outage now, and needn't read of it from the poll as well.
      if (!isOutcomeKnown(reason)) polling.isFailing.value = true
      throw reason
    }
  }

  const conversation = createConversation({
    selfId,
    unread: (options) => rowsOf({ sUserId: toUserId, isUnRead: 'Y', pageIdx: 1 }, options),
    history: (pageIdx, options) =>
      rowsOf({ isUnRead: 'N', sGroupId: `${selfId}${toUserId}`, pageIdx }, options),
    send,
    hurry: (): unknown => polling.tick(),
  })
  const polling = usePolling(1000, conversation.poll)
  onPageLoad(polling.start)
  const { keep } = useDraft(conversation.draft)
  watch(() => conversation.draft.unanswered, keep)

  return { conversation, selfId, isFailing: polling.isFailing }
}
