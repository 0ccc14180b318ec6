/** An insurance application: a new one, a stored one, and which of its parts show. */
import { isUnset } from '@/common/blank'
import { isOneOf, same } from '@/common/codes'
import { emptyTexts } from '@/common/records'
import { listOf } from '@/common/replies'
import type { Field } from '@/components/form/records'
import { storedFiles } from '@/sections/finance/attachments/attachments'
import { isGroup, isIndividual, kindOf } from '@/sections/insurance/dictionaries'
import type { Dictionaries } from '@/sections/insurance/dictionaries'
import { chooseFirst } from '@/sections/insurance/form'
import type { InsuranceForm, InsuranceRecord } from '@/sections/insurance/form'
import { PARCEL } from '@/sections/insurance/grid/grids'
import type { Household, Parcel, ParcelField } from '@/sections/insurance/insured'
import {
  APPLICANT_FIELDS,
  BANK_FIELDS,
  INSURED_FIELDS,
  isFlagSet,
  isPersonMember,
  OPERATOR_FIELDS,
} from '@/sections/insurance/people/people'
import type { InsuranceProduct } from '@/sections/insurance/products'
import {
  blankWarrant,
  HOLDER_FIELDS,
  newHolder,
  partOf,
  placeTexts,
  REGISTERED_FIELDS,
  storedHolders,
} from '@/sections/insurance/warrants/warrants'
import { pick } from '@/services/fields'

export const CHOSEN_PRODUCT_FIELDS: Field<InsuranceRecord>[] = [
  'name',
  'fkBankId',
  'fkProductId',
  'pattern',
]
/** What a group tells of itself, and of its county if that is insured as a whole. */
export const GROUP_FIELDS: Field<InsuranceRecord>[] = [
  'gylArea',
  'linquanArea',
  'insureProject',
  'insureGylArea',
  'insuranceDescribe',
  'insuranceHouse',
]
/**
 * Taken from the same lists that the risk grids are drawn from, so a field added to `PARCEL` is
 * also carried over from a stored parcel.
 */
export const RISK_FIELDS: ParcelField[] = [...PARCEL.subject, ...PARCEL.area]

/**
 * Serves twice: `newApplication` starts these fields as empty texts, and `storedApplication` picks
 * them from the record. A field left out here gets neither, unless it is named there separately.
 */
const OWN_FIELDS = [
  ...APPLICANT_FIELDS,
  ...INSURED_FIELDS,
  ...BANK_FIELDS,
  ...OPERATOR_FIELDS,
  ...CHOSEN_PRODUCT_FIELDS,
  ...GROUP_FIELDS,
]

/** A county's forest is insured as a whole; townships, villages and specialty crops by a list. */
export function insuresCounty(form: InsuranceForm): boolean {
  // Only areas 2 and 3 count as smaller. A forest group whose area is unset, or has another code,
  // is treated as a county.
  const isSmaller = same(form.insuranceArea, 2) || same(form.insuranceArea, 3)
  return isGroup(form) && !form.isTsInsurance && !isSmaller
}

/**
 * With `insuresCounty` this splits the groups in two: one that lists households is not a county
 * and, unless it also counts as individual, names no insured party.
 */
export const listsHouseholds = (form: InsuranceForm) => isGroup(form) && !insuresCounty(form)
export const namesInsured = (form: InsuranceForm) => isIndividual(form) || insuresCounty(form)

export function isInState({ insuranceState }: InsuranceForm, ...states: number[]): boolean {
  return isOneOf(insuranceState, states)
}

/**
 * Holds as long as `newApplication` sets no `insuranceState`; only `storedApplication` fills it
 * in.
 */
export const isNew = (form: InsuranceForm) => isUnset(form.insuranceState)

