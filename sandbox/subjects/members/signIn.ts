/** Signing in by password, by SMS code or with an outside account, and the silent renewal. */
import { Refusal, remembered } from '../../frame.ts'
import type { Subject } from '../../frame.ts'
import { checkCaptcha } from './captcha.ts'
import {
  endSignIn,
  memberByNumber,
  memberByPhone,
  memberRecord,
  newToken,
  signedInMember,
} from './members.ts'
import type { Member } from './members.ts'
import { checkSmsCode } from './smsCodes.ts'

/** Member numbers by the device code or the open id that renews their sign-in. */
const renewals = remembered(() => new Map<string, string>())

export function bindRenewal(key: string, member: Member): void {
  if (key) renewals.value.set(key, member.FIRMID)
}

function memberWithPhone(phone: string): Member {
  const member = memberByPhone(phone)
  if (!member) throw new Refusal('该手机号尚未注册')
  return member
}

const recordOf = (token: string) => memberRecord(signedInMember(token), token)

export const signIn: Subject = {
  transactions: {
    MT1100: ({ account, pwd, VERIFYCODE, CAPTCHA_TOKEN, TEMP_IDENTITY }) => {
      checkCaptcha(CAPTCHA_TOKEN, VERIFYCODE)
      const member = memberByPhone(account) ?? memberByNumber(account)
      if (!member || member.closed || member.password !== pwd) {
        throw new Refusal('账号或密码不正确')
      }
      bindRenewal(TEMP_IDENTITY, member)
      return memberRecord(member, newToken(member))
    },
    PA9999: ({ USERNAME, VERI_CODE, TEMP_IDENTITY }) => {
      const member = memberWithPhone(USERNAME)
      checkSmsCode(USERNAME, VERI_CODE)
      bindRenewal(TEMP_IDENTITY, member)
      return { TOKEN: newToken(member) }
    },
    PA0005: ({ OTHERKEY }) => {
      const member = memberByNumber(renewals.value.get(OTHERKEY))
      return member && !member.closed ? { TOKEN: newToken(member) } : { ERRCODE: 'GB2005' }
    },
    PA1000: ({ TOKEN }) => recordOf(TOKEN),
    PA1012: ({ TOKEN }) => recordOf(TOKEN),
    PA0020: ({ MOVETEL }) => ({ FLAG: memberByPhone(MOVETEL) ? 1 : 0 }),
    WX1012: ({ KEYID, MOVETEL, verifyCode }) => {
      checkSmsCode(MOVETEL, verifyCode)
      bindRenewal(KEYID, memberWithPhone(MOVETEL))
    },
    MT1102: (_, { token }) => endSignIn(token, 'void'),
  },
  paths: {
    /** Signs in without a captcha and a password, and gives the member record. */
    '/sandbox/sign-in': ({ phone }) => {
      const member = memberWithPhone(phone)
      return memberRecord(member, newToken(member))
    },
    /** Lets a device code or an open id renew the sign-in of `phone`. */
    '/sandbox/bind': ({ phone, code }) => bindRenewal(code, memberWithPhone(phone)),
  },
}
