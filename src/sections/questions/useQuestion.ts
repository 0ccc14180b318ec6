/*
 * Fetches the record that the page's parameters name, through the reader given, as soon as the
 * page loads; the caller gets the load's status and can run the load again.
 */
import { shallowRef } from 'vue'
import { needed } from '@/common/answers'
import type { Code } from '@/common/codes'
import { getJsonParams } from '@/common/pageParams'
import type { ServerRecord } from '@/common/records'
import { useLoad } from '@/components/page/useLoad'
import { onPageLoad, usePage } from '@/host/pageHooks'

/** The question, a member's or a common one, that the page was opened for. */
export function useQuestion<Question>(read: (id: Code) => Promise<ServerRecord>) {
  // Parameters without an id give '', and the read is still made with it.
  const { id = '' } = getJsonParams<{ id: Code }>(usePage().options)
  const question = shallowRef<Question>()
  const { status, load } = useLoad(async () => {
    question.value = await needed(read(id), ({ data }) => data)
  })
  onPageLoad(load)
  return { id, question, status, load }
}
