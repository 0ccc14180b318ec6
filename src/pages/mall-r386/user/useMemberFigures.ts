/** What the personal centre knows of the signed-in member: counts, unread messages and a role. */
import { ref, watch } from 'vue'
import { needed } from '@/common/answers'
import { same } from '@/common/codes'
import { endFailure, silently } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import { $mallR386 } from '@/services/market'
import { $api } from '@/services/trading'
import { $store } from '@/store'
import type { Member } from '@/store/member'

const nothingKnown = () => ({
  /** By the id of the counter, as far as they have come. */
  counts: {} as { [id in 'gz' | 'scz' | 'fbjl' | 'bid']?: number },
  unreadCount: 0,
  /** Has the role of a price reporter. */
  reportsPrices: false,
})

type Figures = ReturnType<typeof nothingKnown>

/** One member's look at the page. */
interface Visit {
  member: Member
  figures: Figures
  hasLeft: () => boolean
}

export function useMemberFigures() {
  // Each member gets a new record. An answer goes into the record of the member who asked, so that
  // nobody sees one that comes after they have left.
  const figures = ref(nothingKnown())
  watch(
    () => $store.hasLogin && $store.userInfo.FIRMID,
    () => (figures.value = nothingKnown()),
    { flush: 'sync' },
  )

  function refresh(): void {
    if (!$store.hasLogin) return
    const member = $store.userInfo
    const own = figures.value
    const visit = { member, figures: own, hasLeft: () => own !== figures.value }
    const loads = [
      ...(member.FIRMID ? [findRole] : []),
      ...(member.userId ? ofTrader : []),
      countUnread,
    ]
    for (const load of loads) load(visit).catch(endFailure)
  }

  return { figures, refresh }
}

const PRICE_REPORTER = 160

async function findRole({ member, figures }: Visit) {
  const asked = $mallR386.queryIsShowPriceDetection({ loginName: member.FIRMID })
  // Who is refused has no role there, which is nothing to tell.
  const roles: { roleId: unknown }[] = await needed(asked, ({ data }) => data, silently)
  if (roles.some(({ roleId }) => same(roleId, PRICE_REPORTER))) figures.reportsPrices = true
}

/** Both those whom the member follows and those who follow the member. */
async function countFollows({ member, figures, hasLeft }: Visit) {
  const query = { pageIdx: 0, firmId: member.FIRMID }
  const followed = await $mallR386.followListQuery({ ...query, flag: 1 })
  if (hasLeft()) return
  const followers = await $mallR386.followListQuery({ ...query, flag: 2 })
  keepCount(figures, 'gz', followed, followers)
}

async function countFavourites({ figures }: Visit) {
  keepCount(figures, 'scz', await $mallR386.favouriteListQuery({ pageIdx: 0 }))
}

async function countListings({ figures }: Visit) {
  keepCount(figures, 'fbjl', await $mallR386.goodListQuery({ pageIdx: 0 }))
}

async function countBids({ figures }: Visit) {
  keepCount(figures, 'bid', await $mallR386.queryBidRecordList({}))
}

/** A reply without a count tells nothing: the last known figure stays. */
function keepCount({ counts }: Figures, id: keyof Figures['counts'], ...replies: ServerRecord[]) {
  const sum = replies.reduce((before: number, { count }) => before + parseInt(count, 10), 0)
  if (!Number.isNaN(sum)) counts[id] = sum
}

async function keepAccountInfo({ hasLeft }: Visit) {
  const reply = await $api.queryAccountInfo()
  if (hasLeft()) return
  $store.setMt1120resp({ ...reply })
  const name = reply.essentialInfo?.detail?.FIRMNAME
  if (name && name !== $store.userInfo.FIRMNAME) $store.setUserName(name)
}

const ofTrader = [countFollows, countFavourites, countListings, countBids, keepAccountInfo]

/** Unread notices and all conversations. */
async function countUnread({ member, figures, hasLeft }: Visit) {
  const notices = await $mallR386.msgList({
    userCode: member.FIRMID,
    pageStart: '0',
    isReaded: '0',
    queryType: '1',
  })
  if (hasLeft()) return
  const { data = [] } = await $mallR386.sessionUserListQuery({ isUnRead: 'N' })
  figures.unreadCount = Number(notices.COUNT ?? 0) + data.length
}
