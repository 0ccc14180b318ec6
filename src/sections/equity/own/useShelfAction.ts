import type { Ref } from 'vue'
import { same } from '@/common/codes'
import type { Goods } from '@/common/goods'
import { useAction } from '@/components/page/useAction'
import type { ActionOptions } from '@/components/page/useAction'
import { showToast } from '@/host/dialogs'
import { changeOptions } from '@/sections/equity/orders/useOrderActions'
import { $mallR386 } from '@/services/market'

interface Options extends Pick<ActionOptions<Goods, boolean>, 'ask'> {
  lock: Ref<boolean>
  reload: () => unknown
}

async function isAsShown({ GOODS_ID, GOODS_STATE }: Goods): Promise<boolean> {
  const { data }: { data?: Goods[] } = await $mallR386.goodListQuery({ goodsId: GOODS_ID })
  return same(data?.[0]?.GOODS_STATE, GOODS_STATE)
}

/**
 * One request serves both, and turns round whatever it finds. So it only goes out while the listing
 * stands as its card says: another phone may have been faster.
 */
export function useShelfAction(text: '下架' | '上架', { reload, ...options }: Options) {
  const send = useAction({
    run: ({ GOODS_ID }: Goods) => $mallR386.takeDownRawMaterailList({ GOODS_ID }),
    ...changeOptions(`${text}成功`, { reload }),
  })

  return useAction<Goods, boolean>({
    ...options,
    run: isAsShown,
    after(asShown, goods) {
      if (asShown) return send(goods)
      showToast('状态已变化，请查看最新状态', { duration: 3000 })
      return reload()
    },
  })
}
