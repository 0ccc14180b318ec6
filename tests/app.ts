/** The built app with a sandbox of its own, and a phone's browser to walk it. */
import { chromium } from 'playwright-core'
import type { Browser, BrowserContextOptions, Page, Request } from 'playwright-core'
import { afterAll, afterEach, beforeAll, expect } from 'vitest'
import { findChromium } from '../scripts/chromium.mjs'
import { startSite } from './site'

const PHONE: BrowserContextOptions = {
  viewport: { width: 375, height: 812 },
  isMobile: true,
  hasTouch: true,
  locale: 'zh-CN',
}

export interface ReceivedRequest {
  match: string
  // oxlint-disable-next-line typescript/no-explicit-any
  params: any
  token: string
  headers: Record<string, string>
}

/** A button of the page shown; those of the pages below it stay in the document, out of sight. */
export function button(page: Page, name: string) {
  return page.getByRole('button', { name, exact: true }).filter({ visible: true })
}

/** Waits until what has just opened takes taps. Only a tap by coordinates doesn't wait by itself. */
export function takesTaps(page: Page): Promise<void> {
  return page.locator('.tap-shield').waitFor({ state: 'detached' })
}

export async function pullDown(page: Page) {
  const main = page.getByRole('main')
  // Touches by coordinates would land on a mask that is still fading.
  await main.tap({ trial: true })
  // While it waits for that, the driver tries to scroll the page out from under the mask.
  await main.evaluate((scroller) => scroller.scrollTo(0, 0))
  const phone = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x: 180, y }] : [] })
  await touch('touchStart', 200)
  for (const y of [260, 330, 400]) await touch('touchMove', y)
  await touch('touchEnd')
}

/** Keeps the requests of a code or path from the server until the test lets them go on or fail. */
export async function holdBack(page: Page, match: string) {
  let decide!: (fate: 'continue' | 'abort') => void
  const fate = new Promise<'continue' | 'abort'>((resolve) => (decide = resolve))
  const isAsked = (request: Request) => `${request.url()} ${request.postData()}`.includes(match)
  await page.route('**/platform/**', async (route) =>
    route[isAsked(route.request()) ? await fate : 'continue'](),
  )
  const sent = page.waitForRequest(isAsked)
  return {
    sent,
    /** Resolves once the page has got the answer or the failure. */
    async release(how: 'continue' | 'abort' = 'continue') {
      const request = await sent
      decide(how)
      await (await request.response())?.finished()
      await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 200)))
    },
  }
}

/** A page as the app notes it in the browser's history. A link can't bring a parameter record. */
function described(address: string, record: object) {
  const [route, query] = address.split('?')
  const params = encodeURIComponent(JSON.stringify(record))
  const options = { ...Object.fromEntries(new URLSearchParams(query)), params }
  return { key: crypto.randomUUID(), route, options }
}

/** Opens a page with a parameter record above the one shown, as the app itself would. */
export async function openAbove(page: Page, route: string, record: object = {}): Promise<void> {
  await page.waitForFunction(() => history.state?.pages)
  await page.evaluate(
    (opened) => {
      const { position, pages } = history.state
      const state = { position: position + 1, pages: [...pages, opened] }
      history.pushState(state, '')
      dispatchEvent(new PopStateEvent('popstate', { state }))
    },
    described(route, record),
  )
}

/**
 * Starts the app for the tests of a file; each test finds the sandbox as it was seeded. Tests that run
 * `sideBySide` share it instead, and close their own phones.
 */
export function useApp({ sideBySide = false } = {}) {
  let url = ''
  let browser: Browser
  let site: Awaited<ReturnType<typeof startSite>>
  /** What the content security policy has refused: a journey may pass although a picture is missing. */
  const refusedByPolicy: string[] = []

  beforeAll(async () => {
    site = await startSite()
    url = site.url
    browser = await chromium.launch({ executablePath: findChromium() })
  })
  afterEach(async () => {
    if (!sideBySide) {
      await Promise.all(browser.contexts().map((context) => context.close()))
      await post('/sandbox/reset')
    }
    expect(refusedByPolicy.splice(0)).toEqual([])
  })
  afterAll(async () => {
    await browser.close()
    site.close()
  })

  async function post(path: string, body: object = {}): Promise<unknown> {
    const answer = await fetch(url + path, { method: 'POST', body: JSON.stringify(body) })
    return answer.json()
  }
  async function get<Answer>(path: string): Promise<Answer> {
    return (await fetch(url + path)).json() as Promise<Answer>
  }

  return {
    get url() {
      return url
    },
    /**
     * A new phone on which the app opens at a route, signed in as the member with a phone number. The
     * page gets `record` as if the app had opened it.
     */
    async open(route = '', phone?: string, record?: object): Promise<Page> {
      const context = await browser.newContext(PHONE)
      const page = await context.newPage()
      page.on('console', (message) => {
        if (message.text().includes('Content Security Policy')) refusedByPolicy.push(message.text())
      })
      page.setDefaultTimeout(sideBySide ? 60_000 : 15_000)
      if (phone) {
        const member = await post('/sandbox/sign-in', { phone })
        await context.addInitScript((info) => {
          // The script runs in frames too, where an outside page has no storage.
          if (window !== top || sessionStorage.getItem('signed-in')) return
          sessionStorage.setItem('signed-in', 'once')
          localStorage.setItem('token', JSON.stringify((info as { TOKEN: string }).TOKEN))
          localStorage.setItem('userInfo', JSON.stringify(info))
        }, member)
      }
      if (record) {
        await page.addInitScript(
          (opened) => {
            if (!history.state) history.replaceState({ position: 0, pages: [opened] }, '')
          },
          described(route, record),
        )
      }
      await page.goto(`${url}/#/${route}`)
      return page
    },
    /** What the sandbox has received for a transaction code or a path ending, oldest first. */
    requests: (match: string) => get<ReceivedRequest[]>(`/sandbox/requests?match=${match}`),
    /** What the latest of them carried. */
    lastSent: async (match: string) =>
      (await get<ReceivedRequest[]>(`/sandbox/requests?match=${match}`)).at(-1)?.params,
    /** Sets the next answers of a transaction code or a path. */
    next: (plan: { match: string } & Record<string, unknown>) => post('/sandbox/next', plan),
    /** Fills in the sign-in page as the sample member with this phone number. */
    async signIn(page: Page, phone: string): Promise<void> {
      await page.getByPlaceholder('请输入手机号或登录账号').fill(phone)
      await page.getByPlaceholder('请输入密码').fill('Sandbox2026')
      await this.typeCaptcha(page)
      await button(page, '登录').tap()
    },
    /** Lets this phone renew its member's sign-in without them, as after a sign-in by SMS code. */
    async allowRenewal(page: Page, phone: string): Promise<void> {
      await page.evaluate(() => localStorage.setItem('localAuthorCode', '"mobile-code"'))
      await post('/sandbox/bind', { phone, code: 'mobile-code' })
    },
    /** Types what the captcha picture on the page shows. */
    async typeCaptcha(page: Page): Promise<void> {
      const captcha = page.locator('.captcha-field:visible')
      const picture = await captcha.getByAltText('图形验证码').getAttribute('src')
      const token = decodeURIComponent(picture!.split('value=')[1]!)
      const text = await get<string>(`/sandbox/captcha?token=${token}`)
      await captcha.getByRole('textbox').fill(text)
    },
    smsCode: (phone: string) => get<string>(`/sandbox/sms?phone=${phone}`),
    post,
    get,
  }
}
