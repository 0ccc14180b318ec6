import type { ServerRecord } from '@/common/records'

/** Who the member is to the finance services. */
export interface Borrower {
  userId?: string
  /** A person, or who acts for an organisation. */
  userName?: string
  userIdentity?: string
  userMobilePhone?: string
  organizationName?: string
  userSocialCreditCode?: string
  representativeName?: string
  representativeIdentity?: string
}

/** Forms begin their applicant with it. */
export const borrowerIn = ({ data }: ServerRecord): Borrower | undefined => data?.data?.userBaseInfo
