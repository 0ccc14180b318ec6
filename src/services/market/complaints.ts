import type { Code } from '@/common/codes'
import { pick } from '@/services/fields'
import type { Fields } from '@/services/fields'
import { administration, plainAdministration } from '@/services/rest'
import { ownKey } from '@/services/signIn/ownKey'
import { $store } from '@/store'

const REPORT_FIELDS = [
  'usercode',
  'informReasonItemno',
  'targetUrl',
  'informRemark',
  'informPic',
] as const

export const complaints = {
  queryComplainDict: (codenos: string) =>
    plainAdministration.json.command('/vemra-admin/front/fimcodelibrary/loadSelect', { codenos }),

  queryComplainList: ({ pageIndex, pageSize }: Fields<'pageIndex' | 'pageSize'>) =>
    plainAdministration.json.command('/vemra-admin/front/memberComplaint/list', {
      current: pageIndex,
      size: pageSize,
      authToken: ownKey(),
    }),

  submitOrEditComplain: (complaint: object) =>
    plainAdministration.json.command('/vemra-admin/front/memberComplaint/submit', {
      authToken: $store.userInfo.AUTH_TOKEN || '',
      ...complaint,
    }),

  queryComplainDetail: (complaintId: Code) =>
    plainAdministration.json.command('/vemra-admin/front/memberComplaint/detail/id', {
      complaintId,
    }),

  submitComplainItem: (complaintId: Code) =>
    plainAdministration.json.command('/vemra-admin/front/memberComplaint/frontHandleSubmit', {
      complaintId,
      authToken: $store.userInfo.AUTH_TOKEN || '',
    }),

  deleteComplainItem: (ids: Code) =>
    plainAdministration.json.command('/vemra-admin/front/memberComplaint/batchRemove', {
      ids,
      authToken: $store.userInfo.AUTH_TOKEN || '',
    }),

  // No page calls this.
  /** Reports a post of the question board. */
  complaintReport: (report: Fields<(typeof REPORT_FIELDS)[number]>) =>
    administration.json.command('/vemra-admin/front/bbsInform/submit', {
      ...pick(report, REPORT_FIELDS),
      informType: '1',
    }),
}
