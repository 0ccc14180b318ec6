/** What lies over the pages: dialogs, panels, previews. The back key closes the topmost first. */
import { computed, shallowReactive } from 'vue'

const closers = shallowReactive<(() => void)[]>([])

export const coverCount = computed(() => closers.length)
export const isCovered = computed(() => closers.length > 0)

/** Says how to close what has just opened; gives the function to call when it has closed. */
export function coverPages(close: () => void): () => void {
  closers.push(close)
  return () => {
    const index = closers.indexOf(close)
    if (index >= 0) closers.splice(index, 1)
  }
}

export function closeTopCover(): void {
  closers.at(-1)?.()
}

export function closeCovers(): void {
  for (const close of [...closers].reverse()) close()
}
