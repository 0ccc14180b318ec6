/** What the forms for applications and claims have in common. */
import { isUnset } from '@/common/blank'
import type { ServerRecord } from '@/common/records'
import { sumOf } from '@/common/sums'
import type { Field } from '@/components/form/records'
import type { Attachment } from '@/sections/finance/attachments/attachments'
import type { Choice } from '@/sections/finance/dictionaries'
import type { Dictionaries, Kind } from './dictionaries'
import type { Household, Parcel } from './insured'

/** The finance services know insurance and claims by it. */
export const MODEL_CODE = '06'

export interface Warrant extends ServerRecord {
  mortgageList: Parcel[]
}

export interface Holder extends ServerRecord {
  collateralList: Warrant[]
}

/** All further fields bear the names under which they are sent. */
export interface InsuranceForm extends Kind, ServerRecord {
  insuranceId: string
  /** The record whose stored pictures are shown. An id that the form gets later changes none. */
  picturesOf: string
  /** The applicant is the insured party too. */
  isSameInsurance: boolean
  files: Attachment[]
  collateralUserList: Holder[]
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
