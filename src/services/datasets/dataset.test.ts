/*
 * Runs datasets against a mocked `QUERY` and checks what they ask for, which status they end in
 * and how they prepare rows. Replies are queued before `refresh`, which starts at the first page;
 * `nextPage` then continues from the position that the earlier replies left. The mock is shared by
 * the whole file, so its calls and replies are cleared after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { dialogState } from '@/host/dialogs'
import { QUERY } from '@/services/transports/http'
import { newCoreDataset, newDBDataset } from './dataset'
import { newActivityWareListDataset } from './listDatasets'

vi.mock('@/services/transports/http', () => ({ QUERY: vi.fn() }))
const query = vi.mocked(QUERY)

/**
 * Each row is a copy of its own, because the dataset writes `_KEY` and other fields into the rows
 * it receives.
 */
const rows = (count: number, row = {}) => Array.from({ length: count }, () => ({ ...row }))
const asked = (name: string) =>
  query.mock.calls.map(([, param]) => (param as Record<string, unknown>)[name])

afterEach(() => {
  query.mockReset()
  vi.useRealTimers()
})

// With COUNT the end is known from the first reply: 20 and 40 are below 45. Without it, a full
// page under `value` means more may follow, and the 5 rows of the last page end the list. This
// needs a configured page size above 5 and no greater than 20.
test.each([
  ['by the count of records', { COUNT: '45' }, 'DATA', 'noMore'],
  ['by a short page', {}, 'value', 'noMore'],
])('asks record by record until the end, known %s', async (_how, reply, member, end) => {
  const list = newDBDataset('LIST')
  for (const count of [20, 20, 5]) query.mockResolvedValueOnce({ ...reply, [member]: rows(count) })
  await list.refresh()
  expect(list.status).toBe('more')
  await list.nextPage()
  await list.nextPage()
  // At the end of the list this call sends nothing, hence only three offsets below.
  await list.nextPage()
  expect(asked('PAGESTART')).toEqual([0, 20, 40])
  expect([list.records.length, list.status]).toEqual([45, end])
})

test('asks page by page up to the last one', async () => {
  const list = newCoreDataset('LIST', { KIND: 1 }, 2)
  // PAGECOUNT is divided by the page size: 4 / 2 gives two pages, so the second `nextPage` asks
  // for nothing.
  query.mockImplementation(async () => ({ values: rows(2), page: { PAGECOUNT: 4 } }))
  await list.refresh()
  await list.nextPage()
  await list.nextPage()
  expect(query.mock.calls.map(([, param]) => param)).toEqual([
    { KIND: 1, PAGEINDEX: 1, PAGESIZE: 2 },
    { KIND: 1, PAGEINDEX: 2, PAGESIZE: 2 },
  ])
  expect(list.status).toBe('noMore')
})

test('rows that a filter drops still count as received', async () => {
  const list = newDBDataset('LIST', {}, 2).setFilterCallback((row) => row.SHOWN)
  query.mockResolvedValueOnce({ value: [{ SHOWN: true }, { SHOWN: false }] })
  // The offset moves by the 2 rows received, not the 1 kept. An empty page is shorter than the
  // page size and so ends the list.
  query.mockResolvedValueOnce({ value: [] })
  await list.refresh()
  expect([list.records.length, list.status]).toEqual([1, 'more'])
  await list.nextPage()
  expect(asked('PAGESTART')).toEqual([0, 2])
  expect([list.records.length, list.status]).toEqual([1, 'noMore'])
})

test('a list without rows is empty', async () => {
  // A bare array is also taken as the rows; having no `value` member, it never promises a further
  // page.
  query.mockResolvedValue([] as never)
  const list = newDBDataset('LIST')
  await list.refresh()
  expect(list.status).toBe('empty')
})

test('an overtaken answer is dropped, and two reaches of the bottom ask once', async () => {
  const list = newDBDataset('LIST', {}, 1)
  // The old answer arrives after 20 ms, when the second refresh has already finished, and must not
  // replace its rows.
  const late = new Promise((resolve) => setTimeout(resolve, 20, { value: [{ NAME: 'old' }] }))
  query.mockReturnValueOnce(late as never)
  query.mockImplementation(async () => ({ value: [{ NAME: 'new' }] }))
  const first = list.refresh()
  await list.refresh()
  await first
  expect(list.records).toMatchObject([{ NAME: 'new' }])
  // The first call marks its query as running before it waits, so the second returns at once.
  await Promise.all([list.nextPage(), list.nextPage()])
  expect(list.records).toHaveLength(2)
})

