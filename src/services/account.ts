/** A member's account: signing in, registering, passwords, the profile and delivery addresses. */
import type { Code } from '@/common/codes'
import { $conf } from '@/common/config'
import type { ServerRecord } from '@/common/records'
import { CMD, endSignIn, PLACEHOLDER_IP, POST, QUERY } from '@/services/transports/http'
import type { Member } from '@/store/member'
import type { Fields } from './fields'

/** What the trading service knows of a member as a party to contracts. */
export interface AccountInfo {
  essentialInfo?: {
    /** "1": the profile isn't complete yet. */
    isPerfect?: string | number
    /** The last profile sent in: 0 none, 1 under review, 2 approved, 3 rejected. */
    CHECKFLAG?: string | number
    rejectedReason?: string
    detail?: AccountDetail
  }
}

/** A field may be missing or empty. */
export interface AccountDetail {
  FIRMNAME?: string
  memberName?: string
  MFIRMID?: string
  BFIRMID?: string
  /** Type and number of the identity document, or of an organisation's own. */
  CARDIDTYPE?: string
  CARDID?: string
  idNumber?: string

  AREAID?: string
  /** The names from the lowest level up, joined by "-". */
  AREANAME_FULL?: string
  ADDRESS?: string
  EMAIL?: string
  MOVETEL?: string
  WEBADDRESS?: string

  /** An organisation's legal representative and the person to speak to. */
  RIGHTPERSON?: string
  RIGHTCARDIDTYPE?: string
  RIGHTCARDID?: string
  CONNPERSON?: string
  CONNCARDID?: string
  CONNPHONE?: string

  BANKID?: string
  BANKNAME?: string
  BANKACCTNO?: string
  SUBBRANCHBANK?: string
  IMAGE?: DocumentPicture[]
}

export interface DocumentPicture {
  /** The kind of picture, such as "101" for the front of an identity card. */
  INFOTYPE: string
  LINKURL: string
}

export interface SystemParameters {
  /** Parameters by their number. */
  OOO?: ServerRecord
  /** The document pictures that members supply: `ZRR` persons, `QYFR` organisations. */
  OPEN?: { ZRR?: { ID: string; NAME: string }[]; QYFR?: { ID: string }[] }
}

type Profile = Fields<
  | 'firmname'
  | 'cardid'
  | 'cardtype'
  | 'areaid'
  | 'address'
  | 'bankid'
  | 'acctno'
  | 'movetel'
  | 'subbranchbank'
  | 'email'
  | 'rightPerson'
  | 'rightCardtype'
  | 'rightCardid'
  | 'contactPerson'
  | 'contactCardid'
  | 'contactPhone'
> & { images?: DocumentPicture[] }

type Address = Fields<'name' | 'phoneNumber' | 'address' | 'province' | 'city' | 'district'>

const addressFields = ({ name, phoneNumber, address, province, city, district }: Address) => ({
  name,
  phoneNumber,
  address,
  province,
  city,
  district,
})

/** The signed-in member's sub-markets, joined by ","; empty where the platform has none. */
let subMarkets = ''

async function getSubCompId(): Promise<string> {
  if (import.meta.env.VITE_SUB_MARKETS === 'true' && !subMarkets) {
    const { DATA = [] } = await POST<{ DATA?: { COMPID: string }[] }>(
      'PL0087',
      {},
      { showerror: false },
    ).catch(() => ({ DATA: [] }))
    subMarkets = DATA.map(({ COMPID }) => COMPID).join(',')
  }
  return subMarkets
}

const market = $conf.SEND_SMS_MARKETCODE

