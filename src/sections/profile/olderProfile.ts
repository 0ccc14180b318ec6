/** What the older profile pages show and hand on. */
import { same } from '@/common/codes'
import type { CodeTable } from '@/common/codes'
import type { AccountDetail } from '@/services/account'
import { $store } from '@/store'

/** These pages know organisations by the member's role. */
export function hasOrganisationRole(): boolean {
  return same($store.currentRole.ROLE_ID, 0)
}

interface Choice {
  label: string
  value: string
}

export const personDocuments: Choice[] = [
  { label: '中华人民共和国居民身份证', value: '1' },
  { label: '港澳台居民身份证', value: '30' },
  { label: '护照', value: '29' },
  { label: '其他', value: '0' },
]

export const organisationDocuments: Choice[] = [
  { label: '统一社会信用代码', value: '28' },
  { label: '组织机构代码', value: '8' },
  { label: '营业执照', value: '9' },
]

/** How a type is named until the member chooses one. */
export const storedDocuments: CodeTable = {
  '1': '中华人名共和国居民身份证',
  '28': '统一社会征信代码',
  '29': '护照',
  '30': '港澳台居民身份证',
  '8': '组织机构代码',
  '9': '营业执照',
}

export const reviewTexts: CodeTable = {
  '1': '您的资料正在审核，请耐心等待',
  '2': '您的资料已审核通过',
  '3': '您提交的资料被驳回，请修改后再提交',
}

/** Turns the names of an area, lowest level first and joined by "-", into "省市县". */
function areaText(fullName: string): string {
  const [county, city, province] = fullName.split('-').map((name) => name.trim())
  return province === undefined ? fullName : `${province}${city}${county}`
}

export function readOlderProfile(detail: AccountDetail) {
  return {
    name: detail.FIRMNAME ?? '',
    cardType: detail.CARDIDTYPE ?? '',
    cardNum: detail.CARDID ?? '',
    bankId: detail.BANKID ?? '',
    bankCardID: detail.BANKACCTNO ?? '',
    contactPerson: detail.CONNPERSON ?? '',
    rightPerson: detail.RIGHTPERSON ?? '',
    contactPhone: detail.CONNPHONE ?? '',
    email: detail.EMAIL ?? '',
    ssx: areaText(detail.AREANAME_FULL ?? ''),
    areaId: detail.AREAID ?? '',
    detailAddress: detail.ADDRESS ?? '',
  }
}

/** What the form hands to the page that adds the pictures. */
export interface HandedProfile {
  name: string
  idNumber: string
  CARDIDTYPE: string
  BANKID: string
  BANKACCTNO: string
  AREAID: string
  ADDRESS: string
  EMAIL: string
}

export const personPictures: CodeTable = { '101': '身份证正面', '102': '身份证反面' }

export const organisationPictures: CodeTable = {
  '103': '银行卡',
  '203': '营业执照',
  '205': '法人身份证正面',
  '206': '法人身份证反面',
  '214': '银行开户许可证',
}
