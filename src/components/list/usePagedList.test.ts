// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { parseReply } from '@/common/replies'
import { onPage } from '@/components/page/onPage.testing'
import { runCommand } from '@/host/commands'
import { usePagedList } from './usePagedList'
import type { RowPage } from './usePagedList'

/** A service whose answers are given by hand, so that they can come late or in another order. */
function service() {
  // Requests stand in the order they were made, answered or not, so `asked[1]` is always the
  // second one and the length tells how many have gone out.
  const asked: { page: number; answer: (rows: RowPage<number>) => void; fail: () => void }[] = []
  const load = (page: number) =>
    new Promise<RowPage<number>>((answer, reject) => {
      asked.push({ page, answer, fail: () => reject('refused') })
    })
  return { asked, load }
}
/**
 * A timer fires only after the promise callbacks that are already queued, so by then the list has
 * dealt with an answer given just before.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve))
const rows = (from: number, length: number) => Array.from({ length }, (_, index) => from + index)

test.each([
  // end, size of the pages that come, total, status after the first and the second page
  ['total', [2, 1], 3, ['more', 'noMore']],
  ['pages', [2, 2], 4, ['more', 'noMore']],
  ['short', [2, 1], undefined, ['more', 'noMore']],
  ['total', [0], 0, ['empty']],
] as const)('knows the end by %s with pages of %j rows', async (end, sizes, count, expected) => {
  const { asked, load } = service()
  const list = onPage(() => usePagedList({ load, end, pageSize: 2 }))
  const seen = []
  // With a total of 3 and pages of 2 and 1, the first page leaves 3 > 2 and so "more", the second
  // 3 > 3 and so "noMore". For "pages", 4 rows at 2 a page make two pages. For "short", the second
  // page has 1 row where 2 would fill it.
  for (const [index, size] of sizes.entries()) {
    void (index === 0 ? list.refresh() : list.more())
    asked[index]!.answer({ data: rows(index * 2, size), count })
    await settled()
    seen.push(list.status)
  }
  expect(seen).toEqual(expected)
  // At the end, or in an empty list, reaching the bottom must not send another request.
  void list.more()
  expect(asked).toHaveLength(sizes.length)
})

test('keeps its rows after a failure and asks the page that failed again', async () => {
  const { asked, load } = service()
  const list = onPage(() => usePagedList({ load }))
  void list.refresh()
  asked[0]!.answer({ data: [1, 2], count: 4 })
  await settled()
  void list.more()
  // Ignored, because the request before it is still running.
  void list.more()
  expect(asked).toHaveLength(2)
  asked[1]!.fail()
  await settled()
  expect(list).toMatchObject({ rows: [1, 2], status: 'more', failed: true })
  // The page that failed was a new one. The rows held were not asked for again, so nothing speaks
  // against them.
  expect(list.isOutdated(1)).toBe(false)
  void list.more()
  asked[2]!.answer({ data: [3, 4], count: 4 })
  await settled()
  expect(list).toMatchObject({ rows: [1, 2, 3, 4], status: 'noMore', failed: false })

  void list.refresh()
  asked[3]!.fail()
  await settled()
  void list.retry()
  // This time the first page failed, which is held, so its rows count as outdated. They stay so
  // while the retry runs, until an answer has come.
  expect(list.isOutdated(1)).toBe(true)
  // The first page now holds other records than [1, 2], so the old second page is dropped and not
  // read again.
  asked[4]!.answer({ data: [0, 1], count: 5 })
  await settled()
  expect(list.rows).toEqual([0, 1])
  expect(list.isOutdated(0)).toBe(false)
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 2, 1, 1])
})

test('rows from before a command rest until the latest reload has come, and only those', async () => {
  const { asked, load } = service()
  const list = onPage(() => usePagedList({ load }))
  async function answer(request: number) {
    asked[request]!.answer({ data: [request], count: 1 })
    await settled()
  }
  void list.refresh()
  // These rows were read before it, though they come after it.
  await runCommand(settled)
  await answer(0)
  void list.refresh()
  void list.refresh()
  // The third request has overtaken this one. Its row 1 is dropped, and row 0 goes on resting.
  await answer(1)
  expect(list).toMatchObject({ rows: [0], missed: false })
  expect(list.isOutdated(0)).toBe(true)
  await answer(2)
  expect(list.isOutdated(2)).toBe(false)
  // No command has ended since the last answer was asked for, so a plain reload leaves the rows
  // usable.
  void list.refresh()
  expect(list.isOutdated(2)).toBe(false)
})

test('a row that a command has changed rests alone, until the list has come after the wait', async () => {
  const { asked, load } = service()
  const list = onPage(() => usePagedList({ load }))
  const resting = () => list.rows.filter(list.isOutdated)
  async function answer(request: number) {
    asked[request]!.answer({ data: [1, 2, 3], count: 3 })
    await settled()
  }
  void list.refresh()
  await answer(0)
  void list.refresh()
  await runCommand(settled)
  // The short wait stands in for the usual reading time. Only row 1 is marked; the others don't
  // rest, though a command has ended.
  list.showChange(1, 20)
  // These rows were read before it.
  await answer(1)
  expect(resting()).toEqual([1])
  await expect.poll(() => asked.length).toBe(3)
  await runCommand(settled)
  list.showChange(2, 20)
  await expect.poll(() => asked.length).toBe(4)
  // Already overtaken by the request for row 2, so this answer releases neither row. The last
  // request was sent after both changes and releases both.
  await answer(2)
  expect(resting()).toEqual([1, 2])
  await answer(3)
  expect(resting()).toEqual([])
})

test('old rows stay for the same question and go with another one', async () => {
  const { asked, load } = service()
  const tab = ref('a')
  const list = onPage(() => usePagedList({ load, question: () => tab.value }))
  void list.refresh()
  asked[0]!.answer({ data: [1], count: 1 })
  await settled()
  void list.refresh()
  expect(list.rows).toEqual([1])
  tab.value = 'b'
  await settled()
  expect(asked).toHaveLength(3)
  expect(list).toMatchObject({ rows: [], status: 'loading' })
  // Answers the question of the old tab, and must not fill the list of the new one.
  asked[1]!.answer({ data: [1], count: 1 })
  asked[2]!.answer({ data: null })
  await settled()
  expect(list).toMatchObject({ rows: [], status: 'empty' })
})

test('drops the answer of an overtaken request', async () => {
  const { asked, load } = service()
  const list = onPage(() => usePagedList({ load }))
  void list.refresh()
  void list.refresh()
  asked[1]!.answer({ data: [2], count: 1 })
  await settled()
  asked[0]!.answer({ data: [1], count: 1 })
  await settled()
  expect(list.rows).toEqual([2])
})

test('goes on to the last page where only the number of pages is known', async () => {
  // The number of pages comes as text and there is no count. Page 3 ends the list, since 3 < 3 is
  // false.
  const load = vi.fn(async (page: number) => ({ data: [page], totalPages: '3' }))
  const list = onPage(() => usePagedList({ load, end: 'pages' }))
  await list.refresh()
  while (list.status === 'more') await list.more()
  expect(list).toMatchObject({ rows: [1, 2, 3], status: 'noMore' })
})

test('asks nothing at the bottom when the page count is unknown', async () => {
  const { asked, load } = service()
  const list = onPage(() => usePagedList({ load, end: 'pages' }))
  void list.refresh()
  asked[0]!.fail()
  await settled()
  // Without a first page the number of pages isn't known, so the bottom doesn't repeat the failed
  // request, as it would with the other kinds of end.
  void list.more()
  expect(asked).toHaveLength(1)
})

/** A list of two rows a page over these records, with all its pages held. */
async function readToTheEnd(records: { now: (number | null)[] }, options = {}) {
  // Reads `records.now` at every call, so a test can swap the records between two reloads. Page 2
  // takes the entries at index 2 and 3.
  const load = async (page: number) => ({
    data: parseReply(JSON.stringify(records.now.slice(2 * page - 2, 2 * page))) as number[],
    count: records.now.length,
  })
  const list = onPage(() => usePagedList<number>({ load, pageSize: 2, ...options }))
  await list.refresh()
  while (list.status === 'more') await list.more()
  return list
}

