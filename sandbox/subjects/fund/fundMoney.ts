/** Balance, statement and records of a fund account, and the money that comes and goes by bank. */
import { timeFromNow } from '../../days.ts'
import { newId, Refusal, rowsOfPage } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import { memberByPhone } from '../members/members.ts'
import {
  allFundAccounts,
  boundCard,
  checkFundPassword,
  fundAccountOf,
  hasSigned,
  REVIEW_FUND,
  signedAccount,
} from './fundAccounts.ts'
import type { FundAccount } from './fundAccounts.ts'
import { bookTransfer, dayOf, figuresOf, inYuan, returnIfFailed, STATUS } from './fundLedger.ts'
import type { Ledger, Movement, Transfer } from './fundLedger.ts'

/** The most that the bank pays out at a time, in fen. */
const LIMIT = 5_000_000

/** One yuan and a thousandth of the amount. */
const feeOf = (fen: number) => 100 + Math.floor(fen / 1000)

/**
 * Joins the digits as text, so no rounding error of a decimal fraction gets in: "12.5" gives "12"
 * and "50", hence 1250 fen. Input that doesn't fit the pattern becomes NaN, which `!(fen > 0)`
 * refuses together with zero; `fen <= 0` would let NaN through.
 */
function fenOf(yuan: unknown): number {
  const [, whole, decimals = ''] = /^(\d{1,12})(?:\.(\d{1,2}))?$/.exec(String(yuan)) ?? []
  const fen = Number(`${whole}${decimals.padEnd(2, '0')}`)
  if (!(fen > 0)) throw new Refusal('金额不正确')
  return fen
}

/**
 * Searches by object identity, so it finds only the very object that was pushed to a ledger, not a
 * copy of it.
 */
const holderOf = (transfer: Transfer) =>
  allFundAccounts().find(({ ledger }) => ledger.transfers.includes(transfer))!

const payoutDesk = procedure<Transfer>({
  address: REVIEW_FUND,
  rows: () =>
    allFundAccounts().flatMap(({ ledger }) => ledger.transfers.filter((each) => !each.isDeposit)),
  idsOf: ({ number }) => [number],
  belongsTo: (transfer, memberNumber) => holderOf(transfer).memberNumber === memberNumber,
  stateKey: 'status',
  steps: { [STATUS.waiting]: { next: STATUS.done, refused: STATUS.refused } },
  // The amount left the balance when it was booked, so a payout that is done needs no movement,
  // and only a refused one is given back. This relies on `status` being changed already. A refusal
  // on the day of the request reduces that day's withdrawals; a later one counts as income.
  onStep(transfer, reason) {
    transfer.reason = reason
    returnIfFailed(holderOf(transfer).ledger, transfer, timeFromNow(0))
  },
})

/**
 * Deposits and withdrawals both start here, so both need a bound card with no request pending. The
 * number is the day without dashes plus a new id: 2026-01-05 gives 20260105 and then the id.
 */
function newTransfer(account: FundAccount, yuan: unknown) {
  const { bankName, cardNumber } = boundCard(account)
  const time = timeFromNow(0)
  const number = `${dayOf({ time }).replaceAll('-', '')}${newId()}`
  return { number, time, fen: fenOf(yuan), bankName, cardNumber }
}

function withdraw(account: FundAccount, { CUSTMONEYPWD, CHANGEMONEY }: Params) {
  checkFundPassword(account, CUSTMONEYPWD)
  const asked = newTransfer(account, CHANGEMONEY)
  const { fen } = asked
  if (fen > figuresOf(account.ledger).OUTABLEMONEY) throw new Refusal('出金金额超过可出资金')
  if (fen > LIMIT) throw new Refusal(`单笔出金不能超过${LIMIT / 100}元`)
  // The fee is taken out of the amount. 100 fen cost 100 and are refused; 101 fen also cost 100
  // and pass, leaving 1.
  if (fen <= feeOf(fen)) throw new Refusal('出金金额须大于手续费')
  // The ledger and the desk must get this same object, or `holderOf` can't find its account later.
  // Booking lowers the balance at once, so a second request can't spend the same money while the
  // first is waiting.
  const transfer = { ...asked, isDeposit: false, fee: feeOf(fen), status: STATUS.waiting }
  bookTransfer(account.ledger, transfer)
  payoutDesk.handIn(transfer)
  return { MSG: '出金申请已受理，请在出金记录中查看处理结果', DATA: { RTNINFO: '已受理' } }
}

