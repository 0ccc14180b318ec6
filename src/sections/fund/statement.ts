/** The three views of the statement, and what each asks for. */
import type { Code } from '@/common/codes'
import { dateFmt } from '@/common/dates'

/** A movement as it comes. */
export interface StatementRow {
  /** What has moved the money, in the view of six months and in those of today. */
  FUNDTYPENAME_SYS: string
  FUNDTYPENAME: string
  /** In yuan, without a sign. */
  INOUTMONEY?: Code
  /** "A" for money that has come in. */
  INOROUT?: string
  FDATE?: string
  /** "hhmmss" */
  FTIME?: Code
}

export interface Movement {
  name: string
  /** As the server has sent it; with its sign where both directions stand together. */
  amount?: Code
  isIncoming: boolean
  day?: string
  time?: string
}

interface View {
  /** Without one the opener names the page. */
  title?: string
  months: number
  queryFlag: string
  sysId: string
  movementOf: (row: StatementRow) => Movement
}

function ofMonths(row: StatementRow): Movement {
  const isIncoming = row.INOROUT === 'A'
  // Sent as a number, a time of the morning has lost its first zero.
  const time = typeof row.FTIME === 'number' ? String(row.FTIME).padStart(6, '0') : row.FTIME
  return {
    name: row.FUNDTYPENAME_SYS,
    amount: `${isIncoming ? '+' : '-'}${row.INOUTMONEY ?? ''}`,
    isIncoming,
    day: row.FDATE,
    time: time && `${time.slice(0, 2)}:${time.slice(2, 4)}`,
  }
}

function ofToday(title: string, sysId: 'IN' | 'OUT'): View {
  const movementOf = ({ FUNDTYPENAME: name, INOUTMONEY: amount }: StatementRow) => ({
    name,
    amount,
    isIncoming: sysId === 'IN',
  })
  return { title, months: 0, queryFlag: 'SZMX', sysId, movementOf }
}

const SIX_MONTHS: View = { months: 6, queryFlag: 'LSZJMX', sysId: '', movementOf: ofMonths }

const OF_TODAY: Record<string, View> = {
  szin: ofToday('今日收入明细', 'IN'),
  szout: ofToday('今日支出明细', 'OUT'),
}

export const viewOf = (dtlKind = ''): View => OF_TODAY[dtlKind] ?? SIX_MONTHS

/** A day that the first month lacks runs on into the next: six months before 31 August is 3 March. */
export function questionOf({ months, queryFlag, sysId }: View, today = new Date()) {
  const start = new Date(today)
  start.setMonth(start.getMonth() - months)
  const [startDate, endDate] = [start, today].map((day) => dateFmt('yyyy-MM-dd', day))
  return { startDate, endDate, queryFlag, sysId }
}
