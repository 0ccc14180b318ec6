import type { Code } from '@/common/codes'
import { $routerX } from '@/common/router'
import { usePagedList } from '@/components/list/usePagedList'
import { onPageShow } from '@/host/pageHooks'
import { $mallR386 } from '@/services/market'
import { recordsOf } from '@/services/recordPages'
import { ownKey } from '@/services/signIn/ownKey'
import { $store } from '@/store'
import { SERVICE_TAB } from './kinds'
import type { StatusChoice } from './statuses'

export interface ApplicationRow {
  lqhtApplicationId: Code
  lqhtApplicationNum?: string | null
  applicationType: Code
  applicationUserName?: string | null
  createTime?: string | null
  auditStatus?: Code | null
}

interface Question {
  auditStatus: StatusChoice
  applicationType?: number
}

export const numberOf = ({ lqhtApplicationNum }: ApplicationRow) => lqhtApplicationNum || '未生成'

/** A list of applications, which is read again each time its page is shown. */
export function useApplications(whose: 'own' | 'everybody', question: Question) {
  const list = usePagedList<ApplicationRow>({
    question: () => question,
    end: 'pages',
    pageSize: 10,
    async load(pageIndex, pageSize) {
      const authToken = whose === 'own' ? ownKey() : undefined
      return recordsOf(
        $mallR386.queryForestRightList({ ...question, pageIndex, pageSize, authToken }),
      )
    },
  })

  // Who asks for the service tab without a sign-in meets the sign-in page over the personal centre.
  onPageShow(() => ($store.hasLogin ? list.refresh() : $routerX.switchTab({ route: SERVICE_TAB })))
  return list
}
