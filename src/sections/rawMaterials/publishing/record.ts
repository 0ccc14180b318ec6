/** What a raw material must pass to be published, and the record that is sent of it. */
import { isOnlySpace } from '@/common/blank'
import { convertOrderPrice } from '@/common/money'
import type { Check } from '@/components/form/checks'
import { writeDescription } from '@/sections/equity/description'
import type { BailTrial } from '@/sections/equity/own/bail'
import { publishChecks } from '@/sections/equity/publishing/checks'
import { sentValues } from '@/sections/equity/publishing/record'
import type { ListingForm } from '@/sections/equity/publishing/record'
import { itemWithKey } from '@/sections/equity/publishing/template'
import type { ParamItem } from '@/sections/equity/publishing/template'
import { fieldOf } from '@/sections/equity/publishing/values'
import type { Values } from '@/sections/equity/publishing/values'
import { isAmount } from '@/sections/rawMaterials/amounts'

export function rawChecks(paramList: ParamItem[]): Check<Values>[] {
  const price: Check<Values> = [
    ({ SAME_PRICE }) => !isOnlySpace(SAME_PRICE) && !isAmount(SAME_PRICE),
    `请输入${itemWithKey(paramList, 'SAME_PRICE')?.PROPERTYNAME}`,
    'SAME_PRICE',
  ]
  return publishChecks(paramList, { SAME_PRICE: price })
}

/** All values travel in one JSON text: the price in fen, long texts like a description. */
function parametersOf(paramList: ParamItem[], values: Values): Values {
  const sent = sentValues(paramList, values)
  for (const item of paramList) {
    const key = item.PROPERTYKEY
    if (key === 'SAME_PRICE') sent[key] = convertOrderPrice(sent[key]) || 0
    else if (values[fieldOf(item)] === undefined) delete sent[key]
    else if (item.CONTROLTYPE === 'ARTICLE') sent[key] = writeDescription(String(sent[key]))
  }
  return sent
}

/** It is only sent once the member has accepted the bail, and always goes to the review. */
export function rawRecord(form: ListingForm, paramList: ParamItem[]) {
  return {
    LMID: form.lmId,
    TRADEMODE: form.transType,
    BUYORSAL: form.buyOrSale,
    GOODS_STATE: '1',
    earnetMoney: '1',
    GOODSJSON: JSON.stringify(parametersOf(paramList, form.values)),
    AREAFULLNAME: form.areas.map(({ name }) => name).join('/'),
    AREAIDS: form.areas.map(({ id }) => id).join(','),
  }
}

/** The trial takes the price in yuan, as it was typed. */
export function rawBailTrial({ lmId, transType, buyOrSale, values }: ListingForm): BailTrial {
  return {
    lmId,
    tradeMode: transType,
    buyOrSale,
    price: values.SAME_PRICE || '0',
    stockNum: values.STOCKNUM,
    priceUnit: values.PRICEUNIT,
    tradeType: '2',
  }
}
