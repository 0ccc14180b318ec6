/** Numbers that name persons and organisations, and the tables that their forms share. */
import { isUnset } from './blank'
import { same } from './codes'

const DIGITS_AND_LETTERS = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ'

/** The characters' places in the alphabet above, each times its weight, added up. */
function weightedSum(characters: string, weights: number[]): number {
  return weights.reduce(
    (sum, weight, place) => sum + DIGITS_AND_LETTERS.indexOf(characters.charAt(place)) * weight,
    0,
  )
}

/** A mainland mobile number. */
export function isPhoneNumber(value: unknown): boolean {
  return /^1[3-9]\d{9}$/.test(String(value))
}

/** A resident identity number (ISO 7064 MOD 11-2). */
export function isIDCard(value: unknown): boolean {
  const number = String(value).toUpperCase()
  if (!/^\d{17}[\dX]$/.test(number)) return false
  const sum = weightedSum(number, [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2])
  return number.endsWith('10X98765432'.charAt(sum % 11))
}

/** A unified social credit code, by its form. */
export function isCreditCode(value: unknown): boolean {
  return /^[\dA-HJ-NPQRTUWXY]{2}\d{6}[\dA-HJ-NPQRTUWXY]{10}$/.test(String(value))
}

/** An organisation code with its "-" (GB 11714). */
export function checkOrgCode(value: unknown): boolean {
  const code = String(value)
  if (!/^[\dA-Z]{8}-[\dX]$/.test(code)) return false
  const sum = weightedSum(code, [3, 7, 9, 10, 5, 8, 4, 2])
  return code.endsWith('0X987654321'.charAt(sum % 11))
}

/** The registration number of a business licence (ISO 7064 MOD 11,10). */
export function isBusinessLicense(value: unknown): boolean {
  if (typeof value !== 'string' || !/^\d{15}$/.test(value)) return false
  let product = 10
  let sum = 0
  for (const digit of value) {
    sum = (product % 11) + Number(digit)
    product = 2 * (sum % 10 || 10)
  }
  return sum % 10 === 1
}

// ---------------------------------------------------------------- document types

export interface CardType {
  /** The type as the trading service stores it. */
  id: string
  name: string
  /** The type in bank-signing requests. */
  idType_bank: string
  /** Who may use it: "0" a person, "1" an organisation. */
  custType: string
  /** The type at the second bank interface. */
  pingan_idType: string
}

export const cardTypeList: CardType[] = (
  [
    ['1', '中华人民共和国身份证', '1', '0', '1'],
    ['29', '中华人民共和国护照', '3', '0', '4'],
    ['30', '港澳台居民身份证', 'E', '0', '3'],
    ['28', '统一社会信用代码', 'T', '1', '989'],
    ['8', '组织机构代码', '8', '1', '995'],
    ['9', '营业执照', '9', '1', '995'],
  ] as const
).map(([id, name, idType_bank, custType, pingan_idType]) => ({
  id,
  name,
  idType_bank,
  custType,
  pingan_idType,
}))

/** The type with this id; an empty record for any other. */
export function getCardType(id: unknown): Partial<CardType> {
  return cardTypeList.find((type) => same(type.id, id)) ?? {}
}

export function cardTypeToBankCardType(id: unknown): string | undefined {
  return getCardType(id).idType_bank
}

export function getCardTypeName(id: unknown): string {
  return isUnset(id) ? '' : (getCardType(id).name ?? '不支持该证件类型')
}

// ---------------------------------------------------------------- banks

/** The logo of a bank. Codes of three characters are those of the logos but for the first one. */
export function getBankImage(code: string): string {
  const logo = code || '000'
  return `/static/img/bank/${logo.length === 3 ? `0${logo.slice(1)}` : logo}.png`
}

// ---------------------------------------------------------------- what no page uses

/** The letters of Taiwan numbers in the order of their values, which begin at 10. */
const TAIWAN_LETTERS = 'ABCDEFGHJKLMNPQRSTUVXYWZIO'

export function isTWCard(value: unknown): boolean {
  const number = String(value)
  if (!/^[A-Z][12]\d{8}$/.test(number)) return false
  const letter = TAIWAN_LETTERS.indexOf(number.charAt(0)) + 10
  const sum =
    Math.floor(letter / 10) +
    (letter % 10) * 9 +
    weightedSum(number.slice(1), [8, 7, 6, 5, 4, 3, 2, 1, 1])
  return sum % 10 === 0
}

export function isHKCard(value: unknown): boolean {
  const [, letter, digits, check] = /^([A-Z])(\d{6})[(（]([\dA])[)）]$/.exec(String(value)) ?? []
  if (!letter || !digits) return false
  const place = letter.charCodeAt(0) - 64
  const sum = place * 8 + weightedSum(digits, [7, 6, 5, 4, 3, 2])
  return check === '0A987654321'.charAt(sum % 11)
}

/** A Macau number, by its form. */
export function isMCCard(value: unknown): boolean {
  return /^[157]\d{6}[(（][\dA][)）]$/.test(String(value))
}

export function getCardTypeList(): CardType[] {
  return cardTypeList
}

const newCardIds: Record<string, string> = { '28': '989', '8': '995' }

export function getNewCardId(id: string): string {
  return newCardIds[id] ?? id
}

const commonBanks = [
  '中国工商银行',
  '中国农业银行',
  '中国银行',
  '中国建设银行',
  '交通银行',
  '中国邮政储蓄',
  '中信银行',
  '中国光大银行',
  '华夏银行',
  '中国民生银行',
  '广东发展银行',
  '平安银行',
  '招商银行',
  '兴业银行',
  '上海浦东发展银行',
]

export function getCommBankList(): string[] {
  return commonBanks
}

const signStates: Record<string, string> = { '0': '5', '1': '3', '3': '4', '4': '1', '': '1' }

/** A signing state of the first fund interface in the codes of the second. */
export function bankSignState10to20(state: string): string {
  return signStates[state] ?? state
}
