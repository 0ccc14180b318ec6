/**
 * What a member on a modest phone and a slow network waits for. The home tab is measured beside a
 * plain page that shows the same content without a script, so that the machine's own pace cancels.
 */
import { chromium } from 'playwright-core'
import type { Browser, CDPSession, Page } from 'playwright-core'
import { findChromium } from '../scripts/chromium.mjs'
import { startSite } from './site'

const SLOW_PROCESSOR = { rate: 4 }
const SLOW_NETWORK = {
  offline: false,
  latency: 150,
  downloadThroughput: 200_000,
  uploadThroughput: 90_000,
}
const RUNS = 5
const OPENED_PAGES = 30

const site = await startSite()
const browser = await chromium.launch({ executablePath: findChromium() })

async function newPhone(from: Browser): Promise<{ page: Page; devtools: CDPSession }> {
  const context = await from.newContext({
    viewport: { width: 375, height: 812 },
    isMobile: true,
    hasTouch: true,
  })
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Network.enable')
  await devtools.send('Network.emulateNetworkConditions', SLOW_NETWORK)
  await devtools.send('Emulation.setCPUThrottlingRate', SLOW_PROCESSOR)
  return { page, devtools }
}

/** When the largest piece of the first screen stood, in ms, and the script and style it took. */
async function measureOpening(prepare?: (page: Page) => Promise<void>) {
  const { page, devtools } = await newPhone(browser)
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

async function median(measure: () => Promise<number>): Promise<number> {
  const values = []
  for (let run = 0; run < RUNS; run++) values.push(await measure())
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
  const { page, devtools } = await newPhone(browser)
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

const { bytes, html } = await measureOpening()
const home = await median(async () => (await measureOpening()).shown)
const plain = await median(async () => (await measureOpening(servePlain(html))).shown)
const { opening, growth } = await measurePages()

const figures = [
  [
    'home tab shown',
    `${home.toFixed(0)} ms`,
    `at most ${(1.5 * plain).toFixed(0)} ms, 1.5 × the plain page`,
  ],
  ['script and style for it', `${(bytes / 1000).toFixed(0)} KB`, 'at most 100 KB'],
  ['next page opened', `${opening} ms`, 'at most 1000 ms'],
  [`memory after ${OPENED_PAGES} pages`, `${(growth * 100).toFixed(0)} % more`, 'at most 5 % more'],
] as const
for (const [name, value, aim] of figures) {
  console.log(`${name.padEnd(26)}${value.padEnd(12)}aim: ${aim}`)
}

await browser.close()
site.close()
