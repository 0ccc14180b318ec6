import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { province } from '@/common/config'
import { accepted } from '@/common/answers'
import { endFailure, silently } from '@/common/failures'
import { listOf } from '@/common/replies'
import { useLoad } from '@/components/page/useLoad'
import { onPageLoad } from '@/host/pageHooks'
import { labelOf } from '@/sections/finance/dictionaries'
import type { Choice } from '@/sections/finance/dictionaries'
import { unlessRefused } from '@/sections/finance/replies'
import { $mallR386 } from '@/services/market'

/**
 * Where a member applies for a product. The branches are those of the whole province until a city is
 * picked, and the first of them is chosen.
 */
export function useBranches(productId: string) {
  const cities = shallowRef<Choice[]>([])
  const areacode = ref(province.code)
  const cityName = computed(() => labelOf(cities.value, areacode.value) || cities.value[0]?.text)
  const branches = shallowRef<Choice[]>([])
  const bussinessId = ref<Choice['id']>()

  async function loadCities() {
    const reply = await unlessRefused($mallR386.queryLoanAreaList())
    cities.value = listOf(reply?.cityl).map((city) => ({ id: city.AREACODE, text: city.AREANAME }))
  }

  const { status, load } = useLoad(async () => {
    const asked = areacode.value
    branches.value = []
    bussinessId.value = undefined
    const { banklist } = await accepted(
      $mallR386.queryLoanBankListByAreacode({ areacode: asked, productId }),
      (reply) => reply?.banklist,
      silently,
    )
    if (asked !== areacode.value) return
    branches.value = listOf(banklist).map((branch) => ({
      id: branch.BUSSINESS_ID,
      text: branch.USER_NAME,
    }))
    bussinessId.value = branches.value[0]?.id
  })

  /** Asks for the branches, and for the cities unless they are there. */
  function ask() {
    return Promise.all([cities.value.length > 0 || loadCities().catch(endFailure), load()])
  }

  onPageLoad(ask)
  watch(areacode, load)

  return reactive({ cities, loadCities, areacode, cityName, branches, bussinessId, status, ask })
}
