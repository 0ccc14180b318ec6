/** `$fundApi`: the fund account with its bank signing, cards, deposits and withdrawals. */
import type { Code } from '@/common/codes'
import { $conf } from '@/common/config'
import { dateFmt } from '@/common/dates'
import { CMD, POST, QUERY } from '@/services/transports/http'
import { pick } from './fields'
import type { Fields } from './fields'
import { $api } from './trading'
import { transactions } from './transactions'

/** What the bank interface keeps of a member. Without a signing, most of it is empty. */
export interface SigningRecord {
  /** "1" signed; "2" and "3" a signing and a cancellation that await the bank; "0" and "4" none. */
  CUSTSTATE?: Code
  /** "1": signed. */
  SIGNSTATE?: Code
  /** In the place of both, from an interface of the second kind. "3": signed. */
  SIGNSTATUS?: Code
  /** A JSON text with the card's state as `bindstatus`, and the name of its bank as `accbankname`. */
  JSONDATA?: string

  /** The bank that has the signing. */
  BANKID?: string
  BANKNAME?: string
  /** The number of the signing, or of the card. */
  CUSTBANKACCTNO?: string
  /** The card, and the id of its bank. */
  BANKCARDNUMBER?: string
  BANKIDIN?: string

  FIRMNAME?: string
  /** The kind of member: "0" a person, "1" an organisation. */
  CUSTOPENTYPE?: string
  /** The number of the identity document, or of an organisation's own. */
  CARDID?: string
  /** The person to speak to. */
  NAME?: string
  MOVETEL?: string
  EMAIL?: string
  FAXNO?: string
}

/** Fields of the signing that travel under the name that the page has for them. */
const SIGNING_FIELDS = [
  'JSONDATA',
  'CUSTOPENTYPE',
  'NFIRMNAME',
  'RELNAME',
  'EMAIL',
  'FAXNO',
  'BANKSUBID',
  'LMOVETEL',
  'NCARDIDTYPE',
  'NCARDID',
  'NATIONALITY',
  'CUSTADDRESS',
  'NMOVETEL',
] as const

export type SigningChange = Fields<
  | (typeof SIGNING_FIELDS)[number]
  | 'bankid'
  | 'acctno'
  | 'branchid'
  | 'bankname'
  | 'branchtype'
  | 'smsCode'
>

type Signing = Fields<
  | 'firmname'
  | 'cardid'
  | 'cardtypeid'
  | 'custopentype'
  | 'smsCode'
  | 'orderno'
  | 'phoneNumber'
  | 'bankid'
  | 'bankname'
  | 'branchid'
  | 'branchname'
  | 'branchtype'
  | 'acctno'
  | 'province'
  | 'city'
  | 'BANKADDRESS'
>

/** A branch that was found by area; `PARENTBRANCHID` is its bank. */
export interface BranchRow {
  BRANCHID: string
  BANKNAME: string
  PARENTBRANCHID?: Code
}

export interface PlainBranchRow {
  BANKBRANCHID: string
  BANKBRANCHNAME: string
}

const moneyRecords = (kind: '0' | '1') => (pageIndex: Code) =>
  QUERY('MB1006', {
    SYSID: $conf.IOMONEY_SYSID,
    TRANS_TYPE: kind,
    PAGEINDEX: pageIndex,
    PAGESIZE: $conf.API_QUERY_PAGESIZE,
  })

