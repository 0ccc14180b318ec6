/** The pages of equity trading that several others open. */
import type { Goods } from '@/common/goods'

export const EQUITY = 'pages/mall-r386/equity-trading'

export const detailOf = ({ GOODS_ID, SHOPID }: Pick<Goods, 'GOODS_ID' | 'SHOPID'>) => ({
  route: `${EQUITY}/gp-ware-detail`,
  query: { goodsId: GOODS_ID, shopId: SHOPID },
})
