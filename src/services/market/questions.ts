/** Questions that members ask and answer, and the platform's own answers among the news. */
import type { Code } from '@/common/codes'
import { rootSetting } from '@/common/config'
import { pick, pickOrEmpty, pickToStore } from '@/services/fields'
import type { Fields } from '@/services/fields'
import { administration, encoded, requests } from '@/services/rest'

/**
 * The whole body of `putQuestion`; a field not named here is not sent.
 */
const QUESTION_FIELDS = [
  'firmId',
  'questionAccessory',
  'questionReplenish',
  'questionTitle',
  'questionTypeCode',
  'questionTypeName',
] as const

/**
 * The references and names of an answer. Its `content` is missing on purpose of the type below:
 * `putAnswer` adds it separately.
 */
const ANSWER_FIELDS = [
  'grandfatherId',
  'objectId',
  'parentId',
  'userId',
  'userName',
  'replyUserId',
  'replyUserName',
] as const

type Question = Fields<(typeof QUESTION_FIELDS)[number]>
type Answer = Fields<(typeof ANSWER_FIELDS)[number]>

export const questions = {
  putQuestion: (question: Question) =>
    administration.json.command(
      '/vemra-admin/front/raiseQuestion/frontsubmit',
      pick(question, QUESTION_FIELDS),
    ),

  // The size defaults to the number 10, as the body is JSON. Search text and both sort fields are
  // sent as "" when left out.
  questionListQuery: (query: Fields<'current' | 'size' | 'likeName' | 'newSort' | 'popuSort'>) =>
    administration.json.command('/vemra-admin/front/raiseQuestion/listTwo', {
      current: query.current,
      size: query.size || 10,
      ...pickOrEmpty(query, ['likeName', 'newSort', 'popuSort']),
    }),

  // The escaped id is part of the path, so it must not be empty if one question is meant.
  questionDetails: (id: Code) =>
    administration.maskedGet(encoded`/vemra-admin/front/raiseQuestion/frontdetail/${id}`),

  // Answers are found by the question in `objectId`, by their author in `userId`, or both; one
  // left out is sent as "".
  questionAnswer: (query: Fields<'current' | 'size' | 'userId' | 'objectId'>) =>
    administration.json.get('/vemra-admin/front/memberComent/list', {
      current: query.current,
      size: query.size || '10',
      ...pickOrEmpty(query, ['userId', 'objectId']),
    }),

  // `content` is passed as it is, while the references go through `pickToStore`. The type 1 and
  // the picture come after the spread and are the same for each answer; the picture's address is
  // taken from the build settings.
  putAnswer: (answer: Answer & Fields<'content'>) =>
    administration.json.command('/vemra-admin/front/memberComent/submit', {
      content: answer.content,
      ...pickToStore(answer, ANSWER_FIELDS),
      objectType: 1,
      userPhoto: rootSetting(import.meta.env.VITE_PERSON_PICTURE),
    }),

  ...requests(administration.json.command, {
    getSensitiveWord: '/vemra-admin/front/sensitiveWord/list',
  }),

  // Callers control the paging alone. The other fields are fixed and pick one section of the news,
  // sorted by `create_time` in descending order.
  questionListQuery1: ({ current, size }: Fields<'current' | 'size'>) =>
    administration.json.command('/qxservercore-ims/qxservercoreImsNews/postCommonPages', {
      current,
      size: size || 10,
      newsitemid: 40,
      deleteFlag: 0,
      passflag: 1,
      orderType: 'desc',
      orderColumns: ['create_time'],
    }),

  // Takes an id from `questionListQuery1`; those of members' questions belong to
  // `questionDetails`.
  questionDetails1: (id: Code) =>
    administration.maskedGet(encoded`/qxservercore-ims/qxservercoreImsNews/getOneById/${id}`),

  // No page calls this.
  questionTypeQuery: () =>
    administration.maskedGet(
      '/qxservercore-ims-common/qxservercoreFimCodelibrary/findListByCodeno/LCQUESTIONTYPE',
    ),
}
