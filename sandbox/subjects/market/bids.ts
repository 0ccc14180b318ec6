/** Auctions, which run by the clock, and the bids of members on them. */
import { timeFromNow } from '../../days.ts'
import { Refusal, newId, pageOf, remembered } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import type { Member } from '../members/members.ts'
import { allListings, listingById, listingNamed } from './listings.ts'
import { placeOrder } from './orders.ts'

const MINUTE = 60_000
/**
 * Besides spans in milliseconds, it serves to turn them into the days that timeFromNow takes.
 */
const DAY = 24 * 60 * MINUTE
/** An auction is on show for so long before it begins. */
const PREVIEW = 3 * DAY
/** After a bid, the others have at least so long to answer it. */
const LAST_MINUTES = 5 * MINUTE

interface Bid {
  KEYID: string
  GOODS_ID: string
  /** The bidder's member number. */
  FIRMID: string
  ORDTIME: string
  /**
   * The price is in hundredths of a yuan: 621,000 yuan are stored as 62,100,000.
   */
  ORDPRICE: number
}

type Sample = [listing: string, bidder: string, daysAgo: number, yuan: number]

/**
 * Bids on one listing must stand newest and highest first, because highestBid takes the first it
 * finds. The yuan become hundredths in everyBid.
 */
const SAMPLES: Sample[] = [
  ['万岭镇丰产毛竹林', '38600001', 0.4, 621_000],
  ['万岭镇丰产毛竹林', '38600001', 0.9, 616_000],
  ['北麓林场马尾松林', '38600002', 1.2, 1_880_000],
  ['杉口县速生杉木林', '38500003', 21.1, 1_247_000],
  ['杉口县速生杉木林', '38600001', 21.3, 1_242_000],
]

/** The newest first, which on one auction is the highest. */
const everyBid = remembered<Bid[]>(() =>
  SAMPLES.map(([name, FIRMID, daysAgo, yuan], index) => ({
    KEYID: String(901 + index),
    GOODS_ID: listingNamed(name).GOODS_ID,
    FIRMID,
    ORDTIME: timeFromNow(-daysAgo),
    ORDPRICE: yuan * 100,
  })),
)

/**
 * Nothing is sorted here. The first match is the highest because bid accepts only a higher price
 * and puts it at the front.
 */
const highestBid = (listing: Params) =>
  everyBid.value.find(({ GOODS_ID }) => GOODS_ID === listing.GOODS_ID)

/**
 * The T makes the stored text an ISO date and time, which without an offset is read as local time.
 * The result is negative once the moment has passed.
 */
const msUntil = (time: string) => new Date(time.replace(' ', 'T')).getTime() - Date.now()

const isOnOffer = ({ TRADEMODE, GOODS_STATE }: Params) => TRADEMODE === '1' && GOODS_STATE === '2'

/** The auction's state by that of a listing which isn't on offer: expired, dealt, off the shelf. */
const OFF_OFFER: Record<string, string> = { '5': '5', '6': '4', '7': '9' }
/** Ends that the listing's state doesn't tell: dealt at once, and stopped. */
const OTHER_ENDS = ['6', '9']

/**
 * The order matters: first the ends that only JJSTATE tells, then listings no longer on offer, and
 * the clock last. Four days before BTIME the answer is '0', two days before it '1', and after it
 * '2', or '3' once a late bid has extended the auction. ETIME isn't looked at, so an expired
 * auction reads as open until endAuction has changed its GOODS_STATE.
 */
function stateOf(listing: Params): string {
  const { JJSTATE, GOODS_STATE, BTIME } = listing
  if (OTHER_ENDS.includes(JJSTATE)) return JJSTATE
  if (!isOnOffer(listing)) return OFF_OFFER[GOODS_STATE] ?? '0'
  if (msUntil(BTIME) > 0) return msUntil(BTIME) > PREVIEW ? '0' : '1'
  return JJSTATE === '3' ? '3' : '2'
}

const isOpen = (listing: Params) => ['2', '3'].includes(stateOf(listing))

/**
 * Without a bid the price is 0. The countdown is in milliseconds and is 0 unless bids can be made.
 */
function bidStateOf(listing: Params) {
  return {
    GOODS_ID: listing.GOODS_ID,
    JJSTATE: stateOf(listing),
    NEWPRICE: highestBid(listing)?.ORDPRICE ?? 0,
    COUNTDOWN: isOpen(listing) ? msUntil(listing.ETIME) : 0,
  }
}

/**
 * All checks come before the first change, so a refused bid leaves no trace. The price sent is in
 * hundredths of a yuan, like the stored ones; the messages divide by 100.
 */
