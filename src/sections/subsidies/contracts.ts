/** A loan contract of an application: typed by the member, or found in the register by its number. */
import { isblank } from '@/common/blank'
import type { Code } from '@/common/codes'
import { listOf } from '@/common/replies'
import { fileOf, uploadIds } from '@/sections/finance/attachments/attachments'
import type { Attachment, StoredAttachment } from '@/sections/finance/attachments/attachments'
import { dayOf } from '@/sections/finance/display'
import type { Fields } from '@/services/fields'
import { filesIn, FLAG } from './files'
import { firstVoucher, sentVoucher, storedVoucher } from './vouchers'
import type { Amount, Span, StoredVoucher, Voucher } from './vouchers'

/** What only the form knows of a contract; none of it is sent. */
interface Notes {
  /** The fields and files that the register has given at the last lookup; they can't be changed. */
  registeredFields: string[]
  registeredIds: string[]
  needsReport: boolean
  /** The scale of former years came with the stored record, and stays. */
  hasFormerScale: boolean
  /** Only contract dates that the member has picked narrow it. */
  loanSpan: Span
}

export interface Contract {
  discountLoanId?: Code | null
  /** The bank, the loan's kind, the project's name and its type are ids of dictionary entries. */
  bankName: Code
  loanType: Code | null
  projectType: Code | null
  projectTypeLow: Code | null
  loanMoney: Amount
  contractNo: string | null
  contractIndateStart?: string
  contractIndateEnd?: string
  /** Where the project lies, in the member's words. */
  county: string
  /** The project's scale: in all, this year's, and that of former years. */
  afforestationTotal: Amount
  afforestationArea: Amount
  nurtureArea: Amount
  /** No row shows these two; they travel as they came. */
  nurtureTotal: Amount
  isExist: string
  discountLoanVoucherList: Voucher[]
  files: Attachment[]
  notes: Notes
}

const BLANK_FIELDS = {
  bankName: '',
  loanMoney: null,
  contractNo: null,
  loanType: null,
  projectType: null,
  projectTypeLow: null,
  afforestationTotal: null,
  nurtureTotal: null,
  afforestationArea: null,
  nurtureArea: null,
  county: '',
  isExist: '0',
}
type Kept = keyof typeof BLANK_FIELDS

/** As the service keeps it. Its days are times in any form that `dayOf` reads. */
export interface StoredContract extends Partial<Pick<Contract, Kept | 'discountLoanId'>> {
  contractIndateStart?: Code | null
  contractIndateEnd?: Code | null
  discountLoanVoucherList?: StoredVoucher[]
  attachment?: StoredAttachment[]
}

/** As the register has it, as far as it knows. */
interface RegisteredContract {
  bankName?: Code
  loanType?: Code
  projectType?: Code
  loanMoney?: Amount
  afforestationTotal?: Amount
  county?: string | null
  /** The contract's term. */
  indateStart?: Code | null
  indateEnd?: Code | null
  attachment?: StoredAttachment[]
}

function firstNotes(): Notes {
  return {
    registeredFields: [],
    registeredIds: [],
    needsReport: true,
    hasFormerScale: false,
    loanSpan: { start: '1980-01-01', end: '2500-01-01' },
  }
}

export function blankContract(): Contract {
  return {
    ...BLANK_FIELDS,
    discountLoanId: null,
    discountLoanVoucherList: [firstVoucher()],
    files: [],
    notes: firstNotes(),
  }
}

export function storedContract(stored: StoredContract, keepsIds: boolean): Contract {
  const fields = Object.keys(BLANK_FIELDS).map((field) => [field, stored[field as Kept]])
  const files = filesIn(stored.attachment)
  return {
    ...Object.fromEntries(fields),
    ...(keepsIds && { discountLoanId: stored.discountLoanId }),
    contractIndateStart: dayOf(stored.contractIndateStart),
    contractIndateEnd: dayOf(stored.contractIndateEnd),
    discountLoanVoucherList: listOf<StoredVoucher>(stored.discountLoanVoucherList).map((voucher) =>
      storedVoucher(voucher, keepsIds),
    ),
    files,
    notes: {
      ...firstNotes(),
      needsReport: Boolean(fileOf(files, FLAG.acceptanceReport)),
      hasFormerScale: !isblank(stored.nurtureArea),
    },
  }
}

export function sentContract(contract: Contract) {
  const { files, notes: _, discountLoanVoucherList, ...fields } = contract
  return {
    ...fields,
    uploadIds: uploadIds(files),
    discountLoanVoucherList: discountLoanVoucherList.map(sentVoucher),
  }
}

/** Fills a contract with what the register has. The rest is the member's to fill in, and stays. */
export function takeRegistered(contract: Contract, registered: RegisteredContract): void {
  const { bankName, loanType, projectType, loanMoney, afforestationTotal, county } = registered
  const files = filesIn(registered.attachment, [FLAG.contract, FLAG.useProof, FLAG.landProof])
  const given = Object.entries({
    bankName,
    loanType,
    projectType,
    loanMoney,
    afforestationTotal,
    county,
    contractIndateStart: dayOf(registered.indateStart),
    contractIndateEnd: dayOf(registered.indateEnd),
  } satisfies Fields<keyof Contract>).filter(([, value]) => !isblank(value))
  Object.assign(contract, Object.fromEntries(given), { files: [...contract.files, ...files] })
  contract.notes.registeredFields = ['contractNo', ...given.map(([field]) => field)]
  contract.notes.registeredIds = uploadIds(files)
}

/** The register doesn't know the contract, so all of it can be changed. */
export function unlock({ notes }: Contract): void {
  notes.registeredFields = []
  notes.registeredIds = []
}
