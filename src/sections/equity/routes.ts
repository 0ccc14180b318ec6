/** The pages of equity trading that several others open. */
import type { Code } from '@/common/codes'
import type { Goods } from '@/common/goods'
import { chatWith } from '@/sections/chat/routes'

export const EQUITY = 'pages/mall-r386/equity-trading'

export const detailOf = ({ GOODS_ID, SHOPID }: Pick<Goods, 'GOODS_ID' | 'SHOPID'>) => ({
  route: `${EQUITY}/gp-ware-detail`,
  query: { goodsId: GOODS_ID, shopId: SHOPID },
})

/** A talk with the publisher of a listing. */
export function openChat({ CREATE_USER, FIRMNAME }: Goods, shopId: Code): void {
  chatWith({ toUserId: CREATE_USER, rType: shopId ? 'S' : 'C', toUserName: FIRMNAME })
}
