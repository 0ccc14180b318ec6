/** The body of `submitInsuranceInfo`. Building it changes nothing in the form. */
import { emptyTexts } from '@/common/records'
import type { Field } from '@/components/form/records'
import { uploadIds } from '@/sections/finance/attachments/attachments'
import { isGroup, positionIn } from '@/sections/insurance/dictionaries'
import type { Offer } from '@/sections/insurance/dictionaries'
import { MODEL_CODE, parcelsOf, total, warrantsOf, withParcels } from '@/sections/insurance/form'
import type {
  InsuranceForm,
  InsuranceRecord,
  OpenedForm,
  Submission,
} from '@/sections/insurance/form'
import { HOUSEHOLD, PARCEL } from '@/sections/insurance/grid/grids'
import type { Parcel, ParcelField } from '@/sections/insurance/insured'
import {
  APPLICANT_FIELDS,
  BANK_FIELDS,
  INSURED_FIELDS,
  OPERATOR_FIELDS,
} from '@/sections/insurance/people/people'
import type { Dispatch } from '@/sections/insurance/useSending'
import { placeTexts } from '@/sections/insurance/warrants/warrants'
import { pick } from '@/services/fields'
import { $store } from '@/store'
import { CHOSEN_PRODUCT_FIELDS, GROUP_FIELDS, insuresCounty, RISK_FIELDS } from './application'

/**
 * These blanks are laid over two kinds of row: the single caption row of a form without
 * isTsInsurance, and each row of olderRequest, where they blank the picked risks.
 */
const NO_ADDITIONAL_RISKS = emptyTexts<ParcelField>([
  'deputyRiskA',
  'deputyRiskAreaA',
  'deputyRiskAreaB',
  'deputyRiskB',
])

/** The service reads the risks as a table, and passes over its heads. */
const HEADS = {
  mortgagePlaceNo: '宗地号(单元号)',
  mortgageTotalArea: '宗地面积(亩)',
  warrantNo: '权证编号',
}
/**
 * With isTsInsurance a second caption follows the heads, holding nothing but its text in the
 * warrantNo column. Otherwise one row carries both the heads and the blank additional risks.
 */
const captionRows = ({ isTsInsurance }: InsuranceForm) =>
  isTsInsurance ? [HEADS, { warrantNo: '附加险' }] : [{ ...NO_ADDITIONAL_RISKS, ...HEADS }]

/**
 * Flattens the warrants into one row for each parcel, repeating the warrantNo, so a warrant with
 * an empty mortgageList yields no row. Here mortgageTotalArea takes the parcel's own
 * mortgagePlaceArea, not the warrant's total. The three named keys come after the picked ones and
 * win over them.
 */
function riskRows(form: InsuranceForm) {
  return warrantsOf(form).flatMap(({ warrantNo, mortgageList }) =>
    mortgageList.map((parcel) => ({
      ...pick(parcel, RISK_FIELDS),
      mortgagePlaceNo: parcel.mortgagePlaceNo ?? '',
      mortgageTotalArea: parcel.mortgagePlaceArea,
      warrantNo,
    })),
  )
}

/** Without a list of risks their positions go back as they were stored. */
function sentParcel(parcel: Parcel, risks: Offer): Parcel {
  // The texts of placeTexts are spread last, so they replace fields of the same name in the copy.
  // The form's own parcel stays as it is.
  const sent = { ...parcel, ...placeTexts(parcel) }
  if (risks.length === 0) return sent
  return {
    ...sent,
    deputyRiskIndexA: positionIn(risks, parcel.deputyRiskA),
    deputyRiskIndexB: positionIn(risks, parcel.deputyRiskB),
  }
}

/**
 * The risks travel in the rows of riskRows instead. The names from Object.entries are plain
 * strings, which includes() on a typed list would reject, hence the comparison with some().
 */
const withoutRisks = (parcel: Parcel) =>
  Object.fromEntries(
    Object.entries(parcel).filter(([name]) => !RISK_FIELDS.some((risk) => risk === name)),
  )

/**
 * Both requests start from these fields. For an individual isGroup gives false, and spreading
 * false adds nothing, so the group's fields are then absent rather than empty.
 */
function commonFields(form: InsuranceForm): InsuranceRecord {
  return {
    ...pick(form, [
      ...APPLICANT_FIELDS,
      ...INSURED_FIELDS,
      ...OPERATOR_FIELDS,
      ...CHOSEN_PRODUCT_FIELDS,
    ]),
    isConsistent: form.isSameOperator ? '1' : '0',
    isRecognizee: form.isSameInsurance ? '1' : '0',
    uploadIds: uploadIds(form.files),
    insure: form.insure,
    ...(isGroup(form) && pick<Field<InsuranceRecord>>(form, [...GROUP_FIELDS, 'insuranceArea'])),
  }
}

