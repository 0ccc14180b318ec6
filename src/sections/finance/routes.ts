/** The finance pages read either a plain query or a parameter record, never both. */
import { openerOf } from '@/common/router'
import { $store } from '@/store'
import { isPerson } from '@/store/member'

export const FINANCE = '/pages/mall-r386/forest-right-financial'

const ownItems = (index: number) => `/pages/mall-r386/mine/financial-services?index=${index}`

/** Where members find what they have handed in. */
export const OWN_PROJECTS = ownItems(0)
export const OWN_LOANS = ownItems(1)
export const OWN_SUBSIDIES = ownItems(2)
export const OWN_INSURANCES = ownItems(3)
export const OWN_CLAIMS = ownItems(4)

/** A route with a plain query. */
export function withQuery(route: string, query: Record<string, unknown>): string {
  const values = Object.entries(query).map(
    ([name, value]) => `${name}=${encodeURIComponent(String(value ?? ''))}`,
  )
  return `${route}?${values.join('&')}`
}

/** The page on which this member applies for a subsidy. */
export function subsidyForm(): string {
  return isPerson($store.userInfo) ? 'person-discount-apply' : 'discount-apply'
}

export const openFinancePage = openerOf(FINANCE)
