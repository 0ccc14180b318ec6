/** The place and the product for which a member reports prices. */
import { reactive, ref } from 'vue'
import { same } from '@/common/codes'
import { province } from '@/common/config'
import { accepted } from '@/common/answers'
import { silently } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import type { Choice } from '@/components/fields/choices'
import { useLoad } from '@/components/page/useLoad'
import type { CascadeNode, CascadeResult } from '@/components/qx/cascade'
import type { ProductType } from '@/sections/industry/reports/priceTasks'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'
import { isSuccess } from './parts'
import type { Part } from './parts'

/** A point comes without a code, and no point as an empty answer. */
function tellsOfPoint(reply: ServerRecord): boolean {
  return !reply || (typeof reply === 'object' && (reply.code === undefined || isSuccess(reply)))
}

/** The areas of the platform's own province. */
export async function monitorAreas(): Promise<CascadeNode[]> {
  const tree: CascadeNode[] = await accepted($mallR386.queryAddress(), Array.isArray, silently)
  return tree.filter(({ value }) => same(value, province.code))
}

export function useMonitorPoint() {
  const { FIRMID: account, name } = $store.userInfo
  const point = reactive({ productType: '', city: '', county: '', areaCode: '' })
  const types = ref<Choice[]>([])

  const { status, load } = useLoad(async () => {
    const asked = $mallR386.queryUserInfoPriceInfo({ account })
    const { productType, city, county, areaCode }: Partial<typeof point> =
      (await accepted(asked, tellsOfPoint, silently)) ?? {}
    if (city) Object.assign(point, { city, county, areaCode })
    if (productType) point.productType = productType
    const { data } = await accepted(
      $mallR386.queryDetectionGoodsTypes(),
      (reply) => isSuccess(reply) && reply.data,
      silently,
    )
    types.value = (data as ProductType[]).map(({ dictValue, dictLabel }) => ({
      label: dictLabel,
      value: dictValue,
    }))
  })

  function choose({ labels: [, city = '', county = ''], value }: CascadeResult) {
    Object.assign(point, { city, county, areaCode: value })
  }

  const part: Part = {
    name: '监测点',
    send() {
      const { areaCode, productType } = point
      if (status.value !== 'ready' || !areaCode || !productType) return undefined
      return $mallR386.handleSubmitUserInfoPriceInfo({ account, areaCode, name, productType })
    },
  }

  return { point, types, status, load, choose, part }
}
