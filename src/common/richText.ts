/** HTML from servers and members, made safe to show and to edit. */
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

/** What is edited is saved again, so it loses only what could act on the app or pose as a part of it. */
const editorsCleaner = DOMPurify(window)
editorsCleaner.setConfig({
  FORBID_TAGS: ['style', 'form', 'input', 'textarea', 'select', 'button', 'dialog'],
  ADD_ATTR: ['target'],
})

/** The server names its own files without its address. */
const OWN_FILE = /(\ssrc=["']?)(\/file\/upload\/[^"'\s>&]*)/gi
const withRoots = (html: string) => html.replace(OWN_FILE, `$1${$conf.URL_WEB_ROOT}$2`)

/** Only attributes follow a tag's name, so "A<B 级，C>D" holds none. */
const TAG = /<\/?[a-z][a-z\d:]*(\s+[a-z][^<]*|\s*\/?)>/i

/** A text without tags keeps its breaks and signs. Entities stay: one edited line has no tags either. */
function asHtml(text: string): string {
  if (TAG.test(text)) return text
  return text
    .replace(/&(?!#?\w+;)/g, '&amp;')
    .replace(/</g, '&lt;')
    .replace(/\r?\n/g, '<br>')
}

export function parseRichText(html: string): string {
  const prepared = asHtml(html)
    .replaceAll('<img', "<img style='display:block' class='imgWidth'")
    .replaceAll('font-family:"', 'font-family:')
  return cleaner.sanitize(withRoots(prepared))
}

export function editableText(stored: string): string {
  return editorsCleaner.sanitize(withRoots(asHtml(stored)))
}

/** What the editor has made of a stored text, with its files named as they were. */
export function editedText(html: string, stored: string): string {
  return [...stored.matchAll(OWN_FILE)].reduce(
    (text, [, , path]) => text.replaceAll(`src="${$conf.URL_WEB_ROOT}${path}`, `src="${path}`),
    html,
  )
}
