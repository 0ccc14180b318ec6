/** The loan applications that borrowers have entrusted to the member's agency. */
import { accepted } from '@/common/answers'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'

export interface Entrustment {
  ID: string
  APP_ID: string
  STATUS: Code
  APP_NO: string
  CREATE_TIME?: Code
  APP_USER_NAME?: string
  APPLICANT_MONEY?: Code
  B_CONTACT_PHONE?: string
  /** The position of the service that this agency is asked for. */
  AGENCY_SERVE?: Code
  /** 1 for each kind of agency that the application asks for. */
  AGENCY_INVESTIGATION?: Code
  AGENCY_ASSESSMENT?: Code
  AGENCY_GUARANTEE?: Code
  AGENCY_ACQUISITION?: Code
}

/** The service knows a tab by its position. */
export const ENTRUSTMENT_TABS = ['未委托', '待受托', '已受妥', '已备案'].map((text, value) => ({
  text,
  value,
}))

export const awaitsAnswer = (status: unknown) => same(status, 1)
export const awaitsReport = (status: unknown) => same(status, 2)

const SERVICES = [
  ['AGENCY_INVESTIGATION', '调查类'],
  ['AGENCY_ASSESSMENT', '评估类'],
  ['AGENCY_GUARANTEE', '担保类'],
  ['AGENCY_ACQUISITION', '收储类'],
] as const

/** On the first tab all that the application asks for, on the others what is asked of this agency. */
export function agencyStr(row: Entrustment, tab: number): string {
  const asked = SERVICES.filter(([flag], position) =>
    tab === 0 ? same(row[flag], 1) : same(row.AGENCY_SERVE, position),
  )
  return asked.map(([, name]) => name).join(',')
}

/** The service answers an agency's step with a bare text, which is its reason where it refuses. */
export function agencyStep(asked: Promise<unknown>): Promise<unknown> {
  return accepted(asked, (reply) => reply === 'SUCCESS')
}
