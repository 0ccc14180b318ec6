/** Claims. Each is a record of its own; the insurance that it rests on stays as it was filed. */
import { Refusal } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { userBaseInfo } from '../finance/borrowers.ts'
import { attachmentsOf } from '../finance/financeAttachments.ts'
import { FINANCE_FILES } from '../finance/financeReplies.ts'
import { areaNames } from '../platform/areas.ts'
import { insuranceProduct, memberNamed } from './insuranceProducts.ts'
import {
  claimOn,
  isGroup,
  MODULE_CODE,
  parcelRows,
  productOf,
  totalsOf,
  withParcels,
} from './insuranceRecords.ts'
import type { Insurance } from './insuranceRecords.ts'
import {
  addInsurance,
  CHANGEABLE,
  changeable,
  emptyRecord,
  insuranceById,
  offices,
  stored,
} from './insurances.ts'

/**
 * Shows the form of a claim and stores what is sent back. claimForm reads an existing claim or
 * previews a new one without storing it; submit checks the request, lets claimFor find or create
 * the record, and then fills it in. A new claim starts from a copy of the insurance made by
 * claimOn, and keeps a link to it in claim.on. That link later decides whether sent parcels are
 * merged into the stored ones or taken as they come.
 */
const DRAFT = '8'
const HANDED_IN = ['9', '11']
const CONTRACT_KIND = '0612'

/**
 * Returns the insurance so that the check can wrap the argument of claimOn; both the preview and
 * the creation of a claim pass through it.
 */
function shared(insurance: Insurance): Insurance {
  if (insurance.STATE !== '14') throw new Refusal('保单尚未共享，不能申请理赔')
  return insurance
}

function claimForm(asked: Params) {
  const member = memberNamed(asked)
  const found = insuranceById(asked.insuranceId, member)
  // With isAdd set to 1 the id names an insurance, and the claim exists only in this reply.
  // Otherwise the id must name a stored claim, and an insurance without one is refused below.
  const claim = String(asked.isAdd) === '1' ? { ...found, ...claimOn(shared(found)) } : found
  if (!claim.claim) throw new Refusal('理赔申请不存在或已删除')
  const product = productOf(claim)
  // The files are split by attachFixFlag: those of the contract go under insuranceRecord, the rest
  // under insurance.
  const files = attachmentsOf(claim.uploadIds, MODULE_CODE)
  return {
    // Until it is handed in, a claim has the state of its insurance here.
    state: CHANGEABLE.includes(claim.STATE) ? '14' : claim.STATE,
    product,
    insureType: product.insureType,
    bankName: product.bankName,
    user: userBaseInfo(member),
    ...totalsOf(claim),
    insurance: {
      ...claim.fields,
      insuranceNo: claim.INSURANCENO,
      fkInsuranceRecord: claim.claim.contract.recordId,
      attachment: files.filter(({ attachFixFlag }) => attachFixFlag !== CONTRACT_KIND),
      collateralUserList: claim.holders,
    },
    insuranceRecord: {
      ...claim.claim.contract,
      attachment: files.filter(({ attachFixFlag }) => attachFixFlag === CONTRACT_KIND),
    },
    dyArray: parcelRows(claim).map((row) => ({
      ...row,
      fkCollateralId: row.mortgagePlaceNo,
      areaName: areaNames(row.mortgagePlaceTownship).slice(1).join('') + row.mortgagePlaceVillage,
    })),
    listArray: claim.households.map((row) => ({
      ...row,
      warrantNo: row.GYLAREA,
      idNumber: row.CARDNUMBER,
    })),
  }
}

/** The column of the sheet that each field of a claim's entry goes to. */
const COLUMNS = Object.entries({
  name: 'NAME',
  cardnumber: 'CARDNUMBER',
  bankAccount: 'BANK_ACCOUNT',
  bankName: 'BANK_NAME',
  lz: 'LZ',
  sz: 'SZ',
  insuranceAmount: 'INSURANCE_AMOUNT',
  insuranceAmountFj: 'INSURANCE_AMOUNT_FJ',
  insuranceAmountFjt: 'INSURANCE_AMOUNT_FJT',
  damageArea: 'DAMAGE_AREA',
  damageAreaFj: 'DAMAGE_AREA_FJ',
  damageAreaFjt: 'DAMAGE_AREA_FJT',
  damageType: 'DAMAGE_TYPE',
  damageTypeFj: 'DAMAGE_TYPE_FJ',
  damageTypeFjt: 'DAMAGE_TYPE_FJT',
})

