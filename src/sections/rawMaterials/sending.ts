import { tellInDialog } from '@/common/failures'
import { pause } from '@/common/pause'
import type { Failure } from '@/components/page/useAction'
import type { AppEvent } from '@/host/events'

/** How long a success is read before the screen moves on, in ms. */
export const READING_TIME = 1500

/**
 * The options of a form that tells its list of a success and goes back to it. Where the outcome isn't
 * known, the member is sent to look there before sending anything twice.
 */
export function backToList(list: string, changed?: AppEvent<void>) {
  return {
    after: () => pause(READING_TIME).then(changed?.emit),
    back: 0,
    failed: ({ known }: Failure) =>
      known || tellInDialog(`未能确认是否已提交成功，请先到${list}中查看，避免重复提交。`),
  }
}
