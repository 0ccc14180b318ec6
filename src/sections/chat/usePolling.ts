import { onScopeDispose, ref } from 'vue'
import { endFailure } from '@/common/failures'
import { isOnTop, usePage } from '@/host/pageHooks'
import type { CallOptions } from '@/services/transports/http'
import { $store } from '@/store'

/**
 * Asks again and again, one question at a time. `ask` hands its options on to the transport, so that
 * an outage is told once and never over another page. Without a sign-in nothing is asked: each
 * answer would open the sign-in page anew.
 */
export function usePolling(period: number, ask: (options: CallOptions) => Promise<unknown>) {
  const page = usePage()
  /** The last question has failed. */
  const isFailing = ref(false)
  let isOut = false
  let timer: ReturnType<typeof setInterval> | undefined

  async function tick(): Promise<void> {
    if (isOut || timer === undefined || !$store.hasLogin) return
    isOut = true
    try {
      await ask({ quiet: isFailing.value || !isOnTop(page) })
      isFailing.value = false
    } catch (reason) {
      isFailing.value = true
      endFailure(reason)
    } finally {
      isOut = false
    }
  }

  function start(): void {
    timer ??= setInterval(tick, period)
    void tick()
  }

  function stop(): void {
    clearInterval(timer)
    timer = undefined
  }

  onScopeDispose(stop)
  return { start, stop, tick, isFailing }
}
