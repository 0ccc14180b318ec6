/** Who follows whom. Members follow shops, and may follow back whoever follows them. */
import { Refusal, pageOf, remembered } from '../../frame.ts'
import type { Subject } from '../../frame.ts'
import { memberByNumber } from '../members/members.ts'
import { shopById } from './shops.ts'

/** Both are member numbers. */
interface Follow {
  /**
   * The pair has a direction: two members who follow each other take two entries.
   */
  follower: string
  followed: string
}

/**
 * Each key follows the numbers in its list. Here '38600001' and '38600002' follow each other.
 */
const SAMPLES: Record<string, string[]> = {
  '38600001': ['38600005', '38500001', '38600002'],
  '38600002': ['38600001', '38500003'],
  '38600004': ['38600001', '38600002'],
  '38600005': ['38600002'],
}

const everyFollow = remembered<Follow[]>(() =>
  Object.entries(SAMPLES).flatMap(([follower, shops]) =>
    shops.map((followed) => ({ follower, followed })),
  ),
)

/**
 * Undefined when the number belongs to neither a member nor a shop, which is how a new follow
 * recognises an unknown target.
 */
const nameOf = (id: string) => memberByNumber(id)?.FIRMNAME ?? shopById(id)?.SHOPNAME

function isFollowing(follower: string, followed: string): boolean {
  return everyFollow.value.some((each) => each.follower === follower && each.followed === followed)
}

function followedBy(member: string) {
  return everyFollow.value
    .filter(({ follower }) => follower === member)
    .map(({ followed }) => ({
      FIRMID: followed,
      FIRMNAME: nameOf(followed),
      SHOPNAME1: shopById(followed)?.SHOPNAME ?? '',
      SHOP_MPIC: shopById(followed)?.SHOP_MPIC ?? '',
    }))
}

/**
 * STATUS tells whether the member follows back, hence the swapped arguments. Among the samples,
 * '38600001' sees '38600002' with '1' and '38600004' with '0'.
 */
function followersOf(member: string) {
  return everyFollow.value
    .filter(({ followed }) => followed === member)
    .map(({ follower }) => ({
      CREATE_USER: follower,
      CREATE_USERNAME: nameOf(follower),
      SHOPNAME2: shopById(follower)?.SHOPNAME ?? '',
      STATUS: isFollowing(member, follower) ? '1' : '0',
    }))
}

/**
 * A followed member may have no shop, and then there is nothing to count. The sample follows don't
 * pass through here, so FOLLOWNUM isn't the number of entries in the list.
 */
function countFollower(id: string, change: 1 | -1): void {
  const shop = shopById(id)
  if (shop) shop.FOLLOWNUM += change
}

export const follows: Subject = {
  transactions: {
    /** Flag 1 asks for the shops that the member follows, 2 for the member's own followers. */
    B2CV226001: (asked, { member: { FIRMID } }) => {
      if (asked.SHOPID) return { data: isFollowing(FIRMID, asked.SHOPID) ? '1' : '0' }
      if (String(asked.FLAG) === '2') return pageOf(followersOf(FIRMID), asked)
      return pageOf(followedBy(FIRMID), asked)
    },
    B2CV226002: ({ SHOPID }, { member: { FIRMID } }) => {
      if (!nameOf(SHOPID)) throw new Refusal('店铺不存在')
      // Following again ends quietly. This keeps each pair single and the shop's count from rising
      // twice.
      if (isFollowing(FIRMID, SHOPID)) return
      everyFollow.value.unshift({ follower: FIRMID, followed: SHOPID })
      countFollower(SHOPID, 1)
    },
    B2CV226003: ({ SHOPID }, { member: { FIRMID } }) => {
      const index = everyFollow.value.findIndex(
        ({ follower, followed }) => follower === FIRMID && followed === SHOPID,
      )
      // Without this return, splice would take -1 as the last position and remove somebody else's
      // follow.
      if (index < 0) return
      everyFollow.value.splice(index, 1)
      countFollower(SHOPID, -1)
    },
  },
}
