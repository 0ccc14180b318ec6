/**
 * The files of a finance record. An owner, such as an applicant, a holder or the form itself, keeps
 * those of all its slots and pictures in one list; a slot shows the ones that bear its flag.
 */
import { atRow } from '@/components/form/checks'

export interface Attachment {
  id: string
  name: string
  /** Two digits that name the kind of document. */
  flag: string
  /** It came with the stored record. */
  isStored?: true
}

/** A file as a stored record lists it. */
export interface StoredAttachment {
  attachId: string
  /** Two digits for the module, then the flag. */
  attachFixFlag: string
  attachName: string
}

/** A slot for one picture. */
export interface PictureSlot {
  flag: string
  label: string
  /** Of an identity card; without it the empty tile shows a sheet of paper. */
  side?: 'front' | 'back'
}

/** The slots of an identity card. `name` gives the labels: "身份证" has "身份证正面" and "身份证反面". */
export function cardSides(name: string, front: string, back: string): PictureSlot[] {
  return [
    { flag: front, label: `${name}正面`, side: 'front' },
    { flag: back, label: `${name}反面`, side: 'back' },
  ]
}

/** The list with which a reopened record begins. A file that is named twice counts once. */
export function storedFiles(attachment?: (StoredAttachment | null)[] | null): Attachment[] {
  const files = new Map<string, Attachment>()
  for (const entry of attachment ?? []) {
    if (!entry?.attachId) continue
    const id = String(entry.attachId)
    const flag = String(entry.attachFixFlag ?? '').slice(-2)
    files.set(id, { id, name: entry.attachName ?? '', flag, isStored: true })
  }
  return [...files.values()]
}

export function filesOf(files: readonly Attachment[], flag: string): Attachment[] {
  return files.filter((file) => file.flag === flag)
}

/** What a slot for one file shows. The files that it has replaced stay in the list. */
export function fileOf(files: readonly Attachment[], flag: string): Attachment | undefined {
  return filesOf(files, flag).at(-1)
}

/** What the owner sends as `uploadIds`. */
export function uploadIds(files: readonly Attachment[]): string[] {
  return files.map(({ id }) => id)
}

/** As `uploadIds`, for a service that keeps the stored files without being told. */
export function newUploadIds(files: readonly Attachment[]): string[] {
  return uploadIds(files.filter(({ isStored }) => !isStored))
}

/** The name by which a check speaks of a slot, since all slots share one field. */
export const slotName = (flag: string) => `file ${flag}`

/** The test of a check: the owner has no file in this slot. */
export function lacksFile(flag: string) {
  return atRow(
    slotName(flag),
    ({ files }: { files: readonly Attachment[] }) => !fileOf(files, flag),
  )
}