export const $fundApi = {
  ...transactions(CMD, {
    /** Binds ("3"), changes ("0") or unbinds ("1") a card, by `OPTTYPE`. */
    MF1519_f10: 'MF1519',
    MF1557_f10: 'MF1557',
  }),
  /** `FIRMPAYMONEY` is the fee of a withdrawal, in yuan. */
  calcOutMoneyCost1_0: (
    params: Record<'CUSTBANKACCTNO' | 'CHANGEMONEY' | 'BANKID' | 'TRADETYPE', string>,
    isWanted?: () => boolean,
  ) => POST<{ FIRMPAYMONEY?: Code }>('MF1558', params, { isWanted }),

  /** "10015" in the answer: the member hasn't signed with the bank yet. */
  loginFund: (fundPassword: string) =>
    CMD('MF1901', { CUSTMONEYPWD: fundPassword, CUSTMONEYPWDTYPE: 'I' }),

  queryAccountInfo: $api.queryAccountInfo,
  queryBankSignState1_0: () => QUERY<{ DATA: SigningRecord }>('MF1922', { BANKID: '0' }),
  queryBankSignState2_0: $api.queryBankSignState2_0,
  querySignStatus1_0: () => QUERY<{ DATA: SigningRecord }>('MF1923'),
  bankSign1_0: (form: Signing) =>
    CMD('MF150302', {
      NAME: form.firmname,
      CARDID: form.cardid,
      MOBILECODE: form.smsCode,
      ORDERNO: form.orderno,
      BANKMOBILE: form.phoneNumber,
      LOGINMOBILE: form.phoneNumber,
      SIGNBANKID: form.bankid,
      BANKID: form.bankid,
      BANKSUBNAME: form.branchname,
      BANKNUMBER: form.branchid,
      BANKCARDNUMBER: form.acctno,
      SIGN: form.branchtype,
      SIGNWAY: '0',
      AREA: '1',
      CARDIDTYPE: form.cardtypeid,
      CUSTOPENTYPE: form.custopentype,
      PROVINCE: form.province,
      CITY: form.city,
      ACCBANKNAME: form.bankname,
      BANKADDRESS: form.BANKADDRESS || '',
    }),
  signInfoChange: (change: SigningChange) =>
    CMD('MF1519', {
      BANKID: change.bankid,
      CUSTBANKACCTNO: change.acctno,
      OPTTYPE: '2',
      NBANKSUBID: change.branchid,
      BANKNUMBER: change.branchid,
      ACCBANKNAME: change.bankname,
      SIGN: change.branchtype,
      ORDERCODE: change.smsCode,
      ...pick(change, SIGNING_FIELDS),
    }),
  bankRescission: ({ acctno, bankid, moneypwd }: Fields<'acctno' | 'bankid' | 'moneypwd'>) =>
    CMD('MF1504', {
      COMPID: '0',
      CUSTBANKACCTNO: acctno,
      MONEYSTY: '0',
      MONEYTYPE: '0',
      TRADEDATE: '0',
      TRADETIME: '0',
      BANKID: bankid,
      CUSTMONEYPWD: moneypwd,
    }),

  /** The first cell of each row holds a bank's id and name, joined by "=". */
  queryBankInfo1_0: () => QUERY<{ values: { VALUELIST: string[][] } }>('MF1705', { FUNCFLAG: '0' }),
  /** The bank of a card. */
  MF1714_f10: (bankId: string, cardNumber: string, isWanted?: () => boolean) =>
    POST('MF1714', { BANKID: bankId, BANKCARDNUMBER: cardNumber }, { isWanted }),
  /** Fails without a dialog: the branch page has another way to search. */
  queryBranchBankList: () =>
    POST<{ BRANCHID: string; BANKNAME: string }[]>('MO1005', {}, { showerror: false }),
  /** `start` is the number of branches already shown. */
  queryBankBranch_new: (bankId: Code, areaId: Code, searchText: string, start: number) =>
    POST<{ COUNT?: Code; DATA?: BranchRow[] }>('MO1004', {
      BRANCHID: bankId,
      AREAID: areaId,
      BANKNAME: searchText,
      PAGESTART: start,
      PAGESIZE: 20,
    }),
  querySubBankInfo: ({
    subName,
    bankname,
    pageIdx,
    pageSize,
  }: Fields<'subName' | 'bankname' | 'pageIdx' | 'pageSize'>) =>
    CMD<{ COUNT?: Code; values?: PlainBranchRow[] }>('MO1001', {
      name: subName,
      bankname,
      pageIdx,
      pageSize,
    }),
  bankOutMoney1_0: ({
    moneypwd,
    changemoney,
    bankid,
  }: Fields<'moneypwd' | 'changemoney' | 'bankid'>) =>
    POST<{ MSG?: string; DATA?: { RTNINFO?: string } }>(
      'MF1905',
      {
        CUSTMONEYPWD: moneypwd,
        MONEYSTY: '0',
        MONEYTYPE: '0',
        CHANGEMONEY: changemoney,
        BUSINTYPE: '0',
        BANKID: bankid,
      },
      { loading: true, waitingText: '请稍候...' },
    ),
  queryInMoney: moneyRecords('1'),
  queryOutMoney: moneyRecords('0'),

  // No page calls these.
  ...transactions(CMD, { MF1922_f10: 'MF1922' }),
  modifyMoneyPwd: (oldPassword: string, newPassword: string) =>
    CMD('MF190301', { CUSTMONEYPWD: oldPassword, NCUSTMONEYPWD: newPassword }),
  getResetPwdSmsCode: (
    form: Fields<'phoneNumber' | 'token' | 'captchaCode' | 'acctno' | 'cardid'>,
  ) =>
    CMD('MF1713', {
      BANKMOBILE: form.phoneNumber,
      CAPTCHA_TOKEN: form.token,
      VERIFYCODE: form.captchaCode,
      CUSTBANKACCTNO: form.acctno,
      CARDID: form.cardid,
      SIGN: '5',
    }),
  resetMoneyPwd: ({
    pwd,
    cardid,
    acctno,
    smsCode,
  }: Fields<'pwd' | 'cardid' | 'acctno' | 'smsCode'>) =>
    CMD('MF1926', {
      NCUSTMONEYPWD: pwd,
      CARDID: cardid,
      CUSTBANKACCTNO: acctno,
      ORDERCODE: smsCode,
    }),
  MF1705_f10: (funcFlag: string) => QUERY('MF1705', { FUNCFLAG: funcFlag }),
  getSMSCode: (
    bankId: string,
    bankMobile: string,
    captchaToken: string,
    captcha: string,
    sign?: string,
  ) =>
    CMD('MF1713', {
      BANKID: bankId,
      BANKMOBILE: bankMobile,
      CAPTCHA_TOKEN: captchaToken,
      VERIFYCODE: captcha,
      SIGN: sign || '0',
    }),
  getSMSCode_outmoney: (
    bankId?: string,
    bankMobile?: string,
    captchaToken?: string,
    captcha?: string,
    sign?: string,
    openType?: string,
    amount?: Code,
    accountNo?: string,
  ) =>
    CMD('MF1713', {
      BANKID: bankId || '',
      BANKMOBILE: bankMobile || '',
      CAPTCHA_TOKEN: captchaToken || '',
      VERIFYCODE: captcha || '',
      CUSTOPENTYPE: openType || '0',
      SIGN: sign || '0',
      CUSTBANKACCTNO: accountNo || '',
      CHANGEMONEY: amount,
    }),
  bankInMoney1_0: (deposit: Fields<'acctno' | 'moneypwd' | 'bankid' | 'changemoney'>) =>
    CMD('MF1904', {
      CUSTBANKACCTNO: deposit.acctno,
      CUSTMONEYPWD: deposit.moneypwd,
      BUSINTYPE: '0',
      MONEYSTY: '0',
      MONEYTYPE: '0',
      BANKID: deposit.bankid,
      CHANGEMONEY: deposit.changemoney,
    }),
  /** `URL` is the page on which the bank takes the deposit. */
  getBankTransferUrl: (bankId: string, amountFen: Code) => {
    const now = new Date()
    return QUERY('MF1912', {
      BANKID: bankId,
      TRADETYPE: '1',
      CHANGEMONEY: amountFen,
      TRADEDATE: dateFmt('yyyyMMdd', now),
      TRADETIME: dateFmt('hhmmss', now),
      SIGN: '0',
    })
  },
  inMoneySmsConfirm: (bankId: string, serialNo: string, smsCode: string) =>
    CMD('MF1720', { COMPWATERID: serialNo, BANKID: bankId, ORDERCODE: smsCode, SIGN: '3' }),
}
