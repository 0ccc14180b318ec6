import { ref } from 'vue'
import { showLoading, showToast } from '@/host/dialogs'
import { queryCityList } from '@/services/areas'
import { getLocation } from '@/services/maps/locationService'
import type { Location } from '@/services/maps/locationService'

/** The city in which the phone is, and the cities of its province as the options of a filter. */
export function useLocatedCities() {
  /** Null after a refusal, which is not asked about again. */
  const location = ref<Location | null>()

  async function loadLocation(): Promise<void> {
    const uncover = showLoading('获取位置信息')
    try {
      location.value = await getLocation()
    } catch {
      showToast('获取位置信息失败，请确认手机定位功能开启!', { duration: 2000 })
    } finally {
      uncover()
    }
  }

  async function cities() {
    if (location.value === undefined) await loadLocation()
    const name = location.value?.address.province
    if (!name) return []
    const below = (await queryCityList()).find(({ label }) => label === name)?.children ?? []
    return below.map(({ label, value }) => ({ text: label, value: String(value) }))
  }

  return { location, cities }
}
