/** `$routerX`: opens and closes pages for the app, and keeps guests out of guarded ones. */
import { showToast } from '../host/dialogs'
import {
  back,
  findPage,
  isTab,
  plainRoute,
  pushPage,
  redirectPage,
  switchTab,
} from '../host/pageStack'
import type { LoadOptions } from '../host/pageStack'
import { setStored } from '../host/storage'
import { $store } from '../store'
import { $auth, withSlash } from './auth'

export interface NavigationRequest {
  /** A page's path, with or without a leading "/", which may end in a plain query after "?". */
  route?: string
  url?: string
  /** Reaches the page as the load option `params`, which it reads with `getJsonParams`. */
  query?: Record<string, unknown>
}

/** Pages that callers ask for by a former route. */
const moved: Record<string, string> = {
  'pages/fund/fund20/select-branch': 'pages/mall-r386/mine/fund/select-branch',
}

/** The page that opens when a route is asked for; null when the member stays where they are. */
export function admit(route: string): string | null {
  const page = findPage(route)
  if (!page) {
    showToast('页面不存在')
    return null
  }
  const isOpen = page.auth === false || $auth.ignore.includes(withSlash(route))
  return isOpen || $store.hasLogin ? route : $auth.loginRoute
}

function addressOf({ route, url }: NavigationRequest): string {
  const address = route ?? url ?? ''
  const plain = plainRoute(address)
  return moved[plain] ? address.replace(plain, moved[plain]) : address
}

function optionsOf({ query }: NavigationRequest): LoadOptions {
  return query ? { params: encodeURIComponent(JSON.stringify(query)) } : {}
}

export const $routerX = {
  push(request: NavigationRequest): void {
    const address = addressOf(request)
    if (isTab(address)) {
      setStored('tab-params', request.query)
      switchTab(address)
    } else pushPage(address, optionsOf(request))
  },
  redirectTo(request: NavigationRequest): void {
    redirectPage(addressOf(request), optionsOf(request))
  },
  switchTab({ route }: { route: string }): void {
    switchTab(route)
  },
  back(): void {
    back()
  },
}
