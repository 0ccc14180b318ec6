/**
 * What staff, banks and offices do with a record: one step a minute, or at once through an address
 * under /sandbox/. A subject gives its table of steps and says when a member hands a record in.
 */
import { Refusal, remembered } from './frame.ts'
import type { Params } from './frame.ts'

const MINUTE = 60_000

type State = string | number

/** What becomes of a record in one state. */
export interface Step {
  next: State
  /** The state after a refusal; without one, this step can't be refused. */
  refused?: State
}

export interface Procedure<Row> {
  /** Such as "/sandbox/review-listing". Several procedures may share one. */
  address: string
  rows: () => Row[]
  /** What finds the record: its id, and the number on its card. */
  idsOf: (row: Row) => unknown[]
  /** Whether the record is that of the member with this number. */
  belongsTo: (row: Row, memberNumber: string) => boolean
  stateKey: keyof Row
  /** By the state that they begin in. In any other state the record waits for nobody here. */
  steps: Record<State, Step> | ((row: Row) => Record<State, Step>)
  /** What else changes once the record has its new state. `reason` is empty unless it was refused. */
  onStep?: (row: Row, reason: string) => void
}

/** A record together with what can be done to it, whatever its kind. */
interface Case {
  row: object
  ids: string[]
  belongsTo: (memberNumber: string) => boolean
  /** Whether a step begins in its state. */
  isWaiting: () => boolean
  advance: (at: number, decision?: Decision) => void
}

interface Decision {
  reason?: string
  state?: State
}

const procedures: { address: string; cases: () => Case[] }[] = []
/** When the next step of a record comes. Seeded records aren't here until somebody acts on them. */
const dueTimes = remembered(() => new Map<object, number>())

/** Declares a procedure. Call `handIn` of the result whenever a member's action starts or resumes it. */
export function procedure<Row extends object>(declared: Procedure<Row>) {
  const { address, rows, idsOf, belongsTo, stateKey, steps, onStep } = declared

  const stateOf = (row: Row) => row[stateKey] as State
  const stepOf = (row: Row) => (typeof steps === 'function' ? steps(row) : steps)[stateOf(row)]

  function stateAfter(row: Row, { reason, state }: Decision): State {
    if (state !== undefined) return state
    const step = stepOf(row)
    if (!step) throw new Refusal(`该记录当前状态为 ${stateOf(row)}，没有等待办理的步骤`)
    if (!reason) return step.next
    if (step.refused === undefined) throw new Refusal(`状态 ${stateOf(row)} 之后的步骤不能驳回`)
    return step.refused
  }

  function advance(row: Row, at: number, decision: Decision = {}): void {
    // An address brings texts; the record keeps the type that its service sends.
    const asStored = typeof stateOf(row) === 'number' ? Number : String
    Object.assign(row, { [stateKey]: asStored(stateAfter(row, decision)) })
    onStep?.(row, decision.reason ?? '')
    dueTimes.value.set(row, at + MINUTE)
  }

  const caseOf = (row: Row): Case => ({
    row,
    ids: idsOf(row).map(String),
    belongsTo: (memberNumber) => belongsTo(row, memberNumber),
    isWaiting: () => stepOf(row) !== undefined,
    advance: (at, decision) => advance(row, at, decision),
  })
  procedures.push({ address, cases: () => rows().map(caseOf) })

  return { handIn: (row: Row) => void dueTimes.value.set(row, Date.now() + MINUTE) }
}

/** Takes every step whose time has come. Nothing runs between requests, so each begins with this. */
export function takeDueSteps(): void {
  if (dueTimes.value.size === 0) return
  for (const { row, isWaiting, advance } of procedures.flatMap(({ cases }) => cases())) {
    const dueAt = () => dueTimes.value.get(row) ?? Infinity
    while (isWaiting() && dueAt() <= Date.now()) advance(dueAt())
  }
}

export function reviewAddresses(): string[] {
  return [...new Set(procedures.map(({ address }) => address))]
}

/** The next step at once: for the record with `id`, or for all that a member has handed in. */
export function review(address: string, { id, reason, state }: Params, memberNumber = '') {
  const cases = procedures
    .filter((each) => each.address === address)
    .flatMap((each) => each.cases())
  const chosen = id ? withId(cases, String(id)) : handedInBy(cases, memberNumber)
  for (const { advance } of chosen) advance(Date.now(), { reason, state })
  return { code: 200, msg: `已办理 ${chosen.length} 条记录` }
}

/** A record may go through several procedures, one after the other. */
function withId(cases: Case[], id: string): Case[] {
  const found = cases.filter(({ ids }) => ids.includes(id))
  const chosen = found.find(({ isWaiting }) => isWaiting()) ?? found[0]
  if (!chosen) throw new Refusal(`没有编号为 ${id} 的记录`, '404')
  return [chosen]
}

function handedInBy(cases: Case[], memberNumber: string): Case[] {
  const waiting = cases.filter(
    (each) => each.belongsTo(memberNumber) && dueTimes.value.has(each.row) && each.isWaiting(),
  )
  if (waiting.length === 0) throw new Refusal('该会员没有等待办理的记录；样例记录请用 id 指定')
  return waiting
}
