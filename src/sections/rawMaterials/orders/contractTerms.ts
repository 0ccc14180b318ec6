/** The contract of an order of raw materials, as its terms are written or changed. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { money } from '@/common/money'
import type { Fact } from '@/components/page/Facts.vue'
import type { Contract } from '@/sections/equity/contracts/contracts'
import { $mallR386 } from '@/services/market'
import { factsIf } from './orderFacts'
import type { RawOrder } from './orders'

/** An order, or the contract that it has become. */
export type Deal = Omit<RawOrder, 'ORDER_STATUS'> & { SETNO?: Code }

const titleOf = ({ GOODS_NAME }: Deal) => `${GOODS_NAME ?? ''}合同`

export function dealFacts(deal: Deal, isEdit?: boolean): Fact[] {
  return [
    ...factsIf(isEdit, ['合同编号：', deal.SETNO]),
    ['订单编号：', deal.ORDERID],
    ['项目名称：', deal.GOODS_NAME],
    ['合同标题：', titleOf(deal)],
    ['项目类型：', deal.LMNAME],
    ...factsIf(same(deal.ISMORE, 0), ['面积(亩)：', deal.RIGHT_AREA]),
    ['摘牌数量：', deal.SINGLE_NUM],
    ['成交额：', money.wan(deal.GOODS_MONEY)],
    ['卖方：', deal.SFIRMNAME],
    ['买方：', deal.BFIRMNAME],
  ]
}

/** Any answer without terms, also a refusal, means that none were saved. */
export async function savedTermsOf({ ORDERID }: Deal): Promise<string> {
  const { data } = await $mallR386.contractStart({ orderId: ORDERID }, true)
  return data?.ATTACH ?? ''
}

/** `saveFlag` "1" also hands it to the seller. */
export function saveContract(deal: Deal, ATTACH: string, saveFlag: '0' | '1') {
  const { ORDERID, GOODS_ID, LMID, BFIRMID, SFIRMID, GOODS_MONEY } = deal
  return $mallR386.handleSaveContract({
    saveFlag,
    ORDERID,
    TITLE: titleOf(deal),
    GOODS_ID,
    LMID,
    BFIRMID,
    SFIRMID,
    ATTACH,
    GOODS_MONEY,
  } satisfies Partial<Contract> & { saveFlag: string })
}
