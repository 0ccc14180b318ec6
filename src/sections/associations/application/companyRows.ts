/** The rows of an organisation's application, some of which belong to its economic record. */
import type { CodeTable } from '@/common/codes'
import { pictureRow } from '@/components/files/pictureRow'
import type { FieldRowOf } from '@/components/rows/rows'
import { BASE_TYPES } from '@/sections/industry/reports/businessReport'
import type { EconomicData } from '@/sections/industry/reports/businessReport'
import { locationRow, postRow } from './application'
import type { ApplicationRow, RowGroup } from './application'

/**
 * The keys are the codes that `field` holds and the values are what the member reads. A code that
 * is changed here no longer fits the records that already carry it.
 */
export const INDUSTRY_TYPES: CodeTable = { 1: '培育类', 2: '加工类', 3: '服务类', 4: '综合类' }

export const HONOURS: CodeTable = {
  1: '国家级林业龙头企业',
  2: '省级林业龙头企业',
  3: '规模以上企业',
  4: '中国驰名商标',
  5: '中国名牌产品',
  6: '青禾省名牌产品',
}

/**
 * Ties the rows to the keys of `EconomicData`, so a field of the application itself can't slip in
 * among them.
 */
type EconomicRow = FieldRowOf<Partial<EconomicData>>

const identity: ApplicationRow[] = [
  { label: '申请人名称：', field: 'unitName', star: true },
  { label: '统一社会信用代码：', field: 'unitCreditCode', star: true },
  postRow,
  locationRow,
  { label: '注册资本：', field: 'regCapital', star: true },
  { label: '法定代表人：', field: 'legalPerson', star: true },
  { label: '法定代表人电话：', field: 'legalTel', control: 'tel' },
  { label: '联系人：', field: 'contractPerson', star: true },
  { label: '联系电话：', field: 'contractTel', star: true, control: 'tel' },
  { label: '详细地址：', field: 'unitAddr' },
  { label: '邮编：', field: 'addrPostcode' },
  { label: '网址：', field: 'unitWebsite', star: true },
  { label: '邮箱：', field: 'unitEmail', star: true, control: 'email' },
]

const industryType: EconomicRow = {
  label: '产业类型：',
  field: 'industryType',
  star: true,
  choices: INDUSTRY_TYPES,
}

/**
 * `cyMemberEconomyData` here is a field of the application itself. It is not the
 * `cyMemberEconomyDataHis` in which `economic` places its rows.
 */
const standing: ApplicationRow[] = [
  { label: '荣誉资质：', field: 'unitHonor', choices: HONOURS },
  { label: '其它荣誉：', field: 'otherHonor' },
  { label: '在其他协会任职情况：', field: 'otherEmploy' },
  { label: '经济数据对象：', field: 'cyMemberEconomyData' },
]

const figures: EconomicRow[] = [
  { label: '职工人数：', field: 'employCount' },
  { label: '资产总额：', field: 'assetsSalary' },
  { label: '负债总额：', field: 'liabilitySalary' },
  { label: '上年度经营收入：', field: 'previousYearIncome' },
  { label: '上年度利润：', field: 'previousYearProfit' },
  { label: '上年度缴税金额：', field: 'previousYearTax' },
  { label: '银行信用等级：', field: 'bankLevel' },
  { label: '占地面积：', field: 'floorArea' },
  { label: '建筑面积：', field: 'buildingArea' },
  { label: '原料基地面积：', field: 'baseArea' },
  { label: '原料基地类型：', field: 'baseType', star: true, choices: BASE_TYPES },
  { label: '产品名称：', field: 'productName' },
  { label: '上年度产量：', field: 'previousYearOutput' },
  { label: '上年度销售收入：', field: 'previousYearSales' },
  { label: '资源年消耗量：', field: 'resourceConsumption' },
]

const texts: ApplicationRow[] = [
  { label: '简介：', field: 'unitIntroduce', control: 'lines' },
  { label: '业务范围：', field: 'unitScope', control: 'lines' },
]

/**
 * Belongs to the economic record, though its card also shows texts of the application.
 * `companyCards` spreads it into a copy to set `star` to false, so this object stays as it is.
 */
const trademark = pictureRow<Partial<EconomicData>>([{ field: 'registerMark', label: '商标logo' }])

/**
 * The economic rows' fields in the order of the cards: 1 for the type, 15 from `figures` and 1 for
 * the trademark, 17 in all. A row added to `figures` joins by itself, while an economic row placed
 * elsewhere must be added here by hand. The `!` holds because each row of `figures` names a field.
 */
export const ECONOMIC_FIELDS: (keyof EconomicData)[] = [
  'industryType',
  ...figures.map(({ field }) => field!),
  'registerMark',
]

/**
 * Rows that pass through here are bound to the nested record, so their field names are keys of
 * `EconomicData` and not of the application.
 */
const economic = (...rows: EconomicRow[]): RowGroup => ({ rows, within: 'cyMemberEconomyDataHis' })

/**
 * The outer list holds cards, the inner ones the groups within a card. One card may mix both
 * records: the second shows `industryType` from the economic record and then four rows of the
 * application.
 */
export const companyCards: RowGroup[][] = [
  [{ rows: identity }],
  [economic(industryType), { rows: standing }],
  [economic(...figures)],
  [{ rows: texts }, economic({ ...trademark, star: false })],
]
