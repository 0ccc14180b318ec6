import { $auth } from '@/common/auth'
import { $routerX } from '@/common/router'
import { abandonCommands } from '@/host/commands'
import { reloadPage } from '@/host/pageReload'
import { backTo, pageOf } from '@/host/pageStack'
import { $api } from '@/services/trading'
import { $store } from '@/store'
import type { Member } from '@/store/member'

/**
 * The last step of every sign-in. A member whose sign-in had ended is back on the page where that
 * happened; anybody else starts at the home tab.
 */
export function finishSignIn(member: Member): void {
  const { FIRMID, token, TOKEN } = member
  // A success without the record signs nobody in.
  if (!token && !TOKEN) throw new Error('The sign-in reply holds no token')
  const wasSignedOut = !$store.hasLogin
  $store.setUserInfo(member)
  $api.clearSubCompId()

  const interrupted = wasSignedOut && FIRMID ? pageOf(FIRMID) : undefined
  if (interrupted) {
    // What it has asked for meanwhile was refused.
    if (interrupted.drawn) reloadPage(interrupted)
    backTo(interrupted)
  } else {
    abandonCommands()
    $routerX.switchTab({ route: $auth.homeRoute })
  }
}
