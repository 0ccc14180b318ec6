/*
 * Plays orders, contracts, objections and an auction through the sandbox's transactions, each
 * asked in the name of a sample member. An ask gives the data, the word done, or the text of a
 * refusal, so refusals are compared by their words and not caught. The members share one platform
 * whose state lasts from ask to ask, and a reset before each test brings the seed back. The
 * auction test moves the system time as well, which is set right after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { member } from './members.testing.ts'
import { platform } from './server.ts'
import { listingNamed } from './subjects/market/listings.ts'

/**
 * Zhou is the stranger to the sample deals in the table, and the bidder and taker in the later
 * tests.
 */
const [lin, lvling, zhou] = [member(1), member(2), member(4)]

beforeEach(() => platform.request('/sandbox/reset', { method: 'POST' }))
afterEach(() => vi.useRealTimers())

// A row holds the case, who asks, the transaction, its parameters and a part of the expected
// refusal. The part names the reason, so a row fails when the ask is refused on other grounds.
test.each([
  ['a stranger reads an order', zhou, 'B2CV222003', { ORDERID: '72000101' }, '记录不存在'],
  ['a stranger fetches a contract', zhou, 'B2CV223008', { SETNO: 'HT72000105' }, '记录不存在'],
  ['the lister pays the bail', lvling, 'B2CV222004', { ORDERID: '72000101' }, '摘牌方'],
  ['the taker changes the price', lin, 'B2CV222009', { ORDERID: '72000101' }, '挂牌方'],
  ['the buyer pays before signing', lin, 'B2CV222005', { ORDERID: '72000105' }, '状态已变化'],
  ['a side that has confirmed changes', lin, 'B2CV223004', { SETNO: 'HT72000105' }, '已确认'],
  ['the seller signs', lvling, 'B2CV223005', { SETNO: 'HT72000107' }, '买方'],
  ['a take is below the least', zhou, 'B2CV222001', { GOODS_ID: '587001', STOCKNUM: 4 }, '最小'],
  ['a take is above the most', zhou, 'B2CV222001', { GOODS_ID: '587001', STOCKNUM: 201 }, '最大'],
  ['a take is above the stock', zhou, 'B2CV222001', { GOODS_ID: '587012', STOCKNUM: 46 }, '库存'],
  ['a disputed order gets a contract', lin, 'B2CV223002', { ORDERID: '72000134' }, '异议'],
  ['a disputed order is delivered', lin, 'B2CV2220014', { ORDERID: '72000135' }, '异议'],
  ['its author accepts an objection', lin, 'B2CV230009', { OBJECTIONID: '73000101' }, '对方'],
  ['a stranger reads an objection', zhou, 'B2CV230008', { OBJECTIONID: '73000101' }, '记录不存在'],
])('refuses when %s', async (_, ask, code, params, words) => {
  expect(await ask(code, params)).toContain(words)
})

test('a sample deal whose listing has left the market goes on to its end', async () => {
  // One object serves all three transactions. Their order matters: as the table above shows, a
  // payment before the signing is refused.
  const deal = { ORDERID: '72000107', SETNO: 'HT72000107', OFFLINE_ATTACH_URL: '/scan.jpg' }
  for (const code of ['B2CV223005', 'B2CV222005', 'B2CV222006']) {
    expect(await lin(code, deal)).toBe('done')
  }
})

test('a late bid moves the end on, and the clock then gives the highest bidder an order', async () => {
  const { GOODS_ID, ETIME, SAME_PRICE } = listingNamed('长丰油茶示范基地')
  const state = async () => (await zhou('B2CV215001', { GOODS_IDS: GOODS_ID }))[0]
  // With a T in place of the space the text is read as local time, the form in which `timeFromNow`
  // writes it.
  const end = new Date(ETIME.replace(' ', 'T')).getTime()

  vi.setSystemTime(end - 60_000)
  // One below the starting price is refused, and exactly that price is enough.
  expect(await zhou('B2CV225002', { GOODS_ID, ORDPRICE: SAME_PRICE - 1 })).toContain('起拍价')
  expect(await zhou('B2CV225002', { GOODS_ID, ORDPRICE: SAME_PRICE })).toBe('done')
  vi.setSystemTime(end + 60_000)
  // The bid came 60 seconds before the old end. A minute after that end 180 seconds are left, so
  // the new end is 240 seconds past the old one, or 300 seconds after the bid.
  expect(await state()).toMatchObject({ JJSTATE: '3', COUNTDOWN: 180_000 })

  // One minute past the new end. The date alone has jumped and no timer is run, so the order has
  // to come about when the next request is answered.
  vi.setSystemTime(end + 300_000)
  expect(await zhou('B2CV222013', { ORDER_STATUS: 1 })).toMatchObject([
    { GOODS_ID, GOODS_MONEY: SAME_PRICE },
  ])
  expect(await state()).toMatchObject({ JJSTATE: '4' })
})

test('a raw material is dealt with nothing left, and on offer again after a withdrawal', async () => {
  const listing = listingNamed('桥头村间伐杉木')
  // Takes the whole stock of 45. Stock and sales add up to 180 throughout: 0 and 180 now, 45 and
  // 135 after the withdrawal.
  await zhou('B2CV222001', { GOODS_ID: listing.GOODS_ID, STOCKNUM: 45 })
  // `listing` is the platform's own row and not a copy, so it shows the change without being
  // fetched again.
  expect(listing).toMatchObject({ GOODS_STATE: '6', STOCKNUM: 0, SALENUM: 180 })

  const [{ ORDERID }] = await zhou('B2CV222002', { ORDER_STATUS: '1', TRADETYPE: '2' })
  await zhou('B2CV222011', { ORDERID })
  expect(listing).toMatchObject({ GOODS_STATE: '2', STOCKNUM: 45, SALENUM: 135 })
})
