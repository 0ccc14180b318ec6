/** Addresses that the map service suggests while the member types. */
import { ref, watch } from 'vue'
import { $conf, mapSettings } from '@/common/config'
import type { LngLat } from '@/components/qx-map/coordinates'
import { askMapService } from '@/services/maps/mapService'

export interface Tip {
  name: string
  address: string
  /** A position text; lines and areas have none. */
  location?: unknown
}

/** What the page below takes from a chosen tip. */
export interface TipTarget {
  takeTip: (tip: Tip, position: LngLat) => unknown
}

export function useAddressTips() {
  const keywords = ref('')
  /** Unfinished pinyin is no address yet. */
  const isComposing = ref(false)
  const list = ref<Tip[]>([])
  const state = ref<'ready' | 'empty' | 'failed'>('ready')
  let latest = 0

  /** Answers can overtake each other; the one for the latest text counts. */
  async function search(): Promise<void> {
    const question = ++latest
    try {
      const tips = await ask(keywords.value)
      if (question !== latest) return
      list.value = tips ?? list.value
      state.value = tips?.length === 0 && keywords.value ? 'empty' : 'ready'
    } catch {
      if (question === latest) state.value = 'failed'
    }
  }
  watch([keywords, isComposing], () => isComposing.value || search())

  return { keywords, isComposing, list, state, search }
}

async function ask(keywords: string): Promise<Tip[] | undefined> {
  const { reply } = await askMapService<{ tips: Tip[] }>(mapSettings.addressTipsUrl, {
    key: $conf.MAP_AMAP_WEIXIN_KEY,
    keywords,
    location: '',
  })
  // A place without an address has an empty list or 0 in its place.
  return reply.tips?.map((tip) => ({ ...tip, address: String(tip.address || '') }))
}
