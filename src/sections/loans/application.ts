/** A loan application as its form holds it, as it is sent, and as it comes back. */
import type { Code } from '@/common/codes'
import { emptyTexts } from '@/common/records'
import type { ServerRecord } from '@/common/records'
import { asNumber } from '@/common/typedNumbers'
import { storedFiles, uploadIds } from '@/sections/finance/attachments/attachments'
import type { Attachment, StoredAttachment } from '@/sections/finance/attachments/attachments'
import type { KindName, LoanKind } from '@/sections/finance/loanKinds'
import { firstHolder, sentHolder, storedHolders } from './collateralRecords'
import type { Holder } from './collateralRecords'

const BORROWER = [
  'applicantMoney',
  'applicantYear',
  'applicantId',
  'borrowerName',
  'bIdentity',
  'bContactPhone',
  'bAddress',
  'oAddress',
  'orgName',
  'socialCreditCode',
  'lawPersonName',
  'lawPersonIdentity',
  'orgAddress',
  'orgContactPhone',
] as const
const OPERATOR = ['operatorName', 'oContactPhone', 'oIdentity'] as const
const BUSINESS = ['manageType', 'product', 'manageMoney', 'mainProduct'] as const

type Typed = (typeof BORROWER | typeof OPERATOR | typeof BUSINESS)[number]

const fieldsOf = (kind: KindName): Typed[] => [
  ...BORROWER,
  ...(kind === 'credit' ? BUSINESS : OPERATOR),
]

export interface Applicant extends Partial<Record<Typed, Code>> {
  /** The application's number, once the service has given one. */
  APPID?: string
  /** The pictures and documents of borrower, organisation and operator. */
  files: Attachment[]
  /** The member has typed an operator's name. A stored name alone asks for nothing. */
  needsOperator?: boolean
}

export interface Application {
  applicants: Applicant
  collateralUserList: Holder[]
  /** The form's own documents. */
  files: Attachment[]
}

export function newApplication(kind: KindName): Application {
  return {
    applicants: { ...emptyTexts(fieldsOf(kind)), files: [] },
    collateralUserList: [firstHolder(kind)],
    files: [],
  }
}

/** As the service gives it back. Its holders are those that were sent. */
export interface StoredApplication {
  /** The fields bear the names of `storedName`. */
  applicants?: ServerRecord
  collateralUserList?: unknown
  attachment?: StoredAttachment[]
}

/** The service gives "bIdentity" and five others back as "bidentity". */
const storedName = (field: Typed) => field.replace(/^[bo][A-Z]/, (start) => start.toLowerCase())

export function storedApplication(stored: StoredApplication, kind: KindName): Application {
  const applicant: ServerRecord = stored.applicants ?? {}
  const fields = fieldsOf(kind).map((field) => [field, applicant[storedName(field)] ?? ''])
  return {
    applicants: { ...Object.fromEntries(fields), files: storedFiles(applicant.attachment) },
    collateralUserList: storedHolders(stored.collateralUserList, kind),
    files: storedFiles(stored.attachment),
  }
}

/** The borrower's name and document number. */
export function borrowerOf(applicant: Applicant, isCompany: boolean) {
  return {
    name: String((isCompany ? applicant.orgName : applicant.borrowerName) ?? ''),
    userCode: String((isCompany ? applicant.socialCreditCode : applicant.bIdentity) ?? ''),
  }
}

/** The service tells a draft from a submission by a text and a number. */
export const DRAFT = '0'
export const SUBMISSION = 1

export function sentApplication(form: Application, kind: LoanKind, submitType: Code) {
  const { files, needsOperator: _, ...applicant } = form.applicants
  return {
    appId: applicant.APPID,
    applicants: {
      ...applicant,
      applicantMoney: asNumber(applicant.applicantMoney ?? ''),
      applicantYear: asNumber(applicant.applicantYear ?? ''),
      uploadIds: uploadIds(files),
    },
    collateralUserList: form.collateralUserList.map((holder) => sentHolder(holder, kind.name)),
    extraInfo: { modelCode: kind.modelCode, submitType },
    uploadIds: uploadIds(form.files),
  }
}

/** A draft, what the bank has turned down at one of its three steps, and what was withdrawn. */
export function isOpenToChange(loanState: Code): boolean {
  return [0, 3, 5, 7, 23].includes(Number(loanState))
}