test('a failure is told once, also while a timer runs', async () => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  query.mockImplementation(async () => ({}))
  // The second `startTimer` keeps the interval that already runs.
  const list = newDBDataset('LIST').startTimer().startTimer()
  // The tick at 5 s fails and opens the dialog; those at 10, 15 and 20 s are skipped, as the query
  // counts as running until the dialog is answered.
  await vi.advanceTimersByTimeAsync(20_000)
  expect(dialogState.dialogs).toMatchObject([
    { title: '错误信息', content: '无效的反馈数据[LIST]', showCancel: false },
  ])
  expect([query.mock.calls.length, list.status]).toEqual([1, 'more'])
  dialogState.dialogs[0]?.answer('confirm')
  await vi.advanceTimersByTimeAsync(5000)
  expect(query).toHaveBeenCalledTimes(2)
  list.clearTimer()
  await vi.advanceTimersByTimeAsync(5000)
  expect(query).toHaveBeenCalledTimes(2)
})

// Falsy values reach a format as the empty text, so 0 gives '' under money-3, but '0' under
// money100-3, which makes a number of it first. Commas are set in whole numbers only: 12,345,600
// fen become 123,456, while 123456.78 stays as it is.
test.each([
  ['date', '20240105', '2024-01-05'],
  ['date', '20240105070809', '2024-01-05'],
  ['date', '2024-01-05 07:08:09', '2024-01-05'],
  ['datetime', '20240105070809', '2024-01-05 07:08:09'],
  ['time', '070809', '07:08:09'],
  ['money', '12.50', 12.5],
  ['money-3', 1234567, '1,234,567'],
  ['money-3', '1234.5678', '1234.5678'],
  ['money-3', 0, ''],
  ['money100', 12345, 123.45],
  ['money100-3', 12_345_600, '123,456'],
  ['money100-3', 12_345_678, '123456.78'],
  ['money100-3', 0, '0'],
  ['other', 7, 7],
])('the format %s of %s', async (fmt, value, text) => {
  // The rule's name is put in upper case, so `field` formats FIELD.
  const list = newDBDataset('LIST').setFieldsFormat({ name: 'field', fmt })
  query.mockResolvedValue({ value: [{ FIELD: value }] })
  await list.refresh()
  expect(list.records[0]?.FIELD).toBe(text)
})

test('rows get keys, derived fields and the meanings of their codes', async () => {
  const list = newDBDataset('LIST')
    .setKeys('AREA,NO')
    .setAlias({ id: 'NO', full: 'AREA,NO', kind: '@goods' })
    .setFieldDict('STATE', { '1': '待审核', '2': { desc: '已通过', color: 'green' } })
  // The third row has neither AREA nor NO, so its key comes from the two records before it: K-2. A
  // single source keeps its type, as in ID 1, while several are joined as text.
  const states = [{ AREA: '58', NO: 1, STATE: 1 }, { NO: 2, STATE: '2' }, { STATE: 3 }]
  query.mockResolvedValue({ value: states })
  await list.refresh()
  expect(list.records).toMatchObject([
    { _KEY: '581', ID: 1, FULL: '581', KIND: 'goods', STATE_DESC: '待审核' },
    { _KEY: '2', FULL: '2', STATE_DESC: '已通过', STATE_COLOR: 'green' },
    { _KEY: 'K-2', ID: '', STATE_DESC: '[未知]' },
  ])
})

test('goods keep their price in fen beside the one shown', async () => {
  query.mockResolvedValue({ value: [{ PRICE: 1_234_500, ORIGINALPRICE: 200 }] })
  const list = newActivityWareListDataset('58')
  await list.refresh()
  // SOURCE_PRICE is copied by the first rule, before PRICE is formatted; in the other order it
  // would hold '12,345'.
  expect(list.records).toMatchObject([
    { SOURCE_PRICE: 1_234_500, PRICE: '12,345', ORIGINALPRICE: '2' },
  ])
})
