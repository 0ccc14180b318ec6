/** The fund login, the signing with a bank and the card. The bank answers a minute after the member. */
import { Refusal } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import type { Member } from '../members/members.ts'
import { interfaceBank } from '../platform/banks.ts'
import { bankOfCard, branchById } from './bankBranches.ts'
import {
  allFundAccounts,
  boundCard,
  CARD,
  checkFundPassword,
  detailsOf,
  fundAccountOf,
  hasSigned,
  openNewAccounts,
  REVIEW_FUND,
  settledCard,
  signedAccount,
  SIGNING,
} from './fundAccounts.ts'
import type { FundAccount } from './fundAccounts.ts'
import { figuresOf } from './fundLedger.ts'

/**
 * Takes a fund account through two sets of states, one for the signing and one for the card. A
 * request checks its conditions, sets a pending state on the account and hands the account to a
 * desk, whose answer moves the state forward or back. Login and the record replies read that same
 * account. The order matters: a card can be changed only while the signing stands, and the signing
 * can be cancelled only after the card is unbound and the balance is used up.
 */
const NOT_SIGNED = 10015
/** What the bank has paid to an organisation's new card, for it to name. */
const CHECK_AMOUNT = '0.18'
/**
 * MB1001 numbers the signing states differently: signed is '1' in the account but '3' in its
 * reply, and none is '5' instead of '0'.
 */
const SECOND_MODE_STATES: Record<string, string> = { 0: '5', 1: '3', 2: '2', 3: '4', 4: '1' }

/**
 * A request has no number of its own, so the member number identifies it. That is enough because a
 * pending state blocks a second request at the same desk.
 */
const ofAccounts = {
  address: REVIEW_FUND,
  rows: allFundAccounts,
  idsOf: ({ memberNumber }: FundAccount) => [memberNumber],
  belongsTo: ({ memberNumber }: FundAccount, number: string) => memberNumber === number,
}

const signingDesk = procedure<FundAccount>({
  ...ofAccounts,
  stateKey: 'signingState',
  steps: {
    [SIGNING.asked]: { next: SIGNING.signed, refused: SIGNING.none },
    [SIGNING.cancelling]: { next: SIGNING.cancelled, refused: SIGNING.signed },
  },
})

const cardDesk = procedure<FundAccount>({
  ...ofAccounts,
  stateKey: 'cardState',
  // Where a refusal leads depends on the account: a refused first card goes back to none, while a
  // refused replacement goes back to bound, because the old card is still in `card`.
  steps: ({ card }) => ({
    [CARD.asked]: { next: CARD.bound, refused: card ? CARD.bound : CARD.none },
    [CARD.unbinding]: { next: CARD.none, refused: CARD.bound },
  }),
  // Reads the state after the step. None means that the card was unbound or a first card was
  // refused, so no card remains. Otherwise a missing reason stands for consent, and the asked card
  // moves in; a refused replacement or unbinding carries a reason and keeps the old card. The
  // asked card is dropped in each case.
  onStep(account, reason) {
    if (account.cardState === CARD.none) account.card = undefined
    else if (!reason) account.card = account.askedCard ?? account.card
    account.askedCard = undefined
  },
})

/** The number that the bank has given the signing. */
const accountNumberOf = ({ bankId, memberNumber }: FundAccount) =>
  bankId && `9558${bankId}${memberNumber}`

/**
 * `details` is spread first, so that the account's own state wins over keys of the same name which
 * a member may have written there. The account bank's name comes from the card, then from the
 * details, then from the signing bank. SIGNSTATE is '0' during a cancellation, although
 * `hasSigned` still holds then.
 */
function signingRecord(account: FundAccount) {
  const { signingState, bankId, details, cardState, card } = account
  const BANKNAME = interfaceBank(bankId)?.name ?? ''
  const ACCBANKNAME = card?.bankName ?? details.ACCBANKNAME ?? BANKNAME
  return {
    ...details,
    CUSTSTATE: signingState,
    SIGNSTATE: signingState === SIGNING.signed ? '1' : '0',
    BANKID: bankId,
    BANKIDIN: card?.bankId ?? bankId,
    BANKNAME,
    ACCBANKNAME,
    BANKCARDNUMBER: card?.cardNumber ?? '',
    CUSTBANKACCTNO: card?.cardNumber ?? '',
    JSONDATA: JSON.stringify({ bindstatus: cardState, payact: '1', accbankname: ACCBANKNAME }),
  }
}

