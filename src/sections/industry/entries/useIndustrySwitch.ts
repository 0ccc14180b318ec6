import { ref } from 'vue'
import { unlessRefused } from '@/common/answers'
import { endFailure } from '@/common/failures'
import { tellInToast } from '@/sections/industry/replies'
import { $mallR386 } from '@/services/market'

/**
 * Whether the directory, or the service that `firmid` names, takes entries. It does until the platform
 * says otherwise.
 */
export function useIndustrySwitch(query = $mallR386.hasOpenQuery, firmid = 'forestryindustry') {
  const isOpen = ref(true)

  async function ask(): Promise<void> {
    try {
      const { data } = await unlessRefused(query({ firmid }), tellInToast)
      isOpen.value = data ?? isOpen.value
    } catch (reason) {
      endFailure(reason)
    }
  }

  return { isOpen, ask }
}
