/** Warrants and the forest land behind them, as the registries know them. */
import type { Code } from '@/common/codes'
import type { Fields } from '@/services/fields'
import { encoded, financeAdmin, financeFiles, requests, site } from '@/services/rest'
import { $store } from '@/store'

export const collateral = {
  ...requests(financeFiles.command, { queryWarrantNo: '/loan/getCollateralInfo' }),
  ...requests(financeAdmin.command, {
    queryCollateralNum: '/vemra-admin/keldo/financing/getCollateralInfo',
  }),
  ...requests(financeAdmin.json.command, {
    queryWarrantNum: '/vemra-admin/keldo/forestRight/queryWarrantNum',
  }),

  /** The service looks holders up by name alone. */
  queryCollateralInfoQz: ({ name }: Fields<'id' | 'name'>) =>
    financeFiles.command('/anon/getCollateralInfoQz', {
      obligeeIdentity: name,
      firmid: $store.userInfo.FIRMID,
    }),

  /** Asked without the member's credential. */
  queryCollateraQz: (holder: Fields<'id' | 'name' | 'code' | 'type' | 'cId'>) =>
    financeFiles.command('/anon/getCollateralInfo', {
      obligeeIdentity: holder.id,
      modelCode: holder.code,
      collateralType: holder.type,
      collateralId: holder.cId,
      authToken: '',
      obligeeName: holder.name,
    }),

  queryTransfer: (warrantType: Code, warrantNumber: Code, owner: string, idCardNumber: string) =>
    site.maskedGet(
      encoded`/keldo-api/application/warrantNum/${warrantType}/${warrantNumber}/${owner}/${idCardNumber}`,
    ),
}