function bid({ GOODS_ID, ORDPRICE }: Params, { FIRMID }: Member): void {
  const listing = listingById(GOODS_ID)
  const price = Number(ORDPRICE)
  const toBeat = highestBid(listing)?.ORDPRICE
  if (listing.FIRMID === FIRMID) throw new Refusal('不能对自己发布的项目出价')
  if (!isOpen(listing)) throw new Refusal('非竞价时段')
  // Written as a negation, the test also refuses a price that isn't a number, since any comparison
  // with NaN is false. Equalling the highest bid isn't enough, whereas the first bid may equal the
  // starting price.
  if (toBeat && !(price > toBeat)) throw new Refusal(`出价必须高于当前最高价${toBeat / 100}元`)
  if (!(price >= listing.SAME_PRICE)) {
    throw new Refusal(`出价不能低于起拍价${listing.SAME_PRICE / 100}元`)
  }
  everyBid.value.unshift({
    KEYID: newId(),
    GOODS_ID: listing.GOODS_ID,
    FIRMID,
    ORDTIME: timeFromNow(0),
    ORDPRICE: price,
  })
  // With two minutes left, the end moves to five minutes from now; with ten left, it stays. This
  // applies to each late bid, so an auction can be extended again and again.
  if (msUntil(listing.ETIME) < LAST_MINUTES) {
    Object.assign(listing, { JJSTATE: '3', ETIME: timeFromNow(LAST_MINUTES / DAY) })
  }
}

/**
 * With a bid the listing counts as dealt, otherwise as expired. Either way GOODS_STATE is no
 * longer '2', so catchUp passes it by next time and no second order is placed.
 */
function endAuction(listing: Params): void {
  const won = highestBid(listing)
  Object.assign(listing, { JJSTATE: won ? '4' : '5', GOODS_STATE: won ? '6' : '5' })
  if (won) placeOrder(listing, won.FIRMID, won.ORDPRICE)
}

/**
 * ORDSTA compares the objects themselves, so it needs the stored bid and not a copy. Only the
 * leading bid of a listing gets 'Y'; a member's earlier, outbid ones get 'N'.
 */
function bidRow(own: Bid) {
  const listing = listingById(own.GOODS_ID)
  return {
    ...own,
    ORDSTA: own === highestBid(listing) ? 'Y' : 'N',
    GOODS_NAME: listing.GOODS_NAME,
    SFIRMNAME: listing.FIRMNAME,
    SCONNPERSON: listing.SFIRMNAME,
    SMOVETEL: listing.SFIRMMOBILE,
    ETIME: listing.ETIME,
    RPMONEY: listing.GPBAILMONEY,
    PAYTYPE_V: listing.GOODS_PARA.PAYTYPE_V,
    RIGHT_AREA: listing.RIGHT_AREA,
    MAIN_PIC: listing.GOODS_PIC,
    GOODS_PARA: listing.GOODS_PARA,
  }
}

export const bids: Subject = {
  // Auctions end here and not by a timer, so this has to run before states are read if an expired
  // one is to show as ended.
  catchUp() {
    for (const listing of allListings()) {
      if (isOnOffer(listing) && msUntil(listing.ETIME) <= 0) endAuction(listing)
    }
  },
  transactions: {
    // The answer follows the order of the listings, not that of the ids sent, and leaves out
    // unknown ids.
    B2CV215001: ({ GOODS_IDS }) => {
      const ids = String(GOODS_IDS).split(',')
      const asked = allListings().filter(({ GOODS_ID }) => ids.includes(GOODS_ID))
      return { data: asked.map(bidStateOf) }
    },
    B2CV225002: (sent, { member }) => bid(sent, member),
    // A KEYID narrows the list to one bid, but still only among the member's own.
    B2CV222012: (asked, { member }) => {
      const own = everyBid.value.filter(
        ({ FIRMID, KEYID }) => FIRMID === member.FIRMID && (!asked.KEYID || KEYID === asked.KEYID),
      )
      return pageOf(own.map(bidRow), asked)
    },
  },
  paths: {
    '/sandbox/end-auction': ({ id }) => {
      // Only an auction that has begun can be ended early. ETIME is set to now first, so that the
      // listing and the bid rows show when it really ended; the answer then carries the closed
      // state and a countdown of 0.
      const listing = listingById(id)
      if (!isOpen(listing)) throw new Refusal('该项目不在竞价中')
      listing.ETIME = timeFromNow(0)
      endAuction(listing)
      return bidStateOf(listing)
    },
  },
}
