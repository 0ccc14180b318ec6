/** The business data of one unit and year: the form, and where it is read. */
import { needed } from '@/common/answers'
import { same } from '@/common/codes'
import type { Code, CodeTable } from '@/common/codes'
import { emptyTexts } from '@/common/records'
import type { ServerRecord } from '@/common/records'
import PictureField from '@/components/files/PictureField.vue'
import { administrationFiles } from '@/components/files/uploads'
import { unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { FieldRowOf } from '@/components/rows/rows'
import { HttpFailure } from '@/host/http'
import { tellInToast } from '@/sections/industry/replies'
import { $mallR386 } from '@/services/market'
import { $api } from '@/services/trading'
import { $store } from '@/store'

const INDUSTRY_TYPES: CodeTable = { 1: '教育类', 2: '加工类', 3: '服务类', 4: '综合类' }
export const BASE_TYPES: CodeTable = {
  1: '用材林',
  2: '林下种植',
  3: '林下养殖',
  4: '林下采集',
  5: '森林景观利用',
}
const YEARS_AHEAD = 5

/** The figures of a firm's last year. The rows below name their units. */
export interface EconomicData {
  /** By `INDUSTRY_TYPES`, of which associations have their own. */
  industryType: string
  employCount: string
  assetsSalary: string
  liabilitySalary: string
  previousYearIncome: string
  previousYearProfit: string
  previousYearTax: string
  bankLevel: string
  floorArea: string
  buildingArea: string
  baseArea: string
  /** By `BASE_TYPES`. */
  baseType: string
  productName: string
  previousYearOutput: string
  previousYearSales: string
  resourceConsumption: string
  /** The address of the trademark's picture. */
  registerMark: string
}

interface Report extends EconomicData {
  economyId: string
  unitName: string
  unitCreditCode: string
  economyYear: string
}

type StoredReport = Partial<Record<keyof Report, Code | null>>

export interface ListedReport extends StoredReport {
  associationName?: string
  /** "1" reported, "2" not yet. */
  isReport: Code
}

type ReportRow = FieldRowOf<Report> & { field: keyof Report }

function typed(name: string, field: keyof Report, unit = ''): ReportRow {
  return { label: `${name}${unit && `(${unit})`}：`, field, hint: `请输入${name}` }
}

/** Only the keyboard knows that it is a number; the service takes any text. */
const figure = (name: string, field: keyof Report, unit = ''): ReportRow => ({
  ...typed(name, field, unit),
  control: 'number',
})

export const reportRows: ReportRow[] = [
  { ...typed('单位名称', 'unitName'), star: true },
  { ...typed('信用代码', 'unitCreditCode'), star: true },
  {
    label: '年度：',
    field: 'economyYear',
    control: 'year',
    star: true,
    props: { end: String(new Date().getFullYear() + YEARS_AHEAD) },
  },
  { label: '行业类型：', field: 'industryType', choices: INDUSTRY_TYPES, star: true },
  figure('职工人数', 'employCount'),
  figure('资产总额', 'assetsSalary', '万元'),
  figure('负债总额', 'liabilitySalary', '万元'),
  figure('上年度经营收入', 'previousYearIncome', '万元'),
  // A loss needs a minus, which number keyboards lack.
  typed('上年度纯利润', 'previousYearProfit', '万元'),
  figure('上年度缴税金额', 'previousYearTax', '万元'),
  typed('银行信用等级', 'bankLevel'),
  figure('占地面积', 'floorArea', '平方米'),
  typed('原料基地面积', 'baseArea'),
  figure('建筑面积', 'buildingArea', '平方米'),
  { label: '原料基地类型：', field: 'baseType', choices: BASE_TYPES, star: true },
  { ...typed('产品名称', 'productName'), star: true },
  figure('上年度产量', 'previousYearOutput', '吨'),
  figure('上年度销售收入', 'previousYearSales', '万元'),
  figure('资源年消耗量', 'resourceConsumption', '吨'),
  {
    label: '注册商标',
    field: 'registerMark',
    control: PictureField,
    props: { service: administrationFiles(), replaceable: true },
  },
]

export const reportChecks: Check<Report>[] = [
  [unset('unitName'), '请输入单位名称'],
  [unset('unitCreditCode'), '请输入信用代码'],
  [unset('economyYear'), '请选择年度'],
  [unset('productName'), '请输入产品名称'],
]

/** The form's fields as texts. A choice always has a value: the first, where it knows no other. */
export function reportOf(stored: StoredReport): Report {
  const fields: (keyof Report)[] = ['economyId', ...reportRows.map(({ field }) => field)]
  const report: Report = emptyTexts(fields)
  for (const field of fields) report[field] = String(stored[field] ?? '')
  if (!INDUSTRY_TYPES[stored.industryType!]) report.industryType = '1'
  if (!BASE_TYPES[stored.baseType!]) report.baseType = '1'
  return report
}

export interface OpenedReport {
  report: Report
  isIncomeRead: boolean
}

/** The stored report with this id, or a new one for the signed-in organisation. */
export async function readReport(id?: Code): Promise<OpenedReport> {
  const report = reportOf(id ? await storedReport(id) : await ownUnit())
  const income = await incomeOf(report.unitCreditCode)
  if (income) report.previousYearIncome = income
  return { report, isIncomeRead: income !== undefined }
}

/** Over an income of the industry record that wasn't read, only a typed one is written. */
export function writesIncome(form: Report, { report, isIncomeRead }: OpenedReport): boolean {
  if (isIncomeRead && form.unitCreditCode === report.unitCreditCode) return true
  return !['', report.previousYearIncome].includes(form.previousYearIncome)
}

async function storedReport(economyId: Code): Promise<StoredReport> {
  const wanted = { pageNum: '1', pageSize: '1', authToken: $store.userInfo.AUTH_TOKEN, economyId }
  const reportIn = ({ data }: ServerRecord): StoredReport | undefined =>
    data?.records?.find((each: StoredReport) => same(each.economyId, economyId))
  return needed($mallR386.queryBusinessList(wanted), reportIn, tellInToast)
}

async function ownUnit(): Promise<StoredReport> {
  const detail = (await $api.queryAccountInfo()).essentialInfo?.detail
  return { unitCreditCode: detail?.CARDID, unitName: detail?.FIRMNAME }
}

/**
 * Last year's income in the industry record: empty where it has none, and nothing without a record,
 * over which the service may break down. Only a lost connection is a failure.
 */
export async function incomeOf(creditCode: string): Promise<string | undefined> {
  if (!creditCode) return undefined
  const asked = $mallR386.queryForestryIndustryByCreditCode({ creditCode })
  const record = await needed(asked, ({ data }) => data).catch((reason) => {
    if (reason instanceof HttpFailure) throw reason
  })
  return record && String(record.unitPreviousYearIncome ?? '')
}
