/*
 * Tries the rules of listings and shops by sending transactions as two sample members and then
 * reading the stored records directly. Refusals are compared by a part of their message, successes
 * by the fields that the record holds afterwards. Each test begins from the seeded data, so the
 * draft is unpublished again every time.
 */
import { beforeEach, expect, test } from 'vitest'
import { member } from './members.testing.ts'
import { platform } from './server.ts'
import { listingById } from './subjects/market/listings.ts'
import { shopById } from './subjects/market/shops.ts'

const [lin, zhou] = [member(1), member(4)]
const DRAFT = '586041'
const offer = { LMID: '01', TRADEMODE: '0', BUYORSAL: 'S' }

beforeEach(() => platform.request('/sandbox/reset', { method: 'POST' }))

// The draft belongs to the first member, so the same number serves both for strangers and for
// steps that its state forbids.
test.each([
  ['a stranger edits a listing', zhou, 'B2CV221004', { ...offer, GOODS_ID: DRAFT }, '只能操作自己'],
  ['a stranger deletes a listing', zhou, 'B2CV221005', { GOODS_ID: DRAFT }, '只能操作自己'],
  [
    'a listing on offer is edited',
    lin,
    'B2CV221004',
    { ...offer, GOODS_ID: '586001' },
    '状态已变化',
  ],
  ['a draft goes on the shelf unreviewed', lin, 'B2CV211010', { GOODS_ID: DRAFT }, '状态已变化'],
  ['a price is a word', lin, 'B2CV221003', { ...offer, SAME_PRICE: '面议' }, '须为数字'],
  ['a stranger sets a shop', zhou, 'B2CV224001', { SHOPID: '38600005' }, '自己的店铺'],
])('refused: %s', async (_, ask, api, params, words) => {
  expect(await ask(api, params)).toContain(words)
})

test('an auction whose values all travel as one text gets its fields, and a month on offer', async () => {
  const GOODSJSON = JSON.stringify({ OPENPRICE: '19.99', RIGHT_AREA: '12', PAYTYPE: '2' })
  await lin('B2CV221003', { ...offer, GOODS_ID: DRAFT, LMID: '17', TRADEMODE: '1', GOODSJSON })
  // Handing in only makes the auction wait; this review puts it on offer at once, without the
  // minute's delay.
  await platform.request(`/sandbox/review-listing?id=${DRAFT}`)
  const { BTIME, ETIME, ...listing } = listingById(DRAFT)
  // Prices arrive as yuan in a text and are kept as whole fen: "19.99" becomes 1999.
  expect(listing).toMatchObject({
    GOODS_STATE: '2',
    LMNAME: '林业碳汇',
    SAME_PRICE: 1999,
    RIGHT_AREA: '12',
    GOODS_PARA: { OPENPRICE: 1999, PAYTYPE_V: '分期付款' },
  })
  expect(Math.round((Date.parse(ETIME) - Date.parse(BTIME)) / 86_400_000)).toBe(30)
})

test('the first settings of a member open a shop in their name', async () => {
  await zhou('B2CV224001', {
    SHOPID: '38600004',
    SHOPNAME: '周雨禾',
    TELNO: '',
    YLJYSX: '[{"value":"31"}]',
  })
  // TELNO was sent empty, yet the shop has the member's own phone number.
  expect(shopById('38600004')).toMatchObject({
    SHOPNAME: '周雨禾',
    MOVETEL: '13800000004',
    YLJYSX: [{ value: '31' }],
  })
})
