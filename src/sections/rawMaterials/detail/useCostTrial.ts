import { onScopeDispose, reactive, shallowRef, watch } from 'vue'
import { recordOf } from '@/common/answers'
import type { Code } from '@/common/codes'
import { useLoad } from '@/components/page/useLoad'
import { $mallR386 } from '@/services/market'

/** In fen: the whole take, and the bails of buyer and seller. */
interface Cost {
  SAME_PRICE: Code
  B_EARNET_PRICE?: Code
  S_EARNET_PRICE?: Code
}

/** The trial covers the screen, so it waits until the member has stopped typing or tapping, in ms. */
const PAUSE = 400

/** What a quantity of a listing costs. There is no cost but that of the present quantity. */
export function useCostTrial(GOODS_ID: Code, quantity: () => number) {
  const cost = shallowRef<Cost>()
  let timer: ReturnType<typeof setTimeout> | undefined

  const { status, load } = useLoad(async () => {
    clearTimeout(timer)
    cost.value = undefined
    const STOCKNUM = quantity()
    if (!(STOCKNUM > 0)) return
    const isPresent = () => STOCKNUM === quantity()
    const reply = await $mallR386.getRawMaterialCost({ GOODS_ID, STOCKNUM }, isPresent)
    if (isPresent()) cost.value = recordOf<Cost>(reply, 'SAME_PRICE')
  })

  function trySoon() {
    cost.value = undefined
    clearTimeout(timer)
    timer = setTimeout(load, PAUSE)
  }
  watch(quantity, trySoon, { flush: 'sync' })
  onScopeDispose(() => clearTimeout(timer))

  return reactive({ cost, status, run: load })
}
