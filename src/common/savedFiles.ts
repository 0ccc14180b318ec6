/**
 * What the files that the app keeps on the device take up, and clearing them.
 * No page uses it.
 */
import { showLoading, showToast } from '@/host/dialogs'
import { savedFiles } from '@/host/savedFiles'
import { removeStored, storedKeys } from '@/host/storage'

/** The mark of the storage keys that lead from a picture's address to its saved file. */
const PICTURE_KEY = 'cached-image'

/** Each unit takes over at a tenth of its size. */
const SIZES = [
  [1024 ** 3, 'GB'],
  [1024 ** 2, 'MB'],
  [1024, 'KB'],
] as const

export function byteConvert(bytes: number): string {
  const [size, unit] = SIZES.find(([least]) => bytes >= least / 10) ?? [1, 'B']
  return `${Math.round((bytes / size) * 100) / 100}${unit}`
}

export async function getSavedFilesSize(): Promise<string> {
  try {
    const files = await savedFiles.list()
    return byteConvert(files.reduce((sum, file) => sum + file.size, 0))
  } catch (failure) {
    console.log('err: ', failure)
    return '未知'
  }
}

export async function clearSavedFiles(): Promise<void> {
  const release = showLoading('操作中...')
  try {
    const files = await savedFiles.list()
    if (files.length === 0) return showToast('无缓存可清')
    for (const key of storedKeys()) if (key.includes(PICTURE_KEY)) removeStored(key)
    const removals = await Promise.allSettled(files.map((file) => savedFiles.remove(file.path)))
    if (removals.every((removal) => removal.status === 'fulfilled')) {
      showToast('已清除全部缓存', { icon: 'success' })
    } else showToast('部分缓存未能清除，请重试')
  } catch (failure) {
    console.log('err: ', failure)
  } finally {
    release()
  }
}
