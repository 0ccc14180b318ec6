import { endFailure, isOutcomeKnown } from '@/common/failures'
import { commandsAbandoned } from '@/host/commands'
import { showDialog } from '@/host/dialogs'
import { $api } from '@/services/trading'
import { $store } from '@/store'

let isChecking = false
commandsAbandoned.on(() => (isChecking = false))

/** Whether a remembered sign-in still holds; unless the platform refuses it, it is left as it is. */
export async function checkSignIn(): Promise<void> {
  if (!$store.hasLogin || isChecking) return
  isChecking = true
  try {
    await $api.queryAccountInfo()
  } catch (reason) {
    endFailure(reason)
    // A renewal that was refused comes without a reason.
    if (reason === undefined || isOutcomeKnown(reason)) await offerSignIn()
  } finally {
    isChecking = false
  }
}

async function offerSignIn(): Promise<void> {
  if (!$store.hasLogin || $store.loging) return
  const answer = await showDialog({ title: '提示', content: '您已经退出，请重新登录' })
  if (answer === 'confirm') $store.reLogin()
}
