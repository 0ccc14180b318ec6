/** The fields of a listing that follow from an id: of its owner, its area and its category. */
import type { Params } from '../../frame.ts'
import { memberByNumber } from '../members/members.ts'
import { areaIds, areaNames } from '../platform/areas.ts'
import { itemName } from '../platform/dictionaries.ts'
import { categoryById, isEcoProduct } from './categories.ts'
import { shopById } from './shops.ts'

/**
 * Looks up an owner, area or category by its id and returns the matching fields, ready to be
 * merged into a listing; the applicant's details for the form come about the same way. Nothing is
 * stored here. For an owner, the shop's details go before the member's.
 */
export function fieldsOfOwner(owner: string) {
  const shop = shopById(owner)
  const member = memberByNumber(owner)
  return {
    /** "01" stands for members without a shop. */
    SHOPID: shop?.SHOPID ?? '01',
    FIRMID: owner,
    CREATE_USER: owner,
    FIRMNAME: shop?.SHOPNAME ?? member?.FIRMNAME,
    SFIRMNAME: shop?.CONNPERSON ?? member?.FIRMNAME,
    SFIRMMOBILE: shop?.MOVETEL ?? member?.MOVETEL,
  }
}

export function fieldsOfArea(id: unknown) {
  // Of four names, the second and third make the short AREANAME. A single name leaves that slice
  // empty, so the full name stands in.
  const names = areaNames(id)
  return {
    AREAID: areaIds(id).at(-1) ?? '',
    AREANAME: names.slice(1, 3).join('') || names.join(''),
    AREA_FULLNAME: names.join(''),
  }
}

export function fieldsOfCategory(LMID: string) {
  // The id must be a known category, since taking fields from a missing one throws.
  const { name, right } = categoryById(LMID)
  return {
    LMID,
    LMNAME: name,
    ISSPEC: isEcoProduct(LMID) ? '1' : '0',
    RIGHT_TYPE: right,
    RIGHT_TYPE_V: itemName('DICT_00030', right),
  }
}

/** What the publishing form asks about the one who publishes. */
export function applicantOf(owner: string): Params {
  // An unknown owner has no FIRMKIND and so gets the company's answer, with its details undefined.
  const { FIRMKIND, FIRMNAME, profile = {} } = memberByNumber(owner) ?? {}
  const ZADDRESS = profile.ADDRESS
  if (FIRMKIND === '0') {
    return {
      APPLICATION_TYPE: '1',
      IDTYPE: '1',
      NAME: FIRMNAME,
      IDNUMBER: profile.CARDID,
      ZADDRESS,
    }
  }
  return {
    APPLICATION_TYPE: '2',
    IDTYPE: '2',
    COMPANY_NAME: FIRMNAME,
    CREDIT_CODE: profile.CARDID,
    NAME: profile.RIGHTPERSON,
    IDNUMBER: profile.RIGHTCARDID,
    ZADDRESS,
  }
}
