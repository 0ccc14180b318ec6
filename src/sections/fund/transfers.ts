/** The records of deposits and of withdrawals: one list with two declarations. */
import { same } from '@/common/codes'
import { longDateTimeToShortDateTime } from '@/common/dates'
import type { ServerRecord } from '@/common/records'
import type { Status } from '@/components/list/StatusTag.vue'
import { $fundApi } from '@/services/fund'
import { UNKNOWN } from './amounts'

const STATUSES: Record<string, Status> = {
  0: { text: '成功', look: 'done' },
  1: { text: '处理中', look: 'waiting' },
  2: { text: '失败', look: 'refused' },
  3: { text: '冲正', look: 'waiting' },
}

export interface TransferKind {
  load: (page: number) => Promise<ServerRecord>
  empty: string
  sign: '+' | '-'
  /** What tells a transfer from the others. */
  markOf: (row: ServerRecord) => string
  noteOf?: (row: ServerRecord) => string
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
export function transferOf(row: ServerRecord, { sign, markOf, noteOf }: TransferKind) {
  return {
    amount: `${sign}${row.AMOUNT ?? UNKNOWN}元`,
    fee: Number(row.FEE) > 0 ? `(手续费${row.FEE}元)` : '',
    status: STATUSES[row.STATUS],
    note: noteOf?.(row),
    mark: markOf(row),
    time: longDateTimeToShortDateTime(row.TRANS_TIME),
  }
}