/**
 * The area of a group comes from one of three places: the form's own figure for a county, the
 * HOUSEHOLD.area fields summed over the households with isTsInsurance, or else their AREA. A
 * household with an AREA of 9 adds 9 in the last case.
 */
function groupArea(form: InsuranceForm) {
  if (insuresCounty(form)) return form.insureGylArea
  return total(form.insuredBidList, ...(form.isTsInsurance ? HOUSEHOLD.area : (['AREA'] as const)))
}

/**
 * The counts are the base, and each kind of form adds to them or replaces some. A form that is
 * neither a group nor isTsInsurance sends the counts alone, as texts.
 */
function totalsOf(form: InsuranceForm): InsuranceRecord {
  const parcels = parcelsOf(form)
  const mainArea = total(parcels, 'mainRiskArea')
  // They count the holders on the page, even though a group sends none.
  const counts = {
    linquanzAmount: String(warrantsOf(form).length),
    areaAmount: String(total(warrantsOf(form), 'mortgageTotalArea')),
    insuranceAreaAmount: String(mainArea),
  }
  if (isGroup(form)) return { ...counts, zarea: groupArea(form), lza: form.insuredBidList.length }
  // Past this line insuranceAreaAmount is given again after the spread and so replaces the main
  // area. For one parcel with a mainRiskArea of 4 and a deputyRiskAreaA of 1, mainArea is 4 and
  // deputyArea 1, both as numbers.
  if (!form.isTsInsurance) return counts
  return {
    ...counts,
    deputyArea: total(parcels, 'deputyRiskAreaA', 'deputyRiskAreaB'),
    insuranceAreaAmount: total(parcels, ...PARCEL.area),
    mainArea,
  }
}

export function applicationRequest(
  { form, dictionaries }: OpenedForm,
  dispatch: Dispatch,
): Submission {
  // The empty list makes sentParcel return early, so a form without additional risks keeps its
  // stored positions.
  const risks = form.isTsInsurance ? dictionaries.fjx : []
  // The order matters: sentParcel works out the positions from deputyRiskA and deputyRiskB, and
  // only then does withoutRisks take the RISK_FIELDS away.
  const holders = withParcels(form.collateralUserList, (parcel) =>
    withoutRisks(sentParcel(parcel, risks)),
  )
  // A group sends both lists empty, without even the captions, and is described by the totals
  // instead. The totals are spread last so that they win over a form field of the same name.
  return {
    extraInfo: { modelCode: MODEL_CODE, submitType: dispatch.submitType },
    insurance: { ...commonFields(form), ...pick(form, BANK_FIELDS), ...totalsOf(form) },
    collateralUserList: isGroup(form) ? [] : holders,
    insuranceId: form.insuranceId,
    mortgageList: isGroup(form) ? [] : [...captionRows(form), ...riskRows(form)],
    acceptCode: dispatch.acceptCode,
    insuranceNo: form.insuranceNo,
    authToken: '',
    firmid: $store.userInfo.FIRMID,
    tslist: [],
  }
}

/** The older page sends numbers for texts, no captions, and the additional risks in the parcels. */
export function olderRequest({ form, dictionaries }: OpenedForm, dispatch: Dispatch): Submission {
  // The undefined value overrides any uploadIds of the parcel, and a JSON text leaves such a key
  // out. The list of risks is passed here whether or not the form has isTsInsurance.
  const holders = withParcels(form.collateralUserList, (parcel) => ({
    ...sentParcel(parcel, dictionaries.fjx),
    uploadIds: undefined,
  }))
  // The blanks must come after the row to win over the risks that riskRows picked.
  const risks = riskRows(form).map((row) => ({ ...row, ...NO_ADDITIONAL_RISKS }))
  // Every group sends insureGylArea as its zarea here, while groupArea sums the households unless
  // a county is insured.
  return {
    extraInfo: { modelCode: MODEL_CODE, submitType: dispatch.submitType },
    insurance: {
      ...commonFields(form),
      // It has no rows for them, but must not wipe what a stored application holds.
      ...(form.picturesOf && pick(form, BANK_FIELDS)),
      linquanzAmount: form.collateralUserList.length,
      areaAmount: total(warrantsOf(form), 'mortgageTotalArea'),
      insuranceAreaAmount: total(parcelsOf(form), 'mainRiskArea'),
      ...(isGroup(form) && { zarea: form.insureGylArea }),
    },
    collateralUserList: isGroup(form) ? [] : holders,
    insuranceId: form.insuranceId,
    mortgageList: isGroup(form) ? [] : risks,
    acceptCode: dispatch.acceptCode,
    insuranceNo: '',
    authToken: '',
  }
}
