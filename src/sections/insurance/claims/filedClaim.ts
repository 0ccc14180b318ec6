/** A claim on an insurance that the platform has filed: how it opens, is checked and is sent. */
import { accepted } from '@/common/answers'
import { isUnset } from '@/common/blank'
import { isOneOf, same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { emptyTexts } from '@/common/records'
import { listOf } from '@/common/replies'
import { onlyIf } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Field } from '@/components/form/records'
import { filesOf, storedFiles } from '@/sections/finance/attachments/attachments'
import type { StoredAttachment } from '@/sections/finance/attachments/attachments'
import type { Borrower } from '@/sections/finance/borrower/borrower'
import { labelOf } from '@/sections/finance/dictionaries'
import {
  isGroup,
  isIndividual,
  kindOf,
  readDictionaries,
  SPECIALTY,
} from '@/sections/insurance/dictionaries'
import type { Dictionaries } from '@/sections/insurance/dictionaries'
import { FLAG } from '@/sections/insurance/files'
import { chooseFirst, total, withParcels } from '@/sections/insurance/form'
import type { InsuranceForm, InsuranceRecord, OpenedForm } from '@/sections/insurance/form'
import { PARCEL } from '@/sections/insurance/grid/grids'
import type {
  Household,
  ListedParcel,
  Parcel,
  ParcelField,
  Totals,
} from '@/sections/insurance/insured'
import {
  APPLICANT_FIELDS,
  applicantChecks,
  BANK_FIELDS,
  INSURED_FIELDS,
  insuredCheck,
  isFlagSet,
  isPersonMember,
} from '@/sections/insurance/people/people'
import type { InsuranceProduct } from '@/sections/insurance/products'
import type { Dispatch } from '@/sections/insurance/useSending'
import { partOf, REGISTERED_FIELDS, storedHolders } from '@/sections/insurance/warrants/warrants'
import { pick } from '@/services/fields'
import { $mallR386 } from '@/services/market'
import { claimRequest, renamed } from './claimRequest'
import { CONTRACT_FIELDS, contractChecks, workOutSubsidies } from './contract'
import type { Contract } from './contract'
import { countedRows, deletedRows, hasDamage } from './damage'
import type { DamageRow, DamageRows } from './damage'

/** What `queryClaimApplyInfo` answers. */
interface StoredClaim extends Totals {
  /** By `CLAIM_STATES`. */
  state?: Code | null
  /**
   * filedClaim reads into product and insurance without a guard, so readClaim accepts no answer
   * that lacks either.
   */
  product: InsuranceProduct
  insureType: Code
  insurance: InsuranceRecord
  insuranceRecord?: Contract & { attachment?: StoredAttachment[] }
  user?: Borrower
  /** The insurer's. */
  bankName?: string
  /** The parcels of an individual, and the households of a group. */
  dyArray?: ListedParcel[]
  listArray?: Household[]
}

/**
 * The form holds the insured parcels twice: in collateralUserList as stored, and in damageRows as
 * the member edits them. They meet again only in filedClaimRequest.
 */
export interface FiledClaim extends InsuranceForm, DamageRows {
  /** The insurance's own. */
  tipInfo: Totals
  /** The type of insurance, by which the status of a group's households goes. */
  insuretype: Code
  /** It has been handed in, and nobody has sent it back. */
  isClosed?: boolean
}

/** The states of a claim that was handed in. Any other leaves it open, such as its insurance's. */
const HANDED_IN = [9, 11, 13, 15, 16, 17]

/**
 * Copied over unchanged. Fields that need a conversion or a fallback, such as insuranceArea and
 * isRecognizee, are set one by one in filedClaim.
 */
const INSURANCE_FIELDS: Field<InsuranceRecord>[] = [
  ...APPLICANT_FIELDS,
  ...INSURED_FIELDS,
  ...BANK_FIELDS,
  'fkBankId',
  'fkInsuranceRecord',
  'fkProductId',
  'pattern',
  'insuranceNo',
]

/** Of a parcel, besides what the registry knows. */
export const CLAIMED_FIELDS: ParcelField[] = [
  'mainRisk',
  'insuranceArea',
  'insuranceAmount',
  'damageArea',
  'damageType',
]

/**
 * Builds the form from the reply without calling the service. The kind is settled first, because
 * it decides which list gives the damage rows and which choices are filled in at the end.
 */
