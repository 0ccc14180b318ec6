/** What binding a card and changing it share: the record, the rows, and the last checks. */
import { isPhoneNumber } from '@/common/identity'
import { fieldIs, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'
import { emptyCardBank, isAutoIdent, setBank } from './cardBank'

export function emptyCard(asksAccountClass: boolean) {
  return {
    ...emptyCardBank(),
    holder: '',
    phone: '',
    ownBankOrNot: '',
    asksAccountClass,
    twoKindAccount: '',
  }
}

export type Card = ReturnType<typeof emptyCard>

/** What both requests tell of the new card. */
interface CardRequest {
  /** "3" binds a first card, "0" puts another in its place. */
  OPTTYPE: string
  BANKID: string
  NCUSTBANKACCTNO: string
  /** The phone number that the bank has for the card. */
  NMOVETEL: string
  /** The card's bank, under two names; its branch; and the bank's name. */
  NRELBANKID: string
  RELBANKID: string
  BANKNUMBER: string
  ACCBANKNAME: string
  /** As `ownBankOrNot` has it. */
  SIGN: string
  /** Both stay empty. */
  ORDERNO: string
  ORDERCODE: string
  JSONDATA: object | string
}

/** All that differs between binding and changing. */
export interface CardTask<Form extends Card> {
  /** As the message of a success names it. */
  name: string
  button: string
  form: Form
  /** Fills in what the platform knows, and leaves what the member has typed. */
  prefill: (form: Form) => Promise<void>
  rows: Row<Form>[]
  checks: Check<Form>[]
  /** What must be there before a bank, and before a branch, can be chosen. */
  beforeBank: Check<Form>[]
  beforeBranch: Check<Form>[]
  /** The area to which the branch search is held. */
  areaOf?: (form: Form) => string
  request: (form: Form) => CardRequest
  refusal: (reason: unknown) => string
}

/** A card is known by its last digits, so a long number goes on in the next line. */
export const CARD_NUMBER = { star: true, props: { digits: true } }

export function bankRow(label: string): Row<Card> {
  return {
    label,
    field: 'bankName',
    star: true,
    hint: '请选择或输入',
    locked: isAutoIdent,
    beside: 'chooseBank',
    changed: (card) => setBank(card, { id: '', name: card.bankName }),
  }
}

export function lastRows(phoneHint: string): Row<Card>[] {
  return [
    { label: '银行预留手机号', field: 'phone', control: 'tel', star: true, hint: phoneHint },
    {
      label: '是否跨行',
      field: 'ownBankOrNot',
      star: true,
      choices: { 0: '华夏银行', 1: '其他银行' },
    },
    {
      label: '是否二类账户',
      field: 'twoKindAccount',
      star: true,
      choices: { 0: '否', 1: '是' },
      when: ({ asksAccountClass }) => asksAccountClass,
    },
  ]
}

export function lastChecks(noPhone: string, wrongPhone: string): Check<Card>[] {
  return [
    [unset('phone'), noPhone],
    [fieldIs('phone', (phone) => !isPhoneNumber(phone)), wrongPhone],
    [unset('ownBankOrNot'), '请选择是否跨行'],
    [
      (card) => card.asksAccountClass && !card.twoKindAccount,
      '请选择是否二类账户',
      'twoKindAccount',
    ],
  ]
}

/** The new card as both requests name it. */
export function newCardFields({ phone, cardNumber, bankId }: Card) {
  return { NMOVETEL: phone, NCUSTBANKACCTNO: cardNumber, NRELBANKID: bankId, RELBANKID: bankId }
}

export function accountClassOf({ asksAccountClass, twoKindAccount }: Card) {
  return asksAccountClass ? { issecacc: twoKindAccount } : {}
}
