/** What the page table says of a page and of a tab. */

export interface PageRecord {
  /** The page's path from the app root, without a leading "/". */
  route: string
  title?: string
  /** false: opens without a sign-in. Absent counts as true. */
  auth?: boolean
  isHome?: boolean
  isLogin?: boolean
  isRegister?: boolean
  pageSkin?: string
  pullDown?: boolean
  /** Distance in px to the end of the page at which the reach-bottom event fires. */
  reachBottom?: number
  /** The page draws its own title bar. */
  customBar?: boolean
  noBounce?: boolean
  /**
   * An address from outside may bring a parameter record. Only for pages that do nothing with it but
   * show what an id names; all others get their record from the app alone.
   */
  linkable?: boolean
}

export interface TabRecord {
  text: string
  route: string
  icon: string
  selectedIcon: string
  /** The tab over which a guest who asks for this one meets the sign-in page. */
  signInOver?: string
}
