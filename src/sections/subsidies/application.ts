/** The record of a subsidy form: blank, as it was stored, and as it is sent. */
import { isOneOf } from '@/common/codes'
import type { Code } from '@/common/codes'
import { listOf } from '@/common/replies'
import { sumOf } from '@/common/sums'
import { uploadIds } from '@/sections/finance/attachments/attachments'
import type { Attachment, StoredAttachment } from '@/sections/finance/attachments/attachments'
import type { ApplicantKind } from './applicantKinds'
import { blankContract, sentContract, storedContract } from './contracts'
import type { Contract, StoredContract } from './contracts'
import { filesIn, FLAG } from './files'

const OPERATOR_FIELDS = [
  'operatorName',
  'operatorPhone',
  'operatorIdentity',
  'operatorAddress',
] as const

export type TextField =
  | 'applicantName'
  | 'applicantIdentity'
  | 'applicantPhone'
  | 'applicantAddress'
  | 'orgAddress'
  /** The legal representative's name and identity number. */
  | 'orgName'
  | 'orgCreditCode'
  | (typeof OPERATOR_FIELDS)[number]

/** Of the texts it holds those that its kind of applicant has. */
export interface Application extends Partial<Record<TextField, string>> {
  /** The applicant acts in person. */
  isSameOperator: boolean
  files: Attachment[]
  discountLoanList: Contract[]
  agree: boolean
}

/** As the service keeps it. */
export interface StoredApplication extends Partial<Record<TextField, string>> {
  /** Of a person: "0" unless they act themselves. */
  isConsistent: Code
  attachment?: StoredAttachment[]
  discountLoanList?: StoredContract[]
}

/** A draft, passed by the first review, and withdrawn. */
const OPEN_TO_CHANGE = [0, 3, 13]

export const isOpenToChange = (state: unknown) => isOneOf(state, OPEN_TO_CHANGE)

function typedTexts(kind: ApplicantKind, stored: Partial<StoredApplication>) {
  const fields = [kind.addressField, ...OPERATOR_FIELDS]
  return Object.fromEntries(fields.map((field) => [field, stored[field] ?? '']))
}

export function blankApplication(kind: ApplicantKind): Application {
  return {
    ...typedTexts(kind, {}),
    isSameOperator: false,
    files: [],
    discountLoanList: [blankContract()],
    agree: false,
  }
}

export function storedApplication(kind: ApplicantKind, stored: StoredApplication): Application {
  const contracts = listOf<StoredContract>(stored.discountLoanList).map((contract) =>
    storedContract(contract, kind.keepsStoredIds),
  )
  return {
    ...typedTexts(kind, stored),
    isSameOperator: kind.mayActInPerson && ![0, '0', ''].includes(stored.isConsistent),
    files: filesIn(stored.attachment).map((file) =>
      kind.frontFlags.includes(file.flag) ? { ...file, flag: FLAG.front } : file,
    ),
    discountLoanList: contracts.length > 0 ? contracts : [blankContract()],
    agree: false,
  }
}

/** The sums, under the names by which they are sent. */
export function totalsOf(contracts: Contract[]) {
  const vouchers = contracts.flatMap((contract) => contract.discountLoanVoucherList)
  const overContracts = (field: keyof Contract) => sumOf(contracts.map((each) => each[field]))
  return {
    jkbsNum: contracts.length,
    jkhtMoney: overContracts('loanMoney'),
    jkpzMoney: sumOf(vouchers.map(({ loanMoney }) => loanMoney)),
    txMoney: sumOf(vouchers.map(({ demandLimit }) => demandLimit)),
    zlzmjNum: overContracts('afforestationTotal'),
    fyzmjNum: overContracts('nurtureTotal'),
    zlmjNum: overContracts('afforestationArea'),
    fymjNum: overContracts('nurtureArea'),
  }
}

/** `discountId` is the empty text for a new application. */
export function sentApplication(kind: ApplicantKind, form: Application, discountId: Code) {
  const { isSameOperator, files, discountLoanList, agree: _, ...texts } = form
  const inPerson = isSameOperator ? '1' : '0'
  return {
    discounts: {
      ...texts,
      uploadIds: uploadIds(files),
      discountId,
      ...totalsOf(discountLoanList),
      ...(kind.mayActInPerson && { isConsistent: inPerson, isRecognizee: inPerson }),
    },
    discountLoanList: discountLoanList.map(sentContract),
    discountId,
  }
}
