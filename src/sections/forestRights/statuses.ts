/** How far an application has come. The app writes the first two statuses, the staff all others. */
import { same } from '@/common/codes'
import type { Status } from '@/components/list/StatusTag.vue'

export const DRAFT = '0'
export const SUBMITTED = '1'
const SENT_BACK = '2'

const STATUSES: Record<string, Status> = {
  [DRAFT]: { text: '草稿', look: 'ended' },
  [SUBMITTED]: { text: '待受理', look: 'waiting' },
  [SENT_BACK]: { text: '受理退回', look: 'refused' },
  3: { text: '待审核', look: 'waiting' },
  4: { text: '审核不通过', look: 'refused' },
  5: { text: '审核通过', look: 'done' },
  6: { text: '纠纷调解不通过', look: 'refused' },
  7: { text: '纠纷调解通过', look: 'done' },
}

export const statusOf = (auditStatus: unknown): Status | undefined => STATUSES[String(auditStatus)]

export const isEditable = (auditStatus: unknown) =>
  same(auditStatus, DRAFT) || same(auditStatus, SENT_BACK)

/** What the lists ask for: one status, or all with the empty text. */
export type StatusChoice = number | ''

export const STATUS_OPTIONS: { text: string; value: StatusChoice }[] = [
  { text: '全部', value: '' },
  ...Object.entries(STATUSES).map(([status, { text }]) => ({ text, value: Number(status) })),
]
