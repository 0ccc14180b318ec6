/**
 * The files of a finance record. An owner, such as an applicant, a holder or the form itself, keeps
 * those of all its slots and pictures in one list; a slot shows the ones that bear its flag.
 */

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
