import { $auth, withSlash } from '@/common/auth'
import { showToast } from '@/host/dialogs'
import { startPageStack } from '@/host/pageStack'
import { $store } from '@/store'
import { movedPages, outsidePages, pages, tabs } from './pageTable'

/** Opens what the address asks for, and from then on keeps guests out of guarded pages. */
export function openFirstPage(): void {
  startPageStack({
    pages: [...pages, ...outsidePages],
    tabs,
    homeRoute: $auth.homeRoute,
    loginRoute: $auth.loginRoute,
    member: () => $store.userInfo.FIRMID ?? '',
    moved: movedPages,
    // The guard's table doesn't hold the outside pages, which say for themselves.
    admits: ({ route, auth }) =>
      $store.hasLogin || auth === false || $auth.ignore.includes(withSlash(route)),
    onUnknown: () => showToast('页面不存在'),
  })
}
