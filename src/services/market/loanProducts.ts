/*
 * Looks up loan products, the banks that offer them and the dictionaries for their forms. Lists
 * and details exist on both `financeFiles` and `financeAdmin`, and the fields of the bound names
 * come from the caller as they are.
 */
import type { Code } from '@/common/codes'
import type { Fields } from '@/services/fields'
import { financeAdmin, financeFiles, requests } from '@/services/rest'

export const loanProducts = {
  ...requests(financeFiles.command, {
    queryLoanProductList: '/index/getProductListForPage.action',
    queryLoanBankListByAreacode: '/index/getBank.action',
  }),
  ...requests(financeAdmin.command, {
    queryLoanBankList: '/vemra-admin/keldo/financing/bankList',
    queryLoanDetail: '/vemra-admin/keldo/financing/getFinanceproduct',
  }),

  // Unlike `queryLoanDetail` this goes through `financeFiles` and builds the field `productId`
  // itself from a bare id.
  queryApplyLoanDetail: (productId: Code) =>
    financeFiles.command('/anon/getFinanceproduct', { productId }),

  /** The entries of one of the finance service's dictionaries. */
  queryCategoryCombobox: ({ dictCode }: Fields<'dictCode'>) =>
    financeFiles.json.get('/index/getCategoryCombobox1.action', { dictCode: dictCode || '' }),

  // No page calls this.
  ...requests(financeAdmin.query, {
    getBankListByAreacodeAndProductId:
      '/vemra-admin/keldo/financing/getBankListByAreacodeAndProductId',
  }),
}
