/*
 * Offers the buttons that a listing's state allows and ties each to its request. Deleting, the two
 * shelf actions and the bail question share one lock, and its value disables the buttons of all
 * rows at once. Submitting takes two steps: the bail is asked for and accepted first, and only
 * then does the listing go out. A success leads to a reload, after the wait where the action uses
 * it.
 */
import { ref } from 'vue'
import type { Goods } from '@/common/goods'
import { pause } from '@/common/pause'
import { $routerX } from '@/common/router'
import { deleteQuestion } from '@/common/showModal'
import { readAgainIfUnknown } from '@/components/form/unknownOutcome'
import type { RowButton } from '@/components/list/RowCard.vue'
import { useAction } from '@/components/page/useAction'
import { EQUITY } from '@/sections/equity/routes'
import { $mallR386 } from '@/services/market'
import { acceptsBail } from './bail'
import type { BailTrial } from './bail'
import { listingButtons } from './listingStates'
import type { ListingButton } from './listingStates'
import { useShelfAction } from './useShelfAction'

interface Options {
  reload: () => unknown
  /** Between a success and the reload, in ms. */
  wait?: number
  without?: ListingButton[]
}

/**
 * Sends no request and takes no lock; it only hands the listing's keys to the form's page.
 */
function edit({ GOODS_ID, SHOPID, LMID, BUYORSAL }: Goods): void {
  const query = { goodsId: GOODS_ID, shopId: SHOPID, lmId: LMID, buyOrSale: BUYORSAL }
  $routerX.push({ route: `${EQUITY}/add_ware`, query })
}

/**
 * Names the stored listing by its id, where `bailTrialOf` sends price and area from the form. The
 * bail question and the submission both use it, so they concern the same listing.
 */
const trialOf = ({ GOODS_ID, LMID, TRADEMODE, BUYORSAL }: Goods): BailTrial => ({
  goodsId: GOODS_ID,
  lmId: LMID,
  tradeMode: TRADEMODE,
  buyOrSale: BUYORSAL,
})

/**
 * Gives the buttons of a member's own listing. All stay locked until the list shows what has become
 * of it.
 */
export function useListingActions({ reload, wait = 0, without = [] }: Options) {
  const lock = ref(false)
  const after = () => pause(wait).then(reload)
  const failed = readAgainIfUnknown(reload)

  // Has no lock of its own, since it is started from the `after` of the action that holds the
  // shared one.
  const submit = useAction({
    run: (goods: Goods) => $mallR386.comitGoods(trialOf(goods)),
    toast: { text: '提交成功!', duration: 2000 },
    after,
    failed,
  })

  const actions: Record<ListingButton, (goods: Goods) => unknown> = {
    编辑: edit,
    删除: useAction<Goods>({
      lock,
      ask: () => ({ ...deleteQuestion('确认删除此项目吗？'), title: '提示 ' }),
      run: ({ GOODS_ID }) => $mallR386.goodDelete({ goodsId: GOODS_ID }),
      toast: { text: '删除成功!', duration: 2000 },
      after,
      failed,
    }),
    下架: useShelfAction('下架', { lock, reload }),
    上架: useShelfAction('上架', { lock, reload }),
    // A trial that fails has changed nothing, so only the submission can leave an outcome open.
    提交: useAction<Goods, boolean>({
      lock,
      run: (goods) => acceptsBail(trialOf(goods)),
      // A declined bail ends here, with nothing submitted.
      after: (accepted, goods) => accepted && submit(goods),
    }),
  }

  // Call it anew on each render: `lock.value` is read here, so rows built once would keep their
  // old `disabled`.
  return (goods: Goods): RowButton[] =>
    listingButtons(goods)
      .filter((text) => !without.includes(text))
      .map((text) => ({
        text,
        run: () => actions[text](goods),
        disabled: lock.value,
        leads: text !== '删除',
      }))
}
