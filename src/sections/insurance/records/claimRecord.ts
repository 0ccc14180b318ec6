/** The four layouts of a filed claim. */
import { listOf } from '@/common/replies'
import type { Fact } from '@/components/page/Facts.vue'
import { labelOf } from '@/sections/finance/dictionaries'
import type { Contract } from '@/sections/insurance/claims/contract'
import { isGroup } from '@/sections/insurance/dictionaries'
import { total } from '@/sections/insurance/form'
import { HOUSEHOLD, insuredGrids, PARCEL, riskGrid } from '@/sections/insurance/grid/grids'
import type { RiskFields } from '@/sections/insurance/grid/grids'
import type { Household, ListedParcel } from '@/sections/insurance/insured'
import {
  contractFacts,
  dayText,
  factsOf,
  groupDownload,
  headerFacts,
  INSURED_LINES,
  parcelFacts,
  RISK_LINES,
  specialtySummary,
  STRAINS_LINE,
  subsidyAmounts,
  subsidyRates,
  summary,
  termsOf,
} from './blocks'
import type { Lines } from './blocks'
import type { Block, Declaration, Filed, FiledReply, Indemnity, Settlement } from './filed'

/**
 * Left out of a specialty claim, where specialtyTerms gives the terms and the indemnity subject by
 * subject.
 */
const PREMIUM_LINES = {
  '单元保险金额：': 'unitAmount',
  '保险金额：': 'insureAmount',
  '保险费率：': 'insureRate',
  '保险费：': 'premium',
} satisfies Lines<Contract>

const INDEMNITY_LINES = {
  '保险标的项目：': 'insuranceSubject',
  '主险赔偿金额(元)：': 'mainQuantum',
  '附加险赔偿金额(%)：': 'subjoinQuantum',
  '受损数量(元)：': 'damagedNum',
  '树龄(元)：': 'treeAge',
  '赔偿比例(元)：': 'compensationRatio',
  '损失/死亡率(亩)：': 'deathRate',
  '约定上市期内的平均市场价格(元/公斤)：': 'maketPrice',
  '销售收入(元/亩)：': 'salesRevenue',
  '折旧系数(元/公斤)：': 'depreciationFactor',
} satisfies Lines<Indemnity>

const HOUSEHOLD_LINES = {
  '权利人：': 'NAME',
  '权证类型：': 'TBLAREA',
  '权证编号：': 'GYLAREA',
  '坐落：': 'ZL',
  '宗地号(单元号)：': 'SPLAREA',
  '林种：': 'LZ',
  '树种：': 'SZ',
  '宗地面积(亩)：': 'AREA',
} satisfies Lines<Household>

/**
 * Added to HOUSEHOLD_LINES for a forest group only; a specialty group shows its risks in grids.
 * DAMAGE_TYPE_TEXT relies on withDamageNames, which fills it from the damage code.
 */
const HOUSEHOLD_RISK_LINES = {
  '保险标的项目：': 'MAIN_PROJECT',
  '投保面积(亩)：': 'MAIN_AREA',
  '保险金额(元)：': 'INSURANCE_AMOUNT',
  '预计受灾面积(亩)：': 'DAMAGE_AREA',
  '受灾类型：': 'DAMAGE_TYPE_TEXT',
} satisfies Lines<Household>

/**
 * Joins two sources: the strains line comes from the contract in record, the rest from claim.
 * Claim falls back to an empty record, so that a reply without one keeps the labels instead of
 * throwing.
 */
function settlement({ reply: { record, claim = {} }, isTsInsurance }: Filed): Fact[] {
  const ofForest: Lines<Settlement> = {
    '总受损面积：': 'damagedArea',
    '保险金额：': 'insuranceAmount',
    '理赔金额：': 'claimAmount',
    '理赔形式：': 'claimModality',
  }
  // The service has no field for the two lines in the middle.
  const ofSpecialty: Lines<Settlement> = {
    '理赔形式：': 'claimModality',
    '受损数量（亩或公斤）：': '',
    '约定单元差（元/公斤）：': '',
    '理赔金额（元）：': 'claimAmount',
  }
  return [
    ...headerFacts(record, STRAINS_LINE),
    ['申请理赔时间：', dayText(claim.applyClaimTime)],
    ['理赔时间：', dayText(claim.claimTime)],
    ...headerFacts(claim, isTsInsurance ? ofSpecialty : ofForest),
  ]
}

function header(filed: Filed, bankName: string): Block[] {
  const { record, insurance } = filed.reply
  // A group leaves out the insured party's lines, as ofGroup lists its households, and a specialty
  // claim leaves out the premium lines. An individual forest claim therefore has all three parts,
  // a specialty group only contractFacts.
  const contract = [
    ...contractFacts(filed, bankName),
    ...(isGroup(filed) ? [] : headerFacts(insurance, INSURED_LINES)),
    ...(filed.isTsInsurance ? [] : headerFacts(record, PREMIUM_LINES)),
  ]
  const ownShares = headerFacts(record, { '农户(元)：': 'peasantAmount', '其它：': 'otherAmount' })
  // Only a claim that is both specialty and group goes without the settlement block; a forest
  // group and an individual specialty claim keep it.
  return [
    { facts: contract },
    subsidyAmounts(record),
    subsidyRates(record),
    { title: '自费金额', facts: ownShares },
    ...(filed.isTsInsurance && isGroup(filed) ? [] : [{ facts: settlement(filed) }]),
  ]
}

