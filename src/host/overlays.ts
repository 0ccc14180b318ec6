import { onUnmounted, watch } from 'vue'
import type { Ref } from 'vue'
import { coverPages } from './covers'
import { rememberFocus } from './focus'
import { onPageHide } from './pageHooks'

/**
 * For a pop-up of a page: the back key closes it, it never lies over another page, and the focus
 * returns to where it was before.
 */
export function useOverlay(isOpen: Ref<boolean>): void {
  let uncover: (() => void) | undefined
  watch(isOpen, (open) => {
    uncover?.()
    uncover = undefined
    if (!open) return
    const returnFocus = rememberFocus()
    const release = coverPages(() => (isOpen.value = false))
    uncover = () => {
      release()
      returnFocus()
    }
  })
  onPageHide(() => (isOpen.value = false))
  onUnmounted(() => uncover?.())
}
