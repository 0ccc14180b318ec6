import { reactive, ref } from 'vue'
import { same } from '@/common/codes'
import { endFailure } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import { readAgainIfUnknown } from '@/components/form/unknownOutcome'
import { useAction } from '@/components/page/useAction'
import { onPageShow } from '@/host/pageHooks'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'

interface Operations {
  /** Its `data` is "1" where the mark is set. */
  read: () => Promise<ServerRecord>
  set: () => Promise<unknown>
  clear: () => Promise<unknown>
  after?: () => unknown
}

/** A mark that a member sets and takes away. It is asked for on every show, so also after a sign-in. */
function useMemberMark({ read, set, clear, after }: Operations) {
  const isSet = ref(false)
  let changes = 0

  async function readMark(): Promise<void> {
    if (!$store.hasLogin) return
    const asked = changes
    try {
      const { data } = await read()
      // An answer that a tap has overtaken tells of the time before it.
      if (asked === changes) isSet.value = same(data, 1)
    } catch (reason) {
      endFailure(reason)
    }
  }
  onPageShow(readMark)

  const change = useAction({
    run: (wanted: boolean) => (wanted ? set() : clear()),
    after(_, wanted) {
      changes += 1
      isSet.value = wanted
      return after?.()
    },
    failed: readAgainIfUnknown(readMark),
  })

  return reactive({ isSet, toggle: () => change(!isSet.value) })
}

export function useFavourite(goodsId: unknown) {
  return useMemberMark({
    read: () => $mallR386.favouriteListQuery({ goodsId }),
    set: () => $mallR386.favourite({ goodsId }),
    clear: () => $mallR386.cancleFavourite({ goodsId }),
  })
}

export function useFollow(shopId: unknown, after?: () => unknown) {
  return useMemberMark({
    read: () => $mallR386.followListQuery({ flag: '1', shopId, firmId: $store.userInfo.FIRMID }),
    set: () => $mallR386.follow({ shopId }),
    clear: () => $mallR386.cancleFollow({ shopId }),
    after,
  })
}
