/** The bank interface counts in yuan. Whatever is compared, subtracted or rounded here is whole fen. */
import { convertOrderPrice, money } from '@/common/money'

/** Stands for a figure that hasn't come: 0 would be a statement about the member's money. */
export const UNKNOWN = '--'

/** Undefined for what is no amount. */
export function fenOf(yuan: unknown): number | undefined {
  const fen = convertOrderPrice(String(yuan ?? ''))
  return Number.isFinite(fen) ? fen : undefined
}

export function amountText(fen: number | undefined): string {
  return fen === undefined ? UNKNOWN : money.fixed2(fen)
}

/** What the amount field keeps of a text: digits with at most two decimals, or nothing at all. */
export function keptAmount(typed: string): string {
  return /^\d+(\.\d{0,2})?$/.test(typed) ? typed : ''
}

/** The fen of a kept text; 0 while it is empty or still waits for its decimals. */
export function typedFen(kept: string): number {
  return kept.endsWith('.') ? 0 : (fenOf(kept) ?? 0)
}
