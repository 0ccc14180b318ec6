/**
 * A list that grows page by page from one transaction, its rows prepared for display. No page uses it
 * so far: they list with `usePagedList`.
 */
import { reactive } from 'vue'
import { $conf } from '@/common/config'
import {
  shortDateTimeToLongDateTime,
  shortDateToLongDate,
  shortTimeToLongTime,
} from '@/common/dates'
import type { ServerRecord } from '@/common/records'
import { showDialog } from '@/host/dialogs'
import { HttpFailure } from '@/host/http'
import { stopPullDown } from '@/host/pageStack'
import { QUERY } from '@/services/transports/http'

type Row = ServerRecord
type Reply = ServerRecord

export interface FieldRule {
  name: string
  /** A constant value. */
  data?: unknown
  /** The fields whose values make this one, with commas between their names. */
  virtual?: string
  fmt?: string
  /** Another name of `fmt`. */
  format?: string
}

/** The meaning of each value of a field; `default` is that of all others. */
export type Dictionary = Record<string, string | { desc: string; color?: string }>

const formats: Record<string, (text: string) => unknown> = {
  date(text) {
    if (text.length < 14) return shortDateToLongDate(text)
    return text.includes('-') ? text.slice(0, 10) : shortDateToLongDate(text.slice(0, 8))
  },
  datetime: shortDateTimeToLongDateTime,
  time: shortTimeToLongTime,
  money: Number,
  'money-3': withCommas,
  money100: (fen) => Number(fen) / 100,
  'money100-3': (fen) => withCommas(String(Number(fen) / 100)),
}

/** Thousands get their commas in whole numbers only. */
function withCommas(number: string): string {
  return number.includes('.') ? number : number.replace(/\d(?=(\d{3})+$)/g, '$&,')
}

export class Dataset {
  records: Row[] = []
  status: 'more' | 'loading' | 'noMore' | 'empty' = 'more'

  private pageIndex = 1
  private pageCount = 0
  private recordStart = 0
  private recordCount = 0
  private lastParam: object = {}
  private fields: FieldRule[] = []
  private keys = ''
  private dicts: Record<string, Dictionary> = {}
  private timer?: ReturnType<typeof setInterval>
  /** The query under way. */
  private running?: symbol

  private recordCallback?: (row: Row) => void
  private queryCallback?: (records: Row[]) => void
  private filterCallback?: (row: Row) => boolean
  private beforeCallback?: (reply: Reply) => void
  private afterCallback?: (reply: Reply) => void

  constructor(
    private code: string,
    private defaultParam: object = {},
    private pageSize: number = $conf.API_QUERY_PAGESIZE,
    /** Asks by the number of the first record instead of that of the page. */
    private isRecordMode = false,
  ) {}

  // -------------------------------------------------------------- set-up

  setQueryParam(param: object = {}): this {
    this.defaultParam = param
    return this
  }
  /** The fields that make a row's `_KEY`, with commas between their names. */
  setKeys(fields: string): this {
    this.keys = fields
    return this
  }
  /** A list replaces all rules, a single rule joins them. */
  setFieldsFormat(rules: FieldRule | FieldRule[]): this {
    const kept = Array.isArray(rules) ? [] : this.fields
    const added = [rules].flat().map((rule) => ({ ...rule, name: rule.name.toUpperCase() }))
    this.fields = [...kept, ...added]
    return this
  }
  /** Adds fields by the names of their sources; after "@" stands a constant. */
  setAlias(sources: Record<string, string>): this {
    for (const [name, source] of Object.entries(sources)) {
      this.setFieldsFormat(
        source.startsWith('@') ? { name, data: source.slice(1) } : { name, virtual: source },
      )
    }
    return this
  }
  /** Adds what a field's value means as field + "_DESC" and, where it has one, "_COLOR". */
  setFieldDict(field: string, dictionary: Dictionary = {}): this {
    this.dicts[field] = dictionary
    return this
  }
  /** Called with every row after its field rules. */
  setRecordCallback(run: (row: Row) => void): this {
    this.recordCallback = run
    return this
  }
  /** Called with all records after every page that brought rows. */
  setQueryCallback(run: (records: Row[]) => void): this {
    this.queryCallback = run
    return this
  }
  /** Rows for which it answers false are dropped. */
  setFilterCallback(run: (row: Row) => boolean): this {
    this.filterCallback = run
    return this
  }
  /** Called with every reply before its rows are read. */
  setBeforeCallback(run: (reply: Reply) => void): this {
    this.beforeCallback = run
    return this
  }
  /** Called with every reply that brought rows. */
  setAfterCallback(run: (reply: Reply) => void): this {
    this.afterCallback = run
    return this
  }

  // -------------------------------------------------------------- queries

  clear(): this {
    this.records = []
    return this
  }

  /** Asks for the first page again and again, but never while an answer or its dialog is awaited. */
  startTimer(interval = 5000): this {
    this.timer ??= setInterval(() => {
      if (!this.running) void this.refresh()
    }, interval)
    return this
  }
  clearTimer(): this {
    clearInterval(this.timer)
    this.timer = undefined
    return this
  }

