/** Consents to agreements, each kept on the device under a key that the opener chooses. */
import { getStored, setStored } from '../../host/storage'

const CONSENT = '1'

/** What the app itself keeps. A link from outside must not be able to overwrite it. */
const OWN_KEYS = new Set([
  'token',
  'userInfo',
  'account',
  'localAuthorCode',
  'thirdLoginInfo',
  'isPermissionShow',
  'choosePermission',
  'isCameraApply',
  'isStorageApply',
  'permissionListener',
  'guide',
  'isAllowedPrivacy',
  'reg-agreement',
  'save-account',
  'save-pwd',
  'saveLoginInfo',
  'tab-params',
  'pageOption4agreement',
  'rawMeterialOrderItemData',
  'APPIDOBJ',
  'applicants_APPID',
  'ws-login-status',
  'im-data',
  'device-id',
])

export function mayHoldConsent(key: string): boolean {
  return key !== '' && !OWN_KEYS.has(key) && !/^IM\.session|cached-image/.test(key)
}

export function hasConsent(key: string): boolean {
  return getStored(key) === CONSENT
}

export function keepConsent(key: string): void {
  setStored(key, CONSENT)
}
