/**
 * What secures a loan: holders, each with certificates (the services say "warrants"), each with its
 * parcels. Codes are texts until a picker has set them, and travel in the form they have.
 */
import { isUnset } from '@/common/blank'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { accMul } from '@/common/money'
import type { ServerRecord } from '@/common/records'
import { listOf } from '@/common/replies'
import { sumOf } from '@/common/sums'
import { storedFiles, uploadIds } from '@/sections/finance/attachments/attachments'
import type { Attachment, StoredAttachment } from '@/sections/finance/attachments/attachments'
import type { KindName } from '@/sections/finance/loanKinds'
import { pick } from '@/services/fields'
import { handleWarrantInfo, placeTexts } from './parcels'
import type { GivenParcel, Parcel } from './parcels'

export interface Warrant {
  collateralId?: string
  /** The position in `LOAN_WARRANT_TYPES`. */
  warrantName: Code
  warrantNo: string
  /** 0 the whole certificate, 1 a part of it. */
  mortgageScope: Code
  mortgageTotalArea: Code
  /** 1 when the transfer is paid by instalments, which `paymentContnet` describes. */
  paymentType: Code
  paymentContnet: string
  uploadIds: string[]
  insuranceState?: Code | null
  mortgageList: Parcel[]
}

export interface Holder {
  collateralUserId: string
  /** 1 when the borrower is the holder; the holder's own data count only when it is 0. */
  isRightPerson: Code
  collateralList: Warrant[]
  files: Attachment[]
  collateralUserName?: string
  collateralUserPhone?: string
  collateralUserAddress?: string
  /** 0 an identity card, 1 a unified social credit code. */
  idType?: Code
  collateralUserIdentity?: string
  /** Of a pledge: the yearly compensation in yuan for one mu, and the account that it is paid to. */
  moneyPerMu?: Code
  bankAccount?: string
  bankName?: string
  bankAccountEarn?: string
  attachment?: StoredAttachment[]
}

export function newWarrant(): Warrant {
  return {
    warrantNo: '',
    mortgageScope: '0',
    mortgageTotalArea: '',
    warrantName: '0',
    paymentType: '0',
    paymentContnet: '',
    uploadIds: [],
    insuranceState: '0',
    mortgageList: [],
  }
}

const warrantWithId = (): Warrant => ({ ...newWarrant(), collateralId: '' })

export function newHolder(kind: KindName): Holder {
  const holder = { collateralUserId: '', isRightPerson: '1', collateralList: [], files: [] }
  if (kind === 'credit') return holder
  const compensation: Partial<Holder> = {
    moneyPerMu: '',
    bankAccount: '',
    bankAccountEarn: '',
    bankName: '',
  }
  return {
    ...holder,
    isRightPerson: '0',
    collateralUserName: '',
    collateralUserPhone: '',
    collateralUserAddress: '',
    idType: '0',
    collateralUserIdentity: '',
    collateralList: [warrantWithId()],
    ...(kind === 'pledge' && { ...compensation, attachment: [] }),
  }
}

/** The holder with which a form begins. The mortgage service gets that one's warrant without an id. */
export function firstHolder(kind: KindName): Holder {
  return { ...newHolder(kind), ...(kind === 'mortgage' && { collateralList: [newWarrant()] }) }
}

/** Whether replacing these holders would take away anything that the member has entered. */
export function hasEntries(holders: Holder[], kind: KindName): boolean {
  const entriesOf = (holder: Holder) =>
    JSON.stringify(holder, (field, value) =>
      field === 'isRightPerson' || field === 'collateralId' ? undefined : value,
    )
  return holders.some((holder) => entriesOf(holder) !== entriesOf(newHolder(kind)))
}

export const isOtherPerson = ({ isRightPerson }: Holder) => same(isRightPerson, 0)
export const hasIdentityCard = ({ idType }: Holder) => same(idType, 0)
export const hasCreditCode = ({ idType }: Holder) => same(idType, 1)

