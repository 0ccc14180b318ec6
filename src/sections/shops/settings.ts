/** A shop's settings: from its record to the form, and from the form to what is saved. */
import { isUnset } from '@/common/blank'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import type { shops } from '@/services/market/shops'
import type { Chosen, Shop } from './shop'

export type ListName = 'shopCategoryList' | 'serviceTypes' | 'serviceObjects'

/** What there is to choose from; a list that hasn't come is absent. */
export type OfferedLists = Partial<Record<ListName, Chosen[]>>

function storedChoices({ YLJYSX, ATTRIB }: Shop, list: ListName): Chosen[] {
  const stored = {
    shopCategoryList: YLJYSX,
    serviceTypes: ATTRIB?.SERVICETYPE,
    serviceObjects: ATTRIB?.SERVICESUBJECT,
  }[list]
  return Array.isArray(stored) ? stored : []
}

/** The choices of a list are their ids, joined by ",". */
export function settingsForm(shop: Shop) {
  const ids = (list: ListName) =>
    storedChoices(shop, list)
      .map(({ value }) => value)
      .join(',')
  const isNew = Object.keys(shop).length === 0
  return {
    picLogoUpload: shop.SHOP_LOGO ?? '',
    picMainUpload: shop.SHOP_MPIC ?? '',
    areaId: String(shop.AREAID ?? ''),
    addressText: shop.FULLNAME ?? '',
    detailAddress: shop.ADDRESS ?? '',
    detailMapXAndMapY: isUnset(shop.MAPX) ? '' : `${shop.MAPX},${shop.MAPY ?? ''}`,
    shopIsOpen: isNew || same(shop.ISYLJY, 1),
    shopCategoryList: ids('shopCategoryList'),
    forestIsOpen: isNew || same(shop.ISLQJY, 1),
    serviceTypes: ids('serviceTypes'),
    serviceObjects: ids('serviceObjects'),
    introduce: shop.SHOP_DESC ?? '',
  }
}

export type SettingsForm = ReturnType<typeof settingsForm>

/** A switch only hides its lists: their choices are saved all the same. */
export function settingsRecord(
  shopId: Code,
  shop: Shop,
  form: SettingsForm,
  offered: OfferedLists,
): Parameters<typeof shops.shopSet>[0] {
  function choices(list: ListName): string {
    const ids = form[list].split(',')
    const chosen = offered[list]?.filter(({ value }) => ids.includes(String(value)))
    return JSON.stringify(chosen ?? storedChoices(shop, list))
  }
  const [MAPX = '', MAPY = ''] = form.detailMapXAndMapY.split(',')
  return {
    SHOPID: shopId,
    SHOPNAME: shop.SHOPNAME,
    ISSTAR: shop.ISSTAR,
    SERVICETYPE: choices('serviceTypes'),
    SERVICESUBJECT: choices('serviceObjects'),
    SHOP_MPIC: form.picMainUpload,
    SHOP_LOGO: form.picLogoUpload,
    SHOP_DESC: form.introduce,
    FIRMID: shopId,
    AREAID: form.areaId,
    ADDRESS: form.detailAddress,
    CONNPERSON: shop.CONNPERSON,
    TELNO: '',
    MAPX,
    MAPY,
    ISLQJY: form.forestIsOpen ? '1' : '0',
    ISYLJY: form.shopIsOpen ? '1' : '0',
    YLJYSX: choices('shopCategoryList'),
  }
}
