/** The silent renewal for the services that have none of their own: REST and files. */
import { $store } from '@/store'
import { POST, SIGN_IN_ENDED } from './http'

/**
 * Any transaction renews a sign-in that has ended, or opens the sign-in page above the member's form.
 * After a renewal `ask` runs once more, and must send the credential of that moment.
 */
export async function withRenewal<Answer>(
  ask: () => Promise<Answer>,
  hasEnded: (answer: Answer) => boolean | Promise<boolean>,
  loading = false,
): Promise<Answer> {
  const { token, userInfo } = $store
  const answer = await ask()
  if (!(await hasEnded(answer))) return answer

  await POST('MT1120', {}, { loading, quiet: true }).catch(() => {})
  if (!$store.hasLogin) return Promise.reject(SIGN_IN_ENDED)
  const { FIRMID, AUTH_TOKEN } = $store.userInfo
  const isRenewed = $store.token !== token || AUTH_TOKEN !== userInfo.AUTH_TOKEN
  return isRenewed && FIRMID === userInfo.FIRMID ? ask() : answer
}
