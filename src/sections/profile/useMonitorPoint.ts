/** The place and the product for which a member reports prices. */
import { reactive, ref } from 'vue'
import { accepted, ifAny, needed, unlessRefused } from '@/common/answers'
import { same } from '@/common/codes'
import { province } from '@/common/config'
import { silently } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import type { Choice } from '@/components/fields/choices'
import { useLoad } from '@/components/page/useLoad'
import type { CascadeNode, CascadeResult } from '@/components/qx/cascade'
import type { ProductType } from '@/sections/industry/reports/priceTasks'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'
import type { Part } from './parts'

/** The areas of the platform's own province. */
export async function monitorAreas(): Promise<CascadeNode[]> {
  const tree: CascadeNode[] = await accepted($mallR386.queryAddress(), Array.isArray, silently)
  return tree.filter(({ value }) => same(value, province.code))
}

/**
 * Leaves out what the answer lacks, so that assigning the result doesn't overwrite the point with
 * undefined. City, county and area code go together and depend on the city: an answer with only a
 * product type changes nothing else.
 */
const pointIn = ({ city, county, areaCode, productType }: ServerRecord) => ({
  ...(city && { city, county, areaCode }),
  ...(productType && { productType }),
})

export function useMonitorPoint() {
  // Read once at setup, so loading and sending use the same member even if the store changes
  // later.
  const { FIRMID: account, name } = $store.userInfo
  const point = reactive({ productType: '', city: '', county: '', areaCode: '' })
  const types = ref<Choice[]>([])

  const { status, load } = useLoad(async () => {
    // Who has no point yet may get an empty answer.
    const asked = $mallR386.queryUserInfoPriceInfo({ account }).then((reply) => reply || {})
    // Runs again on a reload, when a stored point replaces one that was chosen but not sent.
    Object.assign(point, await ifAny(asked, pointIn, silently))
    const typesAsked = $mallR386.queryDetectionGoodsTypes()
    const products: ProductType[] = await needed(typesAsked, ({ data }) => data, silently)
    types.value = products.map(({ dictValue, dictLabel }) => ({
      label: dictLabel,
      value: dictValue,
    }))
  })

  // The first label is skipped. Missing lower labels become empty, so a choice that ends at the
  // city doesn't keep the county of an earlier one.
  function choose({ labels: [, city = '', county = ''], value }: CascadeResult) {
    Object.assign(point, { city, county, areaCode: value })
  }

  const part: Part = {
    name: '监测点',
    send() {
      const { areaCode, productType } = point
      // Giving undefined counts as success in `sendParts`: an incomplete point, or one whose load
      // isn't ready, is passed over and not reported as missing.
      if (status.value !== 'ready' || !areaCode || !productType) return undefined
      // Built from the point at the moment of sending, so sending again takes in later choices.
      // City and county stay behind; the area code stands for them.
      const sent = { account, areaCode, name, productType }
      return unlessRefused($mallR386.handleSubmitUserInfoPriceInfo(sent))
    },
  }

  return { point, types, status, load, choose, part }
}
