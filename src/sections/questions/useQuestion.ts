import { shallowRef } from 'vue'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { accepted } from '@/common/answers'
import { getJsonParams } from '@/common/pageParams'
import type { ServerRecord } from '@/common/records'
import { useLoad } from '@/components/page/useLoad'
import { onPageLoad, usePage } from '@/host/pageHooks'

/** The question, a member's or a common one, that the page was opened for. */
export function useQuestion<Question>(read: (id: Code) => Promise<ServerRecord>) {
  const { id = '' } = getJsonParams<{ id: Code }>(usePage().options)
  const question = shallowRef<Question>()
  const { status, load } = useLoad(async () => {
    const { data } = await accepted(read(id), (reply) => same(reply?.code, 200) && reply.data)
    question.value = data
  })
  onPageLoad(load)
  return { id, question, status, load }
}
