/** How the fund pages read what the bank may change at any time. */
import { reactive, shallowRef } from 'vue'
import { accepted } from '@/common/answers'
import { silently } from '@/common/failures'
import { useLoad } from '@/components/page/useLoad'
import { onForeground } from '@/host/device'
import { isOnTop, onPageShow, usePage } from '@/host/pageHooks'

/** The former value stands until a new one has come; an overtaken answer is dropped. */
export function useReading<Value>(read: () => Promise<Value>) {
  const value = shallowRef<Value>()
  let latest = 0
  const { status, load } = useLoad(async () => {
    const request = ++latest
    const received = await read()
    if (request === latest) value.value = received
  })
  return reactive({ value, status, load })
}

/** A page is also shown anew when the member comes back from another app, such as the bank's. */
export function onEveryShowing(run: () => unknown): void {
  const page = usePage()
  onPageShow(run)
  onForeground(() => isOnTop(page) && run())
}

/** Fails without a word when a success lacks what was asked for: the page offers to ask again. */
export function complete<Reply>(asked: Promise<Reply>, test: (reply: Reply) => unknown) {
  return accepted(asked, test, silently)
}
