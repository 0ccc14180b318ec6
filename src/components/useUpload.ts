import { computed, ref } from 'vue'
import { showToast } from '../host/dialogs'
import { uploadFailure } from './uploads'
import type { FileService } from './uploads'

export const BUSY = '还有个文件玩命处理中，请稍候..'

export interface UploadOptions {
  /** Opens the device's choice; it must do so at once, within the tap. */
  choose: () => Promise<File[]>
  service: () => FileService
  /** Makes a file ready to send, such as `compressImage`. */
  prepare?: (file: File) => Promise<File>
  /** The text with which a file is refused before it is sent. */
  refuse?: (file: File) => string | undefined
  /** Runs for every file that the service has taken. */
  sent: (kept: string, file: File) => unknown
}

/**
 * Choose, prepare and send, one file after the other. Until the last has been answered a further tap
 * only gets a toast; a refused file is told with the service's words and changes nothing.
 */
export function useUpload({ choose, service, prepare, refuse, sent }: UploadOptions) {
  /** Percent of the file on its way; null while none is. */
  const progress = ref<number | null>(null)

  async function start(): Promise<void> {
    if (progress.value !== null) return showToast(BUSY, { duration: 2000 })
    const files = await choose()
    if (files.length === 0) return
    try {
      for (const file of files) await send(file)
    } catch (reason) {
      showToast(uploadFailure(reason), { duration: 2500 })
    } finally {
      progress.value = null
    }
  }

  async function send(chosen: File): Promise<void> {
    progress.value = 0
    const file = prepare ? await prepare(chosen) : chosen
    const refusal = refuse?.(file)
    if (refusal) return showToast(refusal, { duration: 2000 })
    const kept = await service().send(file, (part) => (progress.value = Math.floor(part * 100)))
    await sent(kept, file)
  }

  return { start, progress, busy: computed(() => progress.value !== null) }
}
