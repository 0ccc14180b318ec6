/** Where a project stands between its review and the public list, and what its owner can do. */
import type { Status } from '@/components/list/StatusTag.vue'

export type OwnerAction = '上架' | '下架' | '详情' | '编辑'

interface ShelfState {
  status?: Status
  actions: OwnerAction[]
}

export const [OFF_SHELF, ON_SHELF] = [0, 1]

const STATES: Record<string, ShelfState> = {
  0: { status: { text: '下架', look: 'ended' }, actions: ['上架', '详情', '编辑'] },
  1: { status: { text: '上架', look: 'done' }, actions: ['下架', '详情'] },
  2: { status: { text: '待审核', look: 'waiting' }, actions: ['详情'] },
  3: { status: { text: '审核通过', look: 'done' }, actions: ['上架', '下架', '详情'] },
  4: { status: { text: '审核驳回', look: 'refused' }, actions: ['详情', '编辑'] },
}

export function shelfState(groundingStatus: unknown): ShelfState {
  return STATES[String(groundingStatus)] ?? { actions: ['详情'] }
}
