import { ref } from 'vue'
import { endFailure } from '@/common/failures'

/**
 * What a page must have received before it can be used. After a failure it offers to ask again, by
 * the same `load`.
 */
export function useLoad(receive: () => Promise<unknown>) {
  const status = ref<'loading' | 'ready' | 'failed'>('loading')

  async function load(): Promise<void> {
    status.value = 'loading'
    try {
      await receive()
      status.value = 'ready'
    } catch (reason) {
      status.value = 'failed'
      endFailure(reason)
    }
  }

  return { status, load }
}
