/** The review of what members enter into a directory. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import type { Status } from '@/components/list/StatusTag.vue'

export const [DRAFT, UNDER_REVIEW, APPROVED, REJECTED] = [0, 1, 2, 3] as const

/** By `auditStatus`. */
export const ENTRY_STATES: Record<string, Status> = {
  [DRAFT]: { text: '待提交', look: 'ended' },
  [UNDER_REVIEW]: { text: '待审核', look: 'waiting' },
  [APPROVED]: { text: '已审核', look: 'done' },
  [REJECTED]: { text: '已驳回', look: 'refused' },
}

/** The list of applications has another word for an approval. */
export const APPLICATION_STATES: Record<string, Status> = {
  ...ENTRY_STATES,
  [APPROVED]: { text: '审核通过', look: 'done' },
}

export const isInState = ({ auditStatus }: { auditStatus?: Code }, state: number) =>
  same(auditStatus, state)
