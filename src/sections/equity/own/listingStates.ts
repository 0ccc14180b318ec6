/** The states of a member's own listing, and what each lets them do with it. */
import type { Goods } from '@/common/goods'
import type { Status } from '@/components/list/StatusTag.vue'

export type ListingButton = '编辑' | '删除' | '下架' | '上架' | '提交'

interface ListingState extends Status {
  buttons: ListingButton[]
}

/**
 * Keyed by the code in `GOODS_STATE`. The order of `buttons` is the order in which the row shows
 * them, and `statusNamed` searches by `text`, so a reworded text no longer matches rows that still
 * carry the old words.
 */
const STATES: Record<string, ListingState> = {
  0: { text: '已保存,待提交', look: 'waiting', buttons: ['编辑', '删除', '提交'] },
  1: { text: '待审核', look: 'waiting', buttons: [] },
  2: { text: '审核通过', look: 'done', buttons: ['删除', '下架'] },
  3: { text: '审核不通过', look: 'refused', buttons: ['编辑', '删除'] },
  4: { text: '已删除', look: 'ended', buttons: [] },
  5: { text: '已过期', look: 'ended', buttons: ['编辑', '删除'] },
  6: { text: '已成交', look: 'done', buttons: ['删除'] },
  7: { text: '已下架', look: 'ended', buttons: ['编辑', '删除', '上架'] },
}

/**
 * `String` makes the number 2 and the text "2" find the same entry. A missing or unlisted code
 * gives undefined, which both callers allow for.
 */
const stateOf = ({ GOODS_STATE }: Goods) => STATES[String(GOODS_STATE)]

export function listingStatus(goods: Goods): Status | undefined {
  const state = stateOf(goods)
  // Leaves the buttons out, as a `Status` is only text and look.
  return state && { text: state.text, look: state.look }
}

export const listingButtons = (goods: Goods) => stateOf(goods)?.buttons ?? []

/** For rows that carry their state in words. */
export function statusNamed(text: string): Status {
  // Words that match no state exactly are still shown, with the look `ended`.
  return { text, look: Object.values(STATES).find((each) => each.text === text)?.look ?? 'ended' }
}

/** No tab lists deleted listings. */
export const listingTabs = [
  { text: '全部', value: '' },
  { text: '待提交', value: '0' },
  { text: '待审核', value: '1' },
  { text: '审核通过', value: '2' },
  { text: '审核不通过', value: '3' },
  { text: '已过期', value: '5' },
  { text: '已成交', value: '6' },
  { text: '已下架', value: '7' },
]
