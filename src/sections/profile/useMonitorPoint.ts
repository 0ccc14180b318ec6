/** The place and the product for which a member reports prices. */
import { reactive, ref } from 'vue'
import { same } from '@/common/codes'
import { province } from '@/common/config'
import { accepted, endFailure } from '@/common/failures'
import type { CascadeNode, CascadeResult } from '@/components/qx/cascade'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'

interface ProductType {
  dictValue: string
  dictLabel: string
}

/** The areas of the platform's own province. */
export async function monitorAreas(): Promise<CascadeNode[]> {
  const tree: CascadeNode[] = await $mallR386.queryAddress()
  return tree.filter(({ value }) => same(value, province.code))
}

export function useMonitorPoint() {
  const { FIRMID: account, name } = $store.userInfo
  const point = reactive({ productType: '', city: '', county: '', areaCode: '' })
  const types = ref<{ label: string; value: string }[]>([])

  async function load() {
    const { productType, city, county, areaCode } =
      (await $mallR386.queryUserInfoPriceInfo({ account })) ?? {}
    if (city) Object.assign(point, { city, county, areaCode })
    if (productType) point.productType = productType
    // Without types the choice stays empty; the profile can do without it.
    const { data } = await accepted($mallR386.queryDetectionGoodsTypes(), 0, () => {})
    types.value = (data as ProductType[]).map(({ dictValue, dictLabel }) => ({
      label: dictLabel,
      value: dictValue,
    }))
  }

  function choose({ labels: [, city = '', county = ''], value }: CascadeResult) {
    Object.assign(point, { city, county, areaCode: value })
  }

  /** Sends the point along with the profile, which doesn't wait for it to succeed. */
  async function save() {
    const { areaCode, productType } = point
    if (!areaCode || !productType) return
    await $mallR386
      .handleSubmitUserInfoPriceInfo({ account, areaCode, name, productType })
      .catch(endFailure)
  }

  return { point, types, load, choose, save }
}
