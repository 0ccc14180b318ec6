/** Areas as each service numbers them, and the position of an address. */
import type { Code } from '@/common/codes'
import type { Fields } from '@/services/fields'
import {
  encoded,
  financeAdmin,
  financeFiles,
  forestAdmin,
  forestRight,
  requests,
  webRoot,
} from '@/services/rest'

export const regions = {
  // Finance
  queryFinanaceArea: ({ areaCode }: Fields<'areaCode'>) =>
    financeFiles.get('/np/national_area', { areaCode: areaCode || '' }),
  queryArea: (areaCode: Code) => financeFiles.json.get(encoded`/np/area?areaCode=${areaCode}`),
  queryAreaText: (code: Code) => financeFiles.get(encoded`/np/getAreaText?code=${code}`),

  // Forest rights
  queryRootRegionsList: () =>
    forestAdmin.get('/vemra-admin/keldo/administrativeRegion/listRootRegions'),
  queryChildRegionsList: (id: Code) =>
    forestAdmin.get(encoded`/vemra-admin/keldo/administrativeRegion/listChildRegions/${id}`),
  ...requests(forestRight.json.get, { queryAddress: '/industry/area/selectTareaTree' }),

  ...requests(webRoot.json.maskedGet, { getGeoByLocation: '/amap/geo' }),

  // No page calls this: they take the areas from services/areas.ts.
  queryCityList: () => financeAdmin.json.query('/vemra-admin/front/fimcodelibrary/loadArea'),
}
