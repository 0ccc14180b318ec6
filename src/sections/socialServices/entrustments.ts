/** An entrustment as its form holds it, and as the service takes it. */
import type { Code } from '@/common/codes'
import { pathTo } from '@/components/qx/cascade'
import type { CascadeNode } from '@/components/qx/cascade'
import { defineEvent } from '@/host/events'
import type { AccountDetail } from '@/services/account'
import { $store } from '@/store'
import { QUALIFICATIONS } from './qualifications'

/** From the form to the member's list, after every entrustment that was sent. */
export const needRefresh = defineEvent<boolean>()

export function newEntrustment(organizationName = '', organizationId: Code = '') {
  return {
    id: '' as Code,
    organizationId,
    organizationName,
    memberName: '',
    email: '',
    legalPerson: '',
    creditCode: '',
    creditPic: '',
    linkman: '',
    linkmanPhone: '',
    linkmanIdNumber: '',
    linkmanIdCardFront: '',
    linkmanIdCardBack: '',
    commissionContractTemplate: '',
    entrustmentRecordForm: '',
    entrustInstruction: '',
    /** The ids of province, city and county, joined by ",". */
    originPlace: '',
    /** Their names; only shown. */
    areaText: '',
    address: '',
    auditStatus: 0 as Code,
    // The service spells these two so.
    servieType: 0 as Code,
    servieTypeName: QUALIFICATIONS[0]!.text,
  }
}

export type Entrustment = ReturnType<typeof newEntrustment> & { auditRemark?: string }

export function fromAccount(account: AccountDetail): Partial<Entrustment> {
  return {
    memberName: account.memberName ?? '',
    email: account.EMAIL ?? '',
    linkman: account.CONNPERSON ?? '',
    linkmanPhone: account.CONNPHONE ?? '',
    linkmanIdNumber: account.CONNCARDID ?? '',
    address: account.ADDRESS ?? '',
    legalPerson: account.RIGHTPERSON ?? '',
    creditCode: account.CARDID ?? '',
  }
}

export function areaFields({
  labels,
  values,
}: {
  labels: string[]
  values: unknown[]
}): Partial<Entrustment> {
  return { areaText: labels.join('/'), originPlace: values.join(',') }
}

const COUNTY_LEVEL = 3

/** The area of the member's account, if it is a county. */
export function homeArea(tree: readonly object[], areaId: Code = '') {
  const path = pathTo(tree as CascadeNode[], areaId)
  const county = path.length === COUNTY_LEVEL ? path : []
  return areaFields({
    labels: county.map(({ label }) => label),
    values: county.map(({ value }) => value),
  })
}

/** The service sends the names of province, city and county one by one. */
export function reopened(
  stored: Partial<Entrustment & Record<'province' | 'city' | 'area', string | null>>,
): Partial<Entrustment> {
  const areaText = [stored.province, stored.city, stored.area].filter(Boolean).join('/')
  return { ...stored, areaText }
}

/** A copy, so that the form keeps its state when the service refuses the next one. */
export function sentEntrustment({ areaText: _shown, ...record }: Entrustment, auditStatus: string) {
  return { ...record, firmkind: $store.userInfo.FIRMKIND, auditStatus }
}
