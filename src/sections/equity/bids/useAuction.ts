import { computed, reactive, ref, shallowRef } from 'vue'
import type { Goods } from '@/common/goods'
import { money } from '@/common/money'
import { readAgainIfUnknown } from '@/components/form/unknownOutcome'
import { useAction } from '@/components/page/useAction'
import { useLoad } from '@/components/page/useLoad'
import { showDialog, showToast } from '@/host/dialogs'
import { $mallR386 } from '@/services/market'
import { auctionOf, isBiddingOpen, latestBidOf } from './auctions'
import type { BidState } from './auctions'

type Yuan = number | string

const fenOf = (yuan: Yuan) => Math.round(Number(yuan) * 100)

/** An auction as it stood when it was opened, or after the member's own bid. Nothing polls. */
export function useAuction(listing: Goods) {
  const goodsId = listing.GOODS_ID
  const bidStateInfo = shallowRef<BidState>({})
  /** When the bidding ends by this device's clock; absent while it isn't open. */
  const endsAt = ref<number>()
  /** As the bid box holds it. */
  const offerPrice = ref<Yuan>(0)

  const { status, load } = useLoad(async () => {
    const { data } = await $mallR386.getWareBidInfo(goodsId)
    const received: BidState | undefined = data?.[0]
    if (!received) return
    bidStateInfo.value = received
    offerPrice.value = money.plain(latestBidOf(received))
    const left = Number(received.COUNTDOWN) || 0
    endsAt.value = isBiddingOpen(received.JJSTATE) ? Date.now() + left : undefined
  })
  void load()

  const state = computed(() => auctionOf(listing, bidStateInfo.value))

  const send = useAction<Yuan>({
    ask: (yuan) => `是否要出价${yuan}元?`,
    run: (yuan) => $mallR386.offerPrice({ goodsId, price: String(fenOf(yuan)) }),
    after: () => Promise.all([load(), showDialog({ content: '出价成功', showCancel: false })]),
    failed: readAgainIfUnknown(load),
  })

  /** The amount is taken at the tap: a bid state that comes during the question fills the box anew. */
  async function bid(): Promise<void> {
    const yuan = offerPrice.value
    if (!state.value.isOpen) showToast('非竞价时段', { duration: 1000 })
    else if (Number.isSafeInteger(fenOf(yuan)) && fenOf(yuan) > 0) await send(yuan)
    else showToast('出价金额必须大于0', { duration: 1000 })
  }

  return reactive({
    status,
    load,
    state,
    endsAt,
    latestBid: computed(() => latestBidOf(bidStateInfo.value)),
    offerPrice,
    setOffer: (yuan: Yuan) => void (offerPrice.value = yuan),
    minPrice: Number(listing.SAME_PRICE) / 100 || 0,
    step: Number(listing.GOODS_PARA?.JJRANGE) / 100 || 1,
    bid,
    isBidding: computed(() => send.busy),
  })
}

export type Auction = ReturnType<typeof useAuction>
