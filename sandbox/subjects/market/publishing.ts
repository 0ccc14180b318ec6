/** What members do with their own listings, and the review by staff that puts them on offer. */
import { timeFromNow } from '../../days.ts'
import { Refusal, newId } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import type { Member } from '../members/members.ts'
import { notify } from '../messages/notices.ts'
import { itemName } from '../platform/dictionaries.ts'
import { fieldsOfArea, fieldsOfCategory, fieldsOfOwner } from './listingFields.ts'
import { addListing, allListings, listingById } from './listings.ts'
import { isRawMaterial } from './rawMaterialFields.ts'
import { rowsAskedOf } from './templates.ts'

/**
 * The codes that this code sets or compares by name. The others that appear as bare numbers, '3',
 * '5' and '6', are rejected, expired and dealt.
 */
const STATE = { saved: '0', submitted: '1', onOffer: '2', deleted: '4', offShelf: '7' }
/**
 * The states in which `store` may overwrite a listing. '1', '2' and '6' are left out, so the
 * content of a listing under review, on offer or dealt can't be changed by saving it again.
 */
const EDITABLE = ['0', '3', '5', '7']

/** Typed in yuan, kept in fen. */
const PRICES = ['SAME_PRICE', 'OPENPRICE', 'JJRANGE', 'UNITPRICE']

/** The values with a field of their own; all others lie in `GOODS_PARA`. */
const OWN_FIELDS = [
  'GOODS_NAME',
  'GOODS_DESCRIBE',
  'SAME_PRICE',
  'RIGHT_AREA',
  'TURN_YEAR',
  'XANDY',
  'PARCELNUMBER',
  'CERTIFICATE_TYPE',
  'PRICETYPE',
  'PRICEUNIT',
  'BTIME',
  'ETIME',
]

/**
 * Exported because `rawMaterials.ts` hands its listings in to this same review, so a change to a
 * step or a notice here affects both kinds of listing.
 */
export const staff = procedure<Params>({
  address: '/sandbox/review-listing',
  rows: allListings,
  idsOf: ({ GOODS_ID }) => [GOODS_ID],
  belongsTo: ({ FIRMID }, memberNumber) => FIRMID === memberNumber,
  stateKey: 'GOODS_STATE',
  steps: { 1: { next: 2, refused: 3 } },
  // The state is read here as the one after the decision. A refusal sends its reason as a notice
  // and then returns, since '3' isn't `onOffer`; the dates below are filled in for approved
  // listings alone.
  onStep(listing, reason) {
    if (reason) notify(listing.FIRMID, 'rejected', listing)
    if (listing.GOODS_STATE !== STATE.onOffer) return
    notify(listing.FIRMID, 'approved', listing)
    const now = timeFromNow(0)
    listing.BTIME ||= now
    // An end that is empty or already past would leave an approved listing expired from the start,
    // so it gets a new one. The comparison is between texts and holds only while both are written
    // in the same format, largest unit first. A beginning set in advance by the lister is kept.
    if (!listing.ETIME || listing.ETIME <= now) listing.ETIME = timeFromNow(30)
  },
})

/**
 * An empty value stays '' and doesn't become 0 or a refusal, so a draft can be saved without a
 * price; `checkPrice` stops it later.
 */
function inFen(yuan: unknown, name = '价格'): number | '' {
  if (yuan === '' || yuan === undefined) return ''
  // Signs, exponents and a third decimal are refused, and so is null, which becomes the text
  // "null".
  if (!/^\d+(\.\d{1,2})?$/.test(String(yuan))) throw new Refusal(`${name}须为数字，最多两位小数`)
  // Without rounding, 19.99 yuan would become 1998.9999999999998 fen; with it, 1999.
  return Math.round(Number(yuan) * 100)
}

/**
 * A tenth of the price, to the nearest fen: 12345 gives 1235. An empty price counts as 0.
 */
const bailOf = (fen: unknown) => Math.round(Number(fen) / 10)

/** The values of a sent record by its template: prices in fen, and the name beside each choice. */
export function valuesOf(sent: Params, { inYuan = PRICES } = {}): Params {
  // A value sent at the top level wins over one of the same name inside `GOODSJSON`.
  const given = { ...JSON.parse(sent.GOODSJSON || '{}'), ...sent }
  const values: Params = {}
  // The template decides what gets through: a sent value without a row here is dropped, which is
  // why callers add fields such as `AREAFULLNAME` from `sent` themselves.
  for (const { PROPERTYKEY, PROPERTYNAME, CONTROLTYPE, DICT } of rowsAskedOf(sent)) {
    // The upload is read under its own property key but stored as `GOODS_PIC`, where listings keep
    // their pictures.
    const key = CONTROLTYPE === 'UPIMG' ? 'GOODS_PIC' : PROPERTYKEY
    const value = given[PROPERTYKEY] ?? ''
    values[key] = inYuan.includes(key) ? inFen(value, PROPERTYNAME) : value
    if (DICT) values[`${key}_V`] = itemName(DICT, value) ?? ''
  }
  return values
}

/**
 * Divides the template's values between the listing's own fields and `GOODS_PARA`. Own fields that
 * the template doesn't ask for become '', so a resubmission also clears what was there before.
 */
