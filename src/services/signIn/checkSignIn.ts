import { endFailure } from '@/common/failures'
import { showDialog } from '@/host/dialogs'
import { HttpFailure } from '@/host/http'
import { $api } from '@/services/trading'
import { $store } from '@/store'

let isChecking = false

/** Whether a remembered sign-in still holds; without an answer it is left as it is. */
export async function checkSignIn(): Promise<void> {
  if (!$store.hasLogin || isChecking) return
  isChecking = true
  try {
    await $api.queryAccountInfo()
  } catch (reason) {
    endFailure(reason)
    if (!(reason instanceof HttpFailure)) await offerSignIn()
  } finally {
    isChecking = false
  }
}

async function offerSignIn(): Promise<void> {
  const answer = await showDialog({ title: '提示', content: '您已经退出，请重新登录' })
  if (answer === 'confirm') $store.reLogin()
}
