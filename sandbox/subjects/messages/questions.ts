/** The question board: what members ask and answer, and the platform's own answers among its news. */
import { timeFromNow } from '../../days.ts'
import { Refusal, newId, remembered, rowWithId, rowsOfPage, success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import type { Member } from '../members/members.ts'
import { commonQuestions, sampleAnswers, sampleQuestions } from './sampleQuestions.ts'

const ADMINISTRATION = '/platform/api/vemra-admin/front'
const NEWS = '/platform/api/qxservercore-ims/qxservercoreImsNews'
/** In the place of an id, in an answer to the question itself. */
const NONE = '-1'
const SENSITIVE_WORDS = ['代办假证', '高利贷']

/** Both newest first. */
const everyQuestion = remembered(sampleQuestions)
const everyAnswer = remembered(sampleAnswers)

const answersTo = (id: unknown) =>
  everyAnswer.value.filter(({ objectId, parentId }) => objectId === String(id) && parentId === NONE)

const pageOfRecords = (rows: Params[], { current, size }: Params) =>
  success({ total: rows.length, records: rowsOfPage(rows, current, size) })

function board(asked: Params) {
  const rows = everyQuestion.value.map((question) => {
    const answers = answersTo(question.id)
    return {
      ...question,
      comentNum: String(answers.length),
      questionReply: answers[0]?.content ?? '',
      questionReplyTime: answers[0]?.gmtCreate ?? '',
    }
  })
  const byAnswers = rows.toSorted((one, other) => Number(other.comentNum) - Number(one.comentNum))
  return pageOfRecords(asked.popuSort ? byAnswers : rows, asked)
}

function threads({ objectId, current, size }: Params) {
  const answers = answersTo(objectId)
  const memberComents = rowsOfPage(answers, current, size).map((first) => ({
    ...first,
    memberComentChildren: everyAnswer.value
      .filter(({ parentId }) => parentId === first.id)
      .toReversed(),
  }))
  return success({ total: answers.length, memberComents })
}

function ask(sent: Params, { FIRMID }: Member) {
  if (!sent.questionTitle) throw new Refusal('问题描述不能为空')
  everyQuestion.value.unshift({ ...sent, id: newId(), firmId: FIRMID, gmtModified: timeFromNow(0) })
  return success()
}

function answer(sent: Params, { FIRMID, FIRMNAME, MOVETEL }: Member) {
  if (!sent.content) throw new Refusal('内容不能为空')
  everyAnswer.value.unshift({
    ...sent,
    id: newId(),
    objectId: rowWithId(everyQuestion.value, 'id', sent.objectId).id,
    parentId: String(sent.parentId || NONE),
    grandfatherId: String(sent.grandfatherId || NONE),
    userId: FIRMID,
    userName: FIRMNAME || `会员${MOVETEL.slice(-4)}`,
    // The sender's address of the stand-in may be none for a phone nearby.
    userPhoto: '/static/img/avatar.png',
    gmtCreate: timeFromNow(0),
  })
  return success()
}

export const questions: Subject = {
  paths: {
    [`${ADMINISTRATION}/raiseQuestion/listTwo`]: board,
    [`${ADMINISTRATION}/raiseQuestion/frontdetail/:id`]: ({ id }) =>
      success(rowWithId(everyQuestion.value, 'id', id)),
    [`${ADMINISTRATION}/raiseQuestion/frontsubmit`]: (sent, { member }) => ask(sent, member),
    [`${ADMINISTRATION}/memberComent/list`]: threads,
    [`${ADMINISTRATION}/memberComent/submit`]: (sent, { member }) => answer(sent, member),
    [`${ADMINISTRATION}/sensitiveWord/list`]: (asked) =>
      pageOfRecords(
        SENSITIVE_WORDS.map((sensitiveWord) => ({ sensitiveWord })),
        asked,
      ),
    [`${NEWS}/postCommonPages`]: (asked) => pageOfRecords(commonQuestions(), asked),
    [`${NEWS}/getOneById/:id`]: ({ id }) => success(rowWithId(commonQuestions(), 'id', id)),
  },
}
