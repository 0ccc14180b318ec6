/** The items and values of a raw material's form, where they differ from those of a right. */
import { isOnlySpace, isUnset } from '@/common/blank'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import type { Goods } from '@/common/goods'
import type { Choice } from '@/components/fields/choices'
import { readDescription } from '@/sections/equity/description'
import type { Offer, ParamItem } from '@/sections/equity/publishing/template'
import { fieldOf, PRICES, startValues, storedValue } from '@/sections/equity/publishing/values'
import type { Values } from '@/sections/equity/publishing/values'
import { $store } from '@/store'

/** Every listing names its addresses, and nobody sees its `DISCLAIMER`, whatever the template says. */
export function fitted(item: ParamItem, { buyOrSale }: Offer): ParamItem {
  if (item.PROPERTYKEY === 'DISCLAIMER') return { ...item, ISREQUIRED: '0' }
  if (item.PROPERTYKEY !== 'ADDRESS') return item
  return { ...item, ISREQUIRED: '1', PROPERTYNAME: buyOrSale === 'B' ? '收货地址' : '发货地址' }
}

/** The member is the contact, unless they have named another. */
export function fillContact(values: Values): void {
  if (isOnlySpace(values.LINKMAN)) values.LINKMAN = $store.userInfo.FIRMNAME
  if (isOnlySpace(values.TEL)) values.TEL = $store.userInfo.MOVETEL
}

/** An address that has been deleted since could be neither seen nor taken away. */
function keptAddresses(stored: unknown, addresses: Choice[]): string {
  const ids = String(stored ?? '').split(',')
  return ids.filter((id) => addresses.some(({ value }) => same(value, id))).join(',')
}

function restore(values: Values, item: ParamItem, listing: Goods, addresses: Choice[]): void {
  const field = fieldOf(item)
  const parameter = listing.GOODS_PARA?.[field]
  if (field === 'ADDRESS') values.ADDRESS = keptAddresses(parameter, addresses)
  // Not every listing has the ids of all levels, from which the boxes would give it again.
  else if (field === 'AREAID') values.AREAID = parameter ?? listing.AREAID
  else if (item.CONTROLTYPE === 'ARTICLE') {
    values[field] = readDescription(String(parameter || (storedValue(listing, field) ?? '')))
  } else if (field !== 'SAME_PRICE' && PRICES.includes(field)) {
    // These travel and are kept as they were typed.
    values[field] = storedValue(listing, field) ?? ''
  }
}

/** A new listing has no value until the member gives one, and sends none. */
export function rawStartValues(
  paramList: ParamItem[],
  listing: Goods | undefined,
  before: Values,
  addresses: Choice[],
): Values {
  const values: Record<string, Code | undefined> = startValues(paramList, listing, before)
  if (listing) for (const item of paramList) restore(values, item, listing, addresses)
  else for (const field of Object.keys(values)) if (isUnset(values[field])) delete values[field]
  fillContact(values)
  return values
}
