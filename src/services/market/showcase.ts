/** Goods of other shops and centres that the home tab shows. */
import type { Fields } from '@/services/fields'
import { companion, forestAdmin, plainAdministration, requests, site } from '@/services/rest'
import { transactions } from '@/services/transactions'
import { QUERY } from '@/services/transports/http'

export const showcase = {
  // What the markets' own lists ask for too. They cover the app meanwhile; the home tab, which asks
  // as the app starts, stays free for the member.
  ...transactions(QUERY, {
    queryRawMaterialKinds: 'B2CV211011',
    queryNewRawMaterials: 'B2CV230002',
  }),
  ...requests(plainAdministration.json.query, {
    queryNewProjects: '/vemra-admin/front/memberInvestAttract/page',
  }),

  queryOperatingCenterTypeList: () =>
    forestAdmin.query('/vemra-admin/front/operateCenter/frontSelectForestTypeList'),

  queryOperatingCenterGoodsList: (query: Fields<'type' | 'page' | 'pageSize'>) =>
    forestAdmin.json.query('/vemra-admin/front/operateCenter/frontSelectPageByForestType', {
      operateCenterType: query.type,
      current: query.page ?? 1,
      size: query.pageSize ?? 20,
    }),

  // The home tab's blocks name the list themselves, as a path with its query.
  queryDzMallGoods: (listPath: string) => site.get(listPath),
  queryGoodsDZAPP: (listPath: string) => companion.get(listPath),

  // No page calls this.
  /** Where the companion app is downloaded. */
  getKefrAppUrl: () => companion.query('/upgrade/file', { tp: 'a', flag: '2091', ver: '0.01' }),
}
