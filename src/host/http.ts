/** Requests to the servers. An answer of any status is an answer; only silence is a failure. */
import { unlessAbandoned } from './commands'

/** How long an answer or the next piece of a file may take, in ms. */
const TIMEOUT = 60_000

export interface HttpRequest {
  url: string
  method?: 'GET' | 'POST'
  headers?: Record<string, string>
  body?: string | FormData
  /** Told the part that has been sent, from 0 to 1. */
  onProgress?: (part: number) => void
}

export interface HttpAnswer<Body> {
  status: number
  body: Body
}

/** No answer came. `errMsg` is "request:fail timeout" or `ABORTED`. */
export class HttpFailure extends Error {
  readonly errMsg: string

  constructor(errMsg: string) {
    super()
    this.errMsg = errMsg
  }
}

export const ABORTED = 'request:fail abort statusCode:-1'

export function request(options: HttpRequest): Promise<HttpAnswer<string>> {
  return send(options, 'text')
}

/** Sends a file as multipart form data under the field name `part`. It may take as long as it moves. */
export function upload(
  url: string,
  file: File,
  fields: Record<string, string> = {},
  onProgress: (part: number) => void = () => {},
  part = 'file',
): Promise<HttpAnswer<string>> {
  const body = new FormData()
  for (const [name, value] of Object.entries(fields)) body.append(name, value)
  body.append(part, file, file.name)
  return send({ url, method: 'POST', body, onProgress }, 'text')
}

export function download(url: string): Promise<HttpAnswer<Blob>> {
  return send({ url }, 'blob')
}

function send(options: HttpRequest, type: 'text'): Promise<HttpAnswer<string>>
function send(options: HttpRequest, type: 'blob'): Promise<HttpAnswer<Blob>>
function send(
  { url, method = 'GET', headers = {}, body, onProgress }: HttpRequest,
  type: 'text' | 'blob',
): Promise<HttpAnswer<unknown>> {
  const answered = new Promise<HttpAnswer<unknown>>((resolve, reject) => {
    const call = new XMLHttpRequest()
    let failure = ABORTED
    let timer: ReturnType<typeof setTimeout>
    /** Long uploads on slow networks are fine as long as something moves. */
    const expectProgress = () => {
      clearTimeout(timer)
      timer = setTimeout(() => {
        failure = 'request:fail timeout'
        call.abort()
      }, TIMEOUT)
    }
    call.open(method, url)
    call.responseType = type
    for (const [name, value] of Object.entries(headers)) call.setRequestHeader(name, value)
    // Listening to the upload makes a browser ask other servers first whether it may.
    if (onProgress) {
      call.upload.onprogress = ({ loaded, total }) => {
        expectProgress()
        onProgress(total > 0 ? loaded / total : 0)
      }
    }
    call.onprogress = expectProgress
    call.onload = () => resolve({ status: call.status, body: call.response })
    call.onerror = call.onabort = () => reject(new HttpFailure(failure))
    call.onloadend = () => clearTimeout(timer)
    expectProgress()
    call.send(body)
  })
  return unlessAbandoned(answered)
}
