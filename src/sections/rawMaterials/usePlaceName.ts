import { ref, watch } from 'vue'
import type { Code } from '@/common/codes'
import { endFailure } from '@/common/failures'
import { placeNameOf } from '@/services/market/rawMaterialPlaces'

/** The first `levels` names of the area in which the goods lie. They come after the rest. */
export function usePlaceName(areaId: () => Code | undefined, levels: number) {
  const name = ref('')
  async function read(id: Code) {
    name.value = await placeNameOf(id, levels)
  }
  watch(areaId, (id) => id && read(id).catch(endFailure), { immediate: true })
  return name
}
