/** The insurance contract on which a claim rests, with the shares of the premium that budgets bear. */
import { isblank } from '@/common/blank'
import type { Code } from '@/common/codes'
import { blank, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Field } from '@/components/form/records'
import { documentsRow, FLAG, needsDocument } from '@/sections/insurance/files'
import type { InsuranceForm } from '@/sections/insurance/form'
import { caption, figure, shown, starred, typed } from '@/sections/insurance/rows'
import type { RowOf } from '@/sections/insurance/rows'
import ContractDay from './ContractDay.vue'

/** Sums are in yuan. */
export interface Contract {
  contractNo?: Code
  /** The insurer's name, and that of the type of insurance. */
  contractCompany?: string
  contractType?: string
  /** Its first and its last day, in ms or as a text. */
  startTime?: Code | null
  endTime?: Code | null
  /** The sum insured of one unit, and the whole. */
  unitAmount?: Code
  insureAmount?: Code
  /** Per mille. */
  insureRate?: Code
  premium?: Code | null
  /** What the budgets bear of the premium, in per cent and in yuan. */
  financeCenterRate?: Code
  financeProvinceRate?: Code
  financeCityRate?: Code
  financeCountyRate?: Code
  financeCenterAmount?: Code
  financeProvinceAmount?: Code
  financeCityAmount?: Code
  financeCountyAmount?: Code
  /** The ids of its insurance and of its filed record. */
  fkInsuranceId?: Code
  recordId?: Code
}

function level(key: 'Center' | 'Province' | 'City' | 'County', label: string, name = label) {
  const rate = `finance${key}Rate` as const
  return { label, name, rate, amount: `finance${key}Amount` as const }
}

/** The levels of government: how a row and how a check names each, and its two fields. */
export const LEVELS = [
  level('Center', '中央'),
  level('Province', '省级'),
  level('City', '市级'),
  level('County', '县(市、区)', '县级'),
]

export const CONTRACT_FIELDS: Field<Contract>[] = [
  'contractNo',
  'contractCompany',
  'contractType',
  'startTime',
  'endTime',
  'unitAmount',
  'insureAmount',
  'insureRate',
  'premium',
  ...LEVELS.flatMap(({ rate, amount }) => [rate, amount]),
]

const isWorkedOut = (contract: Contract, rate: Field<Contract>) =>
  !isblank(contract.premium) && !isblank(contract[rate])

/** Without a premium or a rate, an amount keeps what it held; with one that is no number it is empty. */
export function workOutSubsidies(contract: Contract): void {
  for (const { rate, amount } of LEVELS) {
    if (!isWorkedOut(contract, rate)) continue
    // The insurers reckon in binary and in this order; an exact product would give other cents.
    const yuan = Number(contract.premium) * (Number(contract[rate]) / 100)
    contract[amount] = Number.isFinite(yuan) ? yuan.toFixed(2) : ''
  }
}

function day(label: string, field: Field<Contract>, hint: string, start?: string): RowOf<Contract> {
  return { label, field, hint, control: ContractDay, props: { start, end: '2500-12-31' } }
}

const factor = (row: RowOf<Contract>): RowOf<Contract> => ({ ...row, changed: workOutSubsidies })

export const contractRows = starred(
  typed('合同编号', 'contractNo', '请输入合同编号'),
  documentsRow('保险合同', FLAG.contract),
  shown('保险公司', 'contractCompany'),
  shown('险种', 'contractType'),
  day('保险开始时间:', 'startTime', '请选择开始时间', '1950-01-01'),
  day('保险结束时间:', 'endTime', '请选择结束时间'),
  figure('单元保险金额(元)', 'unitAmount', '请输入单元保险金额'),
  figure('保险金额(元)', 'insureAmount', '请输入保险金额'),
  figure('费率(‰)', 'insureRate', '请输入费率'),
  factor(figure('保险费(元)', 'premium', '请输入保险费')),
  caption('财政补贴比例'),
  ...LEVELS.map(({ label, rate }) => factor(figure(`${label}(%)：`, rate, `请输入${label}`))),
  caption('财政补贴金额'),
  ...LEVELS.map(({ label, rate, amount }): RowOf<Contract> => ({
    label: `${label}(元)：`,
    field: amount,
    text: (contract: Contract) => (isWorkedOut(contract, rate) ? contract[amount] : ''),
  })),
)

const needs = (field: Field<Contract>, name: string): Check<InsuranceForm> => [
  unset(field),
  `请输入${name}`,
]

export const contractChecks: Check<InsuranceForm>[] = [
  [blank('contractNo'), '请输入合同编号'],
  needsDocument(FLAG.contract, '请上传合同'),
  [blank('startTime'), '请选择合同开始时间'],
  [blank('endTime'), '请输入合同结束时间'],
  needs('unitAmount', '单元保险金额'),
  needs('insureAmount', '保险金额'),
  needs('insureRate', '费率'),
  needs('premium', '保险费'),
  ...LEVELS.map(({ rate, name }) => needs(rate, `${name}补贴比例`)),
  ...LEVELS.map(({ amount, name }) => needs(amount, `${name}补贴金额`)),
]
