/** The five lists of the member's finance items. */
import { same } from '@/common/codes'
import type { ServerRecord } from '@/common/records'
import { listOf } from '@/common/replies'
import { PROJECT_STATES } from '@/sections/finance/projects/projects'
import type { ProjectRow } from '@/sections/finance/projects/projects'
import { financeAnswer, hasNoErrorCode } from '@/sections/finance/replies'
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
  /** The file service lists loans; all else comes from the administration. */
  service: keyof typeof SERVICES
  /**
   * Takes a row of its own list. It is written as a method, since the compiler lets only those name
   * the type of that row.
   */
  cardOf(record: ServerRecord): ItemCard
  /** A refusal only shows in the list; elsewhere it is told, and the page closes. */
  failsQuietly?: boolean
}

const SERVICES = {
  administration: { succeeded: ({ code }: ServerRecord) => same(code, 200), rows: 'records' },
  files: { succeeded: hasNoErrorCode, rows: 'result' },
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
    service: 'administration',
    cardOf: projectCard,
    failsQuietly: true,
  },
  {
    text: '贷款申请',
    ask: ({ pageIndex, pageSize }) =>
      $mallR386.queryLoanList({ page: pageIndex, rows: pageSize, firmid: ownKey('FIRMID') }),
    service: 'files',
    cardOf: loanCard,
  },
  {
    text: '贴息申请',
    ask: $mallR386.queryDiscountList,
    service: 'administration',
    cardOf: subsidyCard,
  },
  {
    text: '投保申请',
    ask: inStates(INSURANCE_STATES),
    service: 'administration',
    cardOf: insuranceCard,
  },
  { text: '理赔申请', ask: inStates(CLAIM_STATES), service: 'administration', cardOf: claimCard },
]

/** One page of a tab's records. `tell` gets the words of a refusal. */
export async function itemsOf(tab: ItemTab, paging: Paging, tell: (message: string) => unknown) {
  const { succeeded, rows } = SERVICES[tab.service]
  const { data } = await financeAnswer(
    tab.ask(paging),
    (reply) => succeeded(reply) && reply.data,
    '',
    tell,
  )
  return { data: listOf(data[rows]), count: data.total }
}
