/**
 * What the platform keeps of the member, for the forms that replace it. A reply that lacks it is a
 * failure: a form that opened blank would wipe pictures, bank and address.
 */
import { accepted } from '@/common/answers'
import { isUnset } from '@/common/blank'
import { same } from '@/common/codes'
import { endFailure, silently } from '@/common/failures'
import type { AccountDetail, AccountInfo } from '@/services/account'
import { $api } from '@/services/trading'

/** Who has never sent a profile in may have no details. */
function holdsAccount({ essentialInfo: info }: AccountInfo): boolean {
  const isNew = isUnset(info?.CHECKFLAG) ? same(info?.isPerfect, 1) : same(info?.CHECKFLAG, 0)
  return isNew || Object.keys(info?.detail ?? {}).length > 0
}

export async function readAccount() {
  const { essentialInfo } = await accepted($api.queryAccountInfo(), holdsAccount, silently)
  return {
    detail: essentialInfo?.detail ?? {},
    checkFlag: essentialInfo?.CHECKFLAG || 0,
    rejectedReason: essentialInfo?.rejectedReason ?? '',
  }
}

/** For forms that only start from the account: what it doesn't tell, the member types. */
export async function accountIfKnown(): Promise<AccountDetail> {
  const account = await $api.queryAccountInfo().catch(endFailure)
  return account?.essentialInfo?.detail ?? {}
}

/** Pictures of kinds that the parameters don't name aren't sent back, so they must be there. */
export function readPictureKinds(ofOrganisation: boolean) {
  return accepted($api.getSysParams(), ({ OPEN }) => (ofOrganisation ? OPEN : OPEN?.ZRR), silently)
}
