/**
 * What a sign-in leaves on this device, so that it can be renewed without the member: the code of the
 * device, or the outside account that signed in. Never both.
 */
import { getStored, removeStored, setStored } from '@/host/storage'

interface OutsideAccount {
  OPENID?: string
  /** "weixin" for WeChat. */
  LOGINSIGN?: string
  NICKNAME?: string
  HEADIMGSRC?: string
}

export interface RenewalCredential {
  key: string
  type: string
  /** What only the outside account knows of the member. */
  account?: Omit<OutsideAccount, 'OPENID'>
}

export function keepDeviceCode(code: string): void {
  removeStored('thirdLoginInfo')
  setStored('localAuthorCode', code)
}

export function keepOutsideAccount(account: OutsideAccount): void {
  removeStored('localAuthorCode')
  setStored('thirdLoginInfo', [account])
}

/** With these left behind, the next expired request would sign a former member in again. */
export function dropRenewalCredentials(): void {
  removeStored('localAuthorCode')
  removeStored('thirdLoginInfo')
}

export function renewalCredential(): RenewalCredential | undefined {
  const deviceCode = getStored<string>('localAuthorCode')
  if (deviceCode) return { key: deviceCode, type: 'AUTH' }
  const outside = getStored<OutsideAccount[]>('thirdLoginInfo')?.[0]
  if (!outside?.OPENID) return undefined
  const { OPENID, LOGINSIGN, NICKNAME, HEADIMGSRC } = outside
  return {
    key: OPENID,
    type: outsideAccountType(LOGINSIGN),
    account: { LOGINSIGN, NICKNAME, HEADIMGSRC },
  }
}

/** The kind of an outside account as the server names it. */
export function outsideAccountType(sign?: string): string {
  return sign === 'weixin' ? 'WX' : ''
}
