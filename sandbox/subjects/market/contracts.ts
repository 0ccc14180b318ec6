/** The contracts of orders of both kinds. Each side has a state of its own. */
import { Refusal, pageOf, remembered, rowWithId } from '../../frame.ts'
import type { Answer, Params, Subject } from '../../frame.ts'
import type { Member } from '../members/members.ts'
import { notify } from '../messages/notices.ts'
import { keepTradingFile } from '../platform/files.ts'
import { pictureNamed } from '../platform/samplePictures.ts'
import { checkUndisputed, everyOrder, isPartyTo, moveOrder, orderFor } from './orders.ts'
import { isRawMaterial } from './rawMaterialFields.ts'

/**
 * Turns an order into a contract and takes it through confirmation and signing. A saved draft has
 * no states; submitting it gives both sides '0' and moves the order from '2' to '3'. Each side
 * then confirms for itself, and the second confirmation lifts both to '3'. The buyer's upload of
 * the scan sets both to '4' and moves the order on to '4'. Drafts and submitted contracts share
 * one remembered list.
 */
const STATES: Record<string, string> = {
  '0': '待确认',
  '1': '已确认',
  '3': '双方已确认',
  '4': '签署完成',
}

const FROM_ORDER = `ORDERID TRADETYPE GOODS_ID GOODS_NAME LMID LMNAME RIGHT_AREA GOODS_MONEY
  SINGLE_NUM ISMORE  BFIRMID BFIRMNAME SFIRMID SFIRMNAME FQ_TIME`.split(/\s+/)

/** An order has one contract, so the number of the one gives that of the other. */
function proposedFor(order: Params): Params {
  const fields = FROM_ORDER.map((key) => [key, order[key]])
  return { ...Object.fromEntries(fields), SETNO: `HT${order.ORDERID}`, TITLE: '', ATTACH: '' }
}

/** The states of buyer and seller in the sample orders that are in signing, in their order. */
const IN_SIGNING = ['10', '10', '33', '33', '00']

function sampleContracts(): Params[] {
  const drawnUp = everyOrder.value.filter(({ FQ_TIME }) => FQ_TIME)
  return drawnUp.map((order, index) => {
    // The two characters are taken apart, so '10' means that the buyer has confirmed and the
    // seller hasn't. The index runs over all orders with FQ_TIME, finished ones included, and past
    // the end of the list the pair is '00'.
    const [BSTATE, SSTATE] = order.OVERTIME ? '44' : (IN_SIGNING[index] ?? '00')
    return {
      ...proposedFor(order),
      TITLE: `${order.GOODS_NAME}${order.TRADETYPE === '1' ? '流转合同' : '购销合同'}`,
      ATTACH: '合同签订后十五日内办理交接，交接前的税费由卖方承担。',
      BSTATE,
      SSTATE,
      OFFLINE_ATTACH_URL: order.OVERTIME ? pictureNamed('licence') : '',
    }
  })
}

/** Drafts too, which have no states yet and stand in no list. */
const everyContract = remembered(sampleContracts)

/**
 * A draft fails on its missing BSTATE, while the state '0' passes, being a non-empty string.
 */
const contractsOf = (member: Member) =>
  everyContract.value.filter((contract) => contract.BSTATE && isPartyTo(contract, member))

/**
 * Whoever isn't the buyer is taken for the seller, so the contract must already be known to be the
 * member's, as contractsOf sees to.
 */
const stateKeyOf = (contract: Params, { FIRMID }: Member) =>
  contract.BFIRMID === FIRMID ? 'BSTATE' : 'SSTATE'

function asSeenBy(member: Member, contract: Params): Params {
  // The wording follows the viewer's own state: with BSTATE '1' and SSTATE '0' the buyer reads 已确认
  // and the seller 待确认. The copy keeps STATE_V out of the stored contract.
  return { ...contract, STATE_V: STATES[contract[stateKeyOf(contract, member)]] }
}

function draftFor(order: Params): Params | undefined {
  return everyContract.value.find(({ ORDERID }) => ORDERID === order.ORDERID)
}

function drawUp({ ORDERID, TITLE, ATTACH = '', saveFlag }: Params, member: Member): void {
  const order = orderFor(member, ORDERID, { inState: '2' })
  // The result isn't used; the call is there for its check that the member is the buyer. For the
  // order of a right, either party may draw up the contract.
  if (isRawMaterial(order)) orderFor(member, ORDERID, { by: '买方' })
  checkUndisputed(order)
  if (!TITLE) throw new Refusal('合同标题不能为空')
  const contract: Params = { ...proposedFor(order), TITLE, ATTACH }
  const earlier = draftFor(order)
  // Replacing the earlier draft keeps one contract for each order, which finding drafts by ORDERID
  // relies on.
  everyContract.value = [contract, ...everyContract.value.filter((each) => each !== earlier)]
  // Without the flag the contract stays a draft: it has no states, and the order doesn't move.
  if (String(saveFlag) !== '1') return
  moveOrder(order, '3')
  // FQ_TIME was copied from the order before the move, so it is taken again after it.
  Object.assign(contract, { BSTATE: '0', SSTATE: '0', FQ_TIME: order.FQ_TIME })
}