export function filedClaim(id: string, reply: StoredClaim, dictionaries: Dictionaries): FiledClaim {
  const { insurance, insuranceRecord, product, user, bankName } = reply
  const contract = insuranceRecord ?? {}
  const kind = kindOf(dictionaries, insurance.pattern, product.insureType)
  const damageRows = listOf<DamageRow>(isGroup(kind) ? reply.listArray : reply.dyArray)
  const contractFiles = filesOf(storedFiles(listOf(contract.attachment)), FLAG.contract)
  // A file may hang on both the contract and the insurance. Comparing ids keeps it once, in the
  // contract's part of the list.
  const otherFiles = storedFiles(listOf(insurance.attachment)).filter(
    (file) => !contractFiles.some((each) => each.id === file.id),
  )
  // Later keys win: contractCompany comes from bankName and contractType from the product,
  // whatever the stored contract says. An empty applicantPhone falls back to the user's mobile
  // number. The standings must keep the length and order of damageRows, since position is all that
  // links them.
  const form: FiledClaim = {
    ...pick(insurance, INSURANCE_FIELDS),
    ...pick<Field<Contract>>(contract, [...CONTRACT_FIELDS, 'fkInsuranceId', 'recordId']),
    ...kind,
    insuranceId: id,
    picturesOf: id,
    insure: product.insureType,
    insuretype: reply.insureType,
    insuranceArea: insurance.insuranceArea ?? null,
    phone: insurance.applicantPhone || user?.userMobilePhone,
    isSameInsurance: isFlagSet(insurance.isRecognizee),
    contractCompany: bankName,
    contractType: labelOf(dictionaries.insuretype, product.insureType) || SPECIALTY,
    tipInfo: pick<Field<Totals>>(reply, ['qzNum', 'bsAmount', 'tbArea', 'dyzdNum', 'placeArea']),
    files: [...contractFiles, ...otherFiles],
    collateralUserList: storedHolders(insurance.collateralUserList, ['isRightPerson'], (parcel) =>
      partOf(parcel, [...REGISTERED_FIELDS, ...CLAIMED_FIELDS]),
    ),
    insuredBidList: [],
    damageRows,
    standings: damageRows.map(() => 'shown'),
  }
  // Runs once the contract's fields are in the form, so amounts that can be worked out replace the
  // stored ones, and the others keep theirs.
  workOutSubsidies(form)
  if (isIndividual(kind)) chooseFirst(form, ['recognizeeRelation'], dictionaries.relation)
  else if (kind.isTsInsurance) {
    // Gives each household of a specialty group additional damage types to start from. This is why
    // hasDamage doesn't look at those two fields.
    for (const row of damageRows) {
      chooseFirst(row, ['DAMAGE_TYPE_FJ', 'DAMAGE_TYPE_FJT'], dictionaries.sztype)
    }
  }
  return form
}

/** With `isAdd` "1" the id is that of the insurance, otherwise that of a saved claim. */
export async function readClaim({ id = '', isAdd = '0' }): Promise<OpenedForm<FiledClaim>> {
  // The two reads don't depend on each other and run together. If either fails, the whole opening
  // fails and no half-filled form comes back.
  const [reply, dictionaries] = await Promise.all([
    accepted<StoredClaim>(
      $mallR386.queryClaimApplyInfo({ id, isAdd }),
      ({ product, insurance }) => product && insurance,
      undefined,
      '网络错误，请稍后再试',
    ),
    readDictionaries(['insuretype', 'pattern'], ['relation', 'sztype']),
  ])
  // State 11 closes a saved claim. With isAdd "1" the same 11 would leave the form open, because
  // the id is then an insurance's and no claim exists yet.
  const isClosed = !same(isAdd, 1) && isOneOf(reply.state, HANDED_IN)
  return { form: { ...filedClaim(id, reply, dictionaries), isClosed }, dictionaries }
}

export const filedClaimChecks: Check<InsuranceForm>[] = [
  ...applicantChecks(isPersonMember),
  onlyIf(isIndividual, [insuredCheck]),
  ...contractChecks,
]

/**
 * slice(1) leaves out the main risk's insured area and amount, so a parcel keeps its own values
 * for these while the row supplies the additional ones.
 */
const PARCEL_DAMAGE: ParcelField[] = [
  'mainRisk',
  ...PARCEL.damageArea,
  ...PARCEL.damageType,
  ...PARCEL.area.slice(1),
  ...PARCEL.amount.slice(1),
]

const NO_DAMAGE = emptyTexts([...PARCEL.damageArea, ...PARCEL.damageType])

