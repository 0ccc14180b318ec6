/** How a page has another one read its data again, after it has changed something there. */
import { isOpen, topPage } from './pageStack'
import type { OpenPage } from './pageStack'

/** Has a page reload: at once if it is shown, otherwise when the member returns to it. */
export function reloadPage(page: OpenPage): void {
  if (topPage.value === page) run(reloadsOf(page) ?? page.show)
  else page.outdated = true
}

/**
 * Has so many pages below this one reload. Where the member has closed those too, it is the first
 * that is still open.
 */
export function reloadBelow({ below }: OpenPage, pages = 1): void {
  if (!below) return
  if (isOpen(below)) reloadPage(below)
  if (pages > 1 || !isOpen(below)) reloadBelow(below, pages - 1)
}

/** For the page that has come back to the top. */
export function reloadIfOutdated(page: OpenPage): void {
  if (!page.outdated) return
  page.outdated = false
  run(reloadsOf(page) ?? [])
}

/** A page that doesn't say how it reloads does so as if it had been pulled down. */
function reloadsOf({ reload, pullDown }: OpenPage) {
  return [reload, pullDown].find((hooks) => hooks.size > 0)
}

function run(hooks: Iterable<() => unknown>): void {
  for (const hook of hooks) hook()
}
