/*
 * Carries a loan application from its first record to its withdrawal. `financeFiles` takes the
 * application itself and the mortgage forms, `financeAdmin` the data of the person or company
 * behind it. Callers hold the application's id and pass it on between the steps, as nothing is
 * remembered here.
 */
import type { Code } from '@/common/codes'
import type { Fields } from '@/services/fields'
import { encoded, financeAdmin, financeFiles, requests } from '@/services/rest'
import { ownKey } from '@/services/signIn/ownKey'
import { $store } from '@/store'

export const loanApplications = {
  ...requests(financeFiles.query, {
    createLoanApplyId: '/anon/saveLoanApplicationAnon',
    queryLoanList: '/anon/getApplicationData',
    queryLoanAreaList: '/anon/getArea',
  }),
  ...requests(financeFiles.command, { queryMortgagePledgeApply: '/anon/addMortgagePledgeApply' }),
  ...requests(financeFiles.json.command, { addLoanInfo: '/anon/submitLoanInfo' }),
  ...requests(financeAdmin.command, {
    saveUserDataDetail: '/vemra-admin/keldo/financing/loanSavePerson',
    saveCompanyDataDetail: '/vemra-admin/keldo/financing/loanSaveCompany',
    querySubmitLoanDetail: '/vemra-admin/keldo/financing/loanInfo',
  }),
  ...requests(financeAdmin.json.query, {
    queryDataDetail: '/vemra-admin/keldo/financing/loanSelectCompany',
  }),

  queryMortgageApplication: ({ type, appId }: Partial<Record<'type' | 'appId', Code>>) =>
    financeFiles.json.get(
      encoded`/anon/mortgageApplication?clickType=1&type=${type}&appId=${appId}`,
    ),

  // `firmid` stands after the spread so that the signed-in firm wins: an application that carries
  // "F2" goes out with "F1" when the store holds "F1".
  submitMortgagePledgeApply: (application: object) =>
    financeFiles.command('/anon/addMortgagePledgeApply1', {
      ...application,
      firmid: $store.userInfo.FIRMID,
    }),

  // The parameter is `appid`, the field sent is `applicationId`.
  cancelLoanApply: ({ appid }: Fields<'appid'>) =>
    financeFiles.json.get('/index/updateByApplicationId', { applicationId: appid }),

  // No page calls these.
  ...requests(financeAdmin.command, { submitLoan: '/vemra-admin/keldo/financing/submitLoanInfo' }),
  // The key follows the spread and so replaces an `authToken` in the query.
  myLoanList: (query: object) =>
    financeAdmin.query('/vemra-admin/keldo/financing/loanList', { ...query, authToken: ownKey() }),
  // The categories are one text joined by a comma, not a list.
  queryHomeFinancingData: () =>
    financeAdmin.query('/vemra-admin/keldo/financing/getAllApplicationData', {
      page: 1,
      rows: 5,
      isSubmit: 1,
      categoryId: '1,2',
    }),
}
