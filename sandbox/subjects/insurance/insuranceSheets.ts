/** The spreadsheets in which a group names its households: template, import, export and deletion. */
import { newId, Refusal } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { FINANCE_FILES } from '../finance/financeReplies.ts'
import { isSpecialty } from './insuranceProducts.ts'
import { productOf, sum } from './insuranceRecords.ts'
import { changeable, insuranceById } from './insurances.ts'
import { sampleHousehold } from './sampleInsurances.ts'

const SPECIALTY = 'ts'

/** The library is large, and few walks through the sandbox need it. */
const spreadsheets = () => import('@e965/xlsx')

/** The field of each column with its head, in the order of the sheet. */
function columnsOf(type: unknown): [field: string, head: string][] {
  const ofForest = { MAIN_PROJECT: '保险标的项目', MAIN_AREA: '投保面积(亩)' }
  const ofSpecialty = {
    MAIN_PROJECT: '主险保险标的项目',
    FJ_PROJECT: '附件险A保险标的项目',
    FJT_PROJECT: '附件险B保险标的项目',
    MAIN_AREA: '主险拟投保面积(亩)',
    FJ_AREA: '附件险A拟投保面积(亩)',
    FJT_AREA: '附件险B拟投保面积(亩)',
  }
  return Object.entries({
    NAME: '被保险人名称',
    ZJTYPE: '证件类型',
    CARDNUMBER: '证件号码',
    PKBS: '贫困标识',
    LXFS: '联系方式',
    TBLAREA: '权证类型',
    GYLAREA: '权证编号',
    ZL: '坐落',
    SPLAREA: '宗地号(单元号)',
    AREA: '宗地面积(亩)',
    ...(type === SPECIALTY ? ofSpecialty : ofForest),
    BANK_ACCOUNT: '银行账号',
    BANK_NAME: '开户行',
    SIGNATURE: '农户签字',
  })
}

/** Without an id it is the template, whose three sample rows can be imported as they come. */
async function exportSheet({ id, type }: Params): Promise<Response> {
  const record = id ? insuranceById(id) : undefined
  const kind = type ?? (record && isSpecialty(productOf(record)) ? SPECIALTY : 'fts')
  const rows =
    record?.households ?? [0, 1, 2].map((row) => sampleHousehold(row, kind === SPECIALTY))
  const columns = columnsOf(kind)
  const { utils, write } = await spreadsheets()
  const sheet = utils.aoa_to_sheet([
    columns.map(([, head]) => head),
    ...rows.map((row) => columns.map(([field]) => String(row[field] ?? ''))),
  ])
  sheet['!cols'] = columns.map(() => ({ wch: 22 }))
  const name = encodeURIComponent(`团体投保清单${record?.INSURANCENO ?? '模板'}.xlsx`)
  return new Response(write(utils.book_new(sheet, '清单'), { type: 'array', bookType: 'xlsx' }), {
    headers: {
      'content-type': 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
      'content-disposition': `attachment; filename*=UTF-8''${name}`,
    },
  })
}

/** The lines of a file's first sheet. The library takes any text for a sheet, but no broken one. */
async function linesOf(file: unknown): Promise<string[][]> {
  if (!(file instanceof File)) throw new Refusal('没有收到文件')
  const { read, utils } = await spreadsheets()
  try {
    const { Sheets, SheetNames } = read(await file.arrayBuffer())
    const options = { header: 1, raw: false, defval: '', blankrows: false } as const
    return utils.sheet_to_json<string[]>(Sheets[SheetNames[0]!]!, options)
  } catch {
    throw new Refusal('文件无法读取，请使用下载的模板')
  }
}

async function importSheet({ id, type, file }: Params) {
  const record = changeable(insuranceById(id))
  const [heads = [], ...lines] = await linesOf(file)
  const places = columnsOf(type).map(([field, head]) => {
    const place = heads.findIndex((each) => each.trim() === head)
    if (place < 0) throw new Refusal(`导入失败：表格缺少“${head}”列`)
    return [field, place] as const
  })
  record.households = lines.map((line) => ({
    ID: newId(),
    ...Object.fromEntries(places.map(([field, place]) => [field, line[place]?.trim() ?? ''])),
  }))
  return {
    rows: record.households,
    info: { TS: lines.length, CAREA: sum(record.households, 'AREA') },
  }
}

export const insuranceSheets: Subject = {
  paths: {
    [`${FINANCE_FILES}/insurance/exportExcel`]: exportSheet,
    [`${FINANCE_FILES}/insurance/importData`]: importSheet,
    [`${FINANCE_FILES}/insurance/deleteTuan`]: ({ id }, { member }) => {
      changeable(insuranceById(id, member)).households = []
    },
  },
}
