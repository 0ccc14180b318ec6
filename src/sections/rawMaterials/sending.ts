import { pause } from '@/common/pause'
import type { AppEvent } from '@/host/events'

/** How long a success is read before the screen moves on, in ms. */
const READING_TIME = 1500

/** The options of a form that tells its list of a success and goes back to it. */
export function backToList(changed?: AppEvent<void>) {
  return { after: () => pause(READING_TIME).then(changed?.emit), back: 0 }
}
