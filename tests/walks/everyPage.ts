/** What the walks over the page table share: opening any page with something to see on it. */
import { setTimeout as wait } from 'node:timers/promises'
import type { Page, Request } from 'playwright-core'
import { pages } from '../../src/pageTable'
import type { useApp } from '../app'
import { samplePages } from '../samplePages'

const MEMBER = '13800000001'
/** A page has what it needs once it hasn't asked for anything for this long, in ms. */
const QUIET = 250

export const routes = pages.map(({ route }) => route)

/** Opens a page as its sample says, and follows its requests. */
export async function visit(app: ReturnType<typeof useApp>, route: string) {
  const sample = samplePages[route.replace('pages/mall-r386/', '')] ?? {}
  const { phone = MEMBER, params, query, from } = sample
  const address = query ? `${route}?${new URLSearchParams(query)}` : route
  const page = await app.open(from ? wholeRoute(from.route) : address, phone, params)
  const settled = followRequests(page)
  await settled()
  for (const text of from?.taps ?? []) {
    await page.getByText(text).filter({ visible: true }).first().tap()
    await settled()
  }
  if (from) await page.waitForURL((url) => url.hash.includes(route))
  // The first requests may have gone out before anybody followed them.
  await page
    .locator('.loading-cards:visible, .mask[aria-busy]')
    .first()
    .waitFor({ state: 'detached' })
  return { page, settled }
}

function wholeRoute(route: string): string {
  return route.startsWith('pages/') ? route : `pages/mall-r386/${route}`
}

function followRequests(page: Page): () => Promise<void> {
  const running = new Set<Request>()
  let lastChange = Date.now()
  const note = (change: (request: Request) => unknown) => (request: Request) => {
    change(request)
    lastChange = Date.now()
  }
  const ended = note((request) => running.delete(request))
  page.on(
    'request',
    note((request) => running.add(request)),
  )
  page.on('requestfinished', ended)
  page.on('requestfailed', ended)
  page.on('domcontentloaded', () => running.clear())

  return async () => {
    lastChange = Date.now()
    const isBusy = () => running.size > 0 || Date.now() - lastChange < QUIET
    do {
      // A busy machine may take its time over the page's own work, too.
      await page.evaluate(() => new Promise((done) => requestAnimationFrame(done)))
      await wait(50)
    } while (isBusy())
  }
}
