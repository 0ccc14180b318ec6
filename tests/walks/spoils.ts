/** The ways in which replies of real servers go wrong. */
import type { Request, Route } from 'playwright-core'

type Fields = Record<string, unknown>
type Spoil = (route: Route) => Promise<void>

/** The transaction code, or the path. */
export function operationOf(request: Request): string {
  const directives =
    isTransaction(request) && new URLSearchParams(request.postData()!).get('directives')
  return directives ? JSON.parse(directives)[0].api : new URL(request.url()).pathname
}

const isTransaction = (request: Request) => request.url().endsWith('/torvel-service/api')

/** Answers with the real reply after a change; a transaction's reply is the first of a list. */
const changed =
  (change: (reply: Fields) => unknown): Spoil =>
  async (route) => {
    const reply = parsed(await (await route.fetch()).text())
    const json = isTransaction(route.request()) ? [change(reply[0])] : change(reply)
    await route.fulfill({ json })
  }

function parsed(text: string) {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

function withoutData(reply: Fields): Fields {
  const { api, result, code, msg } = reply
  return { api, result, code, msg }
}

function withNullRows(value: unknown): unknown {
  if (Array.isArray(value)) return [null, ...value.map(withNullRows)]
  if (typeof value === 'string' && value.startsWith('eyJ')) return encodedWithNullRows(value)
  if (!value || typeof value !== 'object') return value
  return Object.fromEntries(Object.entries(value).map(([key, each]) => [key, withNullRows(each)]))
}

/** Pages of listings come as Base64 of their JSON text. */
function encodedWithNullRows(text: string): string {
  const page = withNullRows(parsed(Buffer.from(text, 'base64').toString()))
  return Buffer.from(JSON.stringify(page)).toString('base64')
}

export const spoils: Record<string, Spoil> = {
  refused: changed(({ api }) => ({ api, result: '999999', code: 500, msg: '服务维护中' })),
  'cut off': (route) => route.abort('connectionreset'),
  empty: (route) => route.fulfill({ body: '' }),
  'without data': changed(withoutData),
  'with a null row': changed(withNullRows),
}