// ---------------------------------------------------------------- from and to the services

export const parcelsFrom = (given: unknown) => listOf<GivenParcel>(given).map(handleWarrantInfo)

/** A certificate as a lookup finds it, with its parcels. */
export interface FoundWarrant {
  collateralModel: {
    /** The position in `LOAN_WARRANT_TYPES`. */
    warrantType: Code
    warrantNo?: string
    mortgageTotalArea?: Code
  }
  placeModelList?: GivenParcel[]
}

/** Each certificate that the borrower's query has found gets a holder of its own. */
export function foundHolder({ collateralModel, placeModelList }: FoundWarrant, kind: KindName) {
  const warrant: Warrant = {
    ...warrantWithId(),
    warrantName: collateralModel?.warrantType,
    warrantNo: collateralModel?.warrantNo ?? '',
    mortgageTotalArea: collateralModel?.mortgageTotalArea ?? '',
    mortgageList: parcelsFrom(placeModelList),
  }
  return { ...newHolder(kind), collateralList: [warrant] }
}

/** The stored values of the fields that a new record has. */
function takenOver<Fresh extends object>(fresh: Fresh, stored: ServerRecord): Fresh {
  return pick(stored, Object.keys(fresh)) as Fresh
}

/** The holders of a stored application. Without any it gets an empty one to go on with. */
export function storedHolders(stored: unknown, kind: KindName): Holder[] {
  const holders = listOf<Holder>(stored).map((holder) => ({
    ...takenOver(newHolder(kind), holder),
    files: storedFiles(holder.attachment),
    collateralList: listOf<Warrant>(holder.collateralList).map((warrant) => ({
      ...takenOver(kind === 'credit' ? newWarrant() : warrantWithId(), warrant),
      mortgageList: parcelsFrom(warrant.mortgageList),
    })),
  }))
  return holders.length > 0 ? holders : [firstHolder(kind)]
}

export function sentHolder(holder: Holder, kind: KindName) {
  const { files, ...fields } = holder
  const sentParcel = (parcel: Parcel) => ({
    ...parcel,
    ...placeTexts(parcel),
    // The position in the pledge's picker, which has "是" first.
    ...(kind === 'pledge' && { mortgageIndex: same(parcel.isMortgage, 0) ? 1 : 0 }),
  })
  return {
    ...fields,
    collateralList: holder.collateralList.map((warrant) => ({
      ...warrant,
      mortgageList: warrant.mortgageList.map(sentParcel),
    })),
    ...(kind !== 'credit' && { uploadIds: uploadIds(files), totalArea: totalArea(holder) }),
    ...(kind === 'pledge' && { totalMoney: totalMoney(holder) }),
  }
}

// ---------------------------------------------------------------- sums

/** Of the holder's certificates, in mu; the empty text while none has an area. */
export function totalArea({ collateralList }: Holder): number | '' {
  const areas = collateralList.map(({ mortgageTotalArea }) => mortgageTotalArea)
  return areas.every(isUnset) ? '' : sumOf(areas)
}

/** A pledge's yearly compensation in yuan; the empty text while a factor is missing. */
export function totalMoney(holder: Holder): number | '' {
  const area = totalArea(holder)
  return area && holder.moneyPerMu ? accMul(area, Number(holder.moneyPerMu) || 0) : ''
}

const warrantsOf = (holders: Holder[]) => holders.flatMap(({ collateralList }) => collateralList)

export function parcelsOf(holders: Holder[]): Parcel[] {
  return warrantsOf(holders).flatMap(({ mortgageList }) => mortgageList)
}

export function totalsOf(holders: Holder[]) {
  const parcels = parcelsOf(holders)
  return {
    holders: holders.length,
    warrants: warrantsOf(holders).length,
    parcels: parcels.length,
    area: sumOf(parcels.map(({ mortgagePlaceArea }) => mortgagePlaceArea)).toFixed(2),
  }
}
