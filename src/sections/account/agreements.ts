/** The platform's agreements, and the way to the page that shows one. */
import { isOnlySpace } from '@/common/blank'
import { $conf } from '@/common/config'
import { endFailure } from '@/common/failures'
import { $routerX } from '@/common/router'
import { setStored } from '@/host/storage'
import { $api } from '@/services/trading'

export interface Agreement {
  title: string
  /** The web page that is shown while there is no text. */
  url: string
  html?: string
}

const pageOf = (file: string) => `${$conf.URL_WEB_ROOT}/hybrid/html/${file}.html`

export const REGISTRATION: Agreement = { title: '用户注册协议', url: pageOf('market-entry') }
export const PRIVACY: Agreement = { title: '隐私政策', url: pageOf('privacy-policies') }

/** Both agreements at once; their texts follow when the server has sent them. */
export function loadAgreements() {
  const registration = { ...REGISTRATION }
  const privacy = { ...PRIVACY }
  void loadText(registration, '101')
  void loadText(privacy, '102')
  return { registration, privacy }
}

async function loadText(agreement: Agreement, id: string): Promise<void> {
  try {
    const { html } = await $api.getRegAgreement(id)
    if (!isOnlySpace(html)) agreement.html = html
  } catch (reason) {
    endFailure(reason)
  }
}

/** The text is too long for page parameters, so it travels in the app's storage. */
export function openAgreement({ title, url, html = '' }: Agreement): void {
  setStored('pageOption4agreement', { html })
  $routerX.push({ route: '/pages/agreement', query: { title, url } })
}
