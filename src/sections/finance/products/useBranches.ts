import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { ifAny } from '@/common/answers'
import { province } from '@/common/config'
import { endFailure, silently } from '@/common/failures'
import { listOf } from '@/common/replies'
import { useLoad } from '@/components/page/useLoad'
import { onPageLoad } from '@/host/pageHooks'
import { labelOf } from '@/sections/finance/dictionaries'
import type { Choice } from '@/sections/finance/dictionaries'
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
    const found = await ifAny($mallR386.queryLoanAreaList(), ({ cityl }) => cityl)
    cities.value = listOf(found).map((city) => ({ id: city.AREACODE, text: city.AREANAME }))
  }

  const { status, load } = useLoad(async () => {
    const asked = areacode.value
    branches.value = []
    bussinessId.value = undefined
    const found = await ifAny(
      $mallR386.queryLoanBankListByAreacode({ areacode: asked, productId }),
      ({ banklist }) => banklist,
      silently,
    )
    if (asked !== areacode.value) return
    branches.value = listOf(found).map((branch) => ({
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