test.each([
  ['nothing has changed', [1, 2, 3, 4, 5], [1, 2, 3, 4, 5], 'noMore'],
  ['a later row has changed', [1, 2, 3, 9, 5], [1, 2, 3, 9, 5], 'noMore'],
  ['later rows are gone', [1, 2, 4], [1, 2, 4], 'noMore'],
  ['the first page is another', [0, 1, 2, 3, 4, 5], [0, 1], 'more'],
])('read again when %s, it holds what the server has', async (_, now, held, status) => {
  const records = { now: [1, 2, 3, 4, 5] }
  const list = await readToTheEnd(records)
  records.now = now
  // With [1, 2] still on the first page, the held pages are read again in the same run. For [1, 2,
  // 4] the second page reaches the total of 3, and the old third page goes. With [0, 1] in front,
  // only that page stays, and 6 > 2 leaves "more".
  await list.refresh()
  expect(list).toMatchObject({ rows: held, status })
})

test('a row that has changed on the first page costs nobody their place', async () => {
  const records = { now: [10, 20, 30, 40, 50] }
  // 10 and 11 both get the id 1, so the first page still counts as the same. Compared by their
  // content, the pages would differ and the list would shrink to [11, 20].
  const list = await readToTheEnd(records, { idOf: (row: number) => Math.floor(row / 10) })
  records.now[0] = 11
  await list.refresh()
  expect(list.rows).toEqual([11, 20, 30, 40, 50])
})

