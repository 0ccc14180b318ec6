import type { Code } from '@/common/codes'
import { convertOrderPrice } from '@/common/money'

/** Whether a typed text is a sum of yuan: no word, and not below 0. */
export const isAmount = (yuan?: Code) =>
  Number(yuan) >= 0 && Number.isSafeInteger(convertOrderPrice(yuan))
