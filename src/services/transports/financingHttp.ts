/**
 * The REST clients. Whatever a service answers resolves, and the page that asked applies its own test
 * of success. Only an HTTP error and a sign-in that has ended are dealt with here.
 */
import { whileItConcerns } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import { asksToSignIn } from '@/common/replies'
import type { HttpRequest } from '@/host/http'
import { $store } from '@/store'
import { askServer } from './askServer'
import { restBody } from './restBody'
import { withRenewal } from './withRenewal'

const FORM = 'application/x-www-form-urlencoded'
const JSON_TEXT = 'application/json;charset=UTF-8'

type Data = Record<string, unknown>

interface RestCall {
  method: 'GET' | 'POST'
  url: string
  data: Data
  isForm: boolean
  loading: boolean
  headers?: Record<string, string>
}

function send<Body>(call: RestCall): Promise<Body> {
  const { AUTH_TOKEN } = $store.userInfo
  return withRenewal(
    () => exchange<Body>({ ...call, data: withPresentToken(call.data, AUTH_TOKEN) }),
    asksToSignIn,
    call.loading,
  )
}

const inText = (token: string) => `"authToken":${JSON.stringify(token)}`

/** Some services read the credential from a record that travels as a JSON text in a field. */
function withPresentToken(data: Data, former?: string): Data {
  const present = $store.userInfo.AUTH_TOKEN
  if (!former || !present || former === present) return data
  const renewed = (name: string, value: unknown) => {
    if (name === 'authToken' && value === former) return present
    return typeof value === 'string' ? value.split(inText(former)).join(inText(present)) : value
  }
  return Object.fromEntries(
    Object.entries(data).map(([name, value]) => [name, renewed(name, value)]),
  )
}

async function exchange<Body>({
  method,
  url,
  data,
  isForm,
  loading,
  headers,
}: RestCall): Promise<Body> {
  const fields = formText(data)
  const body = isForm ? fields : JSON.stringify(data)
  const call: HttpRequest = {
    method,
    url: method === 'GET' && fields ? `${url}${url.includes('?') ? '&' : '?'}${fields}` : url,
    headers: { 'Content-Type': isForm ? FORM : JSON_TEXT, ...headers },
    body: method === 'GET' ? undefined : body,
  }
  const concerns = whileItConcerns(loading && method === 'POST')
  const answer = await askServer(call, { loading, concerns })
  return restBody(url, answer) as Promise<Body>
}

/** Absent values have no place in a form; the empty text does. */
function formText(data: Data): string {
  const fields = new URLSearchParams()
  for (const [name, value] of Object.entries(data)) {
    if (value === undefined || value === null) continue
    fields.append(name, typeof value === 'object' ? JSON.stringify(value) : String(value))
  }
  return fields.toString()
}

function restClient(complete: (data: Data) => Data, headers?: Record<string, string>) {
  const call =
    (method: 'GET' | 'POST', masks: (showerror: unknown) => boolean) =>
    <Body = ServerRecord>(
      root: string,
      path: string,
      data: object = {},
      showerror?: unknown,
      isForm = true,
    ) =>
      send<Body>({
        method,
        url: root + path,
        data: complete(data as Data),
        isForm,
        loading: masks(showerror),
        headers,
      })
  return {
    /** A POST that covers the app while it runs. */
    CMD: call('POST', () => true),
    /** A POST that doesn't. */
    QUERY: call('POST', () => false),
    /** A GET that covers the app unless its fourth argument is false. */
    GET: call('GET', (showerror) => showerror !== false),
  }
}

/** Sends the member's credential as `authToken`, unless the record has one of its own. */
export const financingHttp = restClient(
  (data) => ({ authToken: $store.userInfo.AUTH_TOKEN, ...data }),
  { Accept: JSON_TEXT },
)

/** Sends the record as it is. */
export const adminHttp = restClient((data) => ({ ...data }))
