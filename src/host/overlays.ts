import { onUnmounted, watch } from 'vue'
import type { Ref } from 'vue'
import { coverPages } from './covers'
import { onPageHide } from './pageHooks'

/** For a pop-up of a page: the back key closes it, and it never lies over another page. */
export function useOverlay(isOpen: Ref<boolean>): void {
  let uncover: (() => void) | undefined
  const stop = () => uncover?.()
  watch(isOpen, (open) => {
    stop()
    if (open) uncover = coverPages(() => (isOpen.value = false))
  })
  onPageHide(() => (isOpen.value = false))
  onUnmounted(stop)
}
