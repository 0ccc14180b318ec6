/** Seven months in the life of a fund account, up to this morning. */
import { dateFromNow } from '../../days.ts'
import { bookTransfer, emptyLedger, STATUS } from './fundLedger.ts'
import type { Ledger, Transfer } from './fundLedger.ts'

const WEEKS = 30
const INCOME = ['货款收入', '保证金退回', '林权转让款']
const SPENDING = ['货款支出', '交易服务费', '保证金支出']
/** The newest transfers of each kind have these; all older ones went well. */
const LATEST_STATUSES = [STATUS.waiting, STATUS.done, STATUS.refused, STATUS.reversed]

type Card = Pick<Transfer, 'bankName' | 'cardNumber'>

/** `size` multiplies all amounts; `firstNumber` begins the numbers of the transfers. */
export function sampleLedger(card: Card, firstNumber: number, size: number): Ledger {
  const ledger = { ...emptyLedger(), frozen: 200_000 * size }

  function trade(time: string, names: string[], turn: number, fen: number) {
    const book = fen > 0 ? 'income' : 'spending'
    ledger.movements.push({ time, book, name: names[turn % names.length]!, fen: fen * size })
  }

  function transfer(time: string, week: number, isDeposit: boolean, fen: number) {
    const status = LATEST_STATUSES[week - 1] ?? STATUS.done
    bookTransfer(ledger, {
      ...card,
      number: String(firstNumber + ledger.transfers.length),
      time,
      isDeposit,
      fen: fen * size,
      fee: week % 3 === 0 ? 200 : 0,
      status,
      reason: status === STATUS.refused ? '收款账户状态不正常，款项已退回' : undefined,
    })
  }

  for (let week = WEEKS; week > 0; week--) {
    const at = (day: number, time: string) => `${dateFromNow(day - week * 7)} ${time}`
    transfer(at(0, '09:30:15'), week, true, 300_000 + week * 10_000)
    for (const day of [0, 2, 4]) {
      trade(at(day, '10:12:40'), INCOME, week + day, 86_050 + week * 1_317 + day * 905)
      trade(at(day, '14:05:08'), SPENDING, week + day, -(61_025 + week * 1_109 + day * 733))
    }
    transfer(at(4, '15:20:33'), week, false, 150_000 + week * 5_000)
  }

  // At the stroke of midnight, so that they lie in the past whenever the sandbox starts.
  const today = `${dateFromNow(0)} 00:00:00`
  trade(today, INCOME, 0, 128_050)
  trade(today, INCOME, 1, 50_000)
  trade(today, SPENDING, 1, -3_680)
  return ledger
}
