/** Asks for a newer version of the app and offers it to the member. */
import { same } from '@/common/codes'
import { $conf } from '@/common/config'
import { appVersion, deviceName } from '@/common/launch'
import { isWebAddress, openOutside } from '@/host/device'
import { hideToast, showDialog, showToast } from '@/host/dialogs'
import { POST } from '@/services/transports/http'

interface Package {
  /** Where it can be downloaded. */
  file: string
  version: string
  /** What is new. */
  remark: string
  force?: number | string
}

interface VersionReply {
  /** "0" the installed version is the latest, "1" a package is offered. */
  code?: string
  data?: Package
}

/** What an installer of the phone wants to know; the browser's is `installUpdate`. */
interface Update {
  platform: 'android'
  updateContent: string
  downUrl: string
  version: string
  force: boolean
  mainColor: string
}

/** After a failure Android phones ask once more, for the whole package. */
const SECOND_TRY = 1500

/** With `show` the member sees that the app asks, and always reads what came of it. */
export async function updateApp(show: boolean): Promise<void> {
  const onAndroid = deviceName === 'android'
  const kind = onAndroid
    ? { tp: 'A', flag: `${$conf.APP_FLAG}-wgt` }
    : { tp: 'I', flag: $conf.APP_FLAG }
  if (show) showToast('查询版本更新...', { icon: 'loading', duration: 0 })
  let offer: Package | undefined
  try {
    offer = await newerVersion(kind, show)
  } catch {
    if (onAndroid) setTimeout(offerWholePackage, SECOND_TRY, show)
    else tellNoAnswer(show)
    return
  }
  if (!offer) return
  if (onAndroid && !isSamePackage(offer.version)) await offerWholePackage(show)
  else await installUpdate(updateFrom(offer))
}

async function offerWholePackage(show: boolean): Promise<void> {
  const kind = { tp: 'A', flag: $conf.APP_FLAG }
  const offer = await newerVersion(kind, show).catch(() => tellNoAnswer(show))
  if (offer) await installUpdate(updateFrom(offer))
}

function tellNoAnswer(show: boolean): undefined {
  if (show) showToast('暂时无法查询版本，请稍后再试', { duration: 3000 })
}

/** Nothing when the installed version is the latest; it rejects when the answer doesn't tell. */
async function newerVersion(
  kind: { tp: string; flag: string },
  show: boolean,
): Promise<Package | undefined> {
  const params = { ...kind, ver: appVersion }
  const { code, data } = await POST<VersionReply>('MO0024', params, { showerror: show }).finally(
    () => show && hideToast(),
  )
  if (same(code, 0) || data?.version === appVersion) {
    if (show) showToast('您已安装最新版本', { duration: 3000 })
    return undefined
  }
  if (same(code, 1) && data?.version && isWebAddress(data.file ?? '')) return data
  throw new Error('The answer offers no package that can be downloaded')
}

/** Versions that begin alike differ in their resources alone. */
function isSamePackage(version: string): boolean {
  return version.slice(0, 3) === appVersion.slice(0, 3)
}

function updateFrom({ remark, file, version, force }: Package): Update {
  return {
    platform: 'android',
    updateContent: remark,
    downUrl: file,
    version,
    force: ![0, '0', ''].includes(force ?? 1),
    mainColor: 'FF5B78',
  }
}

/**
 * A browser can't install anything: it opens the download, and the member goes on with the app as it
 * is. The next start asks again.
 */
async function installUpdate(update: Update): Promise<void> {
  const answer = await showDialog({
    title: `发现新版本 ${update.version}`,
    content: update.updateContent,
    confirmText: '立即更新',
    cancelText: '以后再说',
    showCancel: !update.force,
    dismissible: !update.force,
  })
  if (answer === 'confirm') openOutside(update.downUrl)
}
