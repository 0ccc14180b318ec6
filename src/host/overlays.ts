/** What lies over the pages: dialogs, panels, previews. The back key closes the topmost first. */
import { onUnmounted, watch } from 'vue'
import type { Ref } from 'vue'

const closers: (() => void)[] = []

/** Says how to close what has just opened; gives the function to call when it has closed. */
export function coverPages(close: () => void): () => void {
  closers.push(close)
  return () => {
    const index = closers.indexOf(close)
    if (index >= 0) closers.splice(index, 1)
  }
}

/** For a pop-up of a component, as long as `isOpen` is true. */
export function useOverlay(isOpen: Ref<boolean>): void {
  let uncover: (() => void) | undefined
  const stop = () => uncover?.()
  watch(isOpen, (open) => {
    stop()
    if (open) uncover = coverPages(() => (isOpen.value = false))
  })
  onUnmounted(stop)
}

/** Whether there was anything to close. */
export function closeTopOverlay(): boolean {
  const close = closers.at(-1)
  close?.()
  return close !== undefined
}
