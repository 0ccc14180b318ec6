import { reactive, ref } from 'vue'
import { $auth } from '@/common/auth'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { accepted } from '@/common/answers'
import { $routerX } from '@/common/router'
import { unset } from '@/components/form/checks'
import { readAgainIfUnknown, readTwice } from '@/components/form/unknownOutcome'
import { useSubmit } from '@/components/form/useSubmit'
import { usePagedList } from '@/components/list/usePagedList'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'
import { targetOf } from './questions'
import type { Answer } from './questions'

interface Box {
  content: string
  open: boolean
  /** The answer or reply that is replied to. */
  to?: Answer
}

/** The answers to a question, and the two boxes in which a member answers it or replies to others. */
export function useAnswers(objectId: Code) {
  const list = usePagedList<Answer>({
    async load(current) {
      const { data } = await accepted(
        $mallR386.questionAnswer({ current, objectId, userId: $store.userInfo.FIRMID }),
        (reply) => same(reply?.code, 200) && reply.data,
      )
      return { data: data.memberComents, count: data.total }
    },
    pageSize: 10,
    idOf: ({ id }) => id,
    skipsDoubles: true,
  })
  const lock = ref(false)
  let isLooking = false

  const empty = (form: Box) => Object.assign(form, { content: '', open: false })

  /** Nothing else leaves until the list has told whether this one has arrived. */
  async function lookFor(form: Box): Promise<void> {
    isLooking = true
    await readTwice(list.refresh)
    isLooking = false
    const { content, to } = form
    const beside = to ? list.rows.flatMap((row) => row.memberComentChildren ?? []) : list.rows
    const arrived = beside.some(
      (each) =>
        same(each.userId, $store.userInfo.FIRMID) &&
        each.content === content &&
        (!to || each.replyUserName === to.userName),
    )
    if (arrived) empty(form)
  }

  function sender(form: Box) {
    const submit = useSubmit({
      form,
      lock,
      first: async () => !isLooking,
      checks: [[unset('content'), '内容不能为空!']],
      send({ content, to }) {
        const { FIRMID: userId, FIRMNAME: userName } = $store.userInfo
        const sent = { objectId, userId, userName, content, ...(to && targetOf(to)) }
        return accepted($mallR386.putAnswer(sent), 200)
      },
      toast: { text: '提交成功!', duration: 2000 },
      after() {
        empty(form)
        void list.refresh()
      },
      failed: readAgainIfUnknown(() => void lookFor(form), '请先查看答复'),
    })
    return () => ($store.hasLogin ? submit() : $routerX.push({ route: $auth.loginRoute }))
  }

  const answer = reactive<Box>({ content: '', open: false })
  const reply = reactive<Box>({ content: '', open: false, to: {} })

  function replyTo({ id, parentId, grandfatherId, userId, userName }: Answer): void {
    if (!same(id, reply.to?.id)) reply.content = ''
    reply.to = { id, parentId, grandfatherId, userId, userName }
    reply.open = true
  }

  return { list, answer, sendAnswer: sender(answer), reply, sendReply: sender(reply), replyTo }
}
