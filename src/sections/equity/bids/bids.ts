/** A member's bid on an auction, together with the listing that it was made on. */
import type { Code } from '@/common/codes'
import type { GoodsParameters } from '@/common/goodsParameters'
import { money } from '@/common/money'

export interface Bid {
  KEYID: Code
  GOODS_ID: Code
  GOODS_NAME?: string
  /** The publisher, and their contact. */
  SFIRMNAME?: string
  SCONNPERSON?: string
  SMOVETEL?: string
  /** When the auction ends. */
  ETIME?: string
  ORDTIME?: string
  /** The bid and its bail, in fen. */
  ORDPRICE?: Code
  RPMONEY?: Code
  /** "Y" while it is valid. */
  ORDSTA?: string
  PAYTYPE_V?: string
  RIGHT_AREA?: Code
  MAIN_PIC?: string
  GOODS_PARA?: GoodsParameters
}

export const bidAmount = (fen: Code | undefined) => `${money.plain(fen) || 0}元`
