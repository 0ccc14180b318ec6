import { computed, reactive, shallowRef, watch } from 'vue'
import { needed } from '@/common/answers'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { Refusal } from '@/common/failures'
import type { Goods } from '@/common/goods'
import { useDraft } from '@/components/form/useDraft'
import { useLoad } from '@/components/page/useLoad'
import { $mallR386 } from '@/services/market'
import { storedAreas } from './record'
import type { ListingForm } from './record'
import { paramListOf } from './template'
import type { ChoiceLists, Offer, Operator, ParamItem } from './template'
import { startValues, storedValue } from './values'
import type { Values } from './values'

export interface PublishingParams {
  /** The listing to edit. */
  goodsId?: Code
  buyOrSale?: string
  /** The category to begin with. */
  shopId?: Code
}

export interface Category {
  GROUP_ID: Code
  GROUP_NAME: string
}

interface PublishingForm extends ListingForm {
  /** 1 chooses the kind of listing, 2 fills it in. */
  step: number
  /** The kind of listing that the values were made for. */
  filledFor: string
  agree: boolean
}

/** What the form does in its own way for one kind of goods. */
interface Trade {
  readCategories: () => Promise<Category[]>
  /** The id by which it asks for all dictionaries, where it doesn't leave the id out. */
  allDictionaries?: string
  /** A new listing begins with a category chosen. */
  presetsCategory?: boolean
  /** Has the last word on each item of the template. */
  fitted?: (item: ParamItem, offer: Offer) => ParamItem
  startValues: (paramList: ParamItem[], listing: Goods | undefined, before: Values) => Values
}

const RIGHTS: Trade = {
  async readCategories() {
    const asked = { HOEM: false, ISHAND: '1', LMTYPE: '1', TRADETYPE: '1' }
    return (await $mallR386.queryShopBusnessCategory(asked)).data ?? []
  },
  presetsCategory: true,
  startValues,
}

/** A form without its choices would lose the stored ones. */
const dataOf = <Data>(asked: Promise<{ data?: Data }>) =>
  needed(asked, ({ data }) => data, undefined, '发布所需的数据未能加载，请重试')

async function queryDetail(goodsId: Code): Promise<Goods> {
  const [listing] = await dataOf<Goods[]>($mallR386.goodListQuery({ goodsId }))
  if (!listing) throw new Refusal('项目不存在或已删除')
  return listing
}

/** What the publishing page holds: its form, and all that must be loaded to draw it. */
export function usePublishing(
  { goodsId, buyOrSale = 'B', shopId }: PublishingParams,
  trade = RIGHTS,
) {
  const form = reactive<PublishingForm>({
    step: goodsId ? 2 : 1,
    transType: '0',
    buyOrSale,
    lmId: '',
    filledFor: '',
    areas: [],
    values: {},
    agree: false,
  })
  const wareTypes = shallowRef<Category[]>([])
  const lists = shallowRef<ChoiceLists>({ paramValues: {}, operatorList: [] })
  const goodsDetail = shallowRef<Goods>()
  const paramList = shallowRef<ParamItem[]>([])

  const options = useLoad(async () => {
    const operators: Promise<{ data?: Operator[] }> = $mallR386.operatorList1Query()
    const [{ data: operatorList }, paramValues, offered, listing] = await Promise.all([
      operators,
      dataOf<ChoiceLists['paramValues']>($mallR386.queryWareParamsValues(trade.allDictionaries)),
      trade.readCategories(),
      goodsId ? queryDetail(goodsId) : undefined,
    ])
    // Who has no operators may get no list.
    if (storedValue(listing, 'TRANSACTOR')) await dataOf(operators)
    lists.value = { paramValues, operatorList: operatorList ?? [] }
    wareTypes.value = offered
    goodsDetail.value = listing
    if (listing) restore(listing)
    else if (trade.presetsCategory) {
      form.lmId = String((categoryWithId(shopId) ?? offered[0])?.GROUP_ID ?? '')
    }
  })
  const isReady = () => options.status.value === 'ready'
  useDraft(form, { ready: isReady })

  function restore(listing: Goods): void {
    form.transType = String(listing.TRADEMODE)
    form.buyOrSale = listing.BUYORSAL ?? buyOrSale
    form.lmId = String(listing.LMID)
    form.areas = storedAreas(listing)
  }

  function categoryWithId(id: unknown): Category | undefined {
    return wareTypes.value.find(({ GROUP_ID }) => same(GROUP_ID, id))
  }

  /** A listing keeps its category, also one that is no longer offered. */
  const categoryName = computed(
    () => categoryWithId(form.lmId)?.GROUP_NAME ?? goodsDetail.value?.LMNAME ?? '',
  )

  const kind = () => [form.transType, form.buyOrSale, form.lmId].join()
  let loadedFor = ''

  const template = useLoad(async () => {
    const asked = kind()
    loadedFor = ''
    paramList.value = []
    const { data } = await $mallR386.queryWareParamList(form.lmId)
    if (asked !== kind()) return
    paramList.value = paramListOf(data, form, lists.value).map(
      (item) => trade.fitted?.(item, form) ?? item,
    )
    loadedFor = asked
    if (form.filledFor === asked) return
    form.values = trade.startValues(paramList.value, goodsDetail.value, form.values)
    form.filledFor = asked
  })
  watch(
    () => isReady() && form.step === 2 && kind(),
    (wanted) => wanted && wanted !== loadedFor && template.load(),
  )

  return { form, options, template, wareTypes, categoryName, lists, paramList, goodsDetail }
}

export type Publishing = ReturnType<typeof usePublishing>
