import { Refusal, silently } from '@/common/failures'
import { $store } from '@/store'

/**
 * What a list of the member's own things is asked by. Without it a service would answer with
 * everybody's, so the list fails instead; who isn't signed in meets the sign-in page.
 */
export function ownKey(field: 'AUTH_TOKEN' | 'userId' | 'FIRMID' = 'AUTH_TOKEN'): string {
  const key = $store.userInfo[field]
  if (key) return key
  if (!$store.hasLogin) $store.reLogin()
  throw new Refusal('请重新登录后查看', $store.hasLogin ? undefined : silently)
}
