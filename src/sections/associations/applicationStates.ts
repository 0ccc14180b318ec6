/** What has become of an application for membership, and what its page is opened for. */
import type { Code } from '@/common/codes'
import type { Status } from '@/components/list/StatusTag.vue'
import type { Application } from './application/application'

export const APPROVED = 1

export interface SentApplication extends Application {
  /** By `APPROVAL_STATES`. */
  approvalState: Code
  auditRemark?: string
}

/** By `approvalState`. */
export const APPROVAL_STATES: Record<string, Status> = {
  0: { text: '未审批', look: 'waiting' },
  [APPROVED]: { text: '审批成功', look: 'done' },
  2: { text: '审批拒绝', look: 'refused' },
}

/** The page's `type`. Without one it is a new application, filled from the account. */
export const MODES = { blank: '0', read: '1', edit: '2' }
