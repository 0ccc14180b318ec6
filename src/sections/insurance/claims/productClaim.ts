/** A claim on a product for which no insurance was filed here: the member brings all of it. */
import { accepted } from '@/common/answers'
import { emptyTexts } from '@/common/records'
import { onlyIf } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { labelOf } from '@/sections/finance/dictionaries'
import {
  isGroup,
  isIndividual,
  kindOf,
  positionIn,
  readDictionaries,
} from '@/sections/insurance/dictionaries'
import { chooseFirst, parcelsOf, total, warrantsOf, withParcels } from '@/sections/insurance/form'
import type { Holder, InsuranceForm, InsuranceRecord, OpenedForm } from '@/sections/insurance/form'
import { PARCEL } from '@/sections/insurance/grid/grids'
import type { Household, HouseholdField, Parcel } from '@/sections/insurance/insured'
import {
  APPLICANT_FIELDS,
  applicantChecks,
  appliesAsPerson,
  INSURED_FIELDS,
  insuredCheck,
  readApplicant,
} from '@/sections/insurance/people/people'
import type { ChosenProduct, InsuranceProduct } from '@/sections/insurance/products'
import type { Dispatch } from '@/sections/insurance/useSending'
import {
  blankWarrant,
  newHolder,
  notErased,
  parcelCheck,
  partOf,
  placeTexts,
  REGISTERED_FIELDS,
} from '@/sections/insurance/warrants/warrants'
import { pick } from '@/services/fields'
import { $mallR386 } from '@/services/market'
import { claimRequest, renamed } from './claimRequest'
import { CONTRACT_FIELDS, contractChecks, LEVELS } from './contract'
import type { Contract } from './contract'
import { CLAIMED_FIELDS } from './filedClaim'

/**
 * Opens, checks and sends a claim for which the form starts almost empty. `readProductClaim`
 * builds that form from the product, the applicant's data and the dictionaries, and
 * `damagedParcel` prepares a registered parcel for it. The checks and `productClaimRequest` then
 * follow the form's kind: an individual's damage travels with the parcels in `collateralUserList`,
 * a group's with the households in `tuanInsures`, and the other list goes out empty.
 */
const RATES = LEVELS.map(({ rate }) => rate)
/**
 * These stand in only where the reply has no `insuranceRecord`. The two sources never mix: a
 * record that lacks one of the rates doesn't get its 50 from here.
 */
const USUAL_RATES: Contract = { financeCenterRate: '50', financeProvinceRate: '50' }

/** An `id` among the parameters is ignored: an empty form must not be saved over a claim. */
export async function readProductClaim(opening: ChosenProduct): Promise<OpenedForm> {
  const { name = '', fkBankId = '', fkProductId = '', company = '' } = opening
  // None of the three reads needs another's result, so they run together, and if one rejects, no
  // form opens. A failed load of `relation`, `sztype` or `fjx` goes to `endFailure` in `readOffer`
  // instead, and that list can be loaded again later.
  const [applicant, { insuranceRecord, product }, dictionaries] = await Promise.all([
    readApplicant(),
    // The product decides which kind of form it is.
    accepted<{ product: InsuranceProduct; insuranceRecord?: Contract }>(
      $mallR386.queryInsureDetail(fkProductId),
      (reply) => reply.product,
    ),
    readDictionaries(['pattern', 'insuretype'], ['relation', 'sztype', 'fjx']),
  ])
  // The first pattern has position 0, and `positionIn` also gives 0 where the dictionary is empty,
  // so the form opens as an individual's.
  const pattern = dictionaries.pattern[0]?.id ?? ''
  const insure = product.insureType ?? ''
  // The order of the spreads counts: `emptyTexts` comes first so that the applicant's data, the
  // rates and the named fields below can overwrite its blanks. At the end it would wipe them out.
  const form: InsuranceForm = {
    ...emptyTexts([...APPLICANT_FIELDS, ...INSURED_FIELDS, ...CONTRACT_FIELDS]),
    ...applicant,
    ...(insuranceRecord ? pick(insuranceRecord, RATES) : USUAL_RATES),
    ...kindOf(dictionaries, pattern, insure),
    name,
    fkBankId,
    fkProductId,
    company,
    pattern,
    insure,
    contractCompany: company,
    contractType: labelOf(dictionaries.insuretype, insure),
    operatorType: '0',
    recognizeeRelation: dictionaries.relation[0]?.id ?? '',
    insuranceId: '',
    insuranceNo: '',
    insuranceArea: '1',
    isSameInsurance: false,
    picturesOf: '',
    files: [],
    // The type that is picked is only for the lookup, which sets the warrant's own.
    collateralUserList: [newHolder('0', { ...blankWarrant(''), warrantIndex: 0 })],
    showWarrantSearchBtn: true,
    insuredBidList: [],
  }
  return { form, dictionaries }
}

