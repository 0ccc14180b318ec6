/** What the two kinds of claim send alike to `submitClaimApply`. */
import type { ServerRecord } from '@/common/records'
import type { Field } from '@/components/form/records'
import { uploadIds } from '@/sections/finance/attachments/attachments'
import { MODEL_CODE } from '@/sections/insurance/form'
import type { InsuranceForm, InsuranceRecord, Submission } from '@/sections/insurance/form'
import { APPLICANT_FIELDS, BANK_FIELDS, INSURED_FIELDS } from '@/sections/insurance/people/people'
import { SUBMIT } from '@/sections/insurance/useSending'
import type { Dispatch } from '@/sections/insurance/useSending'
import { pick } from '@/services/fields'
import { $store } from '@/store'
import { CONTRACT_FIELDS } from './contract'
import type { Contract } from './contract'

/**
 * Sent for any submitType other than SUBMIT, whatever state the claim's own part names for a
 * submission.
 */
const DRAFT_STATE = '8'
const CLAIMED_PRODUCT_FIELDS: Field<InsuranceRecord>[] = [
  'fkBankId',
  'fkProductId',
  'insure',
  'pattern',
]

/**
 * The parts in which the kinds of claim differ. The caller works them out, and claimRequest only
 * places them.
 */
interface OwnParts {
  /** The state that a submitted claim asks for. */
  submitted: string
  /**
   * Spread last into the insurance, so a field given here replaces a common one of the same name,
   * even the state.
   */
  insurance: InsuranceRecord
  collateralUserList: object[]
  /** The damage of a group's households. */
  tuanInsures: object[]
}

/**
 * Joins the form's common fields with the caller's own parts. The contract goes nested, as
 * insuranceRecord, with the ids of its insurance and of its filed record. The operator is filled
 * from the applicant's identity, name and phone, so nothing that the form holds about an operator
 * is read here.
 */
export function claimRequest(form: InsuranceForm, dispatch: Dispatch, own: OwnParts): Submission {
  const insurance: InsuranceRecord = {
    ...pick(form, [...APPLICANT_FIELDS, ...INSURED_FIELDS, ...BANK_FIELDS]),
    ...pick(form, CLAIMED_PRODUCT_FIELDS),
    isConsistent: '0',
    isRecognizee: form.isSameInsurance ? '1' : '0',
    uploadIds: uploadIds(form.files),
    insuranceRecord: pick<Field<Contract>>(form, [...CONTRACT_FIELDS, 'fkInsuranceId', 'recordId']),
    operatorIdentity: form.applicantIdentity,
    operatorName: form.applicantName,
    operatorPhone: form.applicantPhone,
    state: dispatch.submitType === SUBMIT ? own.submitted : DRAFT_STATE,
    ...own.insurance,
  }
  return {
    extraInfo: { modelCode: MODEL_CODE, submitType: dispatch.submitType },
    insurance,
    collateralUserList: own.collateralUserList,
    insuranceId: form.insuranceId,
    insuranceNo: form.insuranceNo,
    authToken: '',
    firmid: $store.userInfo.FIRMID,
    tslist: [],
    tuanInsures: own.tuanInsures,
    acceptCode: dispatch.acceptCode,
  }
}

/** A record's fields under other names: `names` gives for each new name the field that it takes. */
export function renamed<Row>(record: Row, names: Record<string, keyof Row>): ServerRecord {
  // With names { id: 'ID' } the record { ID: 'h' } becomes { id: 'h' }. Fields that names doesn't
  // mention are dropped, and a missing one stays as a key with the value undefined.
  return Object.fromEntries(Object.entries(names).map(([name, field]) => [name, record[field]]))
}
