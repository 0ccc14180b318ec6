import { $routerX, openerOf } from '@/common/router'
import type { ServerRecord } from '@/common/records'

export const FORESTRY = '/pages/mall-r386/forestry'
export const MEMBERSHIP_FORM = '/pages/mall-r386/guild/guild-member-apply'

export const openForestryPage = openerOf(FORESTRY)

/** The router asks a guest to sign in. */
export function applyToJoin({ associationId, associationName }: ServerRecord): void {
  $routerX.push({ route: MEMBERSHIP_FORM, query: { associationId, guildName: associationName } })
}
