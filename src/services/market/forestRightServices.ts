/** Applications for the forest-right services. */
import type { Code } from '@/common/codes'
import { $conf } from '@/common/config'
import type { Fields } from '@/services/fields'
import { encoded, forestAdmin, requests } from '@/services/rest'

/**
 * In `queryForestRightList` a page size that is missing, 0 or empty gives way to the configured
 * one. The type is compared as text, so 0 and "0" both leave as "", while an undefined type drops
 * out of the JSON body.
 */
export const forestRightServices = {
  /** Sends the caller's `authToken` or none, never the member's own. */
  queryForestRightList: (
    query: Fields<'pageIndex' | 'pageSize' | 'applicationType' | 'auditStatus' | 'authToken'>,
  ) =>
    forestAdmin.json.command('/vemra-admin/keldo/forestRight/queryList', {
      pageNum: query.pageIndex,
      pageSize: query.pageSize || $conf.API_QUERY_PAGESIZE,
      // 0 stands for every type.
      applicationType: String(query.applicationType) === '0' ? '' : query.applicationType,
      authToken: query.authToken,
      auditStatus: query.auditStatus,
    }),

  ...requests(forestAdmin.json.command, {
    queryForestRightDetail: '/vemra-admin/keldo/forestRight/fileQueryDetail',
  }),

  // The application goes out as JSON text in the single field `json`, so the body holds a string
  // there and not a nested object.
  addTransferApplication: (application: object) =>
    forestAdmin.json.command('/vemra-admin/keldo/forestRight/fileQueryApply', {
      json: JSON.stringify(application),
    }),

  // No page calls these.
  ...requests(forestAdmin.json.command, {
    editTransferApplication: '/vemra-admin/application/edit',
  }),
  // Page, size and login name are fixed when the site is built, so the member who is signed in
  // does not change these fields.
  queryTransferApplicationList: () =>
    forestAdmin.command('/vemra-admin/application/list', {
      pageNum: '1',
      pageSize: '4',
      loginName: import.meta.env.VITE_TRANSFER_LIST_LOGIN,
    }),
  // `encoded` escapes the id, which keeps it one segment of the path.
  forestRightDownloadFile: (id: Code) =>
    forestAdmin.maskedGet(encoded`/application/download/${id}`),
}
