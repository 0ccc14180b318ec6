/*
 * Checks the market's public side: paging, searching and sorting listings, and the counts of
 * favourites and followed shops. Search replies come as Base64 of JSON and are decoded here, while
 * the other transactions give plain data. Searches are asked as a guest, and changes with the
 * token of a sign-in. The reset before each test matters because counts are compared with those
 * taken earlier in the same test.
 */
import { beforeEach, expect, test } from 'vitest'
import { platform } from './server.ts'

/**
 * An empty TOKEN asks as a guest. The service answers a list of directives, so the reply to the
 * single one sent is the first.
 */
async function ask(api: string, params: object = {}, TOKEN = '') {
  const body = new URLSearchParams({ TOKEN, directives: JSON.stringify([{ api, params }]) })
  const answer = await platform.request('/platform/torvel-service/api', { method: 'POST', body })
  return (await answer.json())[0].data
}

const fromBase64 = (text: string) => JSON.parse(Buffer.from(text, 'base64').toString())
const search = async (asked: object) => fromBase64(await ask('B2CV211001', asked))
const namesOf = (rows: { GOODS_NAME: string }[]) => rows.map(({ GOODS_NAME }) => GOODS_NAME)

beforeEach(() => platform.request('/sandbox/reset', { method: 'POST' }))

test('pages listings, where the first page has two indexes', async () => {
  const all = await search({ pageSize: 100 })
  // Indexes 0 and 1 both mean the first page, and 2 starts at row 12. The size is sent as text
  // here and as a number above, and both have to work.
  const pages = [0, 1, 2].map((pageIdx) => search({ pageIdx, pageSize: '12' }))
  const [zero, first, second] = await Promise.all(pages)
  expect(zero).toEqual(first)
  expect(first.count).toBe(all.data.length)
  // Two pages of 12 must give the first 24 rows of the full list in the same order, without a gap
  // or a row twice.
  expect(namesOf([...first.data, ...second.data])).toEqual(namesOf(all.data.slice(0, 24)))
  // Listings in other states must stay out of a search that names none.
  expect(new Set(all.data.map((row: { GOODS_STATE: string }) => row.GOODS_STATE))).toEqual(
    new Set(['2', '5', '6']),
  )
})

test('finds listings by an area of any level, a range and a part of the name', async () => {
  // The area is a county, and its listings are found although they may belong to a town within it.
  const inCounty = await search({ AREAID: '58010200', LMID: '01' })
  expect(namesOf(inCounty.data)).toEqual(['桥头村杉木用材林', '求购松溪成熟杉木林'])
  const counts = ['58000000', '58010000', '58010200', '58010201'].map(
    async (AREAID) => (await search({ AREAID })).count,
  )
  const [province, city, county, town] = await Promise.all(counts)
  // Each code lies within the one before, so the counts have to shrink at each step. The town must
  // still find something, or an empty result would pass.
  expect(province > city && city > county && county > town && town > 0).toBe(true)
  const large = await search({ RIGHT_AREA: '5', SEQUENCEKEY: 'RIGHT_AREA', SEQUENCEVALUE: 'DESC' })
  expect(namesOf(large.data)).toEqual(['飞云瀑森林景区经营权', '北麓林场马尾松林'])
  expect((await search({ GOODS_NAME: '脐橙' })).count).toBe(1)
})

/**
 * Asked without a token, so it shows the number that any visitor sees.
 */
const followers = async () => (await ask('B2CV214002', { SHOPID: '38500003' })).data.FOLLOWNUM

test('counts what a member adds and removes', async () => {
  const { TOKEN } = await (await platform.request('/sandbox/sign-in?phone=13800000001')).json()
  const own = (api: string, params: object) => ask(api, params, TOKEN)
  const [{ GOODS_ID }] = (await search({ GOODS_NAME: '苹果园' })).data
  // Taken before the changes, so the test does not depend on how many rows the seed holds.
  const before = [(await own('B2CV227001', {})).count, (await own('B2CV226001', { FLAG: 1 })).count]
  const followersBefore = await followers()

  await own('B2CV227002', { GOODS_ID })
  // Adding the same listing again, and below the same shop, must not count twice: the totals rise
  // by 1 and not by 2.
  await own('B2CV227002', { GOODS_ID })
  await own('B2CV226002', { SHOPID: '38500003' })
  await own('B2CV226002', { SHOPID: '38500003' })
  // With a GOODS_ID this transaction tells whether that listing is kept, as the text 1 or 0.
  // Without one it gives the list and its count.
  expect((await own('B2CV227001', { GOODS_ID })).data).toBe('1')
  expect((await own('B2CV227001', {})).count).toBe(before[0] + 1)
  expect((await own('B2CV226001', { FLAG: 1 })).count).toBe(before[1] + 1)
  expect(await followers()).toBe(followersBefore + 1)

  // One removal is enough after two adds, which shows that no second row was left behind.
  await own('B2CV227003', { GOODS_ID })
  await own('B2CV226003', { SHOPID: '38500003' })
  expect((await own('B2CV227001', { GOODS_ID })).data).toBe('0')
  expect((await own('B2CV226001', { FLAG: 1 })).count).toBe(before[1])
  expect(await followers()).toBe(followersBefore)
})
