/** HTML from servers and members, made safe to show. Only the component `RichText` needs it. */
import DOMPurify from 'dompurify'
import { $conf } from './config'

const cleaner = DOMPurify(window)

cleaner.setConfig({
  ALLOWED_TAGS:
    `a abbr address article aside b big blockquote br caption center cite code col colgroup dd del
    div dl dt em figcaption figure font footer h1 h2 h3 h4 h5 h6 header hr i img ins label li main
    mark nav ol p pre q rp rt ruby s section small span strike strong sub sup table tbody td tfoot th
    thead tr tt u ul`.split(/\s+/),
  ALLOWED_ATTR:
    `align alt bgcolor border cellpadding cellspacing class color colspan dir face height href
    rowspan size span src start style title valign width`.split(/\s+/),
  ALLOW_DATA_ATTR: false,
  ALLOW_ARIA_ATTR: false,
  // http, https, or no scheme at all
  ALLOWED_URI_REGEXP: /^(?:https?:|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i,
})

// The cleaner lets embedded pictures pass, whatever the addresses allowed above.
cleaner.addHook('uponSanitizeAttribute', (_element, attribute) => {
  if (/^\s*data:/i.test(attribute.attrValue)) attribute.keepAttr = false
})

export function parseRichText(html: string): string {
  const prepared = html
    .replaceAll('<img', "<img style='display:block' class='imgWidth'")
    .replaceAll('font-family:"', 'font-family:')
    .replace(/(\ssrc=["']?)(?=\/file\/upload\/)/gi, `$1${$conf.URL_WEB_ROOT}`)
  return cleaner.sanitize(prepared)
}
