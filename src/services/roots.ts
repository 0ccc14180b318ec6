/**
 * Where the REST and file services stand. The settings name the servers, this table the place of
 * each service on its server. Pages read the roots for uploads, downloads and picture addresses.
 */
import { $conf, rootSetting } from '@/common/config'

const env = import.meta.env

const baseURLRzdk = rootSetting(env.VITE_FINANCE_FILE_ROOT)
const linquanRootApi = `${rootSetting(env.VITE_FOREST_RIGHT_ROOT)}/linquan`
const reqADMIN = rootSetting(env.VITE_COMPANION_ROOT)

export const roots = {
  /** Finance administration. */
  reqURLRzdk: `${rootSetting(env.VITE_FINANCE_ADMIN_ROOT)}/api`,
  /** Forest-right administration. */
  reqURLLqlz: `${rootSetting(env.VITE_FOREST_ADMIN_ROOT)}/api`,
  /** General administration: industry, associations, questions, complaints. */
  forestry: `${$conf.URL_WEB_ROOT}/api`,

  /** Finance file service; stored picture paths of financing projects follow its server's root. */
  uploadURLRzdk: `${baseURLRzdk}/lyjr`,
  baseURLRzdk,

  /** Forest-right service and its files. */
  linquanRootApi,
  uploadURLLqlz: `${linquanRootApi}/api`,

  /** The companion app's server; the pictures of its products follow `reqADMIN`. */
  kefrAdminUrl: `${reqADMIN}/app`,
  reqADMIN,
}

/** The platform's web site. Only operations ask there, so it isn't among the pages' roots. */
export const siteRoot = rootSetting(env.VITE_SITE_ROOT)

const androidPackage = env.VITE_COMPANION_ANDROID_PACKAGE
const iosScheme = env.VITE_COMPANION_IOS_SCHEME

/** The companion app on a member's phone. */
export const companionApp = {
  /** Where it is downloaded. */
  kefrAppUrl: rootSetting(env.VITE_COMPANION_APP_URL),
  /** The address that opens it, by the phone's system. */
  launchAddress: {
    android:
      androidPackage &&
      `intent:#Intent;action=android.intent.action.MAIN;package=${androidPackage};end`,
    ios: iosScheme && `${iosScheme}://`,
  },
}
