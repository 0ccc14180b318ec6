/** The bids of members on auctions. */
import { timeFromNow } from '../days.ts'
import { pageOf, rememberedLists } from '../frame.ts'
import type { Subject } from '../frame.ts'
import { listingNamed } from './listings.ts'

type Bid = [listing: string, daysAgo: number, yuan: number, valid: boolean]

/**
 * KEYID is the listing's number followed by index + 1, so bids on one listing need different
 * indexes. ORDPRICE is in fen: 621_000 yuan becomes 62_100_000.
 */
function bidRow([name, daysAgo, yuan, valid]: Bid, index: number) {
  const listing = listingNamed(name)
  return {
    KEYID: `${listing.GOODS_ID}${index + 1}`,
    GOODS_ID: listing.GOODS_ID,
    GOODS_NAME: name,
    SFIRMNAME: listing.FIRMNAME,
    SCONNPERSON: listing.SFIRMNAME,
    SMOVETEL: listing.SFIRMMOBILE,
    ETIME: listing.ETIME,
    ORDTIME: timeFromNow(-daysAgo),
    ORDPRICE: yuan * 100,
    RPMONEY: listing.GPBAILMONEY,
    ORDSTA: valid ? 'Y' : 'N',
    PAYTYPE_V: listing.GOODS_PARA.PAYTYPE_V,
    RIGHT_AREA: listing.RIGHT_AREA,
    MAIN_PIC: listing.GOODS_PIC,
    GOODS_PARA: listing.GOODS_PARA,
  }
}

/**
 * The newest bid comes first, but indexes count from the oldest, so the two on the same bamboo
 * grove end in 3 and 2.
 */
const bidsOf = rememberedLists(() => ({
  '38600001': [
    bidRow(['万岭镇丰产毛竹林', 0.4, 621_000, true], 2),
    bidRow(['万岭镇丰产毛竹林', 0.9, 616_000, false], 1),
    bidRow(['杉口县速生杉木林', 21.3, 1_242_000, false], 0),
  ],
  '38600002': [bidRow(['北麓林场马尾松林', 1.2, 1_880_000, true], 0)],
}))

export const bids: Subject = {
  transactions: {
    // With a KEYID the list shrinks to that one bid, still sent as a page; without one, all the
    // member's own bids are paged.
    B2CV222012: (asked, { member }) => {
      const own = bidsOf(member).filter(({ KEYID }) => !asked.KEYID || KEYID === asked.KEYID)
      return pageOf(own, asked)
    },
  },
}