/** An individual's, until the member says otherwise. */
export function newApplication({ pattern, relation }: Dictionaries): InsuranceForm {
  // The empty texts come first so that the defaults below replace them; `pattern` and
  // `operatorType` would otherwise end up empty. An empty dictionary leaves '' as the choice.
  // Holder and lists are created anew in each call, so two forms don't share them.
  return {
    ...emptyTexts(OWN_FIELDS),
    operatorType: '1',
    recognizeeRelation: relation[0]?.id ?? '',
    pattern: pattern[0]?.id ?? '',
    insuranceIndex: 0,
    isTsInsurance: false,
    insuranceId: '',
    insuranceNo: '',
    insuranceArea: 1,
    insure: '',
    isSameOperator: false,
    isSameInsurance: false,
    picturesOf: '',
    files: [],
    collateralUserList: [newHolder('1', blankWarrant('0'))],
    showWarrantSearchBtn: true,
    insuredBidList: [],
  }
}

/** Additional risks that nobody has chosen are the first of `risks`; forest insurance has none. */
export function insuredParcel(source: Parcel, risks: Dictionaries['fjx']): Parcel {
  // Copies the listed fields instead of the whole source, so other properties of a server record
  // stay behind. Where the groups overlap, the later one wins.
  const parcel: Parcel = {
    ...partOf(source, REGISTERED_FIELDS),
    ...placeTexts(source),
    ...partOf(source, RISK_FIELDS),
    uploadIds: source.uploadIds ?? '',
  }
  // Fills gaps in the new parcel and leaves `source` alone. With 30 as the first risk, a parcel
  // that has only `deputyRiskB: '31'` gets 30 as its A and keeps '31'.
  chooseFirst(parcel, ['deputyRiskA', 'deputyRiskB'], risks)
  return parcel
}

/** What `queryInsuranceDataDetail` has in its `data`. */
export interface StoredApplication {
  product: InsuranceProduct
  data: { insurance: InsuranceRecord }
  /** The households of a group. */
  list?: Household[]
}

export function storedApplication(
  id: string,
  detail: StoredApplication,
  dictionaries: Dictionaries,
) {
  // Builds the form in layers: the defaults of a new application, the stored fields, the kind
  // derived from pattern and type, and last the values that have another name or form in the
  // record.
  const { product, data, list } = detail
  const stored = data.insurance
  const kind = kindOf(dictionaries, stored.pattern, product.insureType)
  // The order decides. The product's name and type replace those of the record, and a record
  // without an area loses the default 1, so that the checks ask for it.
  const form: InsuranceForm = {
    ...newApplication(dictionaries),
    ...pick<Field<InsuranceRecord>>(stored, [...OWN_FIELDS, 'insuranceNo', 'insuranceArea']),
    ...kind,
    name: product.productName,
    insure: product.insureType,
    produceFileName: product.formFile,
    phone: stored.applicantPhone,
    insuranceId: id,
    picturesOf: id,
    insuranceState: stored.state,
    isSameOperator: isFlagSet(stored.isConsistent),
    isSameInsurance: isFlagSet(stored.isRecognizee),
    files: storedFiles(listOf(stored.attachment)),
    insuredBidList: listOf(list),
  }
  // Forest insurance passes an empty list of risks, so no additional risk is filled in for it.
  // Positions that were not stored start at 0.
  const holders = storedHolders(stored.collateralUserList, HOLDER_FIELDS, (parcel): Parcel => ({
    ...insuredParcel(parcel, kind.isTsInsurance ? dictionaries.fjx : []),
    deputyRiskIndexA: parcel.deputyRiskIndexA ?? 0,
    deputyRiskIndexB: parcel.deputyRiskIndexB ?? 0,
  }))
  // Without stored holders the blank one of `newApplication` stays, which leaves a warrant to fill
  // in.
  if (holders.length > 0) form.collateralUserList = holders
  // An organisation name that is already there is kept; only an empty one takes the applicant's.
  if (isPersonMember()) form.applicantOrgName ||= form.applicantName
  // Has to follow the merge above, because `namesInsured` depends on the kind and the insured area
  // of the finished form. A group that lists households keeps its relation as stored.
  if (namesInsured(form)) chooseFirst(form, ['recognizeeRelation'], dictionaries.relation)
  return form
}
