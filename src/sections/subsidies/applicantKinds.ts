/** All that differs between the form of a person and that of an organisation. */
import type { ServerRecord } from '@/common/records'
import { blank } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'
import { lacksFile } from '@/sections/finance/attachments/attachments'
import type { Borrower } from '@/sections/finance/borrower/borrower'
import { $mallR386 } from '@/services/market'
import { operatorRows, organisationRows, personRows } from './applicantRows'
import type { Application, TextField } from './application'
import { FLAG } from './files'

export interface ApplicantKind {
  /** What the borrower's data say. It is taken at every opening, whatever was saved. */
  applicantOf: (user: Borrower) => Partial<Application>
  addressField: TextField
  /** The flags under which a stored application has the front of the identity card. */
  frontFlags: string[]
  mayActInPerson: boolean
  /** A reopened application names its stored contracts and vouchers by their ids. */
  keepsStoredIds: boolean
  rows: { applicant: Row<Application>[]; operator: Row<Application>[] }
  /** The checks before those that both kinds have. */
  checks: Check<Application>[]
  send: (request: object) => Promise<ServerRecord>
}

const cardChecks: Check<Application>[] = [
  [lacksFile(FLAG.front), '请上传身份证正面'],
  [lacksFile(FLAG.back), '请上传身份证反面'],
]

const nameAndPhone = (user: Borrower): Partial<Application> => ({
  applicantName: user.userName || user.organizationName || '',
  applicantPhone: user.userMobilePhone ?? '',
})

export const person: ApplicantKind = {
  applicantOf: (user): Partial<Application> => ({
    ...nameAndPhone(user),
    applicantIdentity: user.userSocialCreditCode || user.userIdentity || '',
  }),
  addressField: 'applicantAddress',
  frontFlags: [FLAG.front, FLAG.otherFront],
  mayActInPerson: true,
  keepsStoredIds: true,
  rows: { applicant: personRows, operator: operatorRows('') },
  checks: [[blank('applicantAddress'), '请输入联系地址'], ...cardChecks],
  send: $mallR386.submitDiscountInfo,
}

export const organisation: ApplicantKind = {
  applicantOf: (user): Partial<Application> => ({
    ...nameAndPhone(user),
    applicantIdentity: user.userIdentity || user.userSocialCreditCode || '',
    orgName: user.representativeName ?? '',
    orgCreditCode: user.representativeIdentity ?? '',
  }),
  addressField: 'orgAddress',
  frontFlags: [FLAG.front],
  mayActInPerson: false,
  keepsStoredIds: false,
  rows: { applicant: organisationRows, operator: operatorRows(':') },
  checks: [
    [blank('orgAddress'), '请输入机构地址'],
    ...cardChecks,
    [lacksFile(FLAG.licence), '请上传营业执照'],
  ],
  send: $mallR386.addDiscountInfo,
}
