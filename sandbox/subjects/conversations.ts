/** The chats of a member, one row for each partner. */
import { timeFromNow } from '../days.ts'
import { rememberedLists } from '../frame.ts'
import type { Subject } from '../frame.ts'
import { memberByNumber } from './members.ts'

type Conversation = [partner: string, daysAgo: number, unread: number, lastText: string]

function conversationRow([SUSERID, daysAgo, NRCOUNT, CONTENT]: Conversation) {
  const partner = memberByNumber(SUSERID)!
  return {
    SUSERID,
    SUSERNAME: partner.FIRMNAME,
    /** "S" an organisation, "C" a person. */
    STYPE: partner.FIRMKIND === '1' ? 'S' : 'C',
    STIME: timeFromNow(-daysAgo),
    CONTENT: { TYPE: 'text', CONTENT },
    NRCOUNT,
  }
}

const SAMPLES: Record<string, Conversation[]> = {
  '38600001': [
    ['38600002', 0.1, 2, '这片杉木林我们想本周去现场看看，方便吗？'],
    ['38600005', 1.3, 1, '评估报告已经出来了，发给您过目。'],
    ['38600004', 6.2, 0, '好的，谢谢您！'],
  ],
  '38600002': [['38600001', 0.1, 0, '这片杉木林我们想本周去现场看看，方便吗？']],
}

const conversationsOf = rememberedLists(() =>
  Object.fromEntries(
    Object.entries(SAMPLES).map(([member, rows]) => [member, rows.map(conversationRow)]),
  ),
)

export const conversations: Subject = {
  transactions: {
    /** "N" asks for those with messages that the member hasn't read. */
    B2CV200003: ({ ISUNREAD }, { member }) => ({
      data: conversationsOf(member).filter(({ NRCOUNT }) => ISUNREAD !== 'N' || NRCOUNT > 0),
    }),
  },
}
