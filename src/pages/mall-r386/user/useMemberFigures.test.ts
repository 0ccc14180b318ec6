// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { onPage } from '@/components/page/onPage.testing'
import { $store } from '@/store'
import { useMemberFigures } from './useMemberFigures'

/**
 * Hoisted because vi.mock moves above the imports, and its factories need these mocks by then.
 */
const { answers, asked } = vi.hoisted(() => {
  const waiting: (() => void)[] = []
  // Each call stays open until the test runs its entry in the waiting list, so the member can
  // change between question and answer.
  const answersOf = (reply: object) =>
    vi.fn((_query?: object) => new Promise((resolve) => waiting.push(() => resolve(reply))))
  return {
    answers: waiting,
    asked: {
      queryIsShowPriceDetection: answersOf({ code: '0', data: [{ roleId: 7 }, { roleId: '160' }] }),
      followListQuery: answersOf({ count: 2 }),
      favouriteListQuery: answersOf({ count: '4' }),
      goodListQuery: answersOf({ count: 5 }),
      queryBidRecordList: answersOf({}),
      msgList: answersOf({ COUNT: '3' }),
      sessionUserListQuery: answersOf({ data: [{}, {}] }),
      queryAccountInfo: answersOf({ essentialInfo: { detail: { FIRMNAME: '林青峰' } } }),
    },
  }
})
vi.mock('@/services/market', () => ({ $mallR386: asked }))
vi.mock('@/services/trading', () => ({ $api: asked }))

async function answerAll() {
  // An answer can lead to further questions, so it goes round until none is waiting. The timeout
  // lets the code behind the promises run first.
  while (answers.length > 0) {
    for (const answer of answers.splice(0)) answer()
    await new Promise((resolve) => setTimeout(resolve))
  }
}

const NOTHING = {
  counts: {},
  unreadCount: 0,
  reportsPrices: false,
}

test('figures belong to the member who is signed in now', async () => {
  const { figures, refresh } = onPage(useMemberFigures)
  // With nobody signed in, nothing is asked.
  refresh()
  expect(answers).toHaveLength(0)

  $store.setUserInfo({ FIRMID: '1', userId: 'u1', token: 'a' })
  refresh()
  // The first member's answers are still open here; when they come, they must not show up for the
  // second one.
  $store.setUserInfo({ FIRMID: '2', userId: 'u2', token: 'b' })
  await answerAll()
  expect(figures.value).toEqual(NOTHING)
  expect($store.mt1120resp).toEqual({})
  expect(asked.followListQuery).toHaveBeenCalledTimes(1)
  expect(asked.sessionUserListQuery).not.toHaveBeenCalled()

  refresh()
  await answerAll()
  // Counts sent as text become numbers: the unread count is '3' and two sessions, 5 in all. The
  // bid reply has no count, so bid is absent rather than 0.
  expect(figures.value).toEqual({
    counts: { gz: 4, scz: 4, fbjl: 5 },
    unreadCount: 5,
    reportsPrices: true,
  })
  expect($store.userInfo.FIRMNAME).toBe('林青峰')

  // A failed request and a count of null both leave the former figure, while a count of 0 is a
  // real one and is shown.
  asked.favouriteListQuery.mockRejectedValueOnce('busy')
  asked.goodListQuery.mockResolvedValueOnce({ count: null })
  asked.queryBidRecordList.mockResolvedValueOnce({ count: 0 })
  refresh()
  await answerAll()
  expect(figures.value.counts).toEqual({ gz: 4, scz: 4, fbjl: 5, bid: 0 })

  // A new token for the same member keeps the figures; signing out empties them at once, without a
  // refresh.
  $store.setUserInfo({ FIRMID: '2', userId: 'u2', token: 'renewed' })
  expect(figures.value.unreadCount).toBe(5)
  $store.dropSignIn()
  expect(figures.value).toEqual(NOTHING)
})
