/** Each member's fund account: the password, the signing with a bank, the card and the ledger. */
import { Refusal, remembered } from '../../frame.ts'
import type { Params } from '../../frame.ts'
import { allMembers } from '../members/members.ts'
import type { Member } from '../members/members.ts'
import { sampleMembers } from '../members/sampleMembers.ts'
import { interfaceBank } from '../platform/banks.ts'
import { emptyLedger } from './fundLedger.ts'
import type { Ledger } from './fundLedger.ts'
import { sampleLedger } from './sampleLedger.ts'

export const REVIEW_FUND = '/sandbox/review-fund'

export const SIGNING = { none: '0', signed: '1', asked: '2', cancelling: '3', cancelled: '4' }
export const CARD = { none: '0', asked: '1', bound: '2', unbinding: '3' }

export interface Card {
  cardNumber: string
  bankId: string
  bankName: string
}

export interface FundAccount {
  memberNumber: string
  password: string
  signingState: string
  /** The bank with which the member has signed. */
  bankId: string
  /** What the bank keeps about the member, under the names in which it is read. */
  details: Params
  cardState: string
  card?: Card
  /** Takes the place of `card` when the bank agrees. */
  askedCard?: Card
  ledger: Ledger
}

function newAccount({ FIRMID, password }: Member): FundAccount {
  return {
    memberNumber: FIRMID,
    password,
    signingState: SIGNING.none,
    bankId: '',
    details: {},
    cardState: CARD.none,
    ledger: emptyLedger(),
  }
}

/** What the bank takes over from the profile at a signing. */
export function detailsOf({ FIRMNAME, FIRMKIND, MOVETEL, profile }: Member): Params {
  const { CONNPERSON: NAME = FIRMNAME, EMAIL, CARDID } = profile
  const CARDIDTYPE = FIRMKIND === '1' ? 'T' : '1'
  return { FIRMNAME, CUSTOPENTYPE: FIRMKIND, NAME, MOVETEL, EMAIL, FAXNO: '', CARDIDTYPE, CARDID }
}

/** The sample members who have signed, and how much money they move; 0 is without a card. */
const SAMPLE_SIZES: Record<string, number> = { '38600001': 1, '38600002': 12, '38600005': 0 }

function sampleAccount(member: Member): FundAccount {
  const size = SAMPLE_SIZES[member.FIRMID]
  if (size === undefined) return newAccount(member)
  const { id: bankId, name: bankName } = interfaceBank(`0${member.profile.BANKID}`)!
  const details = detailsOf(member)
  const signed = { ...newAccount(member), signingState: SIGNING.signed, bankId, details }
  if (size === 0) return signed
  const card = { cardNumber: member.profile.BANKACCTNO, bankId, bankName }
  const ledger = sampleLedger(card, Number(`${member.FIRMID}0001`), size)
  return { ...signed, cardState: CARD.bound, card, ledger }
}

const accounts = remembered(() => sampleMembers.map(sampleAccount))

export const allFundAccounts = () => accounts.value

/** Runs before every request, so that an account begins with the password of the registration. */
export function openNewAccounts(): void {
  for (const member of allMembers()) fundAccountOf(member)
}

export function fundAccountOf(member: Member): FundAccount {
  const known = accounts.value.find(({ memberNumber }) => memberNumber === member.FIRMID)
  if (known) return known
  const account = newAccount(member)
  accounts.value.push(account)
  return account
}

export function hasSigned({ signingState }: FundAccount): boolean {
  return signingState === SIGNING.signed || signingState === SIGNING.cancelling
}

export function signedAccount(member: Member): FundAccount {
  const account = fundAccountOf(member)
  if (account.signingState === SIGNING.signed) return account
  throw new Refusal(hasSigned(account) ? '解约申请正在处理中' : '尚未完成银行签约')
}

/** Refuses while the bank hasn't answered a request about the card. */
export function settledCard({ cardState, card }: FundAccount): Card | undefined {
  if (cardState === CARD.asked) throw new Refusal('绑卡申请正在处理中，请等待银行处理结果')
  if (cardState === CARD.unbinding) throw new Refusal('解绑申请正在处理中，请等待银行处理结果')
  return card
}

export function boundCard(account: FundAccount): Card {
  const card = settledCard(account)
  if (!card) throw new Refusal('尚未绑定银行卡')
  return card
}

export function checkFundPassword({ password }: FundAccount, typed: unknown): void {
  if (typed !== password) throw new Refusal('资金密码不正确')
}
