import { $auth } from '@/common/auth'
import { $routerX } from '@/common/router'
import { $api } from '@/services/trading'
import { $store } from '@/store'
import type { Member } from '@/store/member'

/** The last step of every sign-in: the member record is kept and the home tab opens. */
export function finishSignIn(member: Member): void {
  $store.setUserInfo(member)
  $api.clearSubCompId()
  $routerX.switchTab({ route: $auth.homeRoute })
}
