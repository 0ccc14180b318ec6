import { same } from '@/common/codes'
import type { ServerRecord } from '@/common/records'
import { financeAnswer } from '@/sections/finance/replies'
import { $mallR386 } from '@/services/market'

/** Who the member is to the finance services. Forms begin their applicant with it. */
export async function readBorrower(): Promise<ServerRecord> {
  const reply = await financeAnswer(
    $mallR386.queryDataDetail(),
    ({ code, data }) => (same(code, 200) || same(data?.code, 1)) && data?.data?.userBaseInfo,
  )
  return reply.data.data.userBaseInfo
}
