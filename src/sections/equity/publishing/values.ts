/** The values of a publishing form, and what the keys with a fixed role do to its items. */
import { isUnset } from '@/common/blank'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import type { Goods } from '@/common/goods'
import { readDescription } from '@/sections/equity/description'
import { choiceWithId, itemWithKey } from './template'
import type { DictItem, ParamItem, ParamKey } from './template'

/** By `fieldOf` their item. */
export type Values = Partial<Record<ParamKey, Code>>

/** A listing has one list of pictures, whatever key its template gives them. */
export const fieldOf = ({ CONTROLTYPE, PROPERTYKEY }: ParamItem) =>
  CONTROLTYPE === 'UPIMG' ? 'GOODS_PIC' : PROPERTYKEY

/** Kept in fen, typed in yuan. */
export const PRICES: ParamKey[] = ['SAME_PRICE', 'JJRANGE', 'OPENPRICE', 'UNITPRICE']

/** These stay when the member goes back and chooses another kind of listing. */
const LASTING: ParamKey[] = ['GOODS_PIC', 'RIGHT_AREA', 'TRANSACTOR', 'APPLICATION_TYPE']

export function storedValue(listing: Goods | undefined, field: ParamKey): Code | undefined {
  const own: Code | undefined = listing && Reflect.get(listing, field)
  return isUnset(own) ? listing?.GOODS_PARA?.[field] : own
}

function startValue(item: ParamItem, listing?: Goods): Code {
  const field = fieldOf(item)
  const stored = storedValue(listing, field) ?? ''
  if (item.CONTROLTYPE === 'SELECT' || item.CONTROLTYPE === 'RADIO') {
    return (choiceWithId(item.dictValueList, stored) ?? usualChoice(item))?.ITEMID ?? ''
  }
  if (field === 'GOODS_DESCRIBE') return readDescription(String(stored))
  return PRICES.includes(field) && stored !== '' ? Number(stored) / 100 : stored
}

function usualChoice({ PROPERTYKEY, dictValueList }: ParamItem): DictItem | undefined {
  if (!['PRICEUNIT', 'PRICETYPE'].includes(PROPERTYKEY)) return undefined
  return dictValueList.find(({ ITEMNAME }) => ['元', '总价'].includes(ITEMNAME))
}

/** The values that a form opens with: those of the listing being edited, or none. */
export function startValues(paramList: ParamItem[], listing?: Goods, before: Values = {}): Values {
  const values: Values = { APPLICATION_TYPE: listing?.GOODS_PARA?.APPLICATION_TYPE }
  for (const item of paramList) values[fieldOf(item)] = startValue(item, listing)
  for (const field of LASTING) values[field] = before[field] ?? values[field]
  values.APPLICATION_TYPE ||= '1'
  applyPublisherType(paramList, values)
  return values
}

export const isCompany = (values: Values) => same(values.APPLICATION_TYPE, 2)

/** A person has an identity card; an organisation has any document but that. */
export function choicesFor({ PROPERTYKEY, dictValueList }: ParamItem, values: Values): DictItem[] {
  if (PROPERTYKEY !== 'IDTYPE') return dictValueList
  return dictValueList.filter(({ ITEMNAME }) => (ITEMNAME === '身份证') !== isCompany(values))
}

/** Gives the publisher the usual document, unless the chosen one fits their type. */
export function applyPublisherType(paramList: ParamItem[], values: Values): void {
  const item = itemWithKey(paramList, 'IDTYPE')
  if (!item || choiceWithId(choicesFor(item, values), values.IDTYPE)) return
  values.IDTYPE = isCompany(values) ? '2' : '1'
}

const LABELS: Partial<Record<ParamKey, [ofPerson: string, ofOrganisation: string]>> = {
  NAME: ['名称', '法人名称'],
  IDNUMBER: ['身份证号', '法人身份证号'],
  ZADDRESS: ['地址', '企业地址'],
}

export function labelOf({ PROPERTYKEY, PROPERTYNAME }: ParamItem, values: Values): string {
  return LABELS[PROPERTYKEY]?.[isCompany(values) ? 1 : 0] ?? PROPERTYNAME
}

/**
 * For the items that other values decide about: whether they are shown, and with that required.
 * Nothing for those that are as the template says.
 */
export function isCalledFor(item: ParamItem, paramList: ParamItem[], values: Values) {
  if (['CREDIT_CODE', 'COMPANY_NAME'].includes(item.PROPERTYKEY)) return isCompany(values)
  if (item.PROPERTYKEY !== 'EXPLAIN') return undefined
  const payTypes = itemWithKey(paramList, 'PAYTYPE')?.dictValueList ?? []
  return choiceWithId(payTypes, values.PAYTYPE)?.ITEMNAME !== '一次性付款'
}
