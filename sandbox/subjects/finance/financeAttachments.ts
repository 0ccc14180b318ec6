/**
 * The files of loans, insurance, claims, subsidies and agencies. Each is uploaded on its own with the
 * flag of its slot; a record names the ids later and gets them as its `attachment` list.
 */
import { remembered } from '../../frame.ts'
import type { Answer, Subject } from '../../frame.ts'
import { keep, read } from '../platform/files.ts'
import { FINANCE_FILES } from './financeReplies.ts'

export interface StoredAttachment {
  attachId: string
  /** The code of the record's module, then the flag of the slot. */
  attachFixFlag: string
  attachName: string
}

interface Upload {
  flag: string
  name: string
  /** What the store of files knows it by. */
  reference: string
}

const uploads = remembered(() => new Map<string, Upload>())
/** The files of seeded records outlast a reset. */
const samples = new Map<string, Upload>()

const uploadOf = (id: unknown) => uploads.value.get(String(id)) ?? samples.get(String(id))

/** The id of a file for a seeded record; it shows the sample picture of that name. */
export function sampleUpload(flag: string, name: string, picture = 'licence'): string {
  const id = `sample-${flag}-${Buffer.from(name).toString('hex')}`
  samples.set(id, { flag, name, reference: `/SAMPLE/${picture}.jpg` })
  return id
}

/** The files that a record names, in its order: as a list of ids, or as ids joined by ",". */
export function attachmentsOf(ids: unknown, moduleCode: string): StoredAttachment[] {
  return String(ids ?? '')
    .split(',')
    .flatMap((attachId) => {
      const upload = uploadOf(attachId)
      if (!upload) return []
      return { attachId, attachFixFlag: moduleCode + upload.flag, attachName: upload.name }
    })
}

export function readAttachment(attachId: unknown): Response {
  // The pictures of financing projects are read so too, by their id in the store of files.
  return read(uploadOf(attachId)?.reference ?? attachId)
}

const receive: Answer = ({ file, attachFlag = '' }) => {
  const reference = keep(file)
  const id = `lyjr/${reference}`
  uploads.value.set(id, { flag: attachFlag, name: file.name, reference })
  return id
}

const UPLOAD_PATHS = [
  '/anon/attach',
  '/anon/discountUpload',
  '/anon/insuranceUpload',
  '/anon/pledgeUpload',
  '/anon/uploadReport',
  '/loan/creditUpload',
  '/loan/pledgeUpload',
]

const COMMITMENT_LETTER = `履约承诺书

本人（本机构）＿＿＿＿＿＿自愿以林权收益权为借款人＿＿＿＿＿＿的贷款提供质押，
承诺在贷款结清前不变更补偿资金账户，并同意以该账户内的资金优先偿还贷款本息。

承诺人（签章）：
日期：
`

export const financeAttachments: Subject = {
  paths: {
    ...Object.fromEntries(UPLOAD_PATHS.map((path) => [FINANCE_FILES + path, receive])),
    [`${FINANCE_FILES}/np/attachdownload`]: ({ attachId }) => readAttachment(attachId),
    [`${FINANCE_FILES}/loan/download`]: () =>
      new Response(COMMITMENT_LETTER, { headers: { 'content-type': 'text/plain; charset=utf-8' } }),
  },
}
