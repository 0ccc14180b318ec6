/** What members tell the platform about themselves: reading it, checking it, sending it. */
import { same } from '@/common/codes'
import {
  checkOrgCode,
  getCardTypeName,
  isBusinessLicense,
  isCreditCode,
  isIDCard,
} from '@/common/identity'
import { unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { AccountDetail, DocumentPicture, SystemParameters } from '@/services/account'

export interface Profile {
  firmname: string
  movetel: string
  address: string
  areaid: string
  /** Type and number of the identity document, or of an organisation's own. */
  cardtype: string
  cardid: string
  bankid: string
  acctno: string
  subbranchbank: string
  email: string
  userNumber: string
  pictures: PictureSlot[]

  // Organisations only
  rightPerson?: string
  rightCardtype?: string
  rightCardid?: string
  contactPerson?: string
  contactCardid?: string
  contactPhone?: string
}

export interface PictureSlot {
  /** The kind of picture, such as "101" for the front of an identity card. */
  type: string
  label: string
  /** What the file service has given for the picture; empty while there is none. */
  link: string
}

export function readProfile(detail: AccountDetail, ofOrganisation: boolean): Profile {
  const profile = {
    firmname: detail.FIRMNAME || detail.MOVETEL || '',
    movetel: detail.MOVETEL ?? '',
    address: detail.ADDRESS ?? '',
    areaid: detail.AREAID ?? '',
    cardtype: detail.CARDIDTYPE ?? '',
    cardid: detail.CARDID ?? '',
    bankid: detail.BANKID ?? '',
    acctno: detail.BANKACCTNO ?? '',
    subbranchbank: detail.SUBBRANCHBANK ?? '',
    email: detail.EMAIL ?? '',
    userNumber: detail.BFIRMID ?? '',
    pictures: Object.entries(USUAL_PICTURES).map(([type, label]) => ({ type, label, link: '' })),
  }
  if (!ofOrganisation) return profile
  return {
    ...profile,
    pictures: [],
    cardid: detail.idNumber ?? '',
    rightPerson: detail.RIGHTPERSON ?? '',
    rightCardtype: detail.RIGHTCARDIDTYPE ?? '',
    rightCardid: detail.RIGHTCARDID ?? '',
    contactPerson: detail.CONNPERSON ?? '',
    contactCardid: detail.CONNCARDID ?? '',
    contactPhone: detail.CONNPHONE ?? '',
  }
}

/**
 * The profile as the account has it now, with what the member has typed since the `former` one came
 * and has not sent yet.
 */
export function withChanges(now: Profile, form: Profile, former: Profile): Profile {
  const changes = Object.entries(form).filter(
    ([field, value]) => JSON.stringify(value) !== JSON.stringify(former[field as keyof Profile]),
  )
  return { ...now, ...Object.fromEntries(changes) }
}

// ---------------------------------------------------------------- pictures

/** What persons see until the platform has said what it asks for. */
const USUAL_PICTURES = { '101': '身份证正面照片', '102': '身份证反面照片', '103': '银行卡正面' }

/** The pictures that the platform asks for, with those that the member has given before. */
export function pictureSlots(
  { OPEN = {} }: SystemParameters,
  ofOrganisation: boolean,
  given?: DocumentPicture[],
): PictureSlot[] {
  const { ZRR = [], QYFR = [] } = OPEN
  const asked = new Map(
    ofOrganisation
      ? QYFR.map(({ ID }) => [ID, '统一社会信用代码证'])
      : [...ZRR.map(({ ID, NAME }): [string, string] => [ID, NAME]), ['103', '银行卡']],
  )
  return [...asked].map(([type, label]) => ({
    type,
    label,
    // The list may come as null or as an empty text.
    link: (given || []).find(({ INFOTYPE }) => same(INFOTYPE, type))?.LINKURL ?? '',
  }))
}

// ---------------------------------------------------------------- checks

/** The numbers of other types have no form that could be tested. */
const numberFormats: Record<string, (number: string) => boolean> = {
  '1': isIDCard,
  '28': isCreditCode,
  '8': checkOrgCode,
  '9': isBusinessLicense,
}

export const NAME_LENGTH = 100

const nameCheck = (name: string): Check<Profile>[] => [
  [unset('firmname'), '请填写用户名称'],
  [({ firmname }) => firmname.length > NAME_LENGTH, `${name}超过${NAME_LENGTH}个汉字`, 'firmname'],
]

const numberCheck: Check<Profile> = [
  ({ cardtype, cardid }) => numberFormats[cardtype]?.(cardid) === false,
  ({ cardtype }) => `${getCardTypeName(cardtype)}格式不正确!`,
  'cardid',
]

const emailCheck: Check<Profile> = [unset('email'), '请填写邮箱']

const missingPicture = ({ pictures }: Profile) => pictures.find(({ link }) => !link)
const pictureCheck: Check<Profile> = [
  missingPicture,
  (profile) => `请上传 ${missingPicture(profile)?.label}`,
  'pictures',
]

export const personChecks: Check<Profile>[] = [
  ...nameCheck('姓名'),
  [unset('cardtype'), '请选择证件类型!'],
  [unset('cardid'), '请填写证件号!'],
  numberCheck,
  emailCheck,
  pictureCheck,
]

export const organisationChecks: Check<Profile>[] = [
  ...nameCheck('公司名称'),
  [unset('rightPerson'), '请填写法定代表人'],
  [unset('cardtype'), '请选择企业证件类型!'],
  [unset('cardid'), '请填写企业证件号!'],
  numberCheck,
  emailCheck,
  [unset('contactPerson'), '请填写联系人名称'],
  pictureCheck,
]

// ---------------------------------------------------------------- records to send

/** The pictures of a profile as the trading service keeps them: one for each kind. */
export function picturesToSend(pictures: PictureSlot[]): DocumentPicture[] {
  return pictures.map(({ type, link }) => ({ INFOTYPE: type, LINKURL: link }))
}

/** What the industry services keep about the member. */
export function industryFacts(profile: Profile, ofOrganisation: boolean) {
  const { firmname, email, cardid, userNumber, rightPerson, contactPerson } = profile
  const record = { forestryIndustryName: firmname, unitEmail: email, firmid: userNumber }
  return ofOrganisation
    ? { ...record, creditCode: cardid, legalPerson: rightPerson, linkman: contactPerson }
    : { ...record, idCard: cardid }
}
