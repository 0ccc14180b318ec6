import { watchPostEffect } from 'vue'
import type { ShallowRef } from 'vue'

/** Keeps the chosen entry of a bar that scrolls sideways in the middle of it, and so in sight. */
export function useCentredEntry(
  bar: Readonly<ShallowRef<HTMLElement | null>>,
  chosenIndex: () => number,
): void {
  watchPostEffect(() => {
    const entry = bar.value?.children[chosenIndex()] as HTMLElement | undefined
    if (!entry) return
    bar.value!.scrollLeft = entry.offsetLeft - (bar.value!.clientWidth - entry.offsetWidth) / 2
  })
}
