/** The finance pages read either a plain query or a parameter record, never both. */
import { same } from '@/common/codes'
import { $routerX } from '@/common/router'
import { $store } from '@/store'

export const FINANCE = '/pages/mall-r386/forest-right-financial'

/** A route with a plain query. */
export function withQuery(route: string, query: Record<string, unknown>): string {
  const values = Object.entries(query).map(
    ([name, value]) => `${name}=${encodeURIComponent(String(value ?? ''))}`,
  )
  return `${route}?${values.join('&')}`
}

/** The page on which this member applies for a subsidy. */
export function subsidyForm(): string {
  return same($store.userInfo.FIRMKIND, 0) ? 'person-discount-apply' : 'discount-apply'
}

/** Opens a page of the finance folder, with a parameter record if one is given. */
export function openFinancePage(page: string, query?: Record<string, unknown>): void {
  $routerX.push({ route: `${FINANCE}/${page}`, query })
}
