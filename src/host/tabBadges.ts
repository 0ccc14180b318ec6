/** The counts on the tab bar, by the index of their tab. */
import { shallowReactive } from 'vue'

const badges = shallowReactive(new Map<number, string>())

export const tabBadges: ReadonlyMap<number, string> = badges

/** Shows a text on the tab with this index, or takes it away when the text is empty. */
export function setTabBadge(index: number, text: string): void {
  if (text) badges.set(index, text)
  else badges.delete(index)
}
