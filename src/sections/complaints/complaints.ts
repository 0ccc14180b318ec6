/** Complaints: a member saves one, submits it from their list, and reads its result there. */
import type { Code } from '@/common/codes'
import type { Status } from '@/components/list/StatusTag.vue'

export const COMPLAINT_FORM = 'pages/mall-r386/complaint-report/complaint-report'

export interface ComplaintRow {
  complaintId: Code
  createdTime?: string
  complaintReasonTypeName?: string
  dealStatus?: Code
  dealRemark?: string
}

const STATES: Record<string, Status> = {
  0: { text: '待提交', look: 'waiting' },
  1: { text: '待处理', look: 'waiting' },
  2: { text: '已处理', look: 'done' },
}

export const statusOf = ({ dealStatus }: ComplaintRow) => STATES[String(dealStatus)]

export const maySubmit = ({ dealStatus }: ComplaintRow) => !(Number(dealStatus) > 0)

/** `division` is the code of the district in which the member stands, if that is known. */
export function newComplaintCode(division: string): string {
  const digits = String(Math.floor(Math.random() * 10_000)).padStart(4, '0')
  return `${division}0602${new Date().getFullYear()}${digits}`
}
