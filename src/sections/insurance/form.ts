/** What the forms for applications and claims have in common. */
import { isUnset } from '@/common/blank'
import type { Code } from '@/common/codes'
import { sumOf } from '@/common/sums'
import type { Field } from '@/components/form/records'
import type { Attachment, StoredAttachment } from '@/sections/finance/attachments/attachments'
import type { Choice } from '@/sections/finance/dictionaries'
import type { Contract } from './claims/contract'
import type { Dictionaries, Kind } from './dictionaries'
import type { Household, Parcel } from './insured'
import type { People } from './people/people'
import type { Dispatch } from './useSending'

/** The finance services know insurance and claims by it. */
export const MODEL_CODE = '06'

/** The proof of a forest right, with the parcels on it. */
export interface Warrant {
  /** The registry's id; a warrant that hasn't been found there has none. */
  collateralId?: Code
  warrantNo?: string
  /** The position of its type. */
  warrantName?: Code
  /** The position that is picked for a lookup, where that isn't the warrant's own. */
  warrantIndex?: Code
  mortgageTotalArea?: Code
  mortgageList: Parcel[]
}

/** Of forest rights. */
export interface Holder {
  collateralUserId?: Code
  /** "1" is the insured party, "0" somebody else, whom the next three fields name. */
  isRightPerson?: string
  collateralUserName?: string
  /** The position of the document's type, and its number. */
  idType?: Code
  collateralUserIdentity?: string
  collateralList: Warrant[]
}

/** What applications and claims hold under the same names in the form, the request and the reply. */
interface Insurance extends People {
  insuranceNo?: string
  /** Of the product. */
  name?: string
  /** The insurer's. */
  fkBankId?: Code
  company?: string
  fkProductId?: Code
  /** Ids of the dictionaries "pattern" and "insuretype". */
  pattern?: Code
  insure?: Code
  /** The filed record on which a claim rests. */
  fkInsuranceRecord?: Code
  /** Of a group: the unit of its area, by `AREA_UNITS`, and the number of its households. */
  insuranceArea?: Code | null
  insuranceHouse?: Code
  insuranceDescribe?: string
  /** Of a county that is insured as a whole: its forest's name and area, and what is to be insured. */
  gylArea?: string
  linquanArea?: Code
  insureProject?: string
  insureGylArea?: Code
}

/** An application or a claim as it is sent and stored. */
export interface InsuranceRecord extends Insurance {
  /** By `INSURANCE_STATES` or `CLAIM_STATES`. */
  state?: Code
  /** "1": the applicant is the operator, and the insured party. */
  isConsistent?: Code
  isRecognizee?: Code
  /** The files are sent by their ids. */
  uploadIds?: string[]
  attachment?: StoredAttachment[]
  collateralUserList?: Holder[]
  /** The number of warrants, and their area. */
  linquanzAmount?: Code
  areaAmount?: Code
  /** The insured area: the whole, that of the main risk, and that of the additional ones. */
  insuranceAreaAmount?: Code
  mainArea?: Code | null
  deputyArea?: Code | null
  /** Of a group: the area to be insured, and the number of households. */
  zarea?: Code
  lza?: number
  /** Of a claim: "1" if it rests on a filed insurance, and its contract. */
  claimState?: string
  insuranceRecord?: Contract
}

/** What `submitInsuranceInfo` and `submitClaimApply` take. */
export interface Submission {
  extraInfo: { modelCode: string; submitType: Dispatch['submitType'] }
  insurance: InsuranceRecord
  /** Of an individual. */
  collateralUserList: object[]
  insuranceId: string
  insuranceNo?: string
  /** Empty, so that the member's credential isn't added. */
  authToken: ''
  firmid?: string
  acceptCode: Dispatch['acceptCode']
  tslist?: []
  /** The parcels and risks of an application, as the rows of a table. */
  mortgageList?: object[]
  /** The damage of a group's households. */
  tuanInsures?: object[]
}

/** Only claims have a contract. */
export interface InsuranceForm extends Insurance, Contract, Kind {
  /** Empty until the platform knows the record. */
  insuranceId: string
  /** Of a stored application, by `INSURANCE_STATES`. */
  insuranceState?: Code
  /** The record whose stored pictures are shown. An id that the form gets later changes none. */
  picturesOf: string
  /** The applicant is the insured party, or the operator, too. */
  isSameInsurance: boolean
  isSameOperator?: boolean
  files: Attachment[]
  /** The file name of the application that is signed on paper. */
  produceFileName?: string
  /** The kind of forest, in brackets, for the form's heading. */
  titleName?: string
  collateralUserList: Holder[]
  /** Warrants can be looked up by their number. */
  showWarrantSearchBtn?: boolean
  /** The parcels as the registry has given them, in JSON. */
  parcelsAsFound?: string
  /** Of a group. */
  insuredBidList: Household[]
}

/** A form with what its pickers offer, as it stands once all has been read. */
export interface OpenedForm<Form = InsuranceForm> {
  form: Form
  dictionaries: Dictionaries
}

/** Gives those of the fields that have no value the first entry of their dictionary. */
export function chooseFirst<Row extends object>(
  record: Row,
  fields: Field<Row>[],
  [first]: Choice[],
) {
  for (const field of fields) {
    if (first && isUnset(record[field])) Object.assign(record, { [field]: first.id })
  }
}

/** The sum of these fields over all records. */
export function total<Row>(records: readonly Row[], ...fields: Field<Row>[]): number {
  return sumOf(records.flatMap((record) => fields.map((field) => record[field])))
}

export function warrantsOf({ collateralUserList }: InsuranceForm): Warrant[] {
  return collateralUserList.flatMap((holder) => holder.collateralList)
}

export function parcelsOf(form: InsuranceForm): Parcel[] {
  return warrantsOf(form).flatMap((warrant) => warrant.mortgageList)
}

/** The holders as they are sent, with each parcel written anew. The form stays as it is. */
export function withParcels(holders: Holder[], write: (parcel: Parcel) => Parcel) {
  return holders.map((holder): Holder => ({
    ...holder,
    collateralList: holder.collateralList.map((warrant) => ({
      ...warrant,
      mortgageList: warrant.mortgageList.map(write),
    })),
  }))
}
