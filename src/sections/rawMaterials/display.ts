/** The section's ways to write what may be missing. */
import type { Code } from '@/common/codes'
import { money } from '@/common/money'

/** The options of a fact that says so when it has no value. */
export const OR_NONE = { empty: '无' }

export const withYuanSign = (fen?: Code) => money.wan(fen) && `￥${money.wan(fen)}`

export const moneyUnlessZero = (fen?: Code) => (Number(fen) ? money.wan(fen) : '')
