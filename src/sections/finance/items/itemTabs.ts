/** The five lists of the member's finance items. */
import type { ServerRecord } from '@/common/records'
import { PROJECT_STATES } from '@/sections/finance/projects/projects'
import type { ProjectRow } from '@/sections/finance/projects/projects'
import { FINANCE, withQuery } from '@/sections/finance/routes'
import { $mallR386 } from '@/services/market'
import { ownKey } from '@/services/signIn/ownKey'
import { CLAIM_STATES, claimCard, INSURANCE_STATES, insuranceCard } from './insuranceCards'
import type { ItemCard } from './itemCard'
import { loanCard } from './loanCard'
import { subsidyCard } from './subsidyCard'

interface Paging {
  pageIndex: number
  pageSize: number
}

export interface ItemTab {
  text: string
  ask: (paging: Paging) => Promise<ServerRecord>
  /**
   * Takes a row of its own list. It is written as a method, since the compiler lets only those name
   * the type of that row.
   */
  cardOf(record: ServerRecord): ItemCard
  /** A refusal only shows in the list; elsewhere it is told, and the page closes. */
  failsQuietly?: boolean
}

function projectCard(project: ProjectRow): ItemCard {
  const opens = { route: withQuery(`${FINANCE}/financeApply`, { id: project.FINANCING_ID }) }
  const state = PROJECT_STATES[project.TYPE]
  return {
    title: project.FINANCING_PROJECT_NAME || '未命名项目',
    status: state && { text: state.text, look: state.look },
    facts: [['规模：', project.FINANCING_SCALE]],
    buttons: [{ text: '查看', opens }],
    opens,
  }
}

const inStates = (states: object) => (paging: Paging) =>
  $mallR386.queryInsuranceDataList({ ...paging, stateList: Object.keys(states).join(',') })

export const ITEM_TABS: ItemTab[] = [
  {
    text: '融资发布',
    ask: (paging) => $mallR386.queryFinancingLoansList({ ...paging, authToken: ownKey() }),
    cardOf: projectCard,
    failsQuietly: true,
  },
  {
    text: '贷款申请',
    ask: ({ pageIndex, pageSize }) =>
      $mallR386.queryLoanList({ page: pageIndex, rows: pageSize, firmid: ownKey('FIRMID') }),
    cardOf: loanCard,
  },
  {
    text: '贴息申请',
    ask: $mallR386.queryDiscountList,
    cardOf: subsidyCard,
  },
  {
    text: '投保申请',
    ask: inStates(INSURANCE_STATES),
    cardOf: insuranceCard,
  },
  { text: '理赔申请', ask: inStates(CLAIM_STATES), cardOf: claimCard },
]
