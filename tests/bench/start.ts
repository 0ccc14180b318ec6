/**
 * The start of the app. The home tab is measured beside a plain page that shows the same content
 * without a script, so that the machine's own pace cancels.
 */
import type { Page } from 'playwright-core'
import { AIMS, newPhone, site } from './phone'
import type { Figure } from './phone'

const RUNS = 5
const OPENED_PAGES = 30

/** When the largest piece of the first screen stood, in ms, and the script and style it took. */
async function measureOpening(prepare?: (page: Page) => Promise<void>) {
  const { page, devtools } = await newPhone()
  await prepare?.(page)
  const kinds = new Map<string, string>()
  let bytes = 0
  devtools.on('Network.responseReceived', ({ requestId, type }) => kinds.set(requestId, type))
  devtools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (/Script|Stylesheet/.test(kinds.get(requestId) ?? '')) bytes += encodedDataLength
  })
  await page.goto(site.url, { waitUntil: 'networkidle' })
  const shown = await page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        new PerformanceObserver((list) => resolve(list.getEntries().at(-1)!.startTime)).observe({
          type: 'largest-contentful-paint',
          buffered: true,
        })
      }),
  )
  const html = await page.content()
  await page.context().close()
  return { shown, bytes, html }
}

async function median(take: () => Promise<number>): Promise<number> {
  const values = []
  for (let run = 0; run < RUNS; run++) values.push(await take())
  return values.toSorted((a, b) => a - b)[Math.floor(RUNS / 2)]!
}

/** Answers the app's address with its own content as it stood, without the scripts. */
function servePlain(html: string) {
  const plain = html.replace(/<script[\s\S]*?<\/script>|<link rel="modulepreload"[^>]*>/g, '')
  return async (page: Page) => {
    await page.route(`${site.url}/`, (route) =>
      route.fulfill({ contentType: 'text/html', body: plain }),
    )
  }
}

async function measurePages() {
  const { page, devtools } = await newPhone()
  await page.goto(site.url, { waitUntil: 'networkidle' })
  const usedMemory = async () => {
    await devtools.send('HeapProfiler.collectGarbage')
    const { usedSize } = await devtools.send('Runtime.getHeapUsage')
    return usedSize
  }
  const openAndClose = async () => {
    const start = Date.now()
    await page.evaluate(() => (location.hash = '#/pages/login'))
    await page.getByPlaceholder('请输入密码').waitFor()
    const time = Date.now() - start
    await page.goBack()
    await page.getByPlaceholder('请输入密码').waitFor({ state: 'detached' })
    return time
  }
  const opening = await openAndClose()
  // The browser keeps what it has learnt of the code; only what goes on growing is lost.
  for (let count = 0; count < 10; count++) await openAndClose()
  const before = await usedMemory()
  for (let count = 0; count < OPENED_PAGES; count++) await openAndClose()
  const growth = (await usedMemory()) / before - 1
  await page.context().close()
  return { opening, growth }
}

export async function measure(): Promise<Figure[]> {
  const { bytes, html } = await measureOpening()
  const home = await median(async () => (await measureOpening()).shown)
  const plain = await median(async () => (await measureOpening(servePlain(html))).shown)
  const { opening, growth } = await measurePages()
  return [
    { name: 'home tab (aim: 1.5 × a plain page)', value: home, aim: 1.5 * plain },
    { name: 'script and style for it', value: bytes / 1000, aim: 103, unit: 'KB' },
    { name: 'next page opened', value: opening, aim: AIMS.page },
    { name: `more memory after ${OPENED_PAGES} pages`, value: growth * 100, aim: 5, unit: '%' },
  ]
}
