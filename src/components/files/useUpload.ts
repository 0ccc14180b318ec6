import { onScopeDispose, ref } from 'vue'
import { endFailure, Refusal } from '@/common/failures'
import { showLoading, showToast } from '@/host/dialogs'
import { SIGN_IN_ENDED } from '@/services/transports/http'
import { uploadFailure } from './uploads'
import type { FileService } from './uploads'

export const BUSY = '还有个文件玩命处理中，请稍候..'

export interface UploadOptions {
  /** Opens the device's choice; it must do so at once, within the tap. */
  choose: () => Promise<File[]>
  service: () => Pick<FileService, 'send'>
  /** Makes a file ready to send, such as `preparePicture`. */
  prepare?: (file: File) => Promise<File>
  /** The text with which a file is refused before it is sent. */
  refuse?: (file: File) => string | undefined
  /** Runs for every file that the service has taken. */
  sent?: (kept: string, file: File) => unknown
  /**
   * Covers the page until the last file is there, so that no form is sent without it. With false the
   * page stays free, and shows `progress` itself.
   */
  mask?: string | false
  /** What the member reads when every file was taken. */
  toast?: string
  /** Tells what failed: in a toast, unless it says otherwise. */
  tell?: (failures: string) => unknown
}

/**
 * Choose, prepare and send, one file after the other; while they are on their way, a tap opens no
 * other choice. A refused file changes nothing and doesn't hold up the others. One toast at the end
 * tells how it went.
 */
export function useUpload(options: UploadOptions) {
  const { choose, service, prepare, refuse, sent, toast } = options
  const { mask = '上传中,请稍后...', tell = tellInToast } = options
  /** Percent of the file on its way; null while none is. */
  const progress = ref<number | null>(null)
  let uncover: (() => void) | undefined
  // Who leaves the page doesn't wait for its files.
  onScopeDispose(() => uncover?.(), true)

  async function start(): Promise<void> {
    if (progress.value !== null) return tellBusy()
    try {
      const files = await choose()
      if (files.length === 0) return
      // A choice that seemed to have been left may have brought its files first.
      if (progress.value !== null) return tellBusy()
      await sendAll(files)
    } catch (reason) {
      endFailure(reason)
    }
  }

  async function sendAll(files: File[]): Promise<void> {
    uncover = mask === false ? undefined : showLoading(mask)
    const failures = new Set<string>()
    let taken = 0
    for (const file of files) {
      try {
        await send(file)
        taken += 1
      } catch (reason) {
        failures.add(uploadFailure(reason))
        // Where no answer comes, the next file would only wait as long.
        if (!(reason instanceof Refusal)) break
      }
    }
    progress.value = null
    uncover?.()
    const reasons = [...failures].join('，')
    // No dialog stands in the way of the sign-in page.
    if (failures.has(SIGN_IN_ENDED)) tellInToast(reasons)
    else if (taken === 0) tell(reasons)
    else if (reasons) tell(`已上传${taken}个，${files.length - taken}个失败：${reasons}`)
    else if (toast) showToast(toast)
  }

  async function send(chosen: File): Promise<void> {
    if (chosen.size === 0) throw new Refusal('不能上传空文件')
    progress.value = 0
    const file = prepare ? await prepare(chosen) : chosen
    const refusal = refuse?.(file)
    if (refusal) throw new Refusal(refusal)
    const kept = await service().send(file, (part) => (progress.value = Math.floor(part * 100)))
    await sent?.(kept, file)
  }

  return { start, progress }
}

const tellBusy = () => showToast(BUSY, { duration: 2000 })

function tellInToast(failures: string): void {
  showToast(failures, { duration: 2500 })
}