function listingFrom(sent: Params): Params {
  const { GOODS_PIC = '', AREAID, ...values } = valuesOf(sent)
  const { TRADEMODE, BUYORSAL, AREAFULLNAME, AREAIDS } = sent
  // The opening price stands in for the price of an auction, so that `checkPrice` and the bail
  // work for both modes. This has to come before `others` and the fields are built.
  if (TRADEMODE === '1') values.SAME_PRICE = values.OPENPRICE
  const others = Object.entries(values).filter(([key]) => !OWN_FIELDS.includes(key))
  return {
    ...Object.fromEntries(OWN_FIELDS.map((key) => [key, values[key] ?? ''])),
    ...fieldsOfCategory(sent.LMID),
    ...fieldsOfArea(AREAID),
    TRADEMODE,
    BUYORSAL,
    GOODS_PIC,
    GPBAILMONEY: bailOf(values.SAME_PRICE),
    RIGHT_NATURE_V: values.RIGHT_NATURE_V ?? '',
    GOODS_PARA: { ...Object.fromEntries(others), TRADEMODE, AREAFULLNAME, AREAIDS },
  }
}

/**
 * The guard before a member changes a stored listing. Ownership is checked before the state, so
 * the refusal to a stranger says nothing about the state. The row itself is returned, and callers
 * change it in place.
 */
export function ownListing(id: unknown, member: Member, states: string[]): Params {
  const listing = listingById(id)
  if (listing.FIRMID !== member.FIRMID) throw new Refusal('只能操作自己发布的项目')
  if (!states.includes(listing.GOODS_STATE)) throw new Refusal('项目状态已变化，请刷新后再试')
  return listing
}

function checkPrice({ SAME_PRICE }: Params): void {
  if (!SAME_PRICE) throw new Refusal('请先填写项目价格')
}

/**
 * The fields are built and checked before the stored row is touched, so a refused value leaves it
 * as it was. On an update, `GOODS_ID`, `CREATE_TIME` and the owner's fields stay, because `fields`
 * doesn't contain them.
 */
function store(sent: Params, member: Member, GOODS_STATE: string): Params {
  const fields = { ...listingFrom(sent), GOODS_STATE }
  if (GOODS_STATE === STATE.submitted) checkPrice(fields)
  if (sent.GOODS_ID) return Object.assign(ownListing(sent.GOODS_ID, member, EDITABLE), fields)
  return newListing(member, fields)
}

/**
 * `fields` is spread last and so overrides the defaults; raw materials depend on this to replace
 * `TRADETYPE` '1' with '2'.
 */
export function newListing(member: Member, fields: Params): Params {
  return addListing({
    GOODS_ID: `59${newId()}`,
    TRADETYPE: '1',
    CREATE_TIME: timeFromNow(0),
    WATCHNUM: 0,
    ...fieldsOfOwner(member.FIRMID),
    ...fields,
  })
}

export const publishing: Subject = {
  transactions: {
    /** A stored listing counts with its own price. */
    B2CV221007: (sent) => {
      const { GOODS_ID, SAME_PRICE, OPENPRICE, STOCKNUM } = sent
      // The stored price is in fen already, while a sent one is in yuan and needs converting. With
      // neither sent, '' multiplies as 0 and the bail is 0.
      const price = GOODS_ID ? listingById(GOODS_ID).SAME_PRICE : inFen(SAME_PRICE || OPENPRICE)
      const quantity = isRawMaterial(sent) ? Number(STOCKNUM) : 1
      if (Number.isNaN(quantity)) throw new Refusal('挂牌量须为数字')
      return { data: bailOf(price * quantity) }
    },
    B2CV221003: (sent, { member }) => staff.handIn(store(sent, member, STATE.submitted)),
    B2CV221004: (sent, { member }) => void store(sent, member, STATE.saved),
    B2CV221008: ({ GOODS_ID }, { member }) => {
      // A draft may have been saved without a price, so the check that `store` skipped is made
      // here, before the state changes.
      const listing = ownListing(GOODS_ID, member, [STATE.saved])
      checkPrice(listing)
      listing.GOODS_STATE = STATE.submitted
      staff.handIn(listing)
    },
    B2CV221005: ({ GOODS_ID }, { member }) => {
      // A raw material can be withdrawn during its review, a right can't.
      const underReview = isRawMaterial(listingById(GOODS_ID)) ? [STATE.submitted] : []
      // Deleting only sets a state. The row remains, so that orders which refer to it by
      // `GOODS_ID` can still find it.
      ownListing(GOODS_ID, member, [...EDITABLE, ...underReview, '2', '6']).GOODS_STATE =
        STATE.deleted
    },
    B2CV211010: ({ GOODS_ID }, { member }) => {
      const listing = ownListing(GOODS_ID, member, [STATE.onOffer, STATE.offShelf])
      // A switch: the same call takes a listing off the shelf and puts it back, without another
      // review.
      listing.GOODS_STATE = listing.GOODS_STATE === STATE.onOffer ? STATE.offShelf : STATE.onOffer
    },
  },
}
