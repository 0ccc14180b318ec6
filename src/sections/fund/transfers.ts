/** The records of deposits and of withdrawals: one list with two declarations. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { longDateTimeToShortDateTime } from '@/common/dates'
import type { Status } from '@/components/list/StatusTag.vue'
import { $fundApi } from '@/services/fund'
import { UNKNOWN } from './amounts'

const STATUSES: Record<string, Status> = {
  0: { text: '成功', look: 'done' },
  1: { text: '处理中', look: 'waiting' },
  2: { text: '失败', look: 'refused' },
  3: { text: '冲正', look: 'waiting' },
}

interface TransferRow {
  /** In yuan, as the fee is. */
  AMOUNT?: Code
  FEE?: Code
  /** By `STATUSES`. */
  STATUS: Code
  /** "2026-01-05 09:30:15" */
  TRANS_TIME: string
  TRANS_NO?: string
  /** The card that a withdrawal goes to. */
  BANK_NAME?: string
  BANK_ACCT?: Code
  /** Why a withdrawal has failed. */
  TRADE_ERRMSG?: string
}

export interface TransferKind {
  load: (page: number) => Promise<{ values?: TransferRow[] }>
  empty: string
  sign: '+' | '-'
  /** What tells a transfer from the others. */
  markOf: (row: TransferRow) => string
  noteOf?: (row: TransferRow) => string
}

export const DEPOSITS: TransferKind = {
  load: $fundApi.queryInMoney,
  empty: '暂无入金记录',
  sign: '+',
  markOf: ({ TRANS_NO }) => TRANS_NO ?? '',
}

export const WITHDRAWALS: TransferKind = {
  load: $fundApi.queryOutMoney,
  empty: '暂无出金记录',
  sign: '-',
  markOf({ BANK_NAME, BANK_ACCT }) {
    const card = String(BANK_ACCT ?? '')
    return card.length > 4 ? `${BANK_NAME ?? ''}(${card.slice(-4)})` : ''
  },
  noteOf: ({ STATUS, TRADE_ERRMSG }) => (same(STATUS, 2) ? `备注:${TRADE_ERRMSG ?? ''}` : ''),
}

/** Amounts show as they were sent. */
export function transferOf(row: TransferRow, { sign, markOf, noteOf }: TransferKind) {
  return {
    amount: `${sign}${row.AMOUNT ?? UNKNOWN}元`,
    fee: Number(row.FEE) > 0 ? `(手续费${row.FEE}元)` : '',
    status: STATUSES[row.STATUS],
    note: noteOf?.(row),
    mark: markOf(row),
    time: longDateTimeToShortDateTime(row.TRANS_TIME),
  }
}
