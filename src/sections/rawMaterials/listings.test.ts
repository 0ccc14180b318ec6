/*
 * Checks three rules of a listing on partial records: the buttons its owner gets, the refusal of a
 * take, and the tie between videos and pictures.
 */
import { expect, test } from 'vitest'
import { slidesOf } from './detail/listingFacts'
import { takeFailure } from './detail/take'
import type { RawListing } from './listings'
import { ownButtons } from './own/useOwnActions'

const listing = (fields: Partial<RawListing>) => fields as RawListing

test.each([
  ['2', 0, '下架 编辑 删除'],
  ['2', 1, '下架'],
  ['7', 1, '上架 编辑 删除'],
  ['0', 1, '编辑'],
  ['8', 1, '删除'],
  ['1', 1, ''],
  ['1', undefined, ''],
])('an own listing in state %s with CAN_SALE %s offers: %s', (GOODS_STATE, CAN_SALE, buttons) => {
  // Joining the buttons makes their order part of the test.
  expect(ownButtons(listing({ GOODS_STATE, CAN_SALE })).join(' ')).toBe(buttons)
})

// The taker is on the other side: "S" makes a buyer, who needs an address for delivery 1, and "B"
// a seller, who needs one for delivery 2. The quantity is tested first, and NaN fails `> 0` just
// as 0 does.
test.each<[string, string, number, string, string | undefined]>([
  ['S', '1', 0, '', '请输入摘牌量'],
  ['S', '1', NaN, '801', '请输入摘牌量'],
  ['S', '1', 5, '', '请选择收货地址'],
  ['S', '2', 5, '', undefined],
  ['B', '2', 5, '', '请选择交货地址'],
  ['B', '2', 5, '801', undefined],
  ['B', '1', 5, '', undefined],
])('a take on %s, delivery %s, of %s to "%s": %s', (BUYORSAL, DELIVERY_TIME, ...take) => {
  const [quantity, address, failure] = take
  const taken = listing({ BUYORSAL, GOODS_PARA: { DELIVERY_TIME } })
  expect(takeFailure(taken, quantity, address)).toBe(failure)
})

test('videos follow the pictures, and without a picture there is only the placeholder', () => {
  const MAIN_VIDEO = '/m/d/k/v.mp4'
  const slides = slidesOf(listing({ GOODS_PIC: '/m/d/k/a.jpg,,/m/d/k/b.jpg', MAIN_VIDEO }))
  expect([slides.pictures.length, slides.videos?.length]).toEqual([2, 1])
  expect(slidesOf(listing({ GOODS_PIC: '', MAIN_VIDEO }))).toEqual({
    pictures: [expect.stringContaining('no_img')],
  })
})