test("a record that can't be made into a row leaves a gap, and the others stay", async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // `repeat` throws for -1. That costs only this record: it still counts as sent, so the end is
  // found at three.
  const list = await readToTheEnd({ now: [1, -1, 2] }, { row: (n: number) => '林'.repeat(n) })
  expect(list).toMatchObject({ rows: ['林', '林林'], hasGap: true, failed: false })
})

test.each([
  ['leaves out null rows', [null, null, 1, null, 2], {}, [1, 2]],
  ['takes a page of null rows for full', [1, 2, null, null, 3], { end: 'short' }, [1, 2, 3]],
  ['orders over all pages', [3, 1, 4, 2], { order: (a: number, b: number) => a - b }, [1, 2, 3, 4]],
  ['leaves out a row that it holds', [1, 2, 2, 3], { idOf: String, skipsDoubles: true }, [1, 2, 3]],
])('%s, and still finds its end', async (_, now, options, held) => {
  // The end is reckoned from what was sent, not from what is shown. In the first case page 1 is
  // all null and shows nothing, yet 5 > 2 leads on; in the last, the second 2 is left out but
  // still counts towards the four.
  expect(await readToTheEnd({ now }, options)).toMatchObject({ rows: held, status: 'noMore' })
})

test('one that waits asks nothing until it is asked, and follows its question from then on', async () => {
  const { asked, load } = service()
  const order = ref('a')
  const list = onPage(() => usePagedList({ load, question: () => order.value, waits: true }))
  order.value = 'b'
  // Neither the changed question nor the bottom of the page wakes a list that is idle.
  void list.more()
  await settled()
  expect([list.status, asked.length]).toEqual(['idle', 0])
  void list.refresh()
  order.value = 'c'
  await settled()
  // One request comes from `refresh` and one from the change to "c", which the list follows now
  // that it has been asked.
  expect([list.status, asked.length]).toEqual(['loading', 2])
})
