/** Signs the member out on this device, whatever the server answers. */
import { $auth } from '../common/auth'
import { $routerX } from '../common/router'
import { clearCookies } from '../host/device'
import { removeStored } from '../host/storage'
import { $api } from '../services/trading'
import { $store } from '.'

export function logout(): void {
  // It carries the token of this moment; a failure is shown, and changes nothing here.
  $api.logout().catch(() => {})
  clearCookies()
  $store.dropSignIn()
  $store.forgetApplicant()
  // With these left behind, the next expired request of a guest would sign the old member in.
  removeStored('localAuthorCode')
  removeStored('thirdLoginInfo')
  $routerX.switchTab({ route: $auth.homeRoute })
}
