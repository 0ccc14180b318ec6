/** SMS codes, which nobody receives: `/sandbox/sms` tells the last one of a phone. */
import { randomInt, randomUUID } from 'node:crypto'
import { Refusal, remembered } from '../../frame.ts'
import type { Subject } from '../../frame.ts'
import { checkCaptcha } from './captcha.ts'

const codes = remembered(() => new Map<string, string>())
/** Phones that have shown their code, by the token that proves it. */
const proven = remembered(() => new Map<string, string>())

function sendCode(phone: string): void {
  codes.value.set(phone, String(randomInt(1_000_000)).padStart(6, '0'))
}

/** Refuses a wrong code; a right one is used up. */
export function checkSmsCode(phone: string, code: unknown): void {
  if (!code || codes.value.get(phone) !== String(code))
    throw new Refusal('短信验证码不正确或已过期')
  codes.value.delete(phone)
}

export function isProven(phone: string, token: string): boolean {
  return proven.value.get(token) === phone
}

export const smsCodes: Subject = {
  transactions: {
    MT1301: ({ phoneNumber, CAPTCHA, CAPTCHA_TOKEN }) => {
      checkCaptcha(CAPTCHA_TOKEN, CAPTCHA)
      sendCode(phoneNumber)
    },
    PA9998: ({ USERNAME, VERIFYCODE, CAPTCHA_TOKEN }) => {
      checkCaptcha(CAPTCHA_TOKEN, VERIFYCODE)
      sendCode(USERNAME)
    },
    MT1302: ({ phoneNumber, verifyCode }) => {
      checkSmsCode(phoneNumber, verifyCode)
      const VERIFYCODE_TOKEN = randomUUID()
      proven.value.set(VERIFYCODE_TOKEN, phoneNumber)
      return { VERIFYCODE_TOKEN }
    },
  },
  paths: {
    '/sandbox/sms': ({ phone }) => Response.json(codes.value.get(phone) ?? ''),
  },
}
