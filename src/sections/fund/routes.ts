import { $routerX } from '@/common/router'

export const FUND = '/pages/mall-r386/mine/fund'

export function openFundPage(name: string, query?: Record<string, unknown>): void {
  $routerX.push({ route: `${FUND}/${name}`, query })
}
