import type { Code } from '@/common/codes'
import type { ServerRecord } from '@/common/records'
import type { Check } from '@/components/form/checks'
import type { Field } from '@/components/form/records'
import type { FieldRowOf, Row } from '@/components/rows/rows'
import { labelOf, NO_CHOICE } from '@/sections/finance/dictionaries'
import type { Choice } from '@/sections/finance/dictionaries'
import type { StoredCompany, StoredManager } from './organisation'
import type { StoredPerson, StoredRelative } from './person'
import type { Borrower } from './borrower'

/** The parts in which the service keeps a borrower's profile. Any of them may be missing. */
export interface StoredProfile {
  userBaseInfo?: Borrower | null
  userDetail?: StoredPerson | null
  userFamily?: StoredRelative[] | null
  company?: StoredCompany | null
  companyManager?: StoredManager[] | null
}

/** What the loan form takes over of the borrower. */
export interface LoanApplicant {
  bContactPhone?: string
  /** Of a person. */
  borrowerName?: string
  bIdentity?: string
  /** Of an organisation, with its representative. */
  orgName?: string
  socialCreditCode?: string
  lawPersonName?: string
  lawPersonIdentity?: string
  /** Its kind as the label and as the code. */
  typeName?: string
  organizationType?: Code
}

/** What the boxes of the region show. A stored code that no list has isn't shown. */
export type ShownRegion = () => { city: unknown; county: unknown }

/** All in which the profile of a person differs from that of an organisation. */
export interface BorrowerKind<Form> {
  /** The form of what is stored; of nothing, an empty one. */
  formOf: (stored: StoredProfile) => Form
  /** The rows of each card. The slot "region" draws city and county. */
  cards: Row<Form>[][]
  /** The step with which every save begins, before its checks. */
  begin?: () => Promise<unknown>
  /** The identity number that is saved in capitals. */
  identityField: Field<Form>
  checks: (shown: ShownRegion) => Check<Form>[]
  save: (form: Form) => Promise<ServerRecord>
  handOver: (form: Form) => LoanApplicant
  /** What the loan form gets as `id` when the profile was opened without one. */
  fallbackId?: (form: Form) => unknown
}

/** How the service writes that a label hasn't been picked. */
export function isUnpicked(label: unknown): boolean {
  return ['', '0', '-1'].includes(String(label ?? ''))
}

/** The first box of a family or of the managers stays, so that there is always one. */
export const isNotFirst = (_: unknown, { index }: { index: number }) => index > 0

/** A picker that stores the label, and so also shows one that isn't on offer any more. */
export function labelPicker<Form>(field: Field<Form>, choices: Choice[]): FieldRowOf<Form> {
  const props = (form: Form) => ({ name: isUnpicked(form[field]) ? '' : form[field] })
  return { field, choices: [NO_CHOICE, ...choices], props }
}

/** A picker that stores an id or a position. `none` is what "请选择" stores. */
export function codePicker<Form>(
  field: Field<Form>,
  choices: Choice[],
  none = NO_CHOICE.id,
): FieldRowOf<Form> {
  const props = (form: Form) => ({ name: labelOf(choices, form[field]) })
  return { field, choices: [{ ...NO_CHOICE, id: none }, ...choices], props }
}

/** The rows of a region and, below it, of the street. */
export function addressRows<Form extends { areaCity?: string | null }>(
  label: string,
  street: Field<Form>,
  isStreetRequired: boolean,
): Row<Form>[] {
  return [
    {
      label,
      field: 'areaCity' as Field<Form>,
      star: true,
      slot: 'region',
      props: { stacked: true },
    },
    { label: '详细地址：', field: street, star: isStreetRequired, hint: '请输入地方名' },
  ]
}
