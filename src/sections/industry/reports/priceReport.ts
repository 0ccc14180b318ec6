/** The form in which a price is reported for a task. */
import type { Code, CodeTable } from '@/common/codes'
import StepperField from '@/components/fields/StepperField.vue'
import { unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { brokenBound } from '@/components/qx/numberSteps'
import type { Row } from '@/components/rows/rows'
import { GRADES } from './priceTasks'
import type { OpenedTask } from './priceTasks'

/**
 * Key 1 has to exist here, as in the other code tables used below, because `knownOrFirst` falls
 * back to it.
 */
const POINT_TYPES: CodeTable = { 1: '加工类', 2: '种植类' }
/** Never shown: it only travels from the task to the report. */
const VARIETIES: CodeTable = { 1: '长林系类', 2: '苒无系列', 3: '苒州油系列', 4: '其他' }
/**
 * Shared by the checks and the stepper rows, so the control and the messages keep to the same
 * limits. Both ends are allowed: a price of 0 and a quantity of 0.1 pass.
 */
const BOUNDS = { price: { min: 0, max: 999_999_999 }, quantity: { min: 0.1, max: 999_999_999 } }

/**
 * The result is a string even for a numeric code: 3 gives '3' where the table has it. A missing or
 * unknown code, such as '9', gives '1'.
 */
const knownOrFirst = (table: CodeTable, code?: Code) => (table[code!] ? String(code) : '1')

/** Price and quantity start anew, also in an update. */
export function priceReportOf(task: Partial<OpenedTask>) {
  // Both starting figures lie within `BOUNDS`, so an untouched form passes their checks. Their
  // types admit strings because a typed figure may arrive as text.
  return {
    id: task.id ?? '',
    gatherDate: task.gatherDate ?? '',
    productTitle: task.productTitle ?? '',
    variety: knownOrFirst(VARIETIES, task.variety),
    specGrade: knownOrFirst(GRADES, task.specGrade),
    monitorPointType: knownOrFirst(POINT_TYPES, task.monitorPointType),
    price: 0 as number | string,
    quantity: 1 as number | string,
    changeReason: task.changeReason ?? '',
    rejectReason: task.rejectReason ?? '',
  }
}

type PriceReport = ReturnType<typeof priceReportOf>

/**
 * Emptiness is tested before the range, so an empty price reads 请输入销售价格 rather than a complaint
 * about limits. `broken` serves twice, as the condition and as the end of the message: 1000000000
 * gives 销售价格 plus 不能大于999999999.
 */
function withinBounds(name: string, field: keyof typeof BOUNDS): Check<PriceReport>[] {
  const broken = (report: PriceReport) => brokenBound(report[field], BOUNDS[field])
  return [
    [unset(field), `请输入${name}`],
    [broken, (report) => name + broken(report), field],
  ]
}

/**
 * Grade and point type need no check for emptiness, since `priceReportOf` starts them with a known
 * code.
 */
export const priceChecks: Check<PriceReport>[] = [
  [unset('gatherDate'), '请选择采价时间'],
  ...withinBounds('销售价格', 'price'),
  ...withinBounds('销售数量', 'quantity'),
]

/**
 * Run the checks first: `Number('')` is 0, so an empty quantity would otherwise leave as a 0 that
 * is below its minimum.
 */
export const sentPriceReport = (report: PriceReport) => ({
  ...report,
  price: Number(report.price),
  quantity: Number(report.quantity),
})

const stepped = (label: string, field: keyof typeof BOUNDS): Row<PriceReport> => ({
  label,
  field,
  control: StepperField,
  star: true,
  props: { ...BOUNDS[field], step: 0.1, decimals: 2 },
})

export const priceRows = (isUpdate: boolean): Row<PriceReport>[] => [
  { label: '采价日期', field: 'gatherDate', control: 'day', star: true, hint: '请选择日期' },
  { label: '监测林产品', star: true, text: ({ productTitle }) => productTitle },
  { label: '规格等级', field: 'specGrade', choices: GRADES, star: true },
  { label: '监测点类型', field: 'monitorPointType', choices: POINT_TYPES, star: true },
  stepped('销售价格(元/千克)', 'price'),
  stepped('销售数量(吨)', 'quantity'),
  { label: '价格异常波动原因', field: 'changeReason', control: 'lines', hint: '' },
  {
    label: '驳回理由',
    field: 'rejectReason',
    control: 'lines',
    locked: 'always',
    // A first report has not been refused yet, so the reason has a place in an update alone.
    when: () => isUpdate,
  },
]