/** Of several rows with the parcel's number the last one counts. */
function withDamage(parcel: Parcel, form: DamageRows): Parcel {
  // There are three outcomes: a counted row gives the parcel its damage, a row that was taken back
  // empties it, and without either the parcel goes back as stored.
  const number = parcel.mortgagePlaceNo
  // Without the first test, a parcel that has no number could be paired with a row that has none.
  const isOwn = (row: DamageRow) => !isUnset(number) && same(row.mortgagePlaceNo, number)
  const row = countedRows(form).findLast(isOwn)
  // Every name of PARCEL_DAMAGE is written, with '' where the row has nothing, so an emptied field
  // also clears the saved value. A row without mainRisk empties the parcel's.
  if (row) {
    return {
      ...parcel,
      ...Object.fromEntries(PARCEL_DAMAGE.map((name) => [name, row[name] ?? ''])),
    }
  }
  // The saved damage goes with its row: deleted, or emptied before a search has hidden it.
  const isTakenBack = (hasDamage(parcel) ? form.damageRows : deletedRows(form)).some(isOwn)
  // A parcel saved with 12.5 whose row was emptied and then hidden is sent with empty damage. A
  // parcel without saved damage is emptied only if its row was deleted, and otherwise gets no new
  // keys.
  return isTakenBack ? { ...parcel, ...NO_DAMAGE } : parcel
}

/**
 * The sent name stands on the left and the row's on the right. The insuranceAmount is thus read
 * from INSURANCE_AMOUNT, even if the row also has a field called insuranceAmount.
 */
const HOUSEHOLD_DAMAGE = {
  id: 'ID',
  bankAccount: 'BANK_ACCOUNT',
  bankName: 'BANK_NAME',
  cardnumber: 'CARDNUMBER',
  damageArea: 'DAMAGE_AREA',
  damageType: 'DAMAGE_TYPE',
  insuranceAmount: 'INSURANCE_AMOUNT',
  lz: 'LZ',
  name: 'NAME',
  sz: 'SZ',
} as const
const ADDITIONAL_DAMAGE = {
  damageAreaFj: 'DAMAGE_AREA_FJ',
  damageAreaFjt: 'DAMAGE_AREA_FJT',
  damageTypeFj: 'DAMAGE_TYPE_FJ',
  damageTypeFjt: 'DAMAGE_TYPE_FJT',
  insuranceAmountFj: 'INSURANCE_AMOUNT_FJ',
  insuranceAmountFjt: 'INSURANCE_AMOUNT_FJT',
} as const
/** By the type of the insurance. */
const HOUSEHOLD_STATUS: Record<string, string> = { 1: '0', 2: '2', 3: '3' }

/**
 * Turns the counted rows into the claim's own parts and leaves the common ones to claimRequest. An
 * individual's damage is merged into the holders' parcels, whereas a group's goes out as one
 * tuanInsures entry for each counted household.
 */
export function filedClaimRequest(form: FiledClaim, dispatch: Dispatch) {
  const rows = countedRows(form)
  // A type that HOUSEHOLD_STATUS doesn't list, such as 9, gives an undefined status. The
  // additional fields are added only with isTsInsurance.
  const entryOf = (row: Household) => ({
    status: HOUSEHOLD_STATUS[form.insuretype],
    ...renamed(row, HOUSEHOLD_DAMAGE),
    ...(form.isTsInsurance && renamed(row, ADDITIONAL_DAMAGE)),
  })
  // Only areaAmount follows the member's deletions and searches. The number of warrants and the
  // insured area are the reply's totals and stay the same however many rows count. Household rows
  // that carry no mortgagePlaceArea make areaAmount 0. A group sends one empty holder, not an
  // empty list.
  return claimRequest(form, dispatch, {
    submitted: '11',
    insurance: {
      fkInsuranceRecord: form.fkInsuranceRecord,
      linquanzAmount: form.tipInfo.qzNum,
      areaAmount: total(rows, 'mortgagePlaceArea'),
      insuranceAreaAmount: form.tipInfo.tbArea,
      claimState: '1',
      ...(isGroup(form) && { insuranceArea: form.insuranceArea }),
    },
    collateralUserList: isGroup(form)
      ? [{}]
      : withParcels(form.collateralUserList, (parcel) => withDamage(parcel, form)),
    tuanInsures: isGroup(form) ? rows.map(entryOf) : [],
  })
}
