/**
 * What a member on a modest phone and a slow network waits for. The home tab is measured beside a
 * plain page that shows the same content without a script, so that the machine's own pace cancels.
 */
import { chromium } from 'playwright-core'
import type { Browser, CDPSession, Page } from 'playwright-core'
import { findChromium } from '../scripts/chromium.mjs'
import { startSite } from './site'

/**
 * A slowdown factor: 4 makes the page's processor work take about four times as long.
 */
const SLOW_PROCESSOR = { rate: 4 }
/**
 * Latency is in ms and throughput in bytes per second, so 200_000 down is 1.6 Mbit/s.
 */
const SLOW_NETWORK = {
  offline: false,
  latency: 150,
  downloadThroughput: 200_000,
  uploadThroughput: 90_000,
}
/**
 * Odd, so that the median is a value really measured: with 5 runs, index 2 of the sorted ones.
 */
const RUNS = 5
const OPENED_PAGES = 30
const EQUITY = 'pages/mall-r386/equity-trading'

/**
 * The measurements below share this one site and this one browser, which is why both are closed
 * only after the last figure is printed.
 */
const site = await startSite()
const browser = await chromium.launch({ executablePath: findChromium() })

/**
 * A context of its own starts with an empty cache and storage, so one measurement can't speed up
 * the next. The limits are set before the caller navigates, and the caller must close the context.
 */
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
  // Runs before the navigation, since a route set later would miss the request for the document.
  await prepare?.(page)
  // The kind of a request comes with its response and its size only at the end of loading, so the
  // request's id joins the two. The size is what crossed the network, headers and compression
  // included.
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
        // The entries were recorded before this observer exists, and `buffered` delivers them all
        // the same. A new entry is reported only for a larger piece, so the last one is the
        // largest; its time counts from the start of the navigation.
        new PerformanceObserver((list) => resolve(list.getEntries().at(-1)!.startTime)).observe({
          type: 'largest-contentful-paint',
          buffered: true,
        })
      }),
  )
  // Read after the scripts have run, so it holds the rendered content that servePlain needs.
  const html = await page.content()
  await page.context().close()
  return { shown, bytes, html }
}

/**
 * The runs follow one another, so they don't compete for the processor. One slow run does no harm:
 * 900, 1200, 800, 5000 and 1000 give 1000.
 */
async function median(measure: () => Promise<number>): Promise<number> {
  const values = []
  for (let run = 0; run < RUNS; run++) values.push(await measure())
  return values.toSorted((a, b) => a - b)[Math.floor(RUNS / 2)]!
}

/** Answers the app's address with its own content as it stood, without the scripts. */
function servePlain(html: string) {
  // Preloads of modules go too, as they would still fetch script. Links to stylesheets stay, so
  // the plain page is styled like the app.
  const plain = html.replace(/<script[\s\S]*?<\/script>|<link rel="modulepreload"[^>]*>/g, '')
  return async (page: Page) => {
    // Matches the document's address alone; stylesheets and images still come from the site over
    // the slow network.
    await page.route(`${site.url}/`, (route) =>
      route.fulfill({ contentType: 'text/html', body: plain }),
    )
  }
}

async function measurePages() {
  const { page, devtools } = await newPhone(browser)
  await page.goto(site.url, { waitUntil: 'networkidle' })
  const usedMemory = async () => {
    // Without this, garbage not yet collected would count as growth.
    await devtools.send('HeapProfiler.collectGarbage')
    const { usedSize } = await devtools.send('Runtime.getHeapUsage')
    return usedSize
  }
  const openAndClose = async () => {
    const start = Date.now()
    // A new hash keeps the document, so the app changes pages without a reload and its memory
    // carries on.
    await page.evaluate(() => (location.hash = '#/pages/login'))
    await page.getByPlaceholder('请输入密码').waitFor()
    const time = Date.now() - start
    await page.goBack()
    // Otherwise the next round could find the field of the page that is still closing and stop its
    // clock too early.
    await page.getByPlaceholder('请输入密码').waitFor({ state: 'detached' })
    return time
  }
  // The first opening is the one reported, as later ones find the page's code already loaded.
  const opening = await openAndClose()
  // The browser keeps what it has learnt of the code; only what goes on growing is lost.
  for (let count = 0; count < 10; count++) await openAndClose()
  const before = await usedMemory()
  for (let count = 0; count < OPENED_PAGES; count++) await openAndClose()
  // A share of the earlier use: from 10 MB to 10.4 MB is 0.04, printed as 4 %.
  const growth = (await usedMemory()) / before - 1
  await page.context().close()
  return { opening, growth }
}

/** How long the page's main thread is busy with a step, in ms. */
async function busyWith(devtools: CDPSession, step: () => Promise<unknown>): Promise<number> {
  await devtools.send('Performance.enable')
  const busy = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics')
    // The metric is a running total in seconds, so only the difference of two readings tells about
    // the step: 2.5 s before and 2.8 s after make 300 ms. Time spent waiting for the network is
    // not in it.
    return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000
  }
  const before = await busy()
  await step()
  return (await busy()) - before
}

