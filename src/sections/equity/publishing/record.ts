/** The form of a right as the member fills it in, and the record that is sent of it. */
import { isUnset } from '@/common/blank'
import { same } from '@/common/codes'
import type { Goods } from '@/common/goods'
import { writeDescription } from '@/sections/equity/description'
import type { BailTrial } from '@/sections/equity/own/bail'
import type { Offer, Operator, ParamItem } from './template'
import { fieldOf } from './values'
import type { Values } from './values'

export interface Area {
  id: string
  name: string
}

export interface ListingForm extends Offer {
  /** The category. */
  lmId: string
  /** Province first. */
  areas: Area[]
  values: Values
}

export function storedAreas({ GOODS_PARA }: Goods): Area[] {
  const names = (GOODS_PARA?.AREAFULLNAME ?? '').split('/')
  const ids = String(GOODS_PARA?.AREAIDS ?? '').split(',')
  return ids.filter(Boolean).map((id, level) => ({ id, name: names[level] ?? '' }))
}

export const joinedNames = (areas: Area[]) => areas.map(({ name }) => name).join('')

const unitOf = ({ lmId }: ListingForm) => (same(lmId, 17) ? '吨' : '亩')

/** The listing's name as the form shows it: without a unit as long as it has no area. */
export function listingName(form: ListingForm, categoryName: string): string {
  const { areas, buyOrSale, transType, values } = form
  const projName = `${categoryName}${buyOrSale === 'B' ? '买入' : '卖出'}${same(transType, 0) ? '挂牌' : '竞价'}`
  const size = isUnset(values.RIGHT_AREA) ? '' : `${values.RIGHT_AREA}${unitOf(form)}`
  return joinedNames(areas) + projName + size
}

export const operatorOf = (operatorList: Operator[], { TRANSACTOR }: Values) =>
  operatorList.find(({ TRANSACTOR_ID }) => same(TRANSACTOR_ID, TRANSACTOR))

/** The values that follow from others. */
export function derivedValues(
  form: ListingForm,
  categoryName: string,
  operator?: Operator,
): Values {
  const bareUnit = isUnset(form.values.RIGHT_AREA) ? unitOf(form) : ''
  return {
    AREAID: form.areas.at(-1)?.id ?? '',
    PHONE: operator?.PHONE ?? '',
    IDNUMBER2: operator?.IDNUMBER ?? '',
    GOODS_NAME: listingName(form, categoryName) + bareUnit,
  }
}

/** The values of these items by their keys. A minute gets its seconds. */
export function sentValues(items: ParamItem[], values: Values): Values {
  return Object.fromEntries(
    items.map((item) => {
      const value = values[fieldOf(item)] ?? ''
      const isMinute = item.CONTROLTYPE === 'DATE' && String(value).length === 16
      return [item.PROPERTYKEY, isMinute ? `${value}:00` : value]
    }),
  )
}

/** Prices travel in yuan, as they were typed. */
export function goodsRecord(form: ListingForm, paramList: ParamItem[]) {
  const { areas, values } = form
  const middle = paramList.filter(({ isMiddle }) => isMiddle)
  const others = paramList.filter(({ isMiddle }) => !isMiddle)
  const description = String(values.GOODS_DESCRIBE ?? '')
  return {
    LMID: form.lmId,
    TRADEMODE: form.transType,
    BUYORSAL: form.buyOrSale,
    ...sentValues(others, values),
    ...(description && { GOODS_DESCRIBE: writeDescription(description) }),
    GOODSJSON: JSON.stringify(sentValues(middle, values)),
    AREAFULLNAME: areas.map(({ name }) => name).join('/') || null,
    AREAIDS: areas.map(({ id }) => id).join(','),
  }
}

/** Takes price and area wherever the template has put them. */
export function bailTrialOf({ lmId, transType, buyOrSale, values }: ListingForm): BailTrial {
  return {
    lmId,
    tradeMode: transType,
    buyOrSale,
    priceType: values.PRICETYPE,
    priceUnit: values.PRICEUNIT,
    rightArea: values.RIGHT_AREA,
    price: values.SAME_PRICE,
    openPrice: values.OPENPRICE,
  }
}
