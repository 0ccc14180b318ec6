/** The rows for pictures and documents in the tables of a finance form. */
import AttachmentPictures from './AttachmentPictures.vue'
import AttachmentRow from './AttachmentRow.vue'
import type { PictureSlot } from './attachments'

/** Rows whose files go to this path of the finance file service. */
export function fileRows(path: string) {
  return {
    pictures: (pictures: PictureSlot[], tap: 'replace' | 'preview' = 'replace') => ({
      field: 'files' as const,
      control: AttachmentPictures,
      props: { path, pictures, tap },
      star: true,
    }),
    documents: (label: string, flag: string) => ({
      label: `${label}：`,
      field: 'files' as const,
      control: AttachmentRow,
      props: { path, flag, openText: '预览' },
      star: true,
    }),
  }
}
