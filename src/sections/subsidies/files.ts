/** The files of a subsidy application. The application, each contract and each voucher own some. */
import { listOf } from '@/common/replies'
import { storedFiles } from '@/sections/finance/attachments/attachments'
import type { Attachment, StoredAttachment } from '@/sections/finance/attachments/attachments'

export const UPLOAD_PATH = '/anon/discountUpload'

/** What the finance services know subsidies by. */
export const MODULE_CODE = '05'

export const FLAG = {
  front: '00',
  /** Some stored applications of persons have the front of the card under this flag. */
  otherFront: '10',
  back: '08',
  licence: '07',
  creditReport: '05',
  promise: '13',
  operatorFront: '01',
  operatorBack: '09',
  authorisation: '14',
  contract: '02',
  landProof: '15',
  useProof: '06',
  acceptanceReport: '17',
  voucher: '03',
  interestStatement: '04',
}

/** Stored files. Those of another module or flag show in no row, and are sent back all the same. */
export function filesIn(attachment: unknown, flags = Object.values(FLAG)): Attachment[] {
  const isShown = (entry?: StoredAttachment) =>
    flags.some((flag) => entry?.attachFixFlag === MODULE_CODE + flag)
  return storedFiles(
    listOf<StoredAttachment>(attachment).map((entry) =>
      isShown(entry) ? entry : { ...entry, attachFixFlag: '' },
    ),
  )
}
