/** Subsidies of loan interest. */
import type { Code } from '@/common/codes'
import type { Fields } from '@/services/fields'
import { financeAdmin, financeFiles, requests } from '@/services/rest'
import { ownKey } from '@/services/signIn/ownKey'
import { $store } from '@/store'

export const subsidies = {
  queryDiscountSetting: () => financeFiles.command('/anon/getDiscountSetting'),

  queryDiscountContractNo: (contractNo: string) =>
    financeFiles.command('/anon/contractNoCheck', { contractNo }),

  ...requests(financeFiles.json.command, {
    submitDiscountInfo: '/anon/submitDiscountInfo',
    addDiscountInfo: '/anon/submitDiscountInfo',
  }),

  queryDiscountList: ({ pageIndex, pageSize }: Fields<'pageIndex' | 'pageSize'>) =>
    financeAdmin.command('/vemra-admin/keldo/financing/getDiscountData', {
      page: pageIndex,
      rows: pageSize ?? 20,
      authToken: ownKey(),
    }),

  queryDiscountInfoDetail: (discountId: Code) =>
    financeAdmin.command('/vemra-admin/keldo/financing/getDiscountInfo', { discountId }),

  cancelDiscountApply: (discountId: Code) =>
    financeFiles.command('/anon/confirmCancel', { discountId, firmid: $store.userInfo.FIRMID }),

  // No page calls this.
  queryDiscountTime: () =>
    financeFiles.get('/index/getCategoryCombobox.action', { dictCode: 'txsq', searchType: '1' }),
}
