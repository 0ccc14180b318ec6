/** `$routerX`: opens and closes pages for the app. */
import { back, isTab, pushPage, redirectPage, switchTab } from '@/host/pageStack'
import type { LoadOptions } from '@/host/pageStack'
import { setStored } from '@/host/storage'

export interface NavigationRequest {
  /** A page's path, with or without a leading "/", which may end in a plain query after "?". */
  route?: string
  url?: string
  /** Reaches the page as the load option `params`, which it reads with `getJsonParams`. */
  query?: Record<string, unknown>
}

function addressOf({ route, url }: NavigationRequest): string {
  return route ?? url ?? ''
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

/** Opens the pages of a folder by their last names, with a parameter record if one is given. */
export function openerOf(folder: string) {
  return (page: string, query?: NavigationRequest['query']): void =>
    $routerX.push({ route: `${folder}/${page}`, query })
}
