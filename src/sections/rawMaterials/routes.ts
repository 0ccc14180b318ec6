/*
 * Holds the base path of the raw-material pages and their opener.
 */
import { openerOf } from '@/common/router'

export const RAW_MATERIALS = 'pages/mall-r386/raw-material'

export const openPage = openerOf(RAW_MATERIALS)
