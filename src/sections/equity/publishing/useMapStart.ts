import { ref } from 'vue'
import { matchesOf } from '@/services/maps/geocoding'

/** Where the map of a form begins: at the area chosen last. */
export function useMapStart() {
  const cityMap = ref('')
  let chosen = ''

  async function moveTo(areaName: string): Promise<void> {
    chosen = areaName
    // Without an answer the map begins where it would have.
    const [match] = await matchesOf(areaName).catch(() => [])
    if (match && areaName === chosen) cityMap.value = `${match.lng},${match.lat}`
  }

  return { cityMap, moveTo }
}
