import { needed } from '@/common/answers'
import { isOutcomeKnown, Refusal, tellInDialog } from '@/common/failures'
import { isOnTop } from '@/host/pageHooks'
import { back } from '@/host/pageStack'
import type { OpenPage } from '@/host/pageStack'
import { $mallR386 } from '@/services/market'
import type { StoredApplication } from './application'

interface StoredLoan {
  bankName?: string
  loanApplication: StoredApplication & { productId: string }
}

/**
 * A stored application with the name of its bank. When the service refuses it, the member reads why
 * and leaves the page; after any other failure they can ask again.
 */
export async function readApplication(loanId: string, page: OpenPage): Promise<StoredLoan> {
  try {
    return await needed(
      $mallR386.querySubmitLoanDetail({ loanId }),
      ({ data }) => data?.data?.loanApplication?.applicants && data.data,
    )
  } catch (reason) {
    if (!(reason instanceof Refusal && isOutcomeKnown(reason))) throw reason
    throw new Refusal(reason.message, async (words) => {
      if (!isOnTop(page)) return
      await tellInDialog(words)
      if (isOnTop(page)) back()
    })
  }
}
