/** Listings of rights and of raw materials: what everyone finds, and what a member has published. */
import { encoded, pageOf, remembered, rowWithId } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { liesIn } from '../platform/areas.ts'
import { isInRange } from '../platform/dictionaries.ts'
import { sampleListings } from './sampleListings.ts'

const everyListing = remembered(sampleListings)

export const allListings = () => everyListing.value

/** The new listing is the first of every list. */
export function addListing(listing: Params): Params {
  everyListing.value.unshift(listing)
  return listing
}

/** Finds a sample by its name. */
export function listingNamed(name: string): Params {
  return everyListing.value.find(({ GOODS_NAME }) => GOODS_NAME === name)!
}

export function listingById(id: unknown): Params {
  return rowWithId(everyListing.value, 'GOODS_ID', id)
}

type Filter = (listing: Params, wanted: string) => boolean

const equal =
  (key: string): Filter =>
  (listing, wanted) =>
    listing[key] === wanted

/** An empty filter lets every listing pass, and so does one that isn't named here. */
const FILTERS: Record<string, Filter> = {
  GOODS_ID: equal('GOODS_ID'),
  SHOPID: equal('SHOPID'),
  LMID: equal('LMID'),
  ISSPEC: equal('ISSPEC'),
  ISYYZX: equal('ISYYZX'),
  TRADEMODE: equal('TRADEMODE'),
  BUYORSAL: equal('BUYORSAL'),
  RIGHT_TYPE: equal('RIGHT_TYPE'),
  GOODS_STATE: equal('GOODS_STATE'),
  TRADETYPE: equal('TRADETYPE'),
  GOODS_NAME: (listing, wanted) => listing.GOODS_NAME.includes(wanted),
  RIGHT_AREA: (listing, wanted) => isInRange('DICT_00240', wanted, listing.RIGHT_AREA),
  TURN_YEAR: (listing, wanted) => isInRange('DICT_00250', wanted, listing.TURN_YEAR),
  AREAID: (listing, wanted) => liesIn(listing.AREAID, wanted),
  /** A kind of raw material with the kinds below it. */
  FULLPATH: (listing, wanted) => listing.LMID.startsWith(wanted),
  /** The lowest and the highest price in fen. */
  SAME_PRICE: (listing, wanted) => {
    const [lowest, highest] = wanted.split(',').map(Number) as [number, number]
    return lowest <= listing.SAME_PRICE && listing.SAME_PRICE <= highest
  },
}

function found(listings: Params[], asked: Params): Params[] {
  const filters = Object.entries(asked).filter(([, wanted]) => wanted)
  return listings.filter((listing) =>
    filters.every(([key, wanted]) => FILTERS[key]?.(listing, String(wanted)) ?? true),
  )
}

function sorted(listings: Params[], { SEQUENCEKEY: key, SEQUENCEVALUE }: Params): Params[] {
  if (!key) return listings
  const direction = SEQUENCEVALUE === 'DESC' ? -1 : 1
  return listings.toSorted((a, b) => direction * (a[key] - b[key]))
}

/** On offer, expired and dealt. */
const PUBLIC_STATES = ['2', '5', '6']
const DELETED = '4'

const publicPage = (TRADETYPE: string) => (asked: Params) => {
  // Whoever knows the number of a listing, such as its owner, sees it in every state.
  const visible = everyListing.value.filter(
    ({ GOODS_STATE }) => asked.GOODS_ID || PUBLIC_STATES.includes(GOODS_STATE),
  )
  return encoded(pageOf(sorted(found(visible, { ...asked, TRADETYPE }), asked), asked))
}

/** The deals that run along the top of the market. */
function deals() {
  return found(everyListing.value, { GOODS_STATE: '6' }).map(({ ETIME, GOODS_NAME }) => ({
    GPDATE: ETIME.slice(0, 10),
    GOODS_NAME,
  }))
}

export const listings: Subject = {
  transactions: {
    B2CV211001: publicPage('1'),
    B2CV230002: publicPage('2'),
    B2CV221006: (asked, { member }) => {
      const own = everyListing.value.filter(
        ({ FIRMID, GOODS_STATE }) => FIRMID === member.FIRMID && GOODS_STATE !== DELETED,
      )
      // Raw materials have a list of their own, which says so.
      const TRADETYPE = asked.TRADETYPE || (asked.GOODS_ID ? '' : '1')
      return pageOf(found(own, { ...asked, TRADETYPE }), asked)
    },
    B2CV211003: () => ({ data: deals() }),
    B2CV211005: ({ GOODS_ID }) => void (listingById(GOODS_ID).WATCHNUM += 1),
    /** The category whose takes carry a quantity. */
    B2CV210007: () => ({ PARA_VALUE: '1' }),
  },
}
