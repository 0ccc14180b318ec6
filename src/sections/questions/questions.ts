/** The questions that members ask in public, and the answers below them. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'

export const QUESTIONS = 'pages/mall-r386/answer-question'

export interface Question {
  id?: Code
  questionTitle?: string
  rejectReason?: string
  /** The number of answers, with the latest one and its time. */
  comentNum?: Code
  questionReply?: string
  questionReplyTime?: string
  questionTypeName?: string
  questionReplenish?: string
  /** The address of its picture. */
  questionAccessory?: string
  gmtModified?: string
}

/** One that the platform has answered itself, among its news. */
export interface CommonQuestion {
  id?: Code
  title?: string
  createTime?: string
  updateTime?: string
  includepic?: string
  /** HTML. */
  content?: string
}

export interface Answer {
  id?: Code
  /** Both are "-1" in an answer to the question itself, and that answer's id in the replies below it. */
  parentId?: Code
  grandfatherId?: Code
  userId?: Code
  userName?: string
  userPhoto?: string
  replyUserName?: string
  gmtCreate?: string
  content?: string
  memberComentChildren?: Answer[]
}

/** What places a reply, also one to a reply, under the answer that began the thread. */
export function targetOf({ id, parentId, grandfatherId, userId, userName }: Answer) {
  return {
    parentId: same(parentId, -1) ? id : parentId,
    grandfatherId: same(grandfatherId, -1) ? id : grandfatherId,
    replyUserId: userId,
    replyUserName: userName,
  }
}

/** Hides once the first of the words that stands in the title or in the text beside it. */
export function censored(words: readonly string[], title?: string, beside?: string): string {
  const word = words.find((each) => each && [title, beside].some((text) => text?.includes(each)))
  return (word ? title?.replace(word, '****') : title) ?? ''
}
