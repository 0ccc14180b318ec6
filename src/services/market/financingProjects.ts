import type { Code } from '@/common/codes'
import type { Fields } from '@/services/fields'
import { financeAdmin, financeFiles, requests } from '@/services/rest'

export const financingProjects = {
  ...requests(financeAdmin.command, {
    addFinanceProject: '/vemra-admin/keldo/financing/apply',
    editFinanceDetail: '/vemra-admin/keldo/financing/edit',
  }),

  /** The projects that are open to everyone. */
  queryFinancingList: (query: Fields<'pageIndex' | 'pageSize' | 'projectName'>) =>
    financeFiles.command('/index/financingProjectPage', {
      pageNo: query.pageIndex,
      pageSize: query.pageSize || 20,
      financingProjectName: query.projectName || '',
    }),

  queryFinancingDetail: (id: Code) => financeFiles.command('/anon/getFinancing', { id }),

  /** The member's own projects. */
  queryFinancingLoansList: (query: Fields<'pageIndex' | 'pageSize' | 'name' | 'authToken'>) =>
    financeAdmin.query('/vemra-admin/keldo/financing/financingList', {
      pageNo: query.pageIndex,
      pageSize: query.pageSize || '20',
      financingProjectName: query.name || '',
      authToken: query.authToken,
    }),

  queryFinanceDetail: (id: Code) =>
    financeAdmin.json.command('/vemra-admin/keldo/financing/financingInfo', { id }),
}
