/*
 * Decides which buttons a member's own listing gets and binds each to its action. `ownButtons`
 * picks the texts from the state and from whether anything was taken, and `useOwnActions` looks up
 * the action under the same text. The shelf actions and the deletion share one lock, while editing
 * just opens the form.
 */
import { ref } from 'vue'
import { isOneOf, same } from '@/common/codes'
import { deleteQuestion } from '@/common/showModal'
import type { RowButton } from '@/components/list/RowCard.vue'
import { useAction } from '@/components/page/useAction'
import { changeOptions } from '@/sections/equity/orders/useOrderActions'
import { useShelfAction } from '@/sections/equity/own/useShelfAction'
import type { RawListing } from '@/sections/rawMaterials/listings'
import { openPage } from '@/sections/rawMaterials/routes'
import { $mallR386 } from '@/services/market'

/** The states that have a button; some are there in every state until the first take. */
const BUTTONS = [
  { text: '下架', states: [2], whileUntaken: false },
  { text: '上架', states: [7], whileUntaken: false },
  { text: '编辑', states: [0, 3, 7], whileUntaken: true },
  { text: '删除', states: [3, 7, 8], whileUntaken: true },
] as const

/**
 * Either condition is enough. State 7 gives 上架, 编辑 and 删除; state 2 gives 下架, and with CAN_SALE 0
 * also 编辑 and 删除.
 */
export const ownButtons = ({ GOODS_STATE, CAN_SALE }: RawListing) =>
  BUTTONS.filter(
    ({ states, whileUntaken }) =>
      isOneOf(GOODS_STATE, states) || (whileUntaken && same(CAN_SALE, 0)),
  ).map(({ text }) => text)

export function edit({ GOODS_ID, SHOPID, LMID, BUYORSAL }: RawListing): void {
  openPage('add_ware', { goodsId: GOODS_ID, shopId: SHOPID, lmId: LMID, buyOrSale: BUYORSAL })
}

/** The buttons stay locked until the list shows the change. */
export function useOwnActions(reload: () => unknown) {
  // One lock serves the whole list, so an action on one listing disables the buttons of all rows.
  const lock = ref(false)

  const actions = {
    下架: useShelfAction('下架', { lock, reload, ask: () => '确定要下架该商品吗？' }),
    上架: useShelfAction('上架', { lock, reload, ask: () => '确定要上架该商品吗？' }),
    编辑: edit,
    删除: useAction({
      lock,
      ask: () => deleteQuestion('确定要删除该商品吗？'),
      run: ({ GOODS_ID }: RawListing) => $mallR386.goodDelete({ goodsId: GOODS_ID }),
      ...changeOptions('删除成功', { reload }),
    }),
  }

  return (listing: RawListing): RowButton[] =>
    ownButtons(listing).map((text) => ({
      text,
      // The texts in `BUTTONS` are the keys of `actions`, so a text must be changed in both
      // places.
      run: () => actions[text](listing),
      disabled: lock.value,
      leads: text !== '删除',
    }))
}
