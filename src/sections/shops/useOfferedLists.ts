/*
 * Loads the lists a shop chooses from, each on its own, so that one failure doesn't hold up the
 * others. Every source brings its rows into the same label and value shape. A list lands in
 * `offered` or is marked in `failed`, and `loadList` can be called again for a single one.
 */
import { reactive } from 'vue'
import type { Code } from '@/common/codes'
import { endFailure } from '@/common/failures'
import { $mallR386 } from '@/services/market'
import type { ListName, OfferedLists } from './settings'
import type { Chosen } from './shop'

/**
 * Missing rows stay undefined instead of becoming an empty list, which lets the loader tell "no
 * answer" from "nothing to choose".
 */
const categories = (rows?: { GROUP_NAME: string; GROUP_ID: Code }[]) =>
  rows?.map(({ GROUP_NAME, GROUP_ID }) => ({ label: GROUP_NAME, value: GROUP_ID }))

const SOURCES: Record<ListName, () => Promise<Chosen[] | undefined>> = {
  async shopCategoryList() {
    const asked = { HOEM: false, ISHAND: '1', LMTYPE: '2' }
    return categories((await $mallR386.queryShopBusnessCategory(asked)).data)
  },
  async serviceTypes() {
    return categories((await $mallR386.queryWareKinds1({ isHome: true, ishand: '1' })).LmLeft)
  },
  async serviceObjects() {
    const items: { ITEMNAME: string; ITEMID: Code }[] | undefined = (
      await $mallR386.queryWareParamsValues('DICT_00280')
    ).data
    return items?.map(({ ITEMNAME, ITEMID }) => ({ label: ITEMNAME, value: ITEMID }))
  },
}

/** The three lists that a shop chooses from. The form can do without any of them. */
export function useOfferedLists() {
  const offered = reactive<OfferedLists>({})
  const failed = reactive<Partial<Record<ListName, boolean>>>({})

  async function loadList(list: ListName): Promise<void> {
    failed[list] = false
    try {
      offered[list] = await SOURCES[list]()
    } catch (reason) {
      endFailure(reason)
    }
    // Judged by the list and not by the exception: an answer without rows counts as failed too,
    // while an empty array does not.
    failed[list] = !offered[list]
  }

  for (const list of Object.keys(SOURCES)) void loadList(list as ListName)
  return { offered, failed, loadList }
}
