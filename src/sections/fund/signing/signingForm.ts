/** The request to sign with a bank. A platform that wants more adds a row, and its field below. */
import { cardTypeToBankCardType, getCardTypeName, isPhoneNumber } from '@/common/identity'
import { fieldIs, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'
import type { AccountDetail } from '@/services/account'
import type { Member } from '@/store/member'
import type { Bank } from './signing'

/**
 * Both arguments have defaults, so a form can be made before the profile or the banks have been
 * read. The banks are kept in the form because the rows, the checks and the request all look them
 * up there. A single bank is chosen in advance; with none or several, bankid stays '' and the
 * member has to choose.
 */
export function signingFormOf(profile: AccountDetail = {}, banks: Bank[] = []) {
  return {
    banks,
    bankid: banks.length === 1 ? banks[0]!.id : '',
    firmname: String(profile.FIRMNAME ?? ''),
    cardType: String(profile.CARDIDTYPE ?? ''),
    cardid: String(profile.CARDID ?? ''),
    phoneNumber: String(profile.MOVETEL ?? ''),
  }
}

type SigningForm = ReturnType<typeof signingFormOf>

export const signingRows: Row<SigningForm>[] = [
  {
    label: '签约银行',
    field: 'bankid',
    star: true,
    choices: ({ banks }) => banks.map(({ id, name }) => ({ id, text: name })),
  },
  { label: '客户名称', text: ({ firmname }) => firmname },
  { label: '证件类型', text: ({ cardType }) => getCardTypeName(cardType) },
  { label: '证件号', text: ({ cardid }) => cardid },
  { label: '手机号', field: 'phoneNumber', control: 'tel', star: true, hint: '请输入手机号' },
]

const chosenBank = ({ banks, bankid }: SigningForm) => banks.find(({ id }) => id === bankid)

/**
 * The bank is tested by looking it up, so an id that isn't in the list fails just as an empty one
 * does.
 */
export const signingChecks: Check<SigningForm>[] = [
  [(form) => !chosenBank(form), '请选择签约银行', 'bankid'],
  [unset('phoneNumber'), '请输入手机号'],
  [fieldIs('phoneNumber', (phone) => !isPhoneNumber(phone)), '请输入正确的手机号'],
]

/**
 * Expects a form that has passed signingChecks; without a chosen bank, bankname would be
 * undefined.
 */
export function signingRequest(form: SigningForm, { FIRMKIND }: Member) {
  const { bankid, firmname, cardType, cardid, phoneNumber } = form
  return {
    bankid,
    bankname: chosenBank(form)?.name,
    firmname,
    cardtypeid: cardTypeToBankCardType(cardType),
    cardid,
    phoneNumber,
    custopentype: FIRMKIND,
  }
}
