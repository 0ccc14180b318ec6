/** What the applications of persons and of organisations share. */
import { accepted } from '@/common/answers'
import { same } from '@/common/codes'
import type { Code, CodeTable } from '@/common/codes'
import { silently } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import RegionField from '@/components/fields/RegionField.vue'
import type { Check } from '@/components/form/checks'
import type { CascadeResult } from '@/components/qx/cascade'
import type { FieldRowOf, Row } from '@/components/rows/rows'
import { showToast } from '@/host/dialogs'
import type { EconomicData } from '@/sections/industry/reports/businessReport'
import { $mallR386 } from '@/services/market'
import { recordsOf } from '@/services/recordPages'
import { ownKey } from '@/services/signIn/ownKey'
import { $store } from '@/store'

/** The record that is sent, of a person or of an organisation. */
export interface Application {
  associationId?: Code
  associationName?: string
  /** The applicant. */
  unitName?: string
  /** By `POSTS`. */
  applyPosition?: string
  /** The person to speak to; in a person's application, where they work. */
  contractPerson?: string
  contractTel?: string
  unitAddr?: string
  addrPostcode?: string
  unitEmail?: string
  unitIntroduce?: string

  /** The area's codes: each by itself, and together. */
  provinceCode?: Code
  cityCode?: Code
  areaCode?: Code
  address?: Code[] | ''
  /** The names of the area, which are only shown. */
  location?: string

  // Persons only
  /** By `DOCUMENT_TYPES`. */
  certificateType?: string
  certificateNumber?: string

  // Organisations only
  unitCreditCode?: string
  regCapital?: string
  legalPerson?: string
  legalTel?: string
  unitWebsite?: string
  unitScope?: string
  /** By `HONOURS`. */
  unitHonor?: string
  otherHonor?: string
  /** What it does in other associations. */
  otherEmploy?: string
  cyMemberEconomyDataHis?: EconomicData
  /** A free text, in spite of its name. */
  cyMemberEconomyData?: string
  firmKind?: string
  /** Not sent: the income with which the form opened where the register didn't tell it. */
  unreadIncome?: string
}

export type ApplicationRow = FieldRowOf<Application>

/** Rows of the application itself, or of the record that stands in its field `within`. */
export interface RowGroup {
  rows: Row<ServerRecord>[]
  within?: keyof Application
}

/**
 * How the two forms differ. `prefill` and `send` are written as methods, since the compiler lets only
 * those ask for more than an `Application` must have: `fresh` has put it in.
 */
export interface ApplicationKind {
  fresh: () => Application
  /**
   * Brings what is known of the applicant into a fresh form. `associationId` is the opener's: the
   * form's own depends on whether the list of associations has come. `mode` is the page's `type`.
   */
  prefill(form: Application, associationId: Code, mode?: Code): Promise<void>
  /** The cards below the choice of the association. */
  cards: RowGroup[][]
  /** `isListed` tells whether the record's association is one of the choices. */
  checks: (isListed: () => boolean) => Check<Application>[]
  canSend: (mode?: Code) => boolean
  send(form: Application): Promise<unknown>
}

const POSTS: CodeTable = { 1: '副会长', 2: '常务理事', 3: '理事', 4: '会员' }
export const FIRST_CHOICE = '1'

export const postRow: ApplicationRow = {
  label: '申请职务：',
  field: 'applyPosition',
  star: true,
  choices: POSTS,
}

/** A level that the choice hasn't reached is left out of the JSON text. */
export function locationFields({
  label,
  values,
}: Pick<CascadeResult, 'label' | 'values'>): Application {
  const [provinceCode, cityCode, areaCode] = values
  return { location: label, provinceCode, cityCode, areaCode, address: values }
}

export const locationRow: ApplicationRow = {
  label: '坐落：',
  field: 'provinceCode',
  star: true,
  control: RegionField,
  hint: '请选择',
  props: (form) => ({
    names: form.location,
    load: () => accepted($mallR386.queryAddress(), Array.isArray, silently),
    onChange: (area: CascadeResult) => Object.assign(form, locationFields(area)),
  }),
}

/** A stored code, or the first choice where the table doesn't know it. */
export const choiceOf = (table: CodeTable, code: unknown) =>
  String(code) in table ? String(code) : FIRST_CHOICE

/** The member's application to an association, if there is one. */
export async function earlierApplication(associationId: Code): Promise<Application | undefined> {
  const query = { page: 1, pageSize: 1, authToken: ownKey(), associationId }
  const { data } = await recordsOf<Application>($mallR386.queryApplyMemberList(query))
  return data[0]
}

/** What both forms take from an earlier application. Its location has to be chosen anew. */
export function takenFrom(
  earlier: Application,
  fields: readonly (keyof Application)[],
): Application {
  const taken: (keyof Application)[] = ['associationId', 'associationName', ...fields]
  return {
    ...Object.fromEntries(taken.map((field) => [field, earlier[field] ?? ''])),
    applyPosition: choiceOf(POSTS, earlier.applyPosition),
    address: [earlier.provinceCode, earlier.cityCode, earlier.areaCode].filter(Boolean) as Code[],
  }
}

/** The register's refusals come inside a success of the administration, some without words. */
export function sendApplication({ location: _shown, ...record }: Application, wordless = '错误') {
  const { FIRMKIND: firmKind, AUTH_TOKEN: authToken } = $store.userInfo
  const json = JSON.stringify({ ...record, firmKind, authToken })
  return accepted(
    $mallR386.handleApplyMember({ json }),
    ({ code, data }) => same(code, 200) && same(data?.code, 0),
    showToast,
    wordless,
  )
}
