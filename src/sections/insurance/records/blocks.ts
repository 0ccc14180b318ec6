/** What the records of insurances and of claims show alike. Values stand as they have come. */
import { isUnset } from '@/common/blank'
import { sumOf } from '@/common/sums'
import type { Field } from '@/components/form/records'
import type { Fact } from '@/components/page/Facts.vue'
import { LOAN_WARRANT_TYPES } from '@/sections/finance/dictionaries'
import { dayOf } from '@/sections/finance/display'
import { LEVELS } from '@/sections/insurance/claims/contract'
import type { Contract } from '@/sections/insurance/claims/contract'
import { total } from '@/sections/insurance/form'
import { PARCEL } from '@/sections/insurance/grid/grids'
import type { ListedParcel, Parcel, Totals } from '@/sections/insurance/insured'
import { joined, sentence } from '@/sections/insurance/sentence'
import type { Sentence } from '@/sections/insurance/sentence'
import { encoded } from '@/services/rest'
import type { Block, Filed, Terms } from './filed'

/** For each label the field that it shows. The empty name leaves a line empty. */
export type Lines<Row> = Record<string, Field<Row> | ''>

export function factsOf<Row>(record: Row, lines: Lines<Row>): Fact[] {
  return Object.entries(lines).map(([label, field]) => [label, record[field as Field<Row>]])
}

/** In a record's header a 0 shows nothing. */
export function headerFacts<Row>(record: Row, lines: Lines<Row>): Fact[] {
  return factsOf(record, lines).map(([label, value]) => [label, value || ''])
}

export const dayText = (moment: unknown) => (moment ? dayOf(moment) : '')

/** From the contract's number to the applicant; a claim's number stands in the middle. */
export function contractFacts({ reply, isTsInsurance }: Filed, bankName: string): Fact[] {
  const { record, insurance, insureProduct, claim } = reply
  return [
    ...headerFacts(record, { '保险合同编号：': 'contractNo' }),
    ['保险公司：', bankName],
    ...(isTsInsurance ? [] : headerFacts(insureProduct ?? {}, { '险种：': 'productName' })),
    ...(claim ? headerFacts(claim, { '理赔编号：': 'claimNo' }) : []),
    ['保险期间：', `${dayText(record.startTime)}--${dayText(record.endTime)}`, { as: 'period' }],
    ...headerFacts(insurance, { '投保人：': 'applicantName' }),
  ]
}

export const INSURED_LINES = {
  '被保险人：': 'recognizeeName',
  '身份证号：': 'recognizeeIdentity',
  '联系方式：': 'recognizeePhone',
} as const

export const STRAINS_LINE = { '以株折亩（株/亩）：': 'discountedStrains' } as const

export const subsidyRates = (record: Contract): Block => ({
  title: '财政补贴比例',
  facts: LEVELS.map(({ label, rate }) => [`${label}(%)：`, record[rate] || '']),
})

export const subsidyAmounts = (record: Contract): Block => ({
  title: '财政补贴金额',
  facts: LEVELS.map(({ label, amount }) => [`${label}(元)：`, record[amount] || '']),
})

export const termsOf = (terms: Terms) =>
  factsOf(terms, {
    '保险标的项目：': 'spare',
    '投保险种：': 'insure',
    '投保面积（亩）：': 'insuredNum',
    '单位保险金额（元）：': 'unitInsuredAmount',
    '保险金额（元）：': 'insuredAmount',
    '保险费率（%）：': 'insureRate',
    '保险费（元）：': 'premium',
    '单位生产成本（元）：': 'unitCost',
    '单元保险产量（公斤/亩）：': 'cost',
    '约定单价（元/公斤）：': 'unitPrice',
    '每次事故免赔率（%）：': 'deductionRate',
  })

export function parcelFacts(parcel: ListedParcel): Fact[] {
  const { collateralUserName, warrantName } = parcel
  return [
    ['权利人：', collateralUserName],
    // Records count the types as loans do, not as the forms.
    ['权证类型：', isUnset(warrantName) ? '' : LOAN_WARRANT_TYPES[Number(warrantName)]],
    ...factsOf(parcel, {
      '权证编号：': 'warrantNo',
      '坐落：': 'mortgagePlaceVillage',
      '宗地号(单元号)：': 'mortgagePlaceNo',
      '林种：': 'linzhong',
      '树种：': 'zysz',
      '宗地面积(亩)：': 'mortgagePlaceArea',
    }),
  ]
}

/** The one risk of a forest parcel. */
export const RISK_LINES = {
  '保险标的项目：': 'mainRisk',
  '投保面积(亩)：': 'insuranceArea',
  '保险金额(元)：': 'insuranceAmount',
} as const

/** For a specialty group the service has one fixed document. */
export function groupDownload({ isTsInsurance }: Filed, insuranceId: string | undefined): Block {
  const sheet = encoded`/insurance/exportExcel?id=${insuranceId ?? ''}`
  return { download: isTsInsurance ? '/files/template/1667804218047.pdf' : sheet }
}

interface Figures {
  /** Of a group. */
  households?: { count: unknown }
  warrants: unknown
  area: unknown
  /** The insured area of the main risk. */
  main: unknown
  /** That of the additional risks, which only specialty insurance has. */
  additional?: number
}

function insuredArea({ households, main, additional }: Figures): Sentence {
  if (additional === undefined) return sentence`投保面积${main}亩。`
  return joined(
    sentence`投保面积${sumOf([main, additional])}亩， 其中主险投保面积${main}亩， `,
    households
      ? sentence`附加险投保面积${additional}亩。`
      : sentence`附加险拟投保面积${additional}亩。`,
  )
}

export function summary(figures: Figures): Block {
  const { households, warrants, area } = figures
  return {
    sentence: joined(
      households
        ? sentence`本申请表共涉及 被保险人${households.count}人， `
        : sentence`本申请表共涉及 `,
      sentence`权属证${warrants}本， 权证面积${area}亩， `,
      insuredArea(figures),
    ),
  }
}

/** Of an individual's specialty insurance. */
export function specialtySummary({ qzNum, placeArea }: Totals, parcels: Parcel[]): Block {
  const [main, ...additional] = PARCEL.area
  return summary({
    warrants: qzNum || '',
    area: placeArea || '',
    main: total(parcels, main),
    additional: total(parcels, ...additional),
  })
}
