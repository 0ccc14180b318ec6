/** How an account begins, gets a new password and ends. */
import { Refusal } from '../../frame.ts'
import type { Subject } from '../../frame.ts'
import { addMember, memberByPhone } from './members.ts'
import { bindRenewal } from './signIn.ts'
import { checkSmsCode, isProven } from './smsCodes.ts'

const SYSTEM_PARAMETERS = {
  OOO: {
    /** The member who counts as referrer when nobody is named. */
    '141020': '38600005',
    /** 0 where a referrer must be named. */
    '141029': 1,
    /** 1 while persons may register. */
    '141061': 1,
  },
  /** The pictures that a profile needs. */
  OPEN: {
    ZRR: [
      { ID: '101', NAME: '身份证正面照片' },
      { ID: '102', NAME: '身份证反面照片' },
    ],
    QYFR: [{ ID: '203' }],
  },
}

export const accounts: Subject = {
  transactions: {
    MT1113: () => SYSTEM_PARAMETERS,
    MT1305: (sent) => {
      const { phoneNumber, password, verifyCode, VERIFYCODE_TOKEN } = sent
      if (memberByPhone(phoneNumber)) throw new Refusal('该手机号已注册，请直接登录')
      if (!isProven(phoneNumber, VERIFYCODE_TOKEN)) checkSmsCode(phoneNumber, verifyCode)
      const { FIRMNAME, CONNPERSON, OPENID } = sent
      const FIRMKIND = Number(sent.FIRMKIND) ? '1' : '0'
      const member = addMember({ MOVETEL: phoneNumber, password, FIRMKIND, FIRMNAME })
      if (CONNPERSON) member.profile.CONNPERSON = CONNPERSON
      bindRenewal(OPENID, member)
    },
    MA1000: ({ phoneNumber, pwd, VERIFYCODE }) => {
      const member = memberByPhone(phoneNumber)
      if (!member) throw new Refusal('该手机号尚未注册')
      checkSmsCode(phoneNumber, VERIFYCODE)
      member.password = pwd
    },
    MT1103: ({ pwd, newPwd }, { member }) => {
      if (member.password !== pwd) throw new Refusal('原密码不正确')
      member.password = newPwd
    },
    MT1125: ({ verifyCode }, { member }) => {
      checkSmsCode(member.MOVETEL, verifyCode)
      member.closed = true
    },
  },
}
