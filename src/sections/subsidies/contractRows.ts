/** The contracts of an application as boxes, each with its vouchers as boxes within it. */
import type { StoredFile } from '@/components/files/documents'
import { repeated } from '@/components/rows/rows'
import type { FieldRowOf, Row } from '@/components/rows/rows'
import { fileRows } from '@/sections/finance/attachments/fileRows'
import type { Application } from './application'
import { blankContract } from './contracts'
import type { Contract } from './contracts'
import { FLAG, UPLOAD_PATH } from './files'
import type { ChoiceField, Choices } from './useChoices'
import { voucherRows } from './voucherRows'
import { addedVoucher, clearSettlement } from './vouchers'
import type { Span } from './vouchers'

type ContractRow = FieldRowOf<Contract, Application>

/**
 * The box at index 0 can't be removed, neither a contract nor a voucher, so removing boxes leaves
 * at least one.
 */
const isNotFirst = (_: unknown, { index }: { index: number }) => index > 0

/** A row that the register may fill in, and then locks. */
function registered(label: string, field: keyof Contract, hint: string): ContractRow {
  return {
    label,
    field,
    hint,
    star: true,
    // Reads the notes of the contract at hand, so a lookup in one box locks nothing in the others.
    locked: ({ notes }, { locked }) => locked || notes.registeredFields.includes(field),
  }
}

/**
 * Unlike `registered`, this puts no lock on the row when a lookup has filled in the contract.
 */
function scale(label: string, field: keyof Contract, hint: string): ContractRow {
  return { label, field, hint, star: true, control: 'number' }
}

function documents(label: string, flag: string): ContractRow {
  const row = fileRows(UPLOAD_PATH).documents(label, flag)
  return {
    ...row,
    // A function, because which files may go depends on the contract. It replaces the row's own
    // `props`, so those are spread in again. A file whose id is in `registeredIds` stays; the
    // member's own can be removed.
    props: ({ notes }) => ({
      ...row.props,
      removable: ({ id }: StoredFile) => !notes.registeredIds.includes(id),
    }),
  }
}

/**
 * Runs when either contract date changes: the first voucher's loan period and settlement were
 * entered for the old dates. Later vouchers keep theirs.
 */
function clearFirstVoucher({ discountLoanVoucherList: [first] }: Contract) {
  if (!first) return
  first.loanIndateStart = first.loanIndateEnd = null
  clearSettlement(first)
}

function day(name: string, field: 'contractIndateStart' | 'contractIndateEnd', edge: keyof Span) {
  return {
    ...registered(`${name}:`, field, `请选择${name}`),
    control: 'day',
    changed: clearFirstVoucher,
    // The end date can't be before the start held in `loanSpan`, while the start date has a fixed
    // lower bound.
    props: (contract) => ({
      start: edge === 'start' ? '2016-01-01' : contract.notes.loanSpan.start,
      end: '2500-12-31',
      // Copies the picked day into `loanSpan`, where the other row finds its limit. It reads the
      // contract's field, so that must already hold the new day.
      onPicked: () => (contract.notes.loanSpan[edge] = contract[field]!),
    }),
  } satisfies ContractRow
}

function rowsOfContract({
  choicesOf,
  askAgain,
  followProject,
}: Choices): Row<Contract, Application>[] {
  // One field name serves four ends: the value, its list of choices, what `load` asks for again,
  // and the slot beside the row.
  const choice = (label: string, field: ChoiceField, hint: string): ContractRow => ({
    ...registered(label, field, hint),
    choices: (contract) => choicesOf(field, contract),
    props: (contract) => ({ load: () => askAgain(field, contract) }),
    beside: field,
  })
  return [
    choice('银行名称:', 'bankName', '请选择银行'),
    {
      ...registered('借款合同金额:', 'loanMoney', '请输入借款金额'),
      control: 'number',
      unit: '万元',
    },
    {
      ...registered('借款合同编号:', 'contractNo', '请输入借款合同编号'),
      props: { digits: true },
      beside: 'lookup',
    },
    documents('借款合同编号', FLAG.contract),
    day('合同开始时间', 'contractIndateStart', 'start'),
    day('合同结束时间', 'contractIndateEnd', 'end'),
    registered('项目所在地:', 'county', '**县**乡**村'),
    { ...documents('项目所在地林地的权属证明或林权流转合同', FLAG.landProof), star: false },
    choice('贷款类型:', 'loanType', '请选择贷款类型'),
    { ...choice('项目名称:', 'projectType', '请选择项目名称'), changed: followProject },
    choice('项目类型:', 'projectTypeLow', '请选择项目类型'),
    {
      ...registered('项目总规模(亩/米/台):', 'afforestationTotal', '请输入项目总规模'),
      control: 'number',
    },
    scale('当年投入项目规模(亩/公里/台):', 'afforestationArea', '请输入项目新增规模'),
    {
      ...scale('历年投入项目规模(亩/公里/台):', 'nurtureArea', '请输入已完成项目规模'),
      // Locked by a note of its own, not by `registeredFields`, since `scale` rows don't look
      // there.
      locked: ({ notes }, { locked }) => locked || notes.hasFormerScale,
    },
    documents('借款用途佐证', FLAG.useProof),
    { ...documents('上传验收报告', FLAG.acceptanceReport), star: ({ notes }) => notes.needsReport },
    repeated('discountLoanVoucherList', {
      title: '借款凭证',
      rows: voucherRows,
      fresh: addedVoucher,
      removable: isNotFirst,
      summary: ({ loanVoucherNo }) => loanVoucherNo ?? '',
    }),
  ]
}

/**
 * `choices` is handed down to the rows of every contract, and each call passes the contract it is
 * for, so one set of choices serves all boxes. A new box starts from `blankContract`, and its
 * summary is empty until a contract number is there.
 */
export function contractRows(choices: Choices): Row<Application>[] {
  return [
    repeated('discountLoanList', {
      title: '借款信息',
      rows: rowsOfContract(choices),
      fresh: blankContract,
      removable: isNotFirst,
      summary: ({ contractNo }) => contractNo ?? '',
      locked: 'never',
    }),
  ]
}
