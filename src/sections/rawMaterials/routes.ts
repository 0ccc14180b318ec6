import { $routerX } from '@/common/router'

export const RAW_MATERIALS = 'pages/mall-r386/raw-material'

/** Opens a page of the section by its last name. */
export const openPage = (page: string, query?: Record<string, unknown>) =>
  $routerX.push({ route: `${RAW_MATERIALS}/${page}`, query })
