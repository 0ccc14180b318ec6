/** The flags by which the finance file service tells the files of a loan application apart. */
import type { KindName } from '@/sections/finance/loanKinds'

export const FLAG = {
  // The applicant's
  borrowerFront: '00',
  operatorFront: '01',
  powerOfAttorney: '02',
  representativeFront: '06',
  licence: '07',
  operatorBack: '09',
  representativeBack: '12',

  // A holder's
  holderDocument: '03',
  holderFront: '04',
  holderConsent: '05',
  holderBack: '10',
  incomeAgreement: '35',
  commitmentLetter: '41',

  // The form's own
  resolution: '19',
  other: '26',

  // The agency's
  report: '22',
  assetTable: '28',
} as const

/** A credit loan has no operator, and gives that one's flag to the back of the borrower's card. */
export const borrowerBackFlag = (kind: KindName) => (kind === 'credit' ? '01' : '08')
