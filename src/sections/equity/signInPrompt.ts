import { $auth } from '@/common/auth'
import { $routerX } from '@/common/router'
import { showDialog } from '@/host/dialogs'
import { $store } from '@/store'

/** Does it for a member. A guest is offered the sign-in page. */
export async function whenSignedIn(run: () => unknown): Promise<void> {
  if ($store.hasLogin) return void (await run())
  const answer = await showDialog({ title: '提示', content: '未登录，请登录' })
  if (answer === 'confirm') $routerX.push({ route: $auth.loginRoute })
}
