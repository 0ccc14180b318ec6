/** The way of an entrustment: the organisation accepts it, the member hands in two documents. */
import type { Status } from '@/components/list/StatusTag.vue'

/** A button of the form, with the state that it asks for. */
export const STEPS = { 保存草稿: '0', 提交委托: '1', 提交资料: '4' }

interface EntrustmentState {
  status: Status
  buttons?: (keyof typeof STEPS)[]
  /** Whether contract and filing form are to be handed in, or can only be read. */
  documents?: 'due' | 'shown'
  deletable?: boolean
}

/** By `auditStatus`. */
const STATES: EntrustmentState[] = [
  { status: { text: '草稿', look: 'ended' }, buttons: ['保存草稿', '提交委托'], deletable: true },
  { status: { text: '待接受委托', look: 'waiting' } },
  { status: { text: '已接受委托', look: 'waiting' }, buttons: ['提交资料'], documents: 'due' },
  { status: { text: '驳回委托', look: 'refused' }, buttons: ['提交委托'], deletable: true },
  { status: { text: '材料审核中', look: 'waiting' }, documents: 'shown' },
  { status: { text: '完成委托', look: 'done' }, documents: 'shown' },
  {
    status: { text: '材料驳回', look: 'refused' },
    buttons: ['提交资料'],
    documents: 'due',
    deletable: true,
  },
  { status: { text: '已评价', look: 'done' }, documents: 'shown' },
]

const UNKNOWN: EntrustmentState = { status: { text: '', look: 'ended' } }

export function stateOf({ auditStatus }: { auditStatus?: unknown }): EntrustmentState {
  return STATES[Number.parseInt(String(auditStatus))] ?? UNKNOWN
}

export const STATE_TABS: { text: string; value: number | '' }[] = [
  { text: '全部', value: '' },
  ...STATES.map(({ status }, value) => ({ text: status.text, value })),
]
