/**
 * The REST clients. They judge no reply: whatever body comes back resolves, and the page that asked
 * applies its own test of success.
 */
import { whileItConcerns } from '@/common/failures'
import { parseReply } from '@/common/replies'
import type { ServerRecord } from '@/common/records'
import type { HttpRequest } from '@/host/http'
import { $store } from '@/store'
import { askServer } from './askServer'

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

async function send<Body>({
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
  return parsed(answer.body) as Body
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

function parsed(text: string): unknown {
  try {
    return parseReply(text)
  } catch {
    return text
  }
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
