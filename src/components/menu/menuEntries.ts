/** Menus are tables of entries; a grid or a list draws them and `openEntry` follows them. */
import { $auth } from '@/common/auth'
import { $routerX } from '@/common/router'
import type { NavigationRequest } from '@/common/router'
import { $store } from '@/store'

export interface MenuEntry {
  title: string
  /** The picture's name below the static folder of its page. */
  icon: string
  opens: NavigationRequest | 'companionApp'
  /** The page itself asks guests to sign in; otherwise the router decides. */
  asksSignIn?: boolean
}

export function openEntry(
  { opens, asksSignIn }: Pick<MenuEntry, 'opens' | 'asksSignIn'>,
  showCompanionApp?: () => unknown,
): void {
  if (asksSignIn && !$store.hasLogin) $routerX.push({ route: $auth.loginRoute })
  else if (opens === 'companionApp') showCompanionApp?.()
  else $routerX.push(opens)
}