export function damagedParcel(registered: Parcel, { form, dictionaries }: OpenedForm) {
  const parcel = partOf(registered, [...REGISTERED_FIELDS, ...CLAIMED_FIELDS])
  // Specialty insurance has a damage type for each of its three risks. For other insurance the
  // slice keeps the main risk's alone, so the additional ones get no preset.
  const types = PARCEL.damageType.slice(0, form.isTsInsurance ? 3 : 1)
  // A type that is already set stays, and while `sztype` is empty nothing is chosen, so a parcel
  // can leave here without a type.
  chooseFirst(parcel, types, dictionaries.sztype)
  return parcel
}

/**
 * A group passes only the checks of the applicant and the contract: its insured party is copied
 * from the applicant in `groupFields`, and it sends households instead of parcels.
 */
export const productClaimChecks: Check<InsuranceForm>[] = [
  ...applicantChecks(appliesAsPerson),
  onlyIf(isIndividual, [insuredCheck]),
  ...contractChecks,
  onlyIf(isIndividual, [parcelCheck([notErased('mainRisk', '请输入保险标的项目')])]),
]

function sentHolders({ form, dictionaries }: OpenedForm): Holder[] {
  // `damageIndex` is the type's position in `sztype`: with ids 7, 8 and 9, a parcel of type 8 gets
  // 1. An unknown type gets 0, just like the first entry, and specialty parcels have 0 throughout.
  const holders = withParcels(form.collateralUserList, (parcel): Parcel => ({
    ...parcel,
    ...placeTexts(parcel),
    damageIndex: form.isTsInsurance ? 0 : positionIn(dictionaries.sztype, parcel.damageType),
  }))
  // The picked type is dropped from what is sent. `withParcels` has spread each warrant into a new
  // object, so the deletion leaves the member's pick in the form.
  for (const warrant of holders.flatMap((holder) => holder.collateralList))
    delete warrant.warrantIndex
  return holders
}

/**
 * Pairs the two names of each field of the additional risks, for `renamed`. Only the households of
 * a specialty group need it; the main risk's fields keep their names.
 */
const ADDITIONAL_DAMAGE = {
  insuranceAmountFj: 'deputyAmountA',
  insuranceAmountFjt: 'deputyAmountB',
  damageAreaFj: 'damageAreaA',
  damageAreaFjt: 'damageAreaB',
  damageTypeFj: 'damageTypeA',
  damageTypeFjt: 'damageTypeB',
} as const

function areasOf(form: InsuranceForm): InsuranceRecord {
  if (isGroup(form) || !form.isTsInsurance) {
    return { insuranceAreaAmount: 0, mainArea: null, deputyArea: null }
  }
  const parcels = parcelsOf(form)
  const [main, ...additional] = PARCEL.area
  // Relies on the main risk standing first in `PARCEL.area`. Two parcels with areas 10, 4, 2 and
  // 5, 1, 0 give 22 for the whole, 15 for the main risk and 7 for the additional ones.
  return {
    insuranceAreaAmount: total(parcels, ...PARCEL.area),
    mainArea: total(parcels, main),
    deputyArea: total(parcels, ...additional),
  }
}

/** The applicant stands for a group's insured party. */
function groupFields(form: InsuranceForm): InsuranceRecord {
  return {
    ...emptyTexts([
      'gylArea',
      'linquanArea',
      'insureProject',
      'insureGylArea',
      'insuranceDescribe',
    ]),
    recognizeeName: form.applicantName,
    recognizeeIdentity: form.applicantIdentity,
    recognizeeAddress: form.applicantAddress,
    recognizeeCreditCode: form.applicantCreditCode,
    insuranceArea: form.insuranceArea,
  }
}

export function productClaimRequest(opened: OpenedForm, dispatch: Dispatch) {
  const { form } = opened
  // A household row mixes the sheet's `ID` with the fields that the member has filled in, and only
  // the latter are picked by name. Where the insurance isn't specialty, spreading `false` adds no
  // keys.
  const entryOf = (row: Household) => ({
    ...pick<HouseholdField>(row, ['damageArea', 'damageType', 'insuranceAmount', 'lz', 'sz']),
    id: row.ID,
    status: '1',
    ...(form.isTsInsurance && renamed(row, ADDITIONAL_DAMAGE)),
  })
  return claimRequest(form, dispatch, {
    submitted: '9',
    insurance: {
      name: form.name,
      company: form.company,
      linquanzAmount: form.collateralUserList.length,
      areaAmount: total(warrantsOf(form), 'mortgageTotalArea'),
      claimState: '0',
      ...areasOf(form),
      ...(isGroup(form) && groupFields(form)),
    },
    collateralUserList: isGroup(form) ? [] : sentHolders(opened),
    tuanInsures: isGroup(form) ? form.insuredBidList.map(entryOf) : [],
  })
}
