/** What the platform tells members about their listings and contracts. */
import { timeFromNow } from '../days.ts'
import { rememberedLists, rowWithId } from '../frame.ts'
import type { Params, Subject } from '../frame.ts'
import { listingNamed } from './listings.ts'

type Notice = [daysAgo: number, read: boolean, title: string, content: string, opens: object]

function noticeRow([daysAgo, read, TITLE, CONTENT, opens]: Notice, index: number) {
  return {
    MESSAGID: String(index + 1),
    TITLE,
    CONTENT,
    // The service adds tenths of a second.
    CREATETIME: `${timeFromNow(-daysAgo)}.0`,
    ISREADED: read ? '1' : '0',
    URLPARA: JSON.stringify(opens),
  }
}

/** The status of a notice decides which page it opens. */
function toListing(name: string) {
  const { GOODS_ID, SHOPID } = listingNamed(name)
  return { SATUTS: '1', GOODS_ID, SHOPID }
}
const TO_CONFIRMED_CONTRACTS = { SATUTS: '6' }
const TO_SIGNED_CONTRACTS = { SATUTS: '8' }

const noticesOf = rememberedLists(() => {
  const fir = toListing('桥头村杉木用材林')
  const bamboo = toListing('半岭村毛竹林')
  const lin: Notice[] = [
    [0.2, false, '收到新的收藏', '您的项目“桥头村杉木用材林”被3位会员收藏。', fir],
    [1.1, false, '项目审核通过', '您的项目“桥头村杉木用材林”已通过审核并开始挂牌。', fir],
    [3.4, false, '合同待您确认', '对方已确认合同，请在“我的合同”中查看。', TO_CONFIRMED_CONTRACTS],
    [12.6, true, '合同签署完成', '双方已完成合同签署，请按约定办理交割。', TO_SIGNED_CONTRACTS],
  ]
  const lvling: Notice[] = [
    [0.7, false, '项目审核通过', '您的项目“半岭村毛竹林”已通过审核并开始挂牌。', bamboo],
    [8.3, true, '合同签署完成', '双方已完成合同签署，请按约定办理交割。', TO_SIGNED_CONTRACTS],
  ]
  return { '38600001': lin.map(noticeRow), '38600002': lvling.map(noticeRow) }
})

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
