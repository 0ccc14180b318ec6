/** The figures of the day, in fen. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { $spotApi } from '@/services/spot'
import { fenOf } from './amounts'

const FIGURES = [
  'LASTMONEY',
  'STARTMONEY',
  'BANKINMONEY',
  'OTHINMONEY',
  'BANKOUTMONEY',
  'OTHOUTMONEY',
  'FRZMONEY',
  'USEMONEY',
  'OUTABLEMONEY',
] as const

export type Figure = (typeof FIGURES)[number]
export type Balance = Partial<Record<Figure, number>>

/** The row of the figures has them in yuan. */
interface BalanceReply {
  COUNT?: Code
  DATA?: Partial<Record<Figure, Code>>[]
}

/** Who has no account has no row, and no money. A figure that a row lacks stays unknown. */
export async function readBalance(): Promise<Balance> {
  const { COUNT, DATA }: BalanceReply = await $spotApi.ZB0102()
  const row = same(COUNT, 0) ? undefined : DATA?.[0]
  return Object.fromEntries(FIGURES.map((figure) => [figure, row ? fenOf(row[figure]) : 0]))
}
