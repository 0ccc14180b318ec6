import { ref } from 'vue'
import { endFailure } from '@/common/failures'
import { answerOf } from '@/sections/industry/replies'
import { $mallR386 } from '@/services/market'

/**
 * Whether the directory, or the service that `firmid` names, takes entries. It does until the platform
 * says otherwise.
 */
export function useIndustrySwitch(query = $mallR386.hasOpenQuery, firmid = 'forestryindustry') {
  const isOpen = ref(true)

  async function ask(): Promise<void> {
    try {
      isOpen.value = (await answerOf(query({ firmid }))).data ?? isOpen.value
    } catch (reason) {
      endFailure(reason)
    }
  }

  return { isOpen, ask }
}