function logIn(account: FundAccount, password: unknown) {
  checkFundPassword(account, password)
  // Comes after the password check, so a wrong password is refused without telling the signing
  // state. A pending cancellation doesn't prevent the login.
  if (!hasSigned(account)) {
    throw new Refusal('客户未签约', '999999', { appresult: NOT_SIGNED, data: { CODE: NOT_SIGNED } })
  }
  const { BANKNAME, ACCBANKNAME, CUSTBANKACCTNO } = signingRecord(account)
  const payeeacct = {
    acctno: `8800${account.bankId}${account.memberNumber}`,
    acctname: '翠屏汇交易结算资金专户',
    bankname: `${BANKNAME}营业部`,
    bankno: `${account.bankId}580100000`,
  }
  const DATA = {
    RTNNO: '00000',
    JSONDATA: JSON.stringify({ payeeacct }),
    FIRMBANKNO: payeeacct.acctno,
    MOVETEL: account.details.MOVETEL,
    CUSTBANKACCTNO,
    BANKNAME: ACCBANKNAME,
  }
  return { CODE: '00000', DATA }
}

function sign({ BANKID, NAME, CARDID, CARDIDTYPE, BANKMOBILE }: Params, member: Member): void {
  const account = fundAccountOf(member)
  // `hasSigned` doesn't cover the asked state, so it needs its own check. A cancelled account
  // passes both and can sign again.
  if (account.signingState === SIGNING.asked) throw new Refusal('签约申请正在处理中，请勿重复提交')
  if (hasSigned(account)) throw new Refusal('您已签约，无需重复签约')
  if (member.isPerfect === '1') throw new Refusal('请先完善资料，再进行签约')
  if (member.CHECKFLAG !== 2) throw new Refusal('资料审核通过后才能签约')
  if (!interfaceBank(BANKID)) throw new Refusal('不支持该签约银行')
  if (NAME !== member.FIRMNAME || CARDID !== member.profile.CARDID) {
    throw new Refusal('客户名称或证件号与会员资料不一致')
  }
  // The type of document and the phone number sent with the request replace those of the profile.
  // The whole object is new, so details edited under an earlier signing are lost.
  const details = { ...detailsOf(member), CARDIDTYPE, MOVETEL: BANKMOBILE }
  Object.assign(account, { signingState: SIGNING.asked, bankId: BANKID, details })
  signingDesk.handIn(account)
}

function cancelSigning(account: FundAccount, { CUSTMONEYPWD, BANKID, CUSTBANKACCTNO }: Params) {
  checkFundPassword(account, CUSTMONEYPWD)
  if (BANKID !== account.bankId) throw new Refusal('银行与签约信息不一致')
  // This is the number given at the signing, as MF1923 reports it, and not the card number.
  if (CUSTBANKACCTNO !== accountNumberOf(account)) throw new Refusal('银行账号与签约信息不一致')
  // `settledCard` itself refuses while a card request is pending, so this line stops both a bound
  // card and an unanswered request.
  if (settledCard(account)) throw new Refusal('请先解绑银行卡，再申请解约')
  if (figuresOf(account.ledger).LASTMONEY > 0) throw new Refusal('账户仍有余额，不能解约')
  account.signingState = SIGNING.cancelling
  signingDesk.handIn(account)
}

function askForCard(account: FundAccount, sent: Params, branchId: unknown): void {
  const { NCUSTBANKACCTNO: cardNumber, NRELBANKID } = sent
  if (!/^\d{12,19}$/.test(cardNumber)) throw new Refusal('银行卡号不正确')
  const bank = branchById(branchId)?.bank
  if (!bank) throw new Refusal('开户支行不存在')
  if (NRELBANKID && NRELBANKID !== bank.id) throw new Refusal('开户支行不属于该开户银行')
  // A card whose bank can't be told from its number takes the bank of the branch and passes. The
  // comparison is between objects, so both lookups must yield the same bank entry.
  if ((bankOfCard(cardNumber) ?? bank) !== bank) throw new Refusal('银行卡不属于该开户银行')
  // The current card stays in `card` until the bank agrees, which lets a refused replacement fall
  // back to it.
  account.askedCard = { cardNumber, bankId: bank.id, bankName: bank.name }
  account.cardState = CARD.asked
  cardDesk.handIn(account)
}

