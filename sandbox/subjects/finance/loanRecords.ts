/** What the platform keeps of a loan application. */
import type { Params } from '../../frame.ts'
import { attachmentsOf } from './financeAttachments.ts'
import type { StoredAttachment } from './financeAttachments.ts'

/** The states between which the sandbox moves a loan. The others stand in the samples alone. */
export const STATE = {
  draft: 0,
  submitted: 1,
  notAccepted: 3,
  notReviewed: 5,
  approved: 6,
  notApproved: 7,
  toEntrust: 8,
  toAnswer: 9,
  entrusted: 10,
  granted: 17,
  reported: 21,
  withdrawing: 22,
  withdrawn: 23,
} as const

export const ENTRUSTMENT = { toAnswer: 1, accepted: 2, reported: 3, refused: 4 } as const

export interface Entrustment {
  id: string
  appId: string
  agencyId: string
  /** 0 a survey, 1 an appraisal. */
  service: number
  status: number
}

export interface Loan {
  appId: string
  /** The number that members see. */
  appNo: string
  FIRMID: string
  productId: string
  /** The bank's branch. */
  bussinessId: string
  state: number
  appliedAt: string
  application: {
    applicants: Params
    collateralUserList: Params[]
    attachment: StoredAttachment[]
  }
  entrustments: Entrustment[]
  thaws: Params[]
}

export const cardNumberOf = (appId: string) => `DK2026${appId}`

/** The service gives these fields back with a small second letter. */
const READ_IN_LOWER_CASE = /^[bo](ContactPhone|Identity|Address)$/

function readName(name: string): string {
  return READ_IN_LOWER_CASE.test(name) ? name.slice(0, 2).toLowerCase() + name.slice(2) : name
}

/** A sent record as it is read again: the files that each owner has named are its `attachment`. */
export function applicationOf(appId: string, sent: Params): Loan['application'] {
  const filesOf = (owner: Params) => attachmentsOf(owner.uploadIds, sent.extraInfo?.modelCode)
  const applicants: Params = sent.applicants ?? {}
  const holders: Params[] = sent.collateralUserList ?? []
  return {
    applicants: {
      ...Object.fromEntries(
        Object.entries(applicants).map(([name, value]) => [readName(name), value]),
      ),
      applicantId: `A${appId}`,
      attachment: filesOf(applicants),
    },
    collateralUserList: holders.map((holder, index) => ({
      ...holder,
      collateralUserId: `H${appId}-${index + 1}`,
      attachment: filesOf(holder),
    })),
    attachment: filesOf(sent),
  }
}
