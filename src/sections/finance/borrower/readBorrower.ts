import { same } from '@/common/codes'
import { financeAnswer } from '@/sections/finance/replies'
import { $mallR386 } from '@/services/market'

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
export async function readBorrower(): Promise<Borrower> {
  const reply = await financeAnswer(
    $mallR386.queryDataDetail(),
    ({ code, data }) => (same(code, 200) || same(data?.code, 1)) && data?.data?.userBaseInfo,
  )
  return reply.data.data.userBaseInfo
}
