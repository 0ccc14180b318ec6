/** The spreadsheet in which a group names its households. The platform reads it and keeps the rows. */
import { accepted, unlessRefused } from '@/common/answers'
import type { ServerRecord } from '@/common/records'
import { showToast } from '@/host/dialogs'
import { upload } from '@/host/http'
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
  const answer = await upload(url, file, {
    uploadImgType: SHEET_EXTENSIONS.join(),
    id,
    type: sheetType(kind),
    isInsuranceFile: 'true',
  })
  const reply = await accepted(
    restBody(url, answer) as Promise<ServerRecord>,
    ({ rows }) => Array.isArray(rows),
    (words) => showToast(words, { duration: 2500 }),
    '导入失败',
  )
  return reply.rows
}

export async function deleteRows(id: string): Promise<void> {
  if (id) await unlessRefused($mallR386.deleteInsureBidFile(id), showToast)
}
