/** What the pickers of the forms offer. The service keeps "0" for a picker without a choice. */
import { isUnset } from '@/common/blank'
import { same } from '@/common/codes'
import type { CodeTable } from '@/common/codes'

/**
 * Takes an unset value and the code 0 alike as no choice, so a picker that nobody has touched and
 * one that came back from the service as "0" are refused by the same check.
 */
export const isNotChosen = (code: unknown) => isUnset(code) || same(code, 0)

/**
 * The codes are stored with an application and also compared as numbers: 1 turns on the test of
 * the identity card number, and those above 5 bring in the legal representative. Renumbering an
 * entry would move it across these borders.
 */
export const DOCUMENT_TYPES: CodeTable = {
  1: '身份证',
  2: '港澳台身份证',
  3: '护照',
  4: '户口簿',
  5: '军官证（士兵证）',
  6: '组织机构代码',
  7: '营业执照',
  8: '统一社会信用代码',
  9: '其他',
}

export const hasIdCard = ({ carType }: { carType?: unknown }) => same(carType, 1)
/**
 * 6, 7, 8 and 9 pass, while 5 does not. An unset type becomes NaN or 0 here, so it counts as a
 * person's document.
 */
export const hasOrganisationDocument = ({ carType }: { carType?: unknown }) => Number(carType) > 5

export const MANAGEMENT_TYPES: CodeTable = {
  1: '林企（合作社、林场）',
  2: '农村、城镇居民',
  3: '集体组织',
  4: '事业单位',
}

export const WARRANT_TYPES: CodeTable = {
  1: '不动产权证书',
  2: '不动登记证明',
  3: '林权证',
  4: '林权经营流转证',
}

export const LAND_KINDS: CodeTable = {
  1: '国有林地',
  2: '集体统一经营林地',
  3: '责任山',
  4: '自留山',
}

export const TRANSFER_METHODS: CodeTable = {
  1: '互换',
  2: '转让',
  3: '出租（转包）',
  4: '入股',
  5: '合作',
  6: '其它',
}

export const PAYMENT_TYPES: CodeTable = { 1: '一次性付款', 2: '分期付款' }

/** Unit numbers also yield "1" and "1,2", which have no name. */
export const RIGHT_ATTRIBUTES: CodeTable = {
  '2': '林地使用权',
  '4': '林地经营权',
  '6': '森林、林木使用权',
  '5': '森林、林木所有权',
  '2,5': '林地使用权/森林、林木所有权',
  '2,6': '林地使用权/森林、林木使用权',
  '2,5,6': '林地使用权/森林、林木所有权/森林、林木使用权',
  '4,5': '林地经营权/森林、林木所有权',
  '4,6': '林地经营权/森林、林木使用权',
  '4,5,6': '林地经营权/森林、林木所有权/森林、林木使用权',
}
