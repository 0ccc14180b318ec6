/** Signs the member out on this device at once, and at the server as soon as that can be reached. */
import { $auth } from '@/common/auth'
import { isOutcomeKnown } from '@/common/failures'
import { $routerX } from '@/common/router'
import { abandonCommands } from '@/host/commands'
import { clearCookies } from '@/host/device'
import { getStored, setStored } from '@/host/storage'
import { $api } from '@/services/trading'
import { $store } from '@/store'
import { dropRenewalCredentials } from '@/store/renewal'

/** Storage key that changes with every sign-out, for other windows of the browser to see. */
export const SIGNED_OUT = 'signed-out-at'

/** Storage key of the tokens that the server still takes, though their members have signed out. */
const DUE = 'sign-outs-due'

const dueTokens = () => getStored<string[]>(DUE) ?? []

export function logout(): void {
  const { token } = $store
  abandonCommands()
  if (token) {
    setStored(DUE, [...dueTokens(), token])
    void signOutAtServer(token)
  }
  clearCookies()
  $store.dropSignIn()
  $store.forgetApplicant()
  dropRenewalCredentials()
  setStored(SIGNED_OUT, Date.now())
  $routerX.switchTab({ route: $auth.homeRoute })
}

/** Sends the sign-outs that haven't reached the server yet. */
export async function catchUpSignOuts(): Promise<void> {
  await Promise.all(dueTokens().map(signOutAtServer))
}

async function signOutAtServer(token: string): Promise<void> {
  const isAnswered = await $api.logout(token).then(() => true, isOutcomeKnown)
  if (!isAnswered) return
  const left = dueTokens().filter((other) => other !== token)
  setStored(DUE, left.length > 0 ? left : undefined)
}
