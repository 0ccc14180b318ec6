/** How the forms look certificates up: one by its number, or all those of the borrower. */
import { accepted } from '@/common/answers'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { isOutcomeKnown, Refusal } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import { listOf } from '@/common/replies'
import { showToast } from '@/host/dialogs'
import { loanKinds } from '@/sections/finance/loanKinds'
import type { KindName } from '@/sections/finance/loanKinds'
import { NOTHING_FOUND } from '@/sections/finance/replies'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'
import { foundHolder, isOtherPerson, parcelsFrom } from './collateralRecords'
import type { FoundWarrant, Holder, Warrant } from './collateralRecords'
import { withFormerNames } from './parcels'

export interface Lookup {
  warrant: Warrant
  holder: Holder
  /** The borrower's document number. */
  userCode: string
  appId?: string
}

/** What both registries are asked. */
interface WarrantQuery {
  /** The certificate's type by `LOAN_WARRANT_TYPES`, and its number. */
  collateralType: Code
  collateralId: string
  appId?: string
  /** The holder. */
  obligeeIdentity?: string
  obligeeName?: string
  firmid?: string
  modelCode: string
}

/** The holder's own rows are hidden, and empty, when the borrower is the holder. */
const pledgorOf = ({ holder, userCode }: Lookup) =>
  isOtherPerson(holder) ? holder.collateralUserIdentity : userCode

/** What must be typed before a certificate can be looked up. */
export function missingFor(lookup: Lookup, kind: KindName): string | undefined {
  const { warrant, holder } = lookup
  if (!warrant.warrantNo) return '请输入权证编号'
  if (kind === 'pledge') return pledgorOf(lookup) ? undefined : '请输入权利人证件号'
  if (!isOtherPerson(holder)) return undefined
  if (!holder.collateralUserIdentity) return '请输入权利人证件号'
  return holder.collateralUserName ? undefined : '请输入权利人姓名'
}

async function findForMortgage({
  warrant,
  holder,
  appId,
}: Lookup): Promise<FoundWarrant | undefined> {
  const asked = $mallR386.queryCollateralNum({
    collateralType: warrant.warrantName,
    collateralId: warrant.warrantNo,
    appId,
    obligeeIdentity: holder.collateralUserIdentity,
    obligeeName: holder.collateralUserName,
    modelCode: loanKinds.mortgage.modelCode,
  } satisfies WarrantQuery)
  const reply = accepted(
    asked,
    ({ data }) => same(data?.code, 1),
    showToast,
    '查询失败，请稍后再试',
  )
  return (await reply).data.data
}

async function findForPledge(lookup: Lookup): Promise<FoundWarrant | undefined> {
  const asked = $mallR386.queryWarrantNo({
    collateralType: lookup.warrant.warrantName,
    collateralId: lookup.warrant.warrantNo,
    appId: lookup.appId,
    obligeeIdentity: pledgorOf(lookup),
    firmid: $store.userInfo.FIRMID,
    modelCode: loanKinds.pledge.modelCode,
  } satisfies WarrantQuery)
  return (await accepted(asked, 1)).data
}

/** Gives a certificate its area and its parcels. It loses those that it has only by an answer. */
export async function lookUpWarrant(lookup: Lookup, kind: KindName): Promise<void> {
  const { warrant } = lookup
  try {
    const found = await (kind === 'pledge' ? findForPledge(lookup) : findForMortgage(lookup))
    if (!found?.collateralModel) throw new Refusal(NOTHING_FOUND, showToast)
    warrant.mortgageTotalArea = found.collateralModel.mortgageTotalArea ?? ''
    warrant.mortgageList = parcelsFrom(found.placeModelList).map((parcel) =>
      withFormerNames(parcel, warrant.mortgageList),
    )
  } catch (reason) {
    if (reason instanceof Refusal && isOutcomeKnown(reason)) warrant.mortgageList = []
    throw reason
  }
}

/** One holder for each certificate that the registry knows under the borrower's name. */
export async function holdersNamed(name: string, kind: KindName): Promise<Holder[]> {
  // The pledge service also finds certificates under codes of its own.
  const isSuccess = ({ code, data }: ServerRecord) =>
    same(code, 1) || (kind === 'pledge' && !same(code, 0) && listOf(data).length > 0)
  const { data } = await accepted($mallR386.queryCollateralInfoQz({ name }), isSuccess)
  return listOf<FoundWarrant>(data).map((item) => foundHolder(item, kind))
}
