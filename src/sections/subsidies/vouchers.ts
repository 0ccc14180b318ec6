/** A voucher is money drawn on a contract, with one statement of the interest paid for it. */
import type { Code } from '@/common/codes'
import { uploadIds } from '@/sections/finance/attachments/attachments'
import type { Attachment, StoredAttachment } from '@/sections/finance/attachments/attachments'
import { dayOf } from '@/sections/finance/display'
import { filesIn } from './files'
import { subsidyOf } from './subsidy'

/** A text as it was typed, or a number as it was stored. */
export type Amount = string | number | null

/** The days that a picker offers. */
export interface Span {
  start: string
  end: string
}

export interface Voucher {
  loanVoucherId?: Code | null
  loanVoucherNo: string | null
  /** The loan's period. */
  loanIndateStart: string | null
  loanIndateEnd: string | null
  /** In 万元, like all amounts here. */
  loanMoney: Amount
  refundType: Code
  /** How it was added: "0" blank, "1" as an instalment of another voucher. */
  payment?: '0' | '1'
  /** The period for which interest was settled, and that interest. */
  indateStart: string | null
  indateEnd: string | null
  acceptLoanMoney?: Amount
  /** The subsidy's days and its amount. */
  discountYear: Amount
  demandLimit: Amount
  files: Attachment[]
  /** Not sent. Only loan dates that the member has picked narrow it. */
  settlementSpan: Span
}

/** As the service keeps it. Its days are times in any form that `dayOf` reads. */
export interface StoredVoucher {
  loanVoucherId?: Code
  loanVoucherNo: string | null
  loanIndateStart?: Code | null
  loanIndateEnd?: Code | null
  loanMoney: Amount
  refundType?: Code
  /** Sent as `indateStart` and `indateEnd`. */
  discountIndateStart?: Code | null
  discountIndateEnd?: Code | null
  acceptLoanMoney?: Amount
  discountYear?: Amount
  demandLimit?: Amount
  attachment?: StoredAttachment[]
}

export const AT_ONCE = '1'
export const IN_INSTALMENTS = '2'

function blankVoucher(): Voucher {
  return {
    loanVoucherNo: null,
    loanIndateStart: null,
    loanIndateEnd: null,
    loanMoney: null,
    refundType: AT_ONCE,
    indateStart: null,
    indateEnd: null,
    discountYear: 0,
    demandLimit: 0,
    files: [],
    settlementSpan: { start: '1980-01-01', end: '2500-12-31' },
  }
}

export function firstVoucher(): Voucher {
  return { ...blankVoucher(), loanVoucherId: null, acceptLoanMoney: null }
}

export function addedVoucher(): Voucher {
  return { ...blankVoucher(), payment: '0' }
}

/** The same drawing once more, for its next interest statement. */
export function instalmentOf(voucher: Voucher): Voucher {
  const { loanVoucherNo, loanIndateStart, loanIndateEnd, loanMoney, refundType } = voucher
  const drawing = { loanVoucherNo, loanIndateStart, loanIndateEnd, loanMoney, refundType }
  return { ...blankVoucher(), ...drawing, payment: '1' }
}

export function storedVoucher(stored: StoredVoucher, keepsIds: boolean): Voucher {
  return {
    ...blankVoucher(),
    ...(keepsIds && { loanVoucherId: stored.loanVoucherId }),
    loanVoucherNo: stored.loanVoucherNo,
    loanIndateStart: dayOf(stored.loanIndateStart),
    loanIndateEnd: dayOf(stored.loanIndateEnd),
    loanMoney: stored.loanMoney,
    refundType: stored.refundType ?? AT_ONCE,
    indateStart: dayOf(stored.discountIndateStart),
    indateEnd: dayOf(stored.discountIndateEnd),
    acceptLoanMoney: stored.acceptLoanMoney,
    discountYear: stored.discountYear ?? 0,
    demandLimit: stored.demandLimit ?? 0,
    files: filesIn(stored.attachment),
  }
}

export function sentVoucher(voucher: Voucher) {
  const { files, settlementSpan: _, ...fields } = voucher
  return { ...fields, uploadIds: uploadIds(files) }
}

/** The subsidy stays as it is until a settlement date is picked again. */
export function clearSettlement(voucher: Voucher): void {
  voucher.indateStart = voucher.indateEnd = null
}

/** Works out the subsidy once both dates are there. An end before the start is emptied: false. */
export function settle(voucher: Voucher, today: Date): boolean {
  const { loanMoney, indateStart, indateEnd } = voucher
  if (!indateStart || !indateEnd) return true
  const isInOrder = indateStart <= indateEnd
  if (isInOrder) Object.assign(voucher, subsidyOf(loanMoney, indateStart, indateEnd, today))
  else voucher.indateEnd = ''
  return isInOrder
}
