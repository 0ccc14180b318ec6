/** Signs the member out on this device, whatever the server answers. */
import { $auth } from '@/common/auth'
import { $routerX } from '@/common/router'
import { clearCookies } from '@/host/device'
import { setStored } from '@/host/storage'
import { $api } from '@/services/trading'
import { $store } from '@/store'
import { dropRenewalCredentials } from '@/store/renewal'

/** Storage key that changes with every sign-out, for other windows of the browser to see. */
export const SIGNED_OUT = 'signed-out-at'

export function logout(): void {
  // It carries the token of this moment; a failure is shown, and changes nothing here.
  $api.logout().catch(() => {})
  clearCookies()
  $store.dropSignIn()
  $store.forgetApplicant()
  dropRenewalCredentials()
  setStored(SIGNED_OUT, Date.now())
  $routerX.switchTab({ route: $auth.homeRoute })
}
