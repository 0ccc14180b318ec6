/**
 * Signing in with an outside account, such as one of WeChat. Whatever learns its identity stores it
 * under `bindPhoneItem` and opens the binding page. An address can't name it: a crafted link would
 * bind a stranger's account to the member who follows it.
 */
import { getStored, removeStored } from '@/host/storage'
import { finishSignIn } from '@/services/signIn/finishSignIn'
import { $api } from '@/services/trading'
import { keepOutsideAccount, outsideAccountType } from '@/store/renewal'

export interface OutsideAccount {
  openId: string
  nickName: string
  headImgSrc: string
  /** "weixin" for WeChat. */
  otherType: string
}

/** What the binding page hands to the page for a new member's password. */
export interface ProvenPhone {
  phone: string
  code: string
  captchaToken: string
}

export function accountToBind(): OutsideAccount | undefined {
  return getStored('bindPhoneItem')
}

export function forgetAccountToBind(): void {
  removeStored('bindPhoneItem')
}

/** Signs in the member to whom the account is bound; it renews the sign-in from now on. */
export async function signInWith(account: OutsideAccount): Promise<void> {
  const { openId, nickName, headImgSrc, otherType } = account
  const { TOKEN = '' } = await $api.otherLogin(openId, 'MOBILE', outsideAccountType(otherType))
  const member = await $api.swapToken(TOKEN)
  const shown = { LOGINSIGN: otherType, NICKNAME: nickName, HEADIMGSRC: headImgSrc }
  keepOutsideAccount({ ...shown, OPENID: openId })
  finishSignIn({ ...member, ...shown })
}
