/** Insurances and the claims on them. The service lists both alike, and tells them apart by state. */
import { isUnset } from '@/common/blank'
import { isOneOf, same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { deleteQuestion } from '@/common/showModal'
import type { Status } from '@/components/list/StatusTag.vue'
import { timeText } from '@/sections/finance/display'
import { succeeded } from '@/sections/finance/replies'
import { FINANCE } from '@/sections/finance/routes'
import { $mallR386 } from '@/services/market'
import { done, ended, offered, refused, waiting, withdrawal, WITHDRAWAL_ASKED } from './itemCard'
import type { ItemButton, ItemCard } from './itemCard'

/** A row of either list. */
interface InsuranceRow {
  INSURANCEID: string
  /** The number that members see. */
  INSURANCENO?: string
  /** By `INSURANCE_STATES` or `CLAIM_STATES`. */
  STATE: Code
  /** 1 once a withdrawal has been asked for, and otherwise the empty text. */
  REPEALSTATE?: Code
  CREATETIME?: Code
  PRODUCTNAME?: string
  /** The insurer. */
  BANKNAME?: string
  /** How many certificates it is about. */
  LINQUANZAMOUNT?: Code
}

/**
 * The keys are also the filter of the list: `itemTabs.ts` joins them into the stateList of its
 * request. A state added here is therefore asked for as well, and it must not be a key of
 * `CLAIM_STATES`, or its records would come up in both lists.
 */
export const INSURANCE_STATES: Record<string, Status> = {
  0: ended('草稿'),
  1: waiting('待受理'),
  2: refused('受理驳回'),
  3: waiting('受理通过'),
  4: refused('核查驳回'),
  5: waiting('核查通过'),
  6: refused('审批驳回'),
  7: waiting('审批通过'),
  14: done('已共享'),
  17: ended('已撤销'),
}

export const CLAIM_STATES: Record<string, Status> = {
  8: ended('草稿'),
  9: waiting('待核查'),
  10: refused('核查驳回'),
  11: waiting('核查通过'),
  12: refused('审批驳回'),
  13: waiting('审批通过'),
  15: done('已共享'),
  16: done('灾后已确认'),
}

/**
 * In milliseconds, for withdrawals and deletions alike.
 */
const RELOAD_AFTER = 1500

function opening(text: string, page: string, query: Record<string, unknown>): ItemButton {
  return { text, opens: { route: `${FINANCE}/${page}`, query } }
}

const formButton = (text: string, id: string) => opening(text, 'personal-insurance-apply', { id })

/**
 * Shared by insurance and claim cards. The request sits inside `run`, so building a card sends
 * nothing.
 */
function withdrawButton(id: string): ItemButton {
  const run = () => succeeded($mallR386.cancelInsuranceApply(id))
  return withdrawal('投保', run, RELOAD_AFTER)
}

function deleteButton(id: string): ItemButton {
  const command = {
    question: deleteQuestion('确认删除投保申请吗？'),
    run: () => succeeded($mallR386.deleteInsuranceApply(id)),
    done: '删除成功',
    reloadAfter: RELOAD_AFTER,
  }
  return { text: '删除', command }
}

/**
 * Both kinds of card share this layout. An absent, empty or zero count of certificates shows as
 * '0', and a missing time as '--'.
 */
function cardOf(record: InsuranceRow, status: Status | undefined, buttons: ItemButton[]): ItemCard {
  return {
    head: `申请编号：${record.INSURANCENO ?? ''}`,
    status,
    facts: [
      ['申请时间：', timeText(record.CREATETIME)],
      ['产品名称：', record.PRODUCTNAME],
      ['保险公司名称：', record.BANKNAME],
      ['涉及权属证数：', record.LINQUANZAMOUNT || '0'],
    ],
    buttons,
  }
}

/**
 * Each condition is tested by itself, so a state can offer several buttons, in the order written.
 * State 1 without a withdrawal gives 撤销申请 and 查看; with REPEALSTATE 1 it keeps only 查看 and is
 * labelled 申请撤销.
 */
export function insuranceCard(insurance: InsuranceRow): ItemCard {
  const { INSURANCEID: id, STATE, REPEALSTATE } = insurance
  const isIn = (...states: number[]) => isOneOf(STATE, states)
  // Limited to state 1, because REPEALSTATE can still be 1 later: a record in state 17 has to read
  // 已撤销, not 申请撤销.
  const isWithdrawn = isIn(1) && same(REPEALSTATE, 1)
  const buttons = offered(
    [isIn(14), opening('查看', 'insurance-info-record', { id })],
    [isIn(14), opening('理赔申请', 'claim-apply-detail', { id, isAdd: '1' })],
    [isIn(1, 3, 5) && isUnset(REPEALSTATE), withdrawButton(id)],
    [isIn(0, 2, 4, 6), formButton('修改', id)],
    [isIn(1, 3, 5, 7, 17), formButton('查看', id)],
    [isIn(0, 2, 4, 6, 17), deleteButton(id)],
  )
  // A state that the table lacks gives undefined, and the card then has no status.
  return cardOf(insurance, isWithdrawn ? WITHDRAWAL_ASKED : INSURANCE_STATES[STATE], buttons)
}

/**
 * Works like `insuranceCard` with the states of claims, but changing a claim opens the claim page,
 * with isAdd '0' where a new claim has '1'. State 16 offers no button.
 */
export function claimCard(claim: InsuranceRow): ItemCard {
  const { INSURANCEID: id, STATE, REPEALSTATE } = claim
  const isIn = (...states: number[]) => isOneOf(STATE, states)
  // Here the label covers two states, 9 and 11, and the same flag takes away the withdraw button,
  // so a withdrawal isn't offered twice.
  const isWithdrawn = isIn(9, 11) && same(REPEALSTATE, 1)
  const buttons = offered(
    [isIn(9, 11) && !isWithdrawn, withdrawButton(id)],
    [isIn(11, 13, 15) || (isIn(9) && !isWithdrawn), formButton('查看', id)],
    [isIn(8, 10, 12), opening('修改', 'claim-apply-detail', { id, isAdd: '0' })],
    [isIn(8, 10, 12), deleteButton(id)],
  )
  return cardOf(claim, isWithdrawn ? WITHDRAWAL_ASKED : CLAIM_STATES[STATE], buttons)
}