  /** Starts again with the first page; what isn't given stays as it was. */
  refresh(param?: object | number, pageSize?: number): Promise<void> {
    if (typeof param === 'number') this.pageSize = param
    else if (param) {
      this.lastParam = param
      this.pageSize = pageSize ?? this.pageSize
    }
    this.lastParam = { ...this.defaultParam, ...this.lastParam }
    this.pageIndex = 1
    this.pageCount = 0
    this.recordStart = 0
    this.recordCount = 0
    return this.doQuery(true)
  }
  query(param?: object | number, pageSize?: number): Promise<void> {
    return this.refresh(param, pageSize)
  }

  async nextPage(): Promise<void> {
    if (this.running) return
    if (this.isEof()) stopPullDown()
    else await this.doQuery(false)
  }

  isEof(): boolean {
    return this.isRecordMode
      ? this.recordStart >= this.recordCount
      : this.pageIndex > this.pageCount
  }

  /** The answer of a query that another one has overtaken is dropped. */
  private async doQuery(fromStart: boolean): Promise<void> {
    const query = Symbol(this.code)
    this.running = query
    this.status = 'loading'
    try {
      const reply = await QUERY(this.code, {
        ...this.lastParam,
        ...(this.isRecordMode ? { PAGESTART: this.recordStart } : { PAGEINDEX: this.pageIndex }),
        PAGESIZE: this.pageSize,
      })
      if (this.running !== query) return
      if (fromStart) this.clear()
      this.beforeCallback?.(reply)
      this.takePage(reply)
    } catch (failure) {
      if (this.running !== query) return
      this.status = 'more'
      console.error(failure)
      await showDialog({ title: '错误信息', content: messageOf(failure), showCancel: false })
    }
    if (this.running === query) this.running = undefined
  }

  private takePage(reply: Reply): void {
    const received: unknown = Array.isArray(reply)
      ? reply
      : (reply.DATA ?? reply.values ?? reply.value)
    if (!Array.isArray(received)) throw new Error(`无效的反馈数据[${this.code}]`)
    this.advance(reply, received.length)

    const rows: Row[] = received.filter((row) => this.filterCallback?.(row) !== false)
    for (const row of rows) this.append(row)
    if (received.length > 0 && !this.isEof()) this.status = 'more'
    else this.status = this.records.length > 0 ? 'noMore' : 'empty'
    if (rows.length === 0) return
    this.queryCallback?.(this.records)
    this.afterCallback?.(reply)
  }

  /** Counts what the server sent, whatever a filter or a callback makes of it afterwards. */
  private advance(reply: Reply, received: number): void {
    if (this.isRecordMode) {
      this.recordStart += received
      const mayGoOn = 'value' in reply && received >= this.pageSize
      this.recordCount = Number(reply.COUNT ?? (mayGoOn ? Infinity : this.recordStart))
    } else {
      if (!reply.page) throw new Error('无效的反馈数据-page')
      this.pageIndex += 1
      this.pageCount = Math.ceil(Number(reply.page.PAGECOUNT ?? 0) / this.pageSize)
    }
  }

  // -------------------------------------------------------------- rows

  private append(row: Row): void {
    row['_KEY'] = this.makeVirtual(row, this.keys) || `K-${this.records.length}`
    for (const field of this.fields) this.handleField(row, field)
    this.recordCallback?.(row)
    for (const [field, dictionary] of Object.entries(this.dicts)) {
      this.handleDict(row, field, dictionary)
    }
    this.records.push(row)
  }

  private handleField(row: Row, { name, data, virtual, fmt, format = fmt }: FieldRule): void {
    if (data !== undefined) {
      row[name] = data
      return
    }
    if (virtual) row[name] = this.makeVirtual(row, virtual)
    const write = format && formats[format]
    if (write && name in row) row[name] = write(String(row[name] || ''))
  }

  private handleDict(row: Row, field: string, dictionary: Dictionary): void {
    const meaning = dictionary[row[field]] ?? dictionary.default ?? '[未知]'
    if (typeof meaning === 'string') row[`${field}_DESC`] = meaning
    else {
      row[`${field}_DESC`] = meaning.desc
      row[`${field}_COLOR`] = meaning.color
    }
  }

  /** One source gives its value, several the text of their values together. */
  private makeVirtual(row: Row, sources: string): unknown {
    const values = sources.split(',').map((source) => row[source.trim()] ?? '')
    return values.length === 1 ? values[0] : values.join('')
  }
}

function messageOf(failure: unknown): string {
  if (failure instanceof HttpFailure) return failure.errMsg
  return failure instanceof Error ? failure.message : String(failure ?? '')
}

/** Asks page by page. */
export class CoreDataset extends Dataset {}

/** Asks by the number of the first record. */
export class DBDataset extends Dataset {
  constructor(code: string, param?: object, pageSize?: number) {
    super(code, param, pageSize, true)
  }
}

export function newCoreDataset(code: string, param?: object, pageSize?: number): CoreDataset {
  return reactive(new CoreDataset(code, param, pageSize)) as CoreDataset
}

export function newDBDataset(code: string, param?: object, pageSize?: number): DBDataset {
  return reactive(new DBDataset(code, param, pageSize)) as DBDataset
}
