/** Conversations and notices. */
import type { Fields } from '@/services/fields'
import { POST, QUERY } from '@/services/transports/http'
import type { CallOptions } from '@/services/transports/http'

export const messages = {
  // `options` is handed to `POST` untouched, so the caller decides how a call behaves, for example
  // with the `quiet` that `uploadedFilePath` sets.
  sessionUserListQuery: ({ isUnRead }: Fields<'isUnRead'>, options?: CallOptions) =>
    POST('B2CV200003', { ISUNREAD: isUnRead }, options),
  // The size defaults to "20", but the page has no default.
  sessionListQuery: (
    query: Fields<'sUserId' | 'isUnRead' | 'sGroupId' | 'pageIdx' | 'pageSize'>,
    options?: CallOptions,
  ) =>
    POST(
      'B2CV200001',
      {
        SUSERID: query.sUserId,
        ISUNREAD: query.isUnRead,
        SGROUPID: query.sGroupId,
        pageIdx: query.pageIdx,
        pageSize: query.pageSize || '20',
      },
      options,
    ),
  // Sender type, receiver and content are required in practice, as they get no fallback; only
  // `sIp` and `msgGrp` do.
  addSession: (message: Fields<'sIp' | 'sType' | 'rType' | 'rUserId' | 'content' | 'msgGrp'>) =>
    QUERY('B2CV200002', {
      SIP: message.sIp || '1111',
      STYPE: message.sType,
      RTYPE: message.rType,
      RUSERID: message.rUserId,
      CONTENT: message.content,
      MSGGRP: message.msgGrp || '',
    }),
  /** Where a picture of the chat has been stored. Whoever has sent it tells of a failure. */
  uploadedFilePath: (fileToken: string) =>
    POST<{ path?: string }>('MT1003', { file_token: fileToken, type: '' }, { quiet: true }),

  // Paging is on unless switched off: undefined and null give "1", false gives "0". To filter by a
  // zero `isReaded`, pass the text "0", because the number 0 turns into "".
  msgList: ({
    enablePage,
    ...query
  }: Fields<'userCode' | 'pageStart' | 'pageSize' | 'isReaded' | 'enablePage' | 'queryType'>) =>
    QUERY('UCS0504', {
      USERCODE: query.userCode,
      PAGESTART: query.pageStart,
      PAGESIZE: query.pageSize || '20',
      ISREADED: query.isReaded || '',
      PAGEFLAG: (enablePage ?? true) ? '1' : '0',
      QUERYTYPE: query.queryType || '',
    }),
  // The field is spelled `MESSAGID` in the request.
  markNoticeReaded: ({ userCode, msgId }: Fields<'userCode' | 'msgId'>) =>
    QUERY('UCS0501', { USERCODE: userCode, MESSAGID: msgId }),
}
