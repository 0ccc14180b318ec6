/** What the rows for documents share, and how a stored file is opened. */
import { endFailure } from '@/common/failures'
import { openOutside } from '@/host/device'
import { showToast } from '@/host/dialogs'
import { openStored } from './storedFiles'
import type { FileService } from './uploads'

export interface StoredFile {
  /** What records keep of the file. */
  id: string
  /** Its name on the device that sent it; empty where the record doesn't tell. */
  name: string
}

export interface DocumentOptions {
  label: string
  required?: boolean
  /** What the member should know before choosing. */
  hint?: string
  service: FileService
  /** The kinds taken, such as "pdf"; without it every kind. */
  extensions?: readonly string[]
  /** The text with which a file is refused before it is sent. */
  refuse?: (file: File) => string | undefined
  /** Files can only be opened. */
  disabled?: boolean
  /** Offers "删除": for every file, or for those that pass a test. */
  removable?: boolean | ((file: StoredFile) => boolean)
  /** In place of "查看". */
  openText?: string
  /** In place of "上传附件". */
  uploadText?: string
  /** What a disabled row without a file says. */
  emptyText?: string
}

/** The device's choice only suggests the kinds; most phones let the member pick any other. */
export function wrongKind(fileName: string, extensions: readonly string[] = []) {
  const isTaken = (extension: string) => fileName.toLowerCase().endsWith(`.${extension}`)
  if (extensions.length === 0 || extensions.some(isTaken)) return undefined
  return `只能上传${extensions.join('、')}格式的文件`
}

/** Shows a file of any service, by what records keep of it. */
export function openDocument(service: FileService, id: string): void {
  if (service.isTrading) openStored(id).catch(endFailure)
  else if (!id || !openOutside(service.addressOf(id))) showToast('文件不存在')
}
