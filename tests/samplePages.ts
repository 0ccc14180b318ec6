/** How the walks over the page table open the pages that need more than their route. */

export interface Sample {
  /** The member who has something to see there; 13800000001 unless named. */
  phone?: string
  /** The parameter record, as the page's opener hands it over. */
  params?: Record<string, unknown>
  /** Plain query values. */
  query?: Record<string, string>
  /** For a page that gets a whole record from its opener: that page, and the texts tapped from there. */
  from?: { route: string; taps: string[] }
}

/** By route, without "pages/mall-r386/". */
export const samplePages: Record<string, Sample> = {
  // Account and profile
  'mine/operator/operator-list': { phone: '13800000002' },

  // Equity trading: deals

  // Equity trading: listings and shops

  // Forest-right services

  // Finance hall

  // Loan applications

  // Insurance and claims

  // Subsidies

  // Raw materials

  // Fund account

  // Industry and investment

  // Associations and social services

  // Messages and feedback
}
