/*
 * Reads how damages are claimed, loads the claim form of an insurance and submits it, naming the
 * signed-in firm in both reads.
 */
import type { Code } from '@/common/codes'
import type { Fields } from '@/services/fields'
import { financeFiles, requests } from '@/services/rest'
import { $store } from '@/store'

export const insuranceClaims = {
  /** How a product's damages are claimed. */
  queryInsureDetail: (id: Code) =>
    financeFiles.command('/anon/claim', { id, firmid: $store.userInfo.FIRMID }),

  // The caller's `id` is that of the insurance and is renamed accordingly; `isAdd` passes
  // unchanged.
  queryClaimApplyInfo: ({ id, isAdd }: Fields<'id' | 'isAdd'>) =>
    financeFiles.command('/anon/writeInsuranceClaimApply', {
      insuranceId: id,
      isAdd,
      firmid: $store.userInfo.FIRMID,
    }),

  ...requests(financeFiles.json.command, { submitClaimApply: '/anon/submitInsuranceClaimInfo' }),
}