export const account = {
  login: (
    name: string,
    password: string,
    captcha: string,
    captchaToken: string,
    tempIdentity?: string,
  ) =>
    CMD<Member>('MT1100', {
      account: name,
      pwd: password,
      VERIFYCODE: captcha,
      USERFLAG: '3',
      CAPTCHA_TOKEN: captchaToken,
      TEMP_IDENTITY: tempIdentity || '',
    }),
  smsLogin: (userName: string, smsCode: string, source: string, tempIdentity?: string) =>
    CMD<{ TOKEN?: string }>('PA9999', {
      USERNAME: userName,
      VERI_CODE: smsCode,
      USERFLAG: '3',
      SOURCE: source,
      LOGINIP: '',
      TEMP_IDENTITY: tempIdentity || '',
    }),
  /** Signs in with an outside account. */
  otherLogin: (openId: string, source: string, otherType: string) =>
    CMD<{ TOKEN?: string }>('PA0005', {
      USERNAME: '',
      OTHERKEY: openId,
      LOAD_AUTH: '0',
      MODULE: '',
      SOURCE: source,
      LOGINIP: PLACEHOLDER_IP,
      OTHE_TYPE: otherType,
    }),
  bindOtherAccount: (openId: string, phone: string, otherType: string, smsCode: string) =>
    CMD('WX1012', { KEYID: openId, MOVETEL: phone, OTHERTYPE: otherType, verifyCode: smsCode }),
  swapToken: (token: string) => CMD<Member>('PA1000', { TOKEN: token }),
  tokenGetUserInfo: (token: string) => CMD<Member>('PA1012', { TOKEN: token }),
  logout: (token: string) => endSignIn(token),
  /** Every sign-in calls this, so that no member gets the sub-markets of the one before. */
  clearSubCompId: () => {
    subMarkets = ''
  },

  getCaptchaToken: () => QUERY<{ CAPTCHA_TOKEN: string }>('MT1002'),
  getPhoneSmsVerifyCode: (userName: string, captcha: string, captchaToken: string) =>
    CMD('PA9998', {
      USERNAME: userName,
      USERFLAG: '3',
      VERIFYCODE: captcha,
      CAPTCHA_TOKEN: captchaToken,
      BOURSEID: market,
    }),
  getSmsVerifyCode: (phone: string, captcha: string, captchaToken: string, tolId?: string) =>
    CMD('MT1301', {
      phoneNumber: phone,
      CAPTCHA: captcha,
      CAPTCHA_TOKEN: captchaToken,
      CAPTCHA_ACTION: 'RANDOMCODE',
      TOLID: tolId || '',
      marketId: market,
    }),
  checkSendSMS: (phone: string, smsCode: string) =>
    CMD<{ VERIFYCODE_TOKEN?: string }>('MT1302', { phoneNumber: phone, verifyCode: smsCode }),
  /** `FLAG` "1": the phone has an account. */
  verifyPhone: (phone: string) => CMD<{ FLAG?: string }>('PA0020', { MOVETEL: phone }),

  regAccount: (
    referee: string,
    phone: string,
    password: string,
    smsCode: string,
    verifyCodeToken?: string,
    openId?: string,
    firmKind?: string | number,
    contactPerson?: string,
    firmName?: string,
  ) =>
    CMD('MT1305', {
      TJFIRMID: referee,
      phoneNumber: phone,
      password,
      verifyCode: smsCode,
      VERIFYCODE_TOKEN: verifyCodeToken,
      OPENID: openId || '',
      BOURSEID: market,
      FIRMKIND: firmKind || '0',
      CONNPERSON: contactPerson || '',
      FIRMNAME: firmName || '',
    }),
  resetPwd: (phone: string, newPassword: string, smsCode: string) =>
    CMD('MA1000', {
      phoneNumber: phone,
      pwd: newPassword,
      VERIFYCODE: smsCode,
      operType: 'P',
      USERFLAG: '3',
    }),
  changePwd: (oldPassword: string, newPassword: string) =>
    CMD('MT1103', { pwd: oldPassword, newPwd: newPassword }),
  getSysParams: () => QUERY<SystemParameters>('MT1113'),
  /** "101" is the registration agreement, "102" the privacy policy. */
  getRegAgreement: (agreementId?: string) =>
    QUERY<{ html?: string }>('MT1104', { SYSID: '', EXLINKID: agreementId || '', MODULE: '' }),
  queryBankList: () => QUERY<{ values?: { LOOKUP_KEY: string; LOOKUP_VALUE: string }[] }>('MO1002'),

  queryAccountInfo: () => QUERY<AccountInfo>('MT1120'),
  handleCompleteUserInfo: (record: object) => QUERY('MT111E', record),
  /** Sends the profile in for review. */
  changeCustomInfo: (profile: Profile) =>
    CMD('MT111E', {
      name: profile.firmname,
      idNumber: profile.cardid,
      CARDIDTYPE: profile.cardtype,
      AREAID: profile.areaid,
      ADDRESS: profile.address,
      BANKID: profile.bankid,
      BANKACCTNO: profile.acctno,
      MOVETEL: profile.movetel,
      SUBBRANCHBANK: profile.subbranchbank,
      EMAIL: profile.email,
      IMAGE: profile.images,
      // Only an organisation has these.
      RIGHTPERSON: profile.rightPerson || undefined,
      RIGHTCARDIDTYPE: profile.rightCardtype || undefined,
      RIGHTCARDID: profile.rightCardid || undefined,
      CONNPERSON: profile.contactPerson || undefined,
      CONNCARDID: profile.contactCardid || undefined,
      CONNPHONE: profile.contactPhone || undefined,
    }),

  queryRecvAddress: () => QUERY<{ nameList?: string[]; valueList?: unknown[][] }>('MT1117'),
  addRecvAddress: (address: Address & { isDefault?: boolean }) =>
    CMD('MT1114', { ...addressFields(address), ISDEFAULT: address.isDefault ? '1' : '0' }),
  modifyRecvAddress: (address: Address & Fields<'id'>) =>
    CMD('MT1115', { id: address.id, ...addressFields(address) }),
  setDefaultRecvAddress: (id: Code) => CMD('MT1118', { id }),
  deleteRecvAddress: (id: Code) => CMD('MT1116', { id }),

  // No page calls these.
  getSubCompId,
  getSysVerifyCodeConfig: () => QUERY('MT1001'),
  queryTempAccountInfo: () => QUERY('MO0040'),
  queryTempPhotoList: (keyId: Code) => QUERY<DocumentPicture[]>('MO0041', { KEYID: keyId }),
}
