import { shallowRef } from 'vue'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { endFailure } from '@/common/failures'
import type { Category } from '@/sections/equity/publishing/usePublishing'
import { $mallR386 } from '@/services/market'

/** Gives the name of a kind of raw material. Lists don't wait for the names, which fill in. */
export function useCategoryNames(): (id?: Code) => string {
  const categories = shallowRef<Category[]>()
  $mallR386
    .queryShopBusnessCategory({ HOEM: false, ISHAND: '1', LMTYPE: '2', TRADETYPE: '2' })
    .then(({ data }) => (categories.value = data))
    .catch(endFailure)
  return (id) => categories.value?.find(({ GROUP_ID }) => same(GROUP_ID, id))?.GROUP_NAME ?? ''
}