const contractFor = (member: Member, id: unknown) => rowWithId(contractsOf(member), 'SETNO', id)

/** A transaction for a side whose own state is `state`. */
function step(
  state: string,
  run: (contract: Params, member: Member, sent: Params) => void,
): Answer {
  return (sent, { member }) => {
    const contract = contractFor(member, sent.SETNO)
    const own = contract[stateKeyOf(contract, member)]
    // What counts is the member's own state, not that of the other side. After the buyer confirms
    // at '00' the pair is '10': a second confirmation by the buyer is refused, while the seller's
    // still goes through.
    if (own !== state) throw new Refusal(`合同当前为“${STATES[own]}”，不能办理该操作`)
    run(contract, member, sent)
  }
}

function confirm(contract: Params, member: Member): void {
  contract[stateKeyOf(contract, member)] = '1'
  const other = contract.BFIRMID === member.FIRMID ? contract.SFIRMID : contract.BFIRMID
  notify(other, 'confirmed', contract)
  // From '00' the first confirmation gives '10' or '01', which differ, and nothing more happens.
  // The second gives '11', and both become '3', the state that signing asks for.
  if (contract.BSTATE === contract.SSTATE) Object.assign(contract, { BSTATE: '3', SSTATE: '3' })
}

/** What the other side has confirmed is no longer what stands there. */
function changeTerms(contract: Params, _: Member, { ATTACH }: Params): void {
  // If the seller changes the terms at '10', the pair falls back to '00' and the buyer has to
  // confirm again.
  Object.assign(contract, { ATTACH, BSTATE: '0', SSTATE: '0' })
}

function sign(contract: Params, member: Member, { OFFLINE_ATTACH_URL }: Params): void {
  // All checks come before the first write, so a refused signing leaves both contract and order as
  // they were.
  const order = orderFor(member, contract.ORDERID, { by: '买方', inState: '3' })
  checkUndisputed(order)
  if (!OFFLINE_ATTACH_URL) throw new Refusal('请上传合同扫描件')
  Object.assign(contract, { OFFLINE_ATTACH_URL, BSTATE: '4', SSTATE: '4' })
  moveOrder(order, '4')
}

/** The mark at its beginning tells viewers that the text is UTF-8. */
function fileOf(contract: Params): File {
  // GOODS_MONEY is in fen, so 1250000 prints as 12500元. Tags in ATTACH turn into spaces, and if
  // nothing else is left the line says 无.
  const lines = [
    `\uFEFF${contract.TITLE}`,
    `合同编号：${contract.SETNO}`,
    `卖方（流出方）：${contract.SFIRMNAME}`,
    `买方（流入方）：${contract.BFIRMNAME}`,
    `标的：${contract.GOODS_NAME}`,
    `成交额：${contract.GOODS_MONEY / 100}元`,
    `附属条款：${contract.ATTACH?.replace(/<[^>]*>/g, ' ').trim() || '无'}`,
  ]
  const name = `${contract.SETNO} 正文&附属条款.txt`
  return new File([lines.join('\n\n')], name, { type: 'text/plain' })
}

export const contracts: Subject = {
  transactions: {
    B2CV223001: ({ ORDERID }, { member }) => {
      const order = orderFor(member, ORDERID, { inState: '2' })
      // Only the order of a right has a proposal.
      return { data: draftFor(order) ?? (isRawMaterial(order) ? null : proposedFor(order)) }
    },
    B2CV223002: (sent, { member }) => drawUp(sent, member),
    B2CV223003: step('0', confirm),
    B2CV223004: step('0', changeTerms),
    B2CV223005: step('3', sign),
    B2CV223006: ({ STATE, ...paging }, { member }) => {
      const rows = contractsOf(member).map((contract) => asSeenBy(member, contract))
      const found = rows.filter(({ STATE_V }) => !STATE || STATE_V === STATES[STATE])
      return pageOf(found, paging)
    },
    B2CV223007: ({ SETNO }, { member }) => ({ data: asSeenBy(member, contractFor(member, SETNO)) }),
    B2CV223008: ({ SETNO }, { member }) => ({
      data: keepTradingFile(fileOf(contractFor(member, SETNO))),
    }),
  },
}
