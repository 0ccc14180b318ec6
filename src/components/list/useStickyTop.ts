import { CustomBar } from '@/common/launch'
import { usePage } from '@/host/pageHooks'

/** Where a bar stays in sight: below a title bar that the page draws itself, or its `--above-tabs`. */
export function useStickyTop(): string {
  return `var(--above-tabs, ${usePage().record.customBar ? CustomBar : 0}px)`
}
