/** Financing projects as the lists have them. */
import type { Code } from '@/common/codes'
import type { Status } from '@/components/list/StatusTag.vue'
import { usePagedList } from '@/components/list/usePagedList'
import { $mallR386 } from '@/services/market'
import { recordsOf } from '@/services/recordPages'

export interface ProjectRow {
  FINANCING_ID: string
  FINANCING_PROJECT_NAME?: string
  COMPANY_NAME?: string
  FINANCING_SCALE?: string
  FINANCING_TIME?: string
  /** By `PROJECT_STATES`. */
  TYPE: Code
}

/**
 * The stamps' numbers don't follow the codes throughout: 4 has picture 10 and 5 has picture 9, so
 * a path can't be worked out from its code. Codes 0 and 1 equal `DRAFT` and `SUBMITTED` of the
 * project form.
 */
export const PROJECT_STATES: Record<string, Status & { stamp: string }> = {
  0: { text: '草稿', look: 'ended', stamp: '/static/img/loan-apply5.png' },
  1: { text: '待初审', look: 'waiting', stamp: '/static/img/loan-apply6.png' },
  2: { text: '待审核', look: 'waiting', stamp: '/static/img/loan-apply7.png' },
  3: { text: '待终审', look: 'waiting', stamp: '/static/img/loan-apply8.png' },
  4: { text: '已发布', look: 'done', stamp: '/static/img/loan-apply10.png' },
  5: { text: '退回', look: 'refused', stamp: '/static/img/loan-apply9.png' },
}

/** The projects that every member can see. */
export function usePublicProjects() {
  return usePagedList<ProjectRow>({
    end: 'pages',
    // The paged list supplies both numbers, so this only passes them on and has `recordsOf` take
    // the rows out of the reply.
    load: (pageIndex, pageSize) => recordsOf($mallR386.queryFinancingList({ pageIndex, pageSize })),
  })
}
