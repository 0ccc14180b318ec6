import { reactive, ref, watch } from 'vue'
import { accepted } from '@/common/answers'
import { $auth } from '@/common/auth'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { $routerX } from '@/common/router'
import { unset } from '@/components/form/checks'
import { readAgainIfUnknown, readTwice } from '@/components/form/unknownOutcome'
import { useSubmit } from '@/components/form/useSubmit'
import { usePagedList } from '@/components/list/usePagedList'
import { $mallR386 } from '@/services/market'
import { recordsOf } from '@/services/recordPages'
import { $store } from '@/store'
import { targetOf } from './questions'
import type { Answer } from './questions'

interface Box {
  content: string
  open: boolean
  /** The answer or reply that is replied to. */
  to?: Answer
  /** The ids of those beside which it would have come to stand when it was sent. */
  earlier: Answer['id'][]
}

/** The answers to a question, and the two boxes in which a member answers it or replies to others. */
export function useAnswers(objectId: Code) {
  const list = usePagedList<Answer>({
    load(current) {
      const asked = $mallR386.questionAnswer({ current, objectId, userId: $store.userInfo.FIRMID })
      return recordsOf(asked)
    },
    pageSize: 10,
    idOf: ({ id }) => id,
    skipsDoubles: true,
  })
  const lock = ref(false)
  const maySend = ref(true)

  const empty = (form: Box) => Object.assign(form, { content: '', open: false })

  const beside = ({ to }: Box) =>
    to ? list.rows.flatMap((row) => row.memberComentChildren ?? []) : list.rows

  /** Nothing else leaves until the list has told whether this one has arrived, or has failed to come. */
  async function lookFor(form: Box): Promise<void> {
    maySend.value = false
    await readTwice(async () => {
      await list.refresh()
      maySend.value ||= list.failed
    })
    maySend.value = true
    // In an outage the list comes when the member asks for it again.
    if (list.failed) await new Promise((resolve) => watch(() => list.rows, resolve, { once: true }))
    const { content, to, earlier } = form
    const arrived = beside(form).some(
      (each) =>
        !earlier.includes(each.id) &&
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
      checks: [[unset('content'), '内容不能为空!']],
      before: () => void (form.earlier = beside(form).map(({ id }) => id)),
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

  const answer = reactive<Box>({ content: '', open: false, earlier: [] })
  const reply = reactive<Box>({ content: '', open: false, to: {}, earlier: [] })

  function replyTo({ id, parentId, grandfatherId, userId, userName }: Answer): void {
    if (!same(id, reply.to?.id)) reply.content = ''
    reply.to = { id, parentId, grandfatherId, userId, userName }
    reply.open = true
  }

  return {
    list,
    maySend,
    answer,
    sendAnswer: sender(answer),
    reply,
    sendReply: sender(reply),
    replyTo,
  }
}
