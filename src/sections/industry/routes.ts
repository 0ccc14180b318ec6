/*
 * Names two page addresses and opens them: a ready-made opener for the forestry page, and a push
 * to the membership form, which receives the association's name as `guildName`.
 */
import { $routerX, openerOf } from '@/common/router'
import type { Association } from './associations/register'

export const FORESTRY = '/pages/mall-r386/forestry'
export const MEMBERSHIP_FORM = '/pages/mall-r386/guild/guild-member-apply'

export const openForestryPage = openerOf(FORESTRY)

/** The router asks a guest to sign in. */
export function applyToJoin({ associationId, associationName }: Partial<Association>): void {
  $routerX.push({ route: MEMBERSHIP_FORM, query: { associationId, guildName: associationName } })
}
