/** The periodic tasks of a price reporter, as their cards show them. */
import { isblank } from '@/common/blank'
import { textOf } from '@/common/codes'
import type { Code, CodeTable } from '@/common/codes'
import type { Status } from '@/components/list/StatusTag.vue'
import type { Fact } from '@/components/page/Facts.vue'

export interface PriceTask {
  id: Code
  taskName?: string
  /** By `TASK_STATES`. */
  status: Code
  reporterName?: string
  /** The `dictValue` of a `ProductType`. */
  productType?: Code
  /** By `GRADES`. */
  specGrade?: Code
  /** By tables of the report. */
  monitorPointType?: Code
  variety?: Code
  /** What the price is for and the quantity counts; "吨" where it is absent. */
  unit?: string
  /** In yuan. */
  price?: Code
  quantity?: Code
  /** In per cent, against the year before. */
  priceChangeRate?: Code
  gatherDate?: string
  /** Why the price has changed so much, and why the report was refused. */
  changeReason?: string
  rejectReason?: string
}

/** A forest product whose prices are watched. */
export interface ProductType {
  dictValue: Code
  dictLabel: string
}

/** What the list hands over to the form. */
export interface OpenedTask extends PriceTask {
  productTitle: string
  /** `FIRST_REPORT` or `UPDATE`. */
  submitType: string
}

export const [FIRST_REPORT, UPDATE] = ['1', '2']

const REPORT_BUTTON = { text: '上报', submitType: FIRST_REPORT }
const UPDATE_BUTTON = { text: '更新', submitType: UPDATE }

/** By `status`. */
export const TASK_STATES: Record<string, { status: Status; button?: typeof REPORT_BUTTON }> = {
  1: { status: { text: '待上报', look: 'ended' }, button: REPORT_BUTTON },
  2: { status: { text: '待审核', look: 'waiting' } },
  3: { status: { text: '已通过', look: 'done' }, button: UPDATE_BUTTON },
  4: { status: { text: '已驳回', look: 'refused' }, button: UPDATE_BUTTON },
}

export const GRADES: CodeTable = { 1: '特级', 2: '一级', 3: '二级', 4: '等外' }

function changeText(rate: unknown): string {
  if (isblank(rate)) return '-'
  return Number(rate) > 0 ? `+${Number(rate)}%` : `${rate}%`
}

export function taskFacts(task: PriceTask, productTitle: string): Fact[] {
  const unit = task.unit || '吨'
  return [
    ['上报人：', task.reporterName],
    ['监测林产品：', productTitle],
    ['规格等级：', textOf(GRADES, task.specGrade)],
    [`销售价格(元/${unit})：`, task.price],
    [`销售数量(${unit})：`, task.quantity],
    ['价格同比变化幅度：', changeText(task.priceChangeRate)],
  ]
}