/** A card for each subject, the first of them with the title. Without a subject the title stays. */
function cards(title: string, subjects: Fact[][]): Block[] {
  // Three subjects give one titled block and two untitled ones. An empty list leaves first
  // undefined, and its default turns that into a titled block without facts.
  const [first = [], ...further] = subjects
  return [{ title, facts: first }, ...further.map((facts) => ({ facts }))]
}

function specialtyTerms({ tsInfo, claimInfo }: FiledReply): Block[] {
  const indemnities = listOf(claimInfo).map((each) => factsOf(each, INDEMNITY_LINES))
  return [...cards('投保信息', listOf(tsInfo).map(termsOf)), ...cards('理赔信息', indemnities)]
}

/**
 * PARCEL and HOUSEHOLD name their subject fields differently, subjectName and subject, so the
 * caller passes those apart from the other fields, whose names agree.
 */
function filedDamageGrids(subject: RiskFields<string>, fields: typeof PARCEL | typeof HOUSEHOLD) {
  return [
    riskGrid('保险标的项目', subject, 'shown'),
    riskGrid('投保面积(亩)', fields.area, 'shown'),
    riskGrid('保险金额(元)', fields.amount, 'shown'),
    riskGrid('受灾面积(亩)', fields.damageArea, 'shown'),
    riskGrid('受灾类型', fields.damageName, 'shown'),
  ]
}

function ofIndividual({ reply, isTsInsurance }: Filed): Block[] {
  const items = listOf<ListedParcel>(reply.dy)
  if (isTsInsurance) {
    const grids = filedDamageGrids(PARCEL.subjectName, PARCEL)
    return [specialtySummary(reply, items), { items, lines: parcelFacts, grids }]
  }
  const damage = {
    ...RISK_LINES,
    '预计受灾面积(亩)：': 'damageArea',
    '受灾类型：': 'damageTypeName',
  } as const
  // The areas are summed from the parcels listed below: mortgagePlaceArea 20 and 30 give 50,
  // insuranceArea 18 and an empty text give 18.
  return [
    summary({
      warrants: reply.qzNum || '',
      area: total(items, 'mortgagePlaceArea'),
      main: total(items, 'insuranceArea'),
    }),
    {
      items,
      lines: (parcel: ListedParcel) => [...parcelFacts(parcel), ...factsOf(parcel, damage)],
      grids: [],
    },
  ]
}

/**
 * Fills each risk's name field from its damage code, because the lines and grids of a household
 * read the name. A DAMAGE_TYPE of 41 comes to show as 病虫害. A code without a label leaves the name
 * that the household already carries.
 */
function withDamageNames(household: Household, { damageTypes }: Filed): Household {
  // The two field lists of HOUSEHOLD run in parallel: risk is the position in both, so they must
  // keep the same length and order.
  const names = HOUSEHOLD.damageName.map((name, risk) => [
    name,
    labelOf(damageTypes, household[HOUSEHOLD.damageType[risk]!]) || household[name],
  ])
  // Spread last, the names win over the household's own; the copy leaves the reply as it came.
  return { ...household, ...Object.fromEntries(names) }
}

function ofGroup(filed: Filed): Block[] {
  const { reply, isTsInsurance } = filed
  const items = listOf(reply.list).map((household) => withDamageNames(household, filed))
  const lines = isTsInsurance ? HOUSEHOLD_LINES : { ...HOUSEHOLD_LINES, ...HOUSEHOLD_RISK_LINES }
  const risks = isTsInsurance ? filedDamageGrids(HOUSEHOLD.subject, HOUSEHOLD) : []
  // Totals are taken from the households themselves, not from info, which comes with an insurance.
  // FJ_AREA 1 in one household and FJT_AREA 2 in another add up to 3; a forest group passes
  // undefined, and its sentence says nothing of additional risks.
  return [
    groupDownload(filed, reply.record.insuranceId),
    summary({
      households: { count: items.length },
      warrants: items.length,
      area: total(items, 'AREA'),
      main: total(items, 'MAIN_AREA'),
      additional: isTsInsurance ? total(items, 'FJ_AREA', 'FJT_AREA') : undefined,
    }),
    {
      title: '受损情况',
      items,
      lines: (household: Household) => factsOf(household, lines),
      grids: [...risks, ...insuredGrids(false)],
    },
  ]
}

export const claimRecord: Declaration = {
  flag: '15',
  heading: '特色农业保险理赔申请单',
  parts: ['record', 'insurance', 'claim'],
  blocks: (filed, bankName) => [
    ...header(filed, bankName),
    ...(filed.isTsInsurance ? specialtyTerms(filed.reply) : []),
    ...(isGroup(filed) ? ofGroup(filed) : ofIndividual(filed)),
  ],
}
