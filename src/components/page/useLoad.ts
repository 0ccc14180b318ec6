import { ref } from 'vue'
import { endFailure } from '@/common/failures'

export type LoadStatus = 'loading' | 'ready' | 'failed'

/**
 * What a page must have received before it can be used; `WhenLoaded` draws the wait. After a failure
 * it offers to ask again, by the same `load`. Of two loads under way, the later one decides.
 */
export function useLoad(receive: () => Promise<unknown>) {
  const status = ref<LoadStatus>('loading')
  let latest = 0

  async function load(): Promise<void> {
    const request = ++latest
    status.value = 'loading'
    try {
      await receive()
      if (request === latest) status.value = 'ready'
    } catch (reason) {
      if (request === latest) status.value = 'failed'
      endFailure(reason)
    }
  }

  return { status, load }
}
