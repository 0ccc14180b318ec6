/** The periodic tasks of price reporters, and what they report for them. */
import { dateFromNow } from '../../days.ts'
import { remembered, rowWithId, success } from '../../frame.ts'
import type { Answer, Params, Subject } from '../../frame.ts'
import { procedure } from '../../steps.ts'
import { recordsPage } from '../finance/financeReplies.ts'
import { memberByNumber } from '../members/members.ts'
import type { Member } from '../members/members.ts'
import { RECORDERS } from '../members/monitorPoints.ts'

const [TO_REPORT, UNDER_REVIEW, APPROVED, REJECTED] = ['1', '2', '3', '4']
/**
 * By age in weeks: this week's task is still to be reported, last week's is under review, the one
 * before was rejected. Older ones are approved.
 */
const NEWEST = [TO_REPORT, UNDER_REVIEW, REJECTED]
/**
 * Used in turn from the first reported week on: age 1 has "12.5", age 4 has none and age 5 starts
 * over.
 */
const CHANGES = ['12.5', '-3', '0', undefined]
/** Weeks of tasks, by the place of the reporter. */
const WEEKS = [24, 5]

/**
 * The first reporter gets ids 9101 to 9124, the second 9201 to 9205; any further reporter gets no
 * tasks. The step of 100 keeps the ids apart as long as nobody has more than 100 weeks.
 */
const tasks = remembered(() =>
  RECORDERS.flatMap((firmid, nth) =>
    Array.from({ length: WEEKS[nth] ?? 0 }, (_, age) =>
      taskOf(firmid, 9101 + nth * 100 + age, age),
    ),
  ),
)

function taskOf(firmid: string, id: number, age: number): Params {
  const status = NEWEST[age] ?? APPROVED
  const task = {
    id,
    firmid,
    status,
    taskName: `${dateFromNow(-7 * age)}周报`,
    reporterName: memberByNumber(firmid)?.profile.CONNPERSON,
    productType: String(1 + (age % 4)),
    specGrade: String(1 + (age % 3)),
    monitorPointType: '2',
    variety: '4',
    unit: age % 2 ? '千克' : undefined,
  }
  // A task that waits for its report has no price, quantity or date yet.
  if (status === TO_REPORT) return task
  return {
    ...task,
    gatherDate: dateFromNow(-7 * age),
    price: 25.5 + age,
    quantity: 3 + age,
    priceChangeRate: CHANGES[(age - 1) % CHANGES.length],
    rejectReason: status === REJECTED ? '价格与上期相差过大，请核实' : '',
  }
}

/**
 * Staff act only on reports under review; their reason is stored with the task, where the
 * reporter's list shows it.
 */
const staff = procedure<Params>({
  address: '/sandbox/review-industry',
  rows: () => tasks.value,
  idsOf: ({ id }) => [id],
  belongsTo: ({ firmid }, memberNumber) => firmid === memberNumber,
  stateKey: 'status',
  steps: { [UNDER_REVIEW]: { next: APPROVED, refused: REJECTED } },
  onStep: (task, reason) => (task.rejectReason = reason),
})

const tasksOf = ({ FIRMID }: Member) => tasks.value.filter(({ firmid }) => firmid === FIRMID)

/**
 * Makes the answer for one address; `states` are those from which a report may be sent there.
 */
function reportFrom(...states: string[]): Answer {
  return ({ id, ...sent }, { member }) => {
    // The search covers the member's own tasks only.
    const task = rowWithId(tasksOf(member), 'id', id)
    // A wrong state is told by a code inside a successful reply, not by a `Refusal`.
    if (!states.includes(task.status)) return success({ code: 500, msg: '该任务当前不能上报' })
    // The status is merged last, so a reporter can't set it through the data sent.
    staff.handIn(Object.assign(task, sent, { status: UNDER_REVIEW }))
    return success({ code: 0, msg: '操作成功' })
  }
}

const MONITOR = '/platform/api/vemra-admin/keldo/forestRight/priceMonitorRecorder'

export const priceReports: Subject = {
  paths: {
    // The list is open in every state. Of the two addresses below, the first takes first reports;
    // the second takes corrections, and sends even an approved report back to review.
    [`${MONITOR}List`]: ({ pageNum, pageSize }, { member }) =>
      recordsPage(tasksOf(member), pageNum, pageSize),
    [`${MONITOR}rReport`]: reportFrom(TO_REPORT),
    [`${MONITOR}rReportUpdate`]: reportFrom(APPROVED, REJECTED),
  },
}
