/** The states of an auction, and the time that it has left. */
import { isUnset } from '@/common/blank'
import type { Code } from '@/common/codes'
import type { Goods } from '@/common/goods'

export interface BidState {
  /** The latest bid in fen; empty or 0 when there is none. */
  NEWPRICE?: Code
  JJSTATE?: Code
  /** Until the end, in ms. */
  COUNTDOWN?: Code
}

type Phase = 'before' | 'open' | 'over'

const AUCTION_STATES: Record<string, [text: string, phase: Phase]> = {
  0: ['未开始', 'before'],
  1: ['预展中', 'before'],
  2: ['拍卖中', 'open'],
  3: ['延时中', 'open'],
  4: ['已结束(成功)', 'over'],
  5: ['已结束(流拍)', 'over'],
  6: ['已一口价成交', 'over'],
  9: ['已终止', 'over'],
}

export const isBiddingOpen = (state: Code | undefined) =>
  AUCTION_STATES[state ?? '']?.[1] === 'open'

/** The bid state knows best; without one, the listing's own state is in force. */
export function auctionOf(listing: Goods, { JJSTATE }: BidState) {
  const state = isUnset(JJSTATE) ? listing.JJSTATE : JJSTATE
  if (isUnset(state)) return { text: '', time: '', isOpen: false }
  const [text, phase] = AUCTION_STATES[String(state)] ?? ['初始化', 'over']
  const times = {
    before: `开始时间 ${listing.BTIME ?? ''}`,
    open: '距结束 ',
    over: `结束时间 ${listing.ETIME ?? ''}`,
  }
  return { text, time: times[phase], isOpen: phase === 'open' }
}

/** In fen; nothing until somebody has bid. */
export const latestBidOf = ({ NEWPRICE }: BidState) => Number(NEWPRICE) || undefined

/** Such as "02天03时00分59秒"; it stops at zero. */
export function countdownText(ms: number): string {
  const seconds = Math.max(0, Math.floor(ms / 1000))
  const parts = {
    天: seconds / 86_400,
    时: (seconds / 3600) % 24,
    分: (seconds / 60) % 60,
    秒: seconds % 60,
  }
  return Object.entries(parts)
    .map(([unit, count]) => String(Math.floor(count)).padStart(2, '0') + unit)
    .join('')
}
