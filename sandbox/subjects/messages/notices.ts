/** What the platform tells members about their listings, orders and contracts. */
import { timeFromNow } from '../../days.ts'
import { newId, rememberedLists, rowWithId } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { listingNamed } from '../market/listings.ts'
import { memberByNumber } from '../members/members.ts'

/** By what has happened. `SATUTS` decides which page a notice opens; "2" opens none. */
const NOTICES = {
  approved: ['1', '项目审核通过', '您的项目“%”已通过审核并开始挂牌。'],
  rejected: ['1', '项目审核未通过', '您的项目“%”未通过审核，请修改后重新提交。'],
  paid: ['2', '买方已付款', '“%”的买方已付款，请按约定办理交割。'],
  taken: ['3', '项目被摘牌', '您的项目“%”已被摘牌，等待对方交纳保证金。'],
  dealt: ['4', '项目已成交', '“%”的摘牌方已交纳保证金，可以起草合同了。'],
  withdrawn: ['5', '订单已撤销', '“%”的一笔订单已撤销。'],
  confirmed: ['6', '对方已确认合同', '对方已确认“%”的合同，请在“我的合同”中查看。'],
  bothConfirmed: ['7', '合同待签署', '双方已确认“%”的合同，等待买方签署。'],
  signed: ['8', '合同签署完成', '“%”的合同已签署，请按约定办理交割。'],
} as const

export type Happening = keyof typeof NOTICES

/** `subject` is a listing, an order or a contract. */
function noticeOf(happening: Happening, subject: Params, daysAgo = 0) {
  const [status, TITLE, text] = NOTICES[happening]
  const { GOODS_ID, GOODS_NAME, SHOPID, TRADETYPE } = subject
  // The page of a listing that notices lead to shows no raw materials.
  const SATUTS = TRADETYPE === '2' && status < '6' ? '2' : status
  return {
    TITLE,
    CONTENT: text.replace('%', () => GOODS_NAME),
    // The service adds tenths of a second.
    CREATETIME: `${timeFromNow(-daysAgo)}.0`,
    URLPARA: JSON.stringify({ SATUTS, GOODS_ID, SHOPID }),
  }
}

function samples(listingName: string, count: number, unread: number): Params[] {
  const happenings = Object.keys(NOTICES).filter((each) => each !== 'rejected') as Happening[]
  return Array.from({ length: count }, (_, index) => ({
    ...noticeOf(happenings[index % happenings.length]!, listingNamed(listingName), 0.2 + index),
    MESSAGID: String(index + 1),
    ISREADED: index < unread ? '0' : '1',
  }))
}

const noticesOf = rememberedLists(() => ({
  '38600001': samples('桥头村杉木用材林', 24, 3),
  '38600002': samples('半岭村毛竹林', 2, 1),
}))

/** Shops that no member runs get no notices. */
export function notify(memberNumber: string, happening: Happening, subject: Params): void {
  const member = memberByNumber(memberNumber)
  const notice = { ...noticeOf(happening, subject), MESSAGID: newId(), ISREADED: '0' }
  if (member) noticesOf(member).unshift(notice)
}

/** This service counts from the first record, not in pages. */
function noticesPage(notices: Params[], { ISREADED, PAGESTART, PAGESIZE }: Params) {
  const found = notices.filter((notice) => !ISREADED || notice.ISREADED === ISREADED)
  const start = Number(PAGESTART)
  return { COUNT: found.length, DATA: found.slice(start, start + Number(PAGESIZE)) }
}

export const notices: Subject = {
  transactions: {
    UCS0504: (asked, { member }) => noticesPage(noticesOf(member), asked),
    UCS0501: ({ MESSAGID }, { member }) =>
      void (rowWithId(noticesOf(member), 'MESSAGID', MESSAGID).ISREADED = '1'),
  },
}
