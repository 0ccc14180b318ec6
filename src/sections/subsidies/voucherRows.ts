/** The rows of a voucher, and what follows from its dates. */
import { tellInDialog } from '@/common/failures'
import type { FieldRowOf } from '@/components/rows/rows'
import { fileRows } from '@/sections/finance/attachments/fileRows'
import type { Contract } from './contracts'
import { FLAG, UPLOAD_PATH } from './files'
import { AT_ONCE, clearSettlement, IN_INSTALMENTS, settle } from './vouchers'
import type { Span, Voucher } from './vouchers'

type VoucherRow = FieldRowOf<Voucher, Contract>

const { documents } = fileRows(UPLOAD_PATH)

const day = (name: string) => ({
  label: `${name}:`,
  hint: `请选择${name}`,
  control: 'day' as const,
})

/**
 * Picking a loan day has two effects: `clearSettlement` empties both settlement days, which may
 * lie outside the new loan period, and the `edge` side of the voucher's `settlementSpan` moves to
 * the picked day. With 2025-03-01 picked as the start, the settlement rows offer days from
 * 2025-03-01 on.
 */
function loanDay(
  name: string,
  field: 'loanIndateStart' | 'loanIndateEnd',
  edge: keyof Span,
): VoucherRow {
  return {
    ...day(name),
    field,
    changed: clearSettlement,
    props: (voucher, { owner }) => ({
      ...owner.notes.loanSpan,
      // The `!` relies on the field being written before `onPicked` runs; a null would otherwise
      // become a bound of the settlement pickers.
      onPicked: () => (voucher.settlementSpan[edge] = voucher[field]!),
    }),
  }
}

/** Confirming the same day once more is how the subsidy follows a changed amount. */
function followSettlement(voucher: Voucher): void {
  // `settle` also answers true while one day is missing, so the dialog comes only for an end
  // before the start, which `settle` has emptied by then. Equal days pass.
  if (!settle(voucher, new Date())) tellInDialog('结息起止结束时间不能小于开始时间')
}

function settlementDay(name: string, field: 'indateStart' | 'indateEnd'): VoucherRow {
  return {
    ...day(name),
    field,
    props: (voucher) => ({ ...voucher.settlementSpan, onPicked: () => followSettlement(voucher) }),
  }
}

const IN_WAN = { control: 'number', unit: '万元' } as const

const rows: VoucherRow[] = [
  { label: '借款凭证:', field: 'loanVoucherNo', hint: '请输入借款凭证编号' },
  documents('借款凭证', FLAG.voucher),
  loanDay('借款期限（起）', 'loanIndateStart', 'start'),
  loanDay('借款期限（止）', 'loanIndateEnd', 'end'),
  { label: '借款凭证金额:', field: 'loanMoney', hint: '借款凭证金额', ...IN_WAN },
  {
    label: '还款方式:',
    field: 'refundType',
    control: 'radio',
    choices: { [AT_ONCE]: '一次性还款', [IN_INSTALMENTS]: '分期还款' },
  },
  { slot: 'instalment' },
  documents('结息单', FLAG.interestStatement),
  settlementDay('结息起止期限（起）', 'indateStart'),
  settlementDay('结息起止期限（止）', 'indateEnd'),
  { label: '结息金额:', field: 'acceptLoanMoney', hint: '请输入结息金额', ...IN_WAN },
  { label: '申请贴息期限:', text: ({ discountYear }) => `${discountYear}日` },
  { label: '申请贴息额:', text: ({ demandLimit }) => `${demandLimit}万元` },
]

/**
 * Every row gets the star, even the slot and the two computed texts.
 */
export const voucherRows = rows.map((row) => ({ ...row, star: true }))
