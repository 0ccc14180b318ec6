import { $routerX } from '@/common/router'
import type { ServerRecord } from '@/common/records'

export const FORESTRY = '/pages/mall-r386/forestry'
export const MEMBERSHIP_FORM = '/pages/mall-r386/guild/guild-member-apply'

/** Opens a page of the section's folder, with a parameter record if one is given. */
export function openForestryPage(page: string, query?: Record<string, unknown>): void {
  $routerX.push({ route: `${FORESTRY}/${page}`, query })
}

/** The router asks a guest to sign in. */
export function applyToJoin({ associationId, associationName }: ServerRecord): void {
  $routerX.push({ route: MEMBERSHIP_FORM, query: { associationId, guildName: associationName } })
}
