/*
 * Asks the finance service for insurance products and handles the applications for them. A page
 * finds a product through the list, reads it by its id and submits a form; the list of
 * applications then yields the ids with which one is shown, cancelled or deleted. Most calls go
 * through `financeFiles`, while the list and detail of applications use `financeAdmin`. The module
 * keeps no state of its own: the firm and the member's key are looked up anew at each call that
 * sends them.
 */
import type { Code } from '@/common/codes'
import { pickOrEmpty } from '@/services/fields'
import type { Fields } from '@/services/fields'
import { encoded, financeAdmin, financeFiles, requests } from '@/services/rest'
import { ownKey } from '@/services/signIn/ownKey'
import { $store } from '@/store'

/**
 * `queryInsuranceList` gives its four filters an empty default but passes page number and size as
 * they come, so the caller must supply both.
 */
export const insurance = {
  // Products
  queryInsuranceList: (
    query: Fields<'pageNo' | 'pageSize' | 'productName' | 'cateName' | 'bankId' | 'insureType'>,
  ) =>
    financeFiles.command('/index/getInsureProductListForPage.action', {
      pageNo: query.pageNo,
      pageSize: query.pageSize,
      ...pickOrEmpty(query, ['productName', 'cateName', 'bankId', 'insureType']),
    }),

  /** The insurance companies. */
  queryInsuranceNameList: () => financeFiles.query('/index/financingInstitution/list.action'),

  // The firm is read inside the function and not when the module loads, so the call follows a
  // later sign-in.
  queryInsuranceProductInfo: (id: Code) =>
    financeFiles.command('/anon/getInsurance', { id, firmid: $store.userInfo.FIRMID }),

  // Applications
  /** The entries of one of the insurance forms' dictionaries. */
  queryRecognizeeRelation: (dictCode?: string) =>
    financeFiles.query('/index/getCategoryCombobox1.action?', { dictCode: dictCode || '' }),

  ...requests(financeFiles.json.command, { submitInsuranceInfo: '/anon/submitInsuranceInfo' }),

  // Renames the paging fields to `page` and `rows`. Because of `??` only a null or undefined size
  // becomes 20; a size of 0 is sent as 0.
  queryInsuranceDataList: (query: Fields<'pageIndex' | 'pageSize' | 'stateList'>) =>
    financeAdmin.command('/vemra-admin/keldo/financing/getInsuranceData', {
      page: query.pageIndex,
      rows: query.pageSize ?? 20,
      statsUserClaimeList: query.stateList,
      authToken: ownKey(),
    }),

  queryInsuranceDataDetail: (insuranceId: Code) =>
    financeAdmin.command('/vemra-admin/keldo/financing/getInsuranceApplyInfo', { insuranceId }),

  // The firm comes from the store and is no parameter, so a caller cannot name another one by
  // mistake. `deleteInsuranceApply` does the same with a different address.
  cancelInsuranceApply: (insuranceId: Code) =>
    financeFiles.command('/anon/confirmCancelInsure', {
      insuranceId,
      firmid: $store.userInfo.FIRMID,
    }),

  deleteInsuranceApply: (insuranceId: Code) =>
    financeFiles.command('/insurance/delInsurance.action', {
      insuranceId,
      firmid: $store.userInfo.FIRMID,
    }),

  // The list of insured members that a group application or claim brings as a file
  deleteInsureBidFile: (id: Code) => financeFiles.json.get(encoded`/insurance/deleteTuan?id=${id}`),

  /** The filed record: flag "14" of an insurance, "15" of a claim. */
  queryRecordView: ({ id, flag }: Record<'id' | 'flag', Code>) =>
    financeFiles.json.get(encoded`/anon/recordView?id=${id}&flag=${flag}`),

  // No page calls this.
  downLoadInsureBidFile: ({ type, id }: Record<'type' | 'id', Code>) =>
    financeFiles.json.get(encoded`/insurance/exportExcel?type=${type}&id=${id}`),
}
