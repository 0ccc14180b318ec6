/** A fund account's money, in whole fen. Every figure, statement and record follows from it. */
import { dateFromNow } from '../../days.ts'

export interface Movement {
  /** "2026-01-05 09:30:00" */
  time: string
  /** The figure of its day that it counts for. */
  book: 'deposits' | 'withdrawals' | 'income' | 'spending'
  name: string
  /** Below 0 when money leaves. */
  fen: number
}

export const STATUS = { done: 0, waiting: 1, refused: 2, reversed: 3 }

/** Money on its way between the account and a card. */
export interface Transfer {
  number: string
  time: string
  isDeposit: boolean
  fen: number
  /** Part of the amount, which the bank keeps. */
  fee: number
  status: number
  bankName: string
  cardNumber: string
  reason?: string
  isReturned?: boolean
}

export interface Ledger {
  /** Both oldest first. */
  movements: Movement[]
  transfers: Transfer[]
  frozen: number
}

export const emptyLedger = (): Ledger => ({ movements: [], transfers: [], frozen: 0 })

export const dayOf = ({ time }: { time: string }) => time.slice(0, 10)

export const inYuan = (fen: number) => (fen / 100).toFixed(2)

/** A withdrawal leaves the account at once; a deposit counts only when it has arrived. */
export function bookTransfer(ledger: Ledger, transfer: Transfer): void {
  const { time, isDeposit, fen, fee, status } = transfer
  ledger.transfers.push(transfer)
  if (!isDeposit) ledger.movements.push({ time, book: 'withdrawals', name: '银行出金', fen: -fen })
  else if (status === STATUS.done) {
    ledger.movements.push({ time, book: 'deposits', name: '银行入金', fen: fen - fee })
  }
  returnIfFailed(ledger, transfer, time)
}

/** Gives a failed withdrawal back, once. After its own day has been closed, that is income. */
export function returnIfFailed(ledger: Ledger, transfer: Transfer, time: string): void {
  const hasFailed = transfer.status === STATUS.refused || transfer.status === STATUS.reversed
  if (transfer.isDeposit || !hasFailed || transfer.isReturned) return
  transfer.isReturned = true
  const book = dayOf(transfer) === dayOf({ time }) ? 'withdrawals' : 'income'
  ledger.movements.push({ time, book, name: '出金退回', fen: transfer.fen })
}

const sumOf = (movements: Movement[]) => movements.reduce((sum, { fen }) => sum + fen, 0)

/** The figures of today, under the names of the balance reply. */
export function figuresOf({ movements, frozen }: Ledger) {
  const today = dateFromNow(0)
  const ofToday = movements.filter((movement) => dayOf(movement) === today)
  const booked = (wanted: Movement['book']) =>
    Math.abs(sumOf(ofToday.filter(({ book }) => book === wanted)))
  const balance = sumOf(movements)
  return {
    STARTMONEY: balance - sumOf(ofToday),
    BANKINMONEY: booked('deposits'),
    OTHINMONEY: booked('income'),
    BANKOUTMONEY: booked('withdrawals'),
    OTHOUTMONEY: booked('spending'),
    LASTMONEY: balance,
    FRZMONEY: frozen,
    USEMONEY: balance - frozen,
    // Income of today can be withdrawn tomorrow.
    OUTABLEMONEY: Math.max(0, balance - frozen - booked('income')),
  }
}