/** A group's claim covers the households that it names. */
function claimedHouseholds({ households }: Insurance, entries: Params[]): Params[] {
  // Starts from the stored rows, so their order is kept, households without an entry drop out, and
  // entries with an unknown id are ignored.
  return households.flatMap((row) => {
    const entry = entries.find(({ id }) => id === row.ID)
    if (!entry) return []
    // Only null or undefined falls back to the stored column; an empty string or a zero that was
    // sent replaces it.
    const columns = COLUMNS.map(([field, column]) => [column, entry[field] ?? row[column]])
    return { ...row, ...Object.fromEntries(columns) }
  })
}

/** A claim on a filed insurance sends only a part of each parcel, and nothing of its holder's name. */
function claimedHolders({ holders, claim }: Insurance, sent: Params[]): Params[] {
  // A claim made directly on a product has no stored holders to merge with, so the sent ones are
  // complete.
  if (!claim?.on) return sent
  const parcels: Params[] = sent
    .flatMap((holder) => holder.collateralList ?? [])
    .flatMap((warrant) => warrant.mortgageList ?? [])
  // The stored parcel is spread first and the sent part over it, matched by mortgagePlaceNo. A
  // parcel that was not sent stays as it was, and a sent one with an unknown number is dropped.
  return withParcels(holders, (parcel) => ({
    ...parcel,
    ...parcels.find(({ mortgagePlaceNo }) => mortgagePlaceNo === parcel.mortgagePlaceNo),
  }))
}

/** The id is that of a claim to change or of an insurance to claim on; a claim on a product has none. */
function claimFor(sent: Params): Insurance {
  const member = memberNamed(sent)
  if (!sent.insuranceId) {
    const { productId: fkProductId } = insuranceProduct(sent.insurance.fkProductId)
    // The form has not been merged yet, so only the product is set here; submit adds the other
    // fields.
    return addInsurance(
      { ...emptyRecord(member.FIRMID), fields: { fkProductId }, claim: { contract: {} } },
      DRAFT,
    )
  }
  const found = insuranceById(sent.insuranceId, member)
  // An existing claim must still be changeable, while an insurance must be shared before a new
  // claim is added on it.
  return found.claim ? changeable(found) : addInsurance(claimOn(shared(found)), DRAFT)
}

function submit(sent: Params) {
  // The three names are taken out so that they do not end up in fields; each has its own place in
  // the record.
  const { uploadIds = [], insuranceRecord = {}, state, ...fields } = sent.insurance ?? {}
  const isHandedIn = HANDED_IN.includes(state)
  if (!isHandedIn && state !== DRAFT) throw new Refusal('理赔状态不正确')
  // Both checks come before claimFor because it may add a record, and a request refused here must
  // not leave a draft behind.
  if (isHandedIn && !sent.acceptCode?.county) throw new Refusal('请选择受理部门')

  const record = claimFor(sent)
  // Must come before isGroup, which reads fields.pattern: a new claim on a product has no pattern
  // until the sent fields are merged.
  record.fields = { ...record.fields, ...fields }
  // Spreading the old claim keeps its link to the insurance while the contract is replaced.
  record.claim = { ...record.claim, contract: insuranceRecord }
  Object.assign(record, { STATE: state, uploadIds })
  if (isGroup(record)) record.households = claimedHouseholds(record, sent.tuanInsures ?? [])
  else record.holders = claimedHolders(record, sent.collateralUserList ?? [])
  // Comes last, when the state, fields and rows are already in the record.
  if (isHandedIn) offices.handIn(record)
  return stored(record)
}

export const insuranceClaims: Subject = {
  paths: {
    [`${FINANCE_FILES}/anon/writeInsuranceClaimApply`]: claimForm,
    [`${FINANCE_FILES}/anon/submitInsuranceClaimInfo`]: submit,
  },
}
