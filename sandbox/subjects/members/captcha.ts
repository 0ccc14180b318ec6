/** The picture captcha: four digits that count once. */
import { randomInt, randomUUID } from 'node:crypto'
import { Refusal, remembered } from '../../frame.ts'
import type { Subject } from '../../frame.ts'

/**
 * The expected digits by token, from the moment MT1002 hands out the token until checkCaptcha
 * consumes it.
 */
const texts = remembered(() => new Map<string, string>())

/** Refuses a wrong text. The captcha is used up either way. */
export function checkCaptcha(token: string, text: unknown): void {
  // Read before the deletion, so that the text can still be compared once the token is gone. A
  // second try with the same token finds nothing and is refused.
  const right = texts.value.get(token)
  texts.value.delete(token)
  if (!right || right !== String(text)) throw new Refusal('图形验证码不正确，请重新输入')
}

/**
 * Looks without using up the captcha, so the picture can be loaded again before the check.
 */
function textOf(token: string): string {
  const text = texts.value.get(token)
  if (!text) throw new Refusal('图形验证码已失效', '404')
  return text
}

/**
 * The upper bound of randomInt is exclusive: heights run from 6 to 34, within the 40 of the
 * picture.
 */
const height = () => randomInt(6, 35)

/** Digits at slight angles behind two lines. */
function picture(text: string): Response {
  const digits = [...text].map((digit, index) => {
    // Centres of the four digits: 20, 43, 66 and 89 across a width of 110.
    const x = 20 + index * 23
    return `<text x="${x}" y="${randomInt(27, 34)}" rotate="${randomInt(-18, 19)}">${digit}</text>`
  })
  const lines = ['#9bc7a4', '#b9c2d8'].map(
    (colour) => `<path d="M0 ${height()}Q55 ${height()} 110 ${height()}" stroke="${colour}"/>`,
  )
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 110 40" width="110" height="40">
    <rect width="110" height="40" fill="#f1f6f2"/>
    <g fill="none" stroke-width="2">${lines.join('')}</g>
    <g font-family="sans-serif" font-size="27" font-weight="700" fill="#26704a" text-anchor="middle">
      ${digits.join('')}
    </g>
  </svg>`
  return new Response(svg, {
    headers: { 'content-type': 'image/svg+xml', 'cache-control': 'no-store' },
  })
}

export const captcha: Subject = {
  transactions: {
    MT1002: () => {
      const CAPTCHA_TOKEN = randomUUID()
      // Kept as a string with leading zeros, so 42 becomes "0042" and there are always four digits
      // to draw and compare.
      texts.value.set(CAPTCHA_TOKEN, String(randomInt(10_000)).padStart(4, '0'))
      return { CAPTCHA_TOKEN }
    },
  },
  paths: {
    '/platform/torvel-service/captcha': ({ value }) => picture(textOf(value)),
    '/sandbox/captcha': ({ token }) => Response.json(textOf(token)),
  },
}
