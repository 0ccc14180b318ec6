/** What happens as the page 银行签约 opens, besides reading banks and signing. */
import { same } from '@/common/codes'
import { tellInDialog } from '@/common/failures'
import { $routerX } from '@/common/router'
import { isOnTop } from '@/host/pageHooks'
import type { OpenPage } from '@/host/pageStack'
import { $api } from '@/services/trading'
import { $store } from '@/store'

/**
 * Takes over a sign-in that an address has brought, if it is the member's own. With a stranger's, a
 * crafted link would have them bind their card to that account.
 */
export async function adoptOwnToken(token: string): Promise<void> {
  const member = await $api.tokenGetUserInfo(token)
  const isOwn = member.FIRMID && same(member.FIRMID, $store.userInfo.FIRMID)
  if (isOwn && (member.token || member.TOKEN)) $store.setUserInfo(member)
}

/** The bank needs a profile that is complete and not under review. */
export async function turnAwayWithoutProfile(page: OpenPage): Promise<void> {
  const { essentialInfo } = await $api.queryAccountInfo()
  if (!isOnTop(page)) return
  if (same(essentialInfo?.isPerfect, 1)) {
    await tellInDialog('请先进行完善资料，再进行签约！')
    if (isOnTop(page)) $routerX.redirectTo({ route: '/pages/mall-r386/mine/my-info' })
  } else if (same(essentialInfo?.CHECKFLAG, 1)) {
    await tellInDialog('您提交的资料正在审批，请等待！')
    if (isOnTop(page)) $routerX.back()
  }
}
