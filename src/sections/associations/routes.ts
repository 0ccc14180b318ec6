/*
 * Binds the associations' folder, so that callers name just the page.
 */
import { openerOf } from '@/common/router'

const ASSOCIATIONS = '/pages/mall-r386/guild'

export const openAssociationPage = openerOf(ASSOCIATIONS)
