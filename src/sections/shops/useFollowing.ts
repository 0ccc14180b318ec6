import type { Code } from '@/common/codes'
import { readAgainIfUnknown } from '@/components/form/unknownOutcome'
import { useAction } from '@/components/page/useAction'
import { $mallR386 } from '@/services/market'

/** Following a shop and ending it; `after` reads again what the page shows of it. */
export function useFollowing(after: () => unknown) {
  const failed = readAgainIfUnknown(after)
  const follow = useAction({
    run: (shopId: Code) => $mallR386.follow({ shopId }),
    toast: { text: '关注成功!', duration: 2000 },
    after,
    failed,
  })
  const cancleFollow = useAction<Code>({
    ask: () => ({ title: '提示 ', content: '确认取消关注吗？' }),
    run: (shopId) => $mallR386.cancleFollow({ shopId }),
    toast: { text: '取消关注成功!', duration: 2000 },
    after,
    failed,
  })
  return { follow, cancleFollow }
}
