/** The route tables by which members without a sign-in are kept out of guarded pages. */
import { topPage } from '@/host/pageStack'
import type { PageRecord, TabRecord } from '@/host/pageRecords'
import { pages, tabs } from '@/pageTable'

interface GuardTables {
  /** The routes that open without a sign-in. */
  ignore: string[]
  tabBarRoutes: string[]
  homeRoute: string
  loginRoute: string
  registerRoute: string
  pageSkinMap: Record<string, string>
  /** The skin of a route, or of the page shown when none is given; the empty text without one. */
  getPageSkin: (route?: string) => string
}

/** Every route in these tables begins with "/". */
function buildGuardTables(records: PageRecord[], tabRecords: TabRecord[]): GuardTables {
  const routeOf = (flag: 'isHome' | 'isLogin' | 'isRegister') =>
    withSlash(records.findLast((page) => page[flag])?.route)
  const pageSkinMap = Object.fromEntries(
    records.flatMap((page) => (page.pageSkin ? [[withSlash(page.route), page.pageSkin]] : [])),
  )
  return {
    ignore: records
      .filter((page) => page.auth === false || page.isLogin || page.isRegister)
      .map((page) => withSlash(page.route)),
    tabBarRoutes: tabRecords.map((tab) => withSlash(tab.route)),
    homeRoute: routeOf('isHome') || withSlash(records[0]?.route),
    loginRoute: routeOf('isLogin'),
    registerRoute: routeOf('isRegister'),
    pageSkinMap,
    getPageSkin: (route) => pageSkinMap[withSlash(route || topPage.value?.record.route)] ?? '',
  }
}

export function withSlash(route = ''): string {
  return route === '' || route.startsWith('/') ? route : `/${route}`
}

export const $auth = buildGuardTables(pages, tabs)
