import { $routerX } from '@/common/router'

export const ASSOCIATIONS = '/pages/mall-r386/guild'

/** Opens a page of the associations' folder, with a parameter record if one is given. */
export function openAssociationPage(page: string, query?: Record<string, unknown>): void {
  $routerX.push({ route: `${ASSOCIATIONS}/${page}`, query })
}
