/** Signs the member out on this device, whatever the server answers. */
import { $auth } from '../common/auth'
import { $routerX } from '../common/router'
import { clearCookies } from '../host/device'
import { $api } from '../services/trading'
import { $store } from '.'
import { dropRenewalCredentials } from './renewal'

export function logout(): void {
  // It carries the token of this moment; a failure is shown, and changes nothing here.
  $api.logout().catch(() => {})
  clearCookies()
  $store.dropSignIn()
  $store.forgetApplicant()
  dropRenewalCredentials()
  $routerX.switchTab({ route: $auth.homeRoute })
}
