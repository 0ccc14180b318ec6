/** What is measured once when the app starts. */
import { systemInfo } from '@/host/device'

const { platform, statusBarHeight } = systemInfo()

/** "android", "ios", or the empty text. */
export const deviceName = platform
export const StatusBar = statusBarHeight
/** Height of the status bar and a page's own title bar together, in px. */
export const CustomBar = statusBarHeight + 44
/** The version of the installed app. */
export const appVersion = APP_VERSION
