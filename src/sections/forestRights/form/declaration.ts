/** What makes the one application form that of a kind, and the rows that all kinds use. */
import { textOf } from '@/common/codes'
import { isIDCard } from '@/common/identity'
import DocumentField from '@/components/files/DocumentField.vue'
import { forestRightFiles } from '@/components/files/uploads'
import { fieldIs } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Field } from '@/components/form/records'
import type { FieldRowOf, Row } from '@/components/rows/rows'
import type { Application, Party } from './application'
import { DOCUMENT_TYPES, hasIdCard, isNotChosen } from './codeTables'

export interface Declaration {
  applicationType: number
  /** What a new application holds besides its kind and its applicant. */
  fresh: () => Application
  /** For a member who is an organisation, or is not. */
  cards: (isOrganisation: boolean) => { title?: string; rows: Row<Application>[] }[]
  prepare?: (application: Application) => void
  checks: (isOrganisation: boolean) => Check<Application>[]
  /** What the holders of parcels are called. */
  holderWord?: string
  commitment: string
  consent: { tested: 'first' | 'last'; ticked?: boolean }
}

export const notChosen = <Form>(field: Field<NoInfer<Form>>) =>
  fieldIs<Form, Field<Form>>(field, isNotChosen)

/** Of all documents, only the number of an identity card is tested. */
export const idCardCheck = (message: string): Check<Party> => [
  (party) => hasIdCard(party) && !isIDCard(party.carNumber),
  message,
  'carNumber',
]

export function toUpperCase(party: Party, field: 'carNumber' | 'managerCarNumber'): void {
  const number = party[field]
  if (typeof number === 'string') party[field] = number.toUpperCase()
}

/** Most rows of these forms have a star. */
export function starred<Form, Owner = unknown>(
  label: string,
  field: Field<NoInfer<Form>>,
  rest?: NoInfer<FieldRowOf<Form, Owner>>,
): FieldRowOf<Form, Owner> {
  return { label, field, star: true, ...rest }
}

export const DAY = { control: 'day', props: { start: '2020-01-01', end: '2100-12-31' } } as const

export const DOCUMENT = { control: DocumentField, props: { service: forestRightFiles() } }

export const applicantDocumentType: Row<Application> = starred('身份证件类型：', 'carType', {
  text: ({ carType }) => textOf(DOCUMENT_TYPES, carType),
})
