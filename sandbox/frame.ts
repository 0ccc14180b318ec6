/**
 * The frame of the sandbox. A subject is one module that answers the transactions and paths of its
 * matter; what it remembers, it declares with `remembered`, so that a reset brings the seed back.
 */
import type { Member } from './subjects/members/members.ts'

// oxlint-disable-next-line typescript/no-explicit-any
export type Params = Record<string, any>

export interface Caller {
  /** The token of the sign-in, empty for a guest. */
  readonly token: string
  /** Where the caller has reached the sandbox, for answers that name a whole address. */
  readonly origin: string
  /** The signed-in member. Asking for it refuses guests and sign-ins that have ended. */
  readonly member: Member
}

/** Gives the data of a reply, or throws a `Refusal`. */
export type Answer = (params: Params, caller: Caller) => unknown

export interface Subject {
  /** Runs before every request: for what the clock has brought about since the last one. */
  catchUp?: () => void
  transactions?: Record<string, Answer>
  /**
   * Whole paths, with `:name` for a part that varies. `params` holds such parts, the query and the
   * body, uploaded files included, but not the `authToken`: that one is the caller's. A text is
   * answered as it is, a `Response` too, all else as JSON.
   */
  paths?: Record<string, Answer>
}

/** What the member reads when the platform says no. */
export class Refusal extends Error {
  readonly result: string
  /** What else a transaction's reply holds, such as `appresult` and `data`. */
  readonly more: object

  constructor(message: string, result = '999999', more = {}) {
    super(message)
    this.result = result
    this.more = more
  }
}

const seeds = new Set<() => void>()

/** State that starts with what `seed` makes and returns to it at a reset. */
export function remembered<State>(seed: () => State): { value: State } {
  const state = { value: seed() }
  seeds.add(() => void (state.value = seed()))
  return state
}

export function resetToSeed(): void {
  for (const reset of seeds) reset()
}

/** A list of its own for each member, found by the member number in the seed. */
export function rememberedLists(seed: () => Record<string, Params[]> = () => ({})) {
  const lists = remembered(seed)
  return ({ FIRMID }: Member): Params[] => (lists.value[FIRMID] ??= [])
}

const lastId = remembered(() => 1000)

export function newId(): string {
  lastId.value += 1
  return String(lastId.value)
}

/** Changes the row that has the id of `record`; without an id the record becomes a new row. */
export function saveRow(rows: Params[], idKey: string, record: Params): Params {
  if (record[idKey]) return Object.assign(rowWithId(rows, idKey, record[idKey]), record)
  const row = { ...record, [idKey]: newId() }
  rows.push(row)
  return row
}

export function removeRow(rows: Params[], idKey: string, id: unknown): void {
  rows.splice(rows.indexOf(rowWithId(rows, idKey, id)), 1)
}

export function rowWithId(rows: Params[], idKey: string, id: unknown): Params {
  const row = rows.find((each) => String(each[idKey]) === String(id))
  if (!row) throw new Refusal('记录不存在或已删除')
  return row
}

/** The rows of one page. The first page has the index 0 or 1. */
export function rowsOfPage<Row>(rows: Row[], index: unknown, size: unknown): Row[] {
  const length = Number(size) || 20
  const start = (Math.max(Number(index) || 1, 1) - 1) * length
  return rows.slice(start, start + length)
}

/** One page as the trading service lists rows. */
export function pageOf<Row>(rows: Row[], { pageIdx, pageSize }: Params) {
  return { count: rows.length, data: rowsOfPage(rows, pageIdx, pageSize) }
}

/** The listing transactions send their page as Base64 of its JSON text. */
export function encoded(data: unknown): string {
  return Buffer.from(JSON.stringify(data)).toString('base64')
}

/** The usual good answer of a REST service. */
export function success(data?: unknown) {
  return { code: 200, msg: '操作成功', data }
}
