/** Objections to orders of raw materials: one party raises them, and the other decides. */
import { timeFromNow } from '../../days.ts'
import { Refusal, newId, pageOf, remembered, rowWithId } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import type { Member } from '../members/members.ts'
import { keep } from '../platform/files.ts'
import { listingById } from './listings.ts'
import { everyOrder, isPartyTo, moveOrder, orderFor } from './orders.ts'
import { isRawMaterial } from './rawMaterialFields.ts'
import { takeFromStock } from './rawMaterialTakes.ts'
import { hasSampleObjection } from './sampleOrders.ts'

/**
 * Lets one party to a raw material order object and has the matter settled by acceptance or by
 * dropping it. The objection holds its own state, while ISOBJECTION on the order blocks a second
 * one, so the two have to change together. Raising sets the flag to '1' and dropping sets it back
 * to '0'. Acceptance leaves it set and normally closes the order.
 */
const STATE = { pending: '0', accepted: '1', dropped: '2' }
/** The states of an order from the bail to the delivery. */
const DISPUTABLE = ['2', '3', '4', '4_1', '5']
/** The letter with which the fields of the party in breach begin. */
const DEFAULTERS: Record<string, string> = { '1': 'B', '2': 'S' }

/**
 * Besides building the record this marks the order as disputed, so every check must come before
 * the call. A DEFAULTTYPE of '2' takes DEFAULTER from SFIRMNAME; an unknown type leaves it empty.
 */
function objectionTo(order: Params, author: string, sent: Params): Params {
  const [own, other] = order.BFIRMID === author ? 'BS' : 'SB'
  order.ISOBJECTION = '1'
  return {
    ORDERID: order.ORDERID,
    ISCOMFIRM: STATE.pending,
    DEFAULTTYPE: sent.DEFAULTTYPE,
    DEFAULTER: order[`${DEFAULTERS[sent.DEFAULTTYPE]}FIRMNAME`] ?? '',
    DEFAULTMONEY: sent.DEFAULTMONEY,
    DEFAULTNOTE: sent.DEFAULTNOTE,
    FILEURL_LIST: String(sent.FILEURL ?? '')
      .split(',')
      .filter(Boolean),
    OPERMANID: author,
    OPERMAN: order[`${own}FIRMNAME`],
    LINKMAN: order[`${own}CONNPERSON`],
    LINKTEL: order[`${own}MOVETEL`],
    DEALMANID: order[`${other}FIRMID`],
  }
}

const orderOf = ({ ORDERID }: Params) => rowWithId(everyOrder.value, 'ORDERID', ORDERID)

/** The buyers have objected. Where the order is closed, the seller has accepted. */
function sampleObjections(): Params[] {
  return everyOrder.value.filter(hasSampleObjection).map((order, index) => {
    const note = '到场验货发现部分货物规格不符。'
    const file = new File([`\uFEFF验货记录：${note}`], '验货记录.txt', { type: 'text/plain' })
    const sent = { DEFAULTTYPE: '2', DEFAULTMONEY: 50_000, DEFAULTNOTE: note, FILEURL: keep(file) }
    // The decision falls 0.8 days after the objection: at index 1 it was raised 2.2 days ago and
    // accepted 1.4 days ago.
    const decision = { ISCOMFIRM: STATE.accepted, COMFIRMTIME: timeFromNow(-index - 0.4) }
    return {
      ...objectionTo(order, order.BFIRMID, sent),
      OBJECTIONID: String(73_000_101 + index),
      OPERTIME: timeFromNow(-index - 1.2),
      ...(order.ORDER_STATUS === '7' && decision),
    }
  })
}

const everyObjection = remembered(sampleObjections)

/**
 * Whether the member is a party is read from the order, because the objection doesn't carry the
 * fields of both sides.
 */
const objectionsOf = (member: Member) =>
  everyObjection.value.filter((objection) => isPartyTo(orderOf(objection), member))

/**
 * The objection is spread last, so its value wins where both have a field of the same name.
 */
const withOrder = (objection: Params) => ({ ...orderOf(objection), ...objection })

function raise(sent: Params, member: Member): void {
  const order = orderFor(member, sent.ORDERID)
  if (!isRawMaterial(order) || !DISPUTABLE.includes(order.ORDER_STATUS)) {
    throw new Refusal('订单当前状态不能申请异议')
  }
  // An accepted objection keeps the flag at '1'; a dropped one clears it, and the order can be
  // disputed anew.
  if (order.ISOBJECTION !== '0') throw new Refusal('该订单已有异议正在处理')
  const objection = objectionTo(order, member.FIRMID, sent)
  everyObjection.value.unshift({
    ...objection,
    OBJECTIONID: `7301${newId()}`,
    OPERTIME: timeFromNow(0),
  })
}

/**
 * Accepting and dropping both pass through here, so an objection is decided once.
 */
function pending(id: unknown, member: Member): Params {
  const objection = rowWithId(objectionsOf(member), 'OBJECTIONID', id)
  if (objection.ISCOMFIRM !== STATE.pending) throw new Refusal('该异议已处理，请刷新后查看')
  return objection
}

/**
 * It returns the objection itself, which lets callers go straight on to its order.
 */
const settle = (objection: Params, ISCOMFIRM: string) =>
  Object.assign(objection, { ISCOMFIRM, COMFIRMTIME: timeFromNow(0) })

/** It closes the order. What hasn't been delivered is on offer again. */
function accept(objection: Params, { FIRMID }: Member): void {
  if (objection.DEALMANID !== FIRMID) throw new Refusal('异议只能由对方通过')
  const order = orderOf(settle(objection, STATE.accepted))
  // An order that has reached '6' keeps its state and stock, though the objection counts as
  // accepted.
  if (order.ORDER_STATUS === '6') return
  moveOrder(order, '7')
  // The negative amount puts goods back: for a SINGLE_NUM of 20, taking -20 adds 20 to the
  // listing. Once SENDTIME is set, nothing returns.
  if (!order.SENDTIME) takeFromStock(listingById(order.GOODS_ID), -order.SINGLE_NUM)
}

export const objections: Subject = {
  transactions: {
    B2CV230007: (sent, { member }) => raise(sent, member),
    B2CV230008: ({ OBJECTIONID }, { member }) => ({
      data: withOrder(rowWithId(objectionsOf(member), 'OBJECTIONID', OBJECTIONID)),
    }),
    B2CV230009: ({ OBJECTIONID }, { member }) => accept(pending(OBJECTIONID, member), member),
    /** The other party rejects it, or its author withdraws it. */
    B2CV230010: ({ OBJECTIONID }, { member }) => {
      orderOf(settle(pending(OBJECTIONID, member), STATE.dropped)).ISOBJECTION = '0'
    },
    /** "0" gives the pending ones, "1" all others. */
    B2CV230011: ({ ISCOMFIRM, ...paging }, { member }) => {
      // Both sides are booleans, so '1' finds the accepted and the dropped ones, and so does a
      // missing ISCOMFIRM.
      const found = objectionsOf(member).filter(
        (each) => (each.ISCOMFIRM === STATE.pending) === (ISCOMFIRM === STATE.pending),
      )
      return pageOf(found.map(withOrder), paging)
    },
  },
}
