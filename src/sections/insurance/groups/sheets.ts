/** The spreadsheet in which a group names its households. The platform reads it and keeps the rows. */
import { same } from '@/common/codes'
import type { ServerRecord } from '@/common/records'
import { listOf } from '@/common/replies'
import { showToast } from '@/host/dialogs'
import { upload } from '@/host/http'
import { financeAnswer } from '@/sections/finance/replies'
import type { Kind } from '@/sections/insurance/dictionaries'
import { download } from '@/sections/insurance/files'
import type { Household } from '@/sections/insurance/insured'
import { $mallR386 } from '@/services/market'
import { encoded } from '@/services/rest'
import { roots } from '@/services/roots'
import { restBody } from '@/services/transports/restBody'

export const SHEET_EXTENSIONS = ['xls', 'xlsx']

const sheetType = ({ isTsInsurance }: Kind) => (isTsInsurance ? 'ts' : 'fts')

/** The rows of a record; without an id the template. */
export function exportSheet(kind: Kind, id = ''): void {
  download(encoded`/insurance/exportExcel?type=${sheetType(kind)}&id=${id}`)
}

/** Gives the rows that the record has from now on. */
export async function importSheet(kind: Kind, id: string, file: File): Promise<Household[]> {
  const url = `${roots.uploadURLRzdk}/insurance/importData`
  const sent = upload(url, file, {
    uploadImgType: SHEET_EXTENSIONS.join(),
    id,
    type: sheetType(kind),
    isInsuranceFile: 'true',
  })
  const reply = await financeAnswer(
    sent.then((answer) => restBody(url, answer)),
    ({ rows }) => Array.isArray(rows),
    '导入失败',
    (words) => showToast(words, { duration: 2500 }),
  )
  return listOf(Object(reply).rows).filter(Boolean)
}

/** The service has no mark of success here: only another code is a refusal. */
export function isDeleted({ code }: ServerRecord): boolean {
  return code === undefined || same(code, 1) || same(code, 200)
}

export async function deleteRows(id: string): Promise<void> {
  if (id) await financeAnswer($mallR386.deleteInsureBidFile(id), isDeleted, '', showToast)
}
