/** The app's own scripts and styles, when they haven't arrived. */
import { request } from './http'
import { topPage } from './pageStack'
import type { OpenPage } from './pageStack'

const missingStyles = new Set<HTMLLinkElement>()

document.addEventListener(
  'error',
  ({ target }) => {
    if (target instanceof HTMLLinkElement && target.rel === 'stylesheet') missingStyles.add(target)
  },
  true,
)

/** Asks again for styles that didn't arrive; the browser itself never does. */
export function fetchMissingStyles(): Promise<unknown> {
  return Promise.all([...missingStyles].map(fetchAgain))
}

function fetchAgain(link: HTMLLinkElement): Promise<unknown> {
  missingStyles.delete(link)
  return new Promise((onload, onerror) =>
    link.replaceWith(Object.assign(link.cloneNode(), { onload, onerror })),
  )
}

/**
 * For a member whom asking again hasn't helped: a new release has taken the file away, or the browser
 * remembers that it failed. False where the app stays: without its server the browser would show an
 * error page in its place, and who has left the page meanwhile no longer asks for it.
 */
export async function loadAppAnew(page: OpenPage | undefined): Promise<boolean> {
  const headers = { 'cache-control': 'no-cache' }
  const answer = await request({ url: location.pathname, headers }).catch(() => null)
  if (answer?.status !== 200 || topPage.value !== page) return false
  location.reload()
  return true
}
