/**
 * The REST services by name, for operations that read as one line: service, method, path, record.
 * The reply's body comes back whatever its code; the page that asked judges it.
 */
import type { Code } from '@/common/codes'
import { $conf } from '@/common/config'
import { adminHttp, financingHttp } from '@/services/transports/financingHttp'
import { roots, siteRoot } from './roots'

/** A record, a list or a text, as the service has it. */
// oxlint-disable-next-line typescript/no-explicit-any
type ReplyBody = any

type Send = (path: string, record?: object) => Promise<ReplyBody>

interface Calls {
  /** A POST that covers the app while it runs. */
  command: Send
  /** A POST that doesn't. */
  query: Send
  /** A GET that doesn't cover the app. */
  get: Send
  /** A GET that does. */
  maskedGet: Send
}

function calls(client: typeof financingHttp, root: string, isForm: boolean): Calls {
  return {
    command: (path, record) => client.CMD(root, path, record, true, isForm),
    query: (path, record) => client.QUERY(root, path, record, true, isForm),
    get: (path, record) => client.GET(root, path, record, false, isForm),
    maskedGet: (path, record) => client.GET(root, path, record, true, isForm),
  }
}

/** Records go as forms, or as JSON by the calls under `json`. */
function service(client: typeof financingHttp, root: string) {
  return { ...calls(client, root, true), json: calls(client, root, false) }
}

// These add the member's credential to a record that has no `authToken` of its own.
export const financeFiles = service(financingHttp, roots.uploadURLRzdk)
export const financeAdmin = service(financingHttp, roots.reqURLRzdk)
export const forestAdmin = service(financingHttp, roots.reqURLLqlz)
export const forestRight = service(financingHttp, roots.linquanRootApi)
export const administration = service(financingHttp, roots.forestry)
export const webRoot = service(financingHttp, $conf.URL_WEB_ROOT)
export const site = service(financingHttp, siteRoot)

// These send the record as it is.
export const plainAdministration = service(adminHttp, roots.forestry)
export const companion = service(adminHttp, roots.kefrAdminUrl)

/** Makes operations that send the caller's record as it is, from a table of names and paths. */
export function requests<Name extends string>(send: Send, table: Record<Name, string>) {
  const operations = {} as Record<Name, (record?: object) => Promise<ReplyBody>>
  for (const name in table) operations[name] = (record) => send(table[name], record)
  return operations
}

/** A path with values in it, each encoded; the place of an absent one stays empty. */
export function encoded(texts: TemplateStringsArray, ...values: (Code | undefined)[]): string {
  return String.raw(texts, ...values.map((value) => encodeURIComponent(value ?? '')))
}
