/** A listing's description is HTML. It travels as Base64 in which every "+" is a space. */
import { $conf } from '@/common/config'
import { base64Encode } from '@/common/texts'

export function writeDescription(html: string): string {
  return base64Encode(html).replaceAll('+', ' ')
}

/** The HTML for the editor. Older records hold a plain text, which stays as it is. */
export function readDescription(stored?: string | null): string {
  const html = decoded(stored ?? '')
  if (html === undefined) return stored ?? ''
  return html.replace(/(<img\b[^>]*?\ssrc=["']?)(?=\/(?!\/))/gi, `$1${$conf.URL_WEB_ROOT}`)
}

const ENTITIES: Record<string, string> = { lt: '<', gt: '>', nbsp: ' ', amp: '&', quot: '"' }

/** The HTML for `RichText`: other publishing tools escape the whole description once more. */
export function shownDescription(stored?: string | null): string {
  return readDescription(stored)
    .replace(/<img\b/gi, '<img width="100%"')
    .replace(/&(lt|gt|nbsp|amp|quot);/gi, (_, name: string) => ENTITIES[name.toLowerCase()]!)
}

/** Plain words consist of Base64 letters too, but their bytes are hardly ever a text. */
function decoded(stored: string): string | undefined {
  try {
    const bytes = Uint8Array.from(atob(stored.replace(/\s/g, '+')), (byte) => byte.charCodeAt(0))
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes)
  } catch {
    return undefined
  }
}
