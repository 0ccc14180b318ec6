/** Members that act as agencies, and the loan applications entrusted to them. */
import type { Code } from '@/common/codes'
import type { Fields } from '@/services/fields'
import { financeAdmin, financeFiles, requests } from '@/services/rest'
import { ownKey } from '@/services/signIn/ownKey'
import { $store } from '@/store'

export const financeAgencies = {
  queryAgentAplyList: () =>
    financeAdmin.query('/vemra-admin/keldo/financing/getAgencyRegisterByfirmid', {
      authToken: ownKey(),
    }),

  ...requests(financeAdmin.json.command, {
    addAgentProjext: '/vemra-admin/keldo/financing/mediationApply',
  }),

  queryAgentDetail: (id: Code) =>
    financeAdmin.json.command('/vemra-admin/keldo/financing/mediationInfo', { id }),

  /** The agencies that may serve an application: state "1" for surveys, "2" for appraisals. */
  queryOrganizationList: ({ state, appId }: Fields<'state' | 'appId'>) =>
    financeFiles.json.get('/index/getTypeCombobox', { state, appId }),

  submitEntrustOrganization: ({ id1, id2, appId }: Fields<'id1' | 'id2' | 'appId'>) =>
    financeFiles.command('/anon/saveAgency', {
      id1,
      id2,
      id3: '',
      id4: '',
      appId,
      firmid: $store.userInfo.FIRMID,
    }),

  queryEntrustList: (query: Fields<'type' | 'pageIndex' | 'pageSize'>) =>
    financeFiles.command('/anon/entrustListData', {
      firmid: ownKey('FIRMID'),
      modelType: query.type,
      page: query.pageIndex,
      rows: query.pageSize,
    }),

  acceptEntrust: (id: Code) => financeFiles.command('/anon/updateLoanApplication', { Id: id }),

  refuseEntrust: ({ id, appId }: Fields<'id' | 'appId'>) =>
    financeFiles.command('/anon/agencyRefuse', { id, appid: appId }),

  submitAgencyFile: (file: Fields<'attachId' | 'appId' | 'agencyId' | 'applicantId'>) =>
    financeFiles.command('/anon/saveReport', {
      attachId: file.attachId,
      appId: file.appId,
      agencydeleId: file.agencyId,
      applicantId: file.applicantId,
    }),
}