const BOOKS: Record<string, Movement['book']> = { IN: 'income', OUT: 'spending' }

/**
 * Days compare correctly as text because they are written year first, and both ends are included.
 * With SZMX, a SYSID other than IN or OUT matches nothing. HOLDNUM counts all matches, not just
 * those on the page.
 */
function statement({ movements }: Ledger, asked: Params) {
  const found = movements
    .filter((movement) => dayOf(movement) >= asked.BEG_DATE && dayOf(movement) <= asked.END_DATE)
    .filter(({ book }) => asked.QUERY_FLAG !== 'SZMX' || book === BOOKS[asked.SYSID])
    .toReversed()
  const DATA = rowsOfPage(found, asked.PAGENO, asked.PAGESIZE).map(({ time, name, fen }) => ({
    FDATE: dayOf({ time }),
    FTIME: time.slice(11).replaceAll(':', ''),
    FUNDTYPENAME_SYS: name,
    FUNDTYPENAME: name,
    INOROUT: fen > 0 ? 'A' : 'B',
    INOUTMONEY: inYuan(Math.abs(fen)),
  }))
  return { HOLDNUM: found.length, DATA }
}

/**
 * Any TRANS_TYPE other than the text '1' lists the withdrawals.
 */
function records({ transfers }: Ledger, { TRANS_TYPE, PAGEINDEX, PAGESIZE }: Params) {
  const found = transfers.filter(({ isDeposit }) => isDeposit === (TRANS_TYPE === '1')).toReversed()
  const values = rowsOfPage(found, PAGEINDEX, PAGESIZE).map((transfer) => ({
    TRANS_NO: transfer.number,
    TRANS_TIME: transfer.time,
    AMOUNT: inYuan(transfer.fen),
    FEE: inYuan(transfer.fee),
    STATUS: transfer.status,
    BANK_NAME: transfer.bankName,
    BANK_ACCT: transfer.cardNumber,
    TRADE_ERRMSG: transfer.reason ?? '',
  }))
  return { COUNT: found.length, values }
}

export const fundMoney: Subject = {
  transactions: {
    ZB0102: (_, { member }) => {
      const account = fundAccountOf(member)
      // An unsigned member gets an empty reply rather than a refusal; one whose cancellation is
      // pending still sees the figures.
      if (!hasSigned(account)) return { COUNT: 0, DATA: [] }
      const figures = Object.entries(figuresOf(account.ledger))
      const row = Object.fromEntries(figures.map(([name, fen]) => [name, fen / 100]))
      return { COUNT: 1, DATA: [row] }
    },
    ZB0101: (asked, { member }) => statement(fundAccountOf(member).ledger, asked),
    MB1006: (asked, { member }) => records(fundAccountOf(member).ledger, asked),
    MF1558: ({ CHANGEMONEY }, { member }) => {
      // Called only for its refusal, since the fee itself doesn't depend on the account.
      signedAccount(member)
      return { FIRMPAYMONEY: inYuan(feeOf(fenOf(CHANGEMONEY))) }
    },
    MF1905: (sent, { member }) => withdraw(signedAccount(member), sent),
  },
  paths: {
    /** The bank of the member with `phone` sends `amount` yuan to the receiving account. */
    '/sandbox/transfer': ({ phone, amount }) => {
      const member = memberByPhone(phone)
      if (!member) throw new Refusal('没有这个会员', '404')
      const account = signedAccount(member)
      const sent = newTransfer(account, amount)
      // Being done already, the deposit counts in the balance at once and never passes through the
      // payout desk.
      bookTransfer(account.ledger, { ...sent, isDeposit: true, fee: 0, status: STATUS.done })
      return { code: 200, msg: `已入金 ${inYuan(sent.fen)} 元` }
    },
  },
}