/** The samples fill three pages, so the list gets its first page again and again. */
async function measureLongList() {
  const { page, devtools } = await newPhone(browser)
  let rows: object[] | undefined
  await page.route('**/torvel-service/api', async (route) => {
    // Other calls share this address, so the code in the request's body picks out the listings.
    if (!route.request().postData()?.includes('B2CV211001')) return route.continue()
    const [reply] = await (await route.fetch()).json()
    // The first reply's rows serve for all later pages. They are packed as base64 JSON again, as
    // the app expects, with a count high enough for the list to go on.
    rows ??= JSON.parse(Buffer.from(reply.data, 'base64').toString()).data
    const data = Buffer.from(JSON.stringify({ count: 1000, data: rows })).toString('base64')
    return route.fulfill({ json: [{ ...reply, data }] })
  })
  await page.goto(`${site.url}/#/${EQUITY}/gp-project-list`)
  const more = page.locator('button.list-end')
  const nextPage = () => more.dispatchEvent('click').then(() => more.waitFor())
  // Opening the list brought the first page, so nine more make ten and the timed one is the
  // eleventh.
  for (let held = 1; held < 10; held++) await nextPage()
  const time = await busyWith(devtools, nextPage)
  await page.context().close()
  return time
}

async function signedInPhone() {
  const { page, devtools } = await newPhone(browser)
  const member = await (await fetch(`${site.url}/sandbox/sign-in?phone=13800000001`)).json()
  // Runs before the page's own scripts at each navigation, so the app finds the member signed in
  // from its start. It must be added before the caller's `goto`.
  await page.addInitScript((info) => {
    localStorage.setItem('token', JSON.stringify(info.TOKEN))
    localStorage.setItem('userInfo', JSON.stringify(info))
  }, member)
  return { page, devtools }
}

/** How long the phone is busy with one letter in the field that has the focus, in ms. */
async function timeOfLetter(page: Page, devtools: CDPSession): Promise<number> {
  const text = '12345678901234567890'
  // The pauses between keys are idle and don't count: 600 ms of work for 20 letters is 30 ms each.
  return (await busyWith(devtools, () => page.keyboard.type(text, { delay: 50 }))) / text.length
}

/** The heaviest form: the claim of a group of 300 households. */
async function measureGroupClaim() {
  const { page, devtools } = await signedInPhone()
  await page.goto(`${site.url}/#/pages/mall-r386/mine/financial-services?index=3`)
  const claim = page.locator('article', { hasText: 'BX20269025' }).getByText('理赔申请')
  await claim.waitFor()
  // A locator looks for its element only when used, so it can be named before the form exists.
  const damage = page.getByPlaceholder('请输入预计受灾面积').first()
  const opened = await busyWith(devtools, () => claim.tap().then(() => damage.waitFor()))
  await damage.tap()
  const typed = await timeOfLetter(page, devtools)
  await page.context().close()
  return { opened, typed }
}

async function measureTyping() {
  const { page, devtools } = await signedInPhone()
  await page.goto(`${site.url}/#/${EQUITY}/add_ware`)
  await page.getByRole('radio', { name: '卖出' }).tap()
  await page.getByRole('button', { name: '下一步' }).tap()
  await page.getByPlaceholder('请输入地址').tap()
  const time = await timeOfLetter(page, devtools)
  await page.context().close()
  return time
}

/**
 * This extra opening supplies the size and the content for the plain page; its time is left out of
 * the median.
 */
const { bytes, html } = await measureOpening()
const home = await median(async () => (await measureOpening()).shown)
const plain = await median(async () => (await measureOpening(servePlain(html))).shown)
const { opening, growth } = await measurePages()
const eleventhPage = await measureLongList()
const letter = await measureTyping()
const groupClaim = await measureGroupClaim()

/**
 * The aims are printed for the reader to compare. Only the first depends on a measurement: a plain
 * page at 800 ms allows the home tab 1200 ms.
 */
const figures = [
  [
    'home tab shown',
    `${home.toFixed(0)} ms`,
    `at most ${(1.5 * plain).toFixed(0)} ms, 1.5 × the plain page`,
  ],
  ['script and style for it', `${(bytes / 1000).toFixed(0)} KB`, 'at most 100 KB'],
  ['next page opened', `${opening} ms`, 'at most 1000 ms'],
  [`memory after ${OPENED_PAGES} pages`, `${(growth * 100).toFixed(0)} % more`, 'at most 5 % more'],
  ['11th page of listings', `${eleventhPage.toFixed(0)} ms`, 'at most 300 ms'],
  ['a letter in publishing', `${letter.toFixed(0)} ms`, 'at most 50 ms'],
  ['claim of 300 households', `${groupClaim.opened.toFixed(0)} ms`, 'at most 1000 ms'],
  ['a letter in it', `${groupClaim.typed.toFixed(0)} ms`, 'at most 50 ms'],
] as const
for (const [name, value, aim] of figures) {
  console.log(`${name.padEnd(26)}${value.padEnd(12)}aim: ${aim}`)
}

await browser.close()
site.close()
