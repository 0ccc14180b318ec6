/** Organisations that members entrust with a service, and the entrustments. */
import type { Code } from '@/common/codes'
import type { Fields } from '@/services/fields'
import { financeAdmin, forestAdmin, requests, site } from '@/services/rest'
import { ownKey } from '@/services/signIn/ownKey'

export const socialServices = {
  querySocialOrganizationList: (
    query: Fields<'pageIndex' | 'pageSize' | 'status' | 'lawCredential'>,
  ) =>
    site.query('/keldo-financial-api/anon/agencyRegisterPage', {
      page: query.pageIndex,
      rows: query.pageSize,
      status: query.status,
      gotLawCredential: query.lawCredential,
    }),

  querySocialServiceOrganDetail: (id: Code) =>
    forestAdmin.json.query('/vemra-admin/keldo/financing/mediationInfo', { id }),

  ...requests(financeAdmin.json.command, {
    addCommissionApply: '/vemra-admin/front/socialServiceEntrustApply/submit',
  }),

  queryCommissionList: (query: Fields<'pageIndex' | 'pageSize' | 'auditStatus'>) =>
    financeAdmin.json.query('/vemra-admin/front/socialServiceEntrustApply/list', {
      current: query.pageIndex,
      size: query.pageSize,
      auditStatus: query.auditStatus,
      authToken: ownKey(),
    }),

  queryCommissionDetail: (id: Code) =>
    financeAdmin.json.command('/vemra-admin/front/socialServiceEntrustApply/detail/id', { id }),

  doDeleteCommission: (id: Code) =>
    financeAdmin.json.command('/vemra-admin/front/socialServiceEntrustApply/remove', { id }),

  // No page calls these.
  querySocialServiceOrganType: () =>
    financeAdmin.json.query('/vemra-admin/front/fimcodelibrary/loadSelect', {
      codenos: 'SOCIAL_SERVICE_ORGANIZATION_SERVIETYPE',
    }),
  querySelectOranList: ({ pageIndex, pageSize }: Fields<'pageIndex' | 'pageSize'>) =>
    financeAdmin.json.query('/vemra-admin/front/qxservercoreSocialServiceOrganization/list', {
      current: pageIndex,
      size: pageSize,
      auditStatus: 1,
    }),
}