/**
 * `boundCard` refuses first if there is no card or a request about it is pending.
 */
function checkPresentCard(account: FundAccount, cardNumber: unknown): void {
  if (cardNumber !== boundCard(account).cardNumber) throw new Refusal('银行账号与已绑定的不一致')
}

/** The details that are written under another name than they are read. */
const READ_AS: Record<string, string> = {
  NFIRMNAME: 'FIRMNAME',
  NMOVETEL: 'MOVETEL',
  NCARDID: 'CARDID',
  NCARDIDTYPE: 'CARDIDTYPE',
  relname: 'NAME',
}

/** What one transaction does, by its `OPTTYPE`. */
const CHANGES: Record<string, (account: FundAccount, sent: Params) => void> = {
  // Binds a first card; the branch arrives as BANKSUBID here but as NBANKSUBID in a replacement.
  3(account, sent) {
    if (settledCard(account)) throw new Refusal('已绑定银行卡，如需更换请换绑')
    askForCard(account, sent, sent.BANKSUBID)
  },
  // CUSTBANKACCTNO is the present card and NCUSTBANKACCTNO the new one.
  0(account, sent) {
    checkPresentCard(account, sent.CUSTBANKACCTNO)
    askForCard(account, sent, sent.NBANKSUBID)
  },
  // When unbinding, NCUSTBANKACCTNO holds the present card, unlike in a replacement.
  1(account, sent) {
    checkPresentCard(account, sent.NCUSTBANKACCTNO)
    account.cardState = CARD.unbinding
    cardDesk.handIn(account)
  },
  // Changes details at once, without a desk. Keys inside JSONDATA win over those sent beside it,
  // and NMOVETEL, for example, is stored as MOVETEL so that the record shows the new value.
  // JSONDATA must be valid JSON, or the parse throws.
  2({ details }, { JSONDATA = '{}', ...sent }) {
    for (const [key, value] of Object.entries({ ...sent, ...JSON.parse(JSONDATA) })) {
      details[READ_AS[key] ?? key] = value
    }
  },
}

export const fundSigning: Subject = {
  catchUp: openNewAccounts,
  transactions: {
    MF1901: ({ CUSTMONEYPWD }, { member }) => logIn(fundAccountOf(member), CUSTMONEYPWD),
    MF1922: (_, { member }) => ({ DATA: signingRecord(fundAccountOf(member)) }),
    MF1923: (_, { member }) => {
      const account = fundAccountOf(member)
      // CUSTBANKACCTNO is the signing number here, whereas MF1922 gives the card number under the
      // same name.
      return { DATA: { ...signingRecord(account), CUSTBANKACCTNO: accountNumberOf(account) } }
    },
    MB1001: (_, { member }) => {
      const account = fundAccountOf(member)
      const { CUSTSTATE, BANKID, BANKNAME } = signingRecord(account)
      const SIGNSTATUS = SECOND_MODE_STATES[CUSTSTATE]
      return { SIGNSTATUS, BANKID, BANKNAME, CUSTBANKACCTNO: accountNumberOf(account) }
    },
    MF150302: (sent, { member }) => sign(sent, member),
    MF1504: (sent, { member }) => cancelSigning(signedAccount(member), sent),
    MF1519: ({ OPTTYPE, ...sent }, { member }) => {
      const change = CHANGES[OPTTYPE]
      if (!change) throw new Refusal('不支持该变更类型')
      // Even a change of details needs a completed signing with no cancellation pending.
      change(signedAccount(member), sent)
    },
    MF1557: ({ ACTAMT }, { member }) => {
      signedAccount(member)
      // Compares text exactly, so '0.180' or the number 0.18 is refused. Success changes nothing
      // in the account.
      if (ACTAMT !== CHECK_AMOUNT) throw new Refusal('打款金额不正确')
    },
  },
}
