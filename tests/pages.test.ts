/*
 * Drives the app in a real browser to check navigation: back, forward and reload, parameters in
 * links, dialogs above pages, and recovery when a script or style sheet cannot be fetched. The
 * tests share one `app`, which opens pages and queues prepared answers; an answer is queued just
 * before the tap whose request should receive it. Pages are changed through the hash or by taps,
 * and the result is read from the screen, the address or the history state. The tests on missing
 * files first call `takeAway`, then open the page that needs the file.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, openAbove, useApp } from './app'
import { confirm, field, shown } from './screen'

const app = useApp()
const RESET = 'pages/user/reset-pwd'

test('back, forward and reload keep what a page was opened with', async () => {
  const page = await app.open()
  // A change of the hash alone keeps the document and adds a history entry, which is what goBack
  // and goForward move across below.
  await page.evaluate((route) => (location.hash = `#/${route}?phone=13900000000`), RESET)
  const phone = page.getByPlaceholder('请输入手机号')
  await expect.poll(() => phone.inputValue()).toBe('13900000000')
  // The typed number differs from the one in the address, so the later checks can tell a field
  // filled from the address from one that kept its text.
  await phone.fill('13911111111')
  await page.goBack()
  await page.waitForURL(/home/)
  await page.goForward()
  await expect.poll(() => phone.inputValue()).toBe('13900000000')
  await page.reload()
  await expect.poll(() => phone.inputValue()).toBe('13900000000')
  await page.getByRole('button', { name: '返回' }).tap()
  await page.waitForURL(/home/)
})

test('a parameter record comes from the app, and from a link only where it names what is shown', async () => {
  const record = { title: '修改密码' }
  const page = await app.open(RESET, undefined, record)
  await page.getByRole('heading', { name: '修改密码' }).waitFor()
  await page.reload()
  await page.getByRole('heading', { name: '修改密码' }).waitFor()

  const params = `params=${encodeURIComponent(JSON.stringify(record))}`
  const linked = await app.open(`${RESET}?${params}`)
  // The link carries the same title, yet this page shows its default heading, and its history
  // entry holds no parameter record.
  await linked.getByRole('heading', { name: '重置登录密码' }).waitFor()
  const brought = () => linked.evaluate(() => history.state?.pages.at(-1).options.params)
  expect(await brought()).toBeUndefined()
  await linked.goto(`${app.url}/#/pages/mall-r386/invest-attract/detail?${params}`)
  await expect.poll(brought).toContain('修改密码')
  expect(linked.url()).not.toContain('params')
})

test('the back key closes a dialog before its page, and the page below is where it was', async () => {
  const page = await app.open()
  const scroller = page.locator('.page-scroll').first()
  await scroller.evaluate((element) => element.scrollTo(0, 300))
  // The position is read back instead of assumed, because a page too short for 300 pixels stops
  // earlier.
  const scrolled = await scroller.evaluate((element) => element.scrollTop)
  await page.evaluate((route) => (location.hash = `#/${route}`), RESET)
  await page.getByAltText('图形验证码').waitFor()
  await app.next({ match: 'MT1002', reply: { result: 'X', msg: '稍后再试' } })
  await page.getByRole('button', { name: '换一张验证码' }).tap()
  await page.getByText('稍后再试').waitFor()
  // The first step back may remove only the dialog, so the phone field has to be there still; the
  // second one leaves the page.
  await page.goBack()
  await page.getByText('稍后再试').waitFor({ state: 'detached' })
  await page.getByPlaceholder('请输入手机号').waitFor()
  await page.goBack()
  await page.waitForURL(/home/)
  await expect.poll(() => scroller.evaluate((element) => element.scrollTop)).toBe(scrolled)
})

test('the back key never leaves the app while something lies over the lowest page', async () => {
  const page = await app.open('pages/nowhere', '13800000001')
  await page.waitForURL(/mall-r386\/home/)
  const invitation = page.getByText('请扫描二维码下载岚川大宗APP')
  // The second round shows that closing the invitation by the back key leaves the history fit for
  // doing it again.
  for (let time = 0; time < 2; time++) {
    await page.getByRole('button', { name: '商品交易' }).tap()
    await invitation.waitFor()
    await page.goBack()
    await invitation.waitFor({ state: 'hidden' })
  }
  await page.getByRole('button', { name: '咨询答疑' }).tap()
  await page.waitForURL(/answer-question/)
  await page.goBack()
  await page.getByRole('button', { name: '商品交易' }).waitFor()
  expect(page.url()).toContain('home')
})

const NOT_LOADED = '页面加载失败，请检查网络后重试'

/** Answers for a file of the app as after a new release, until the app is loaded anew. */
async function takeAway(page: Page, file: string): Promise<void> {
  // `&&=` can only turn the flag off. The first navigation request does so, and since a document
  // is requested before its files, the new load gets them while the old document gets 404.
  let isGone = true
  page.on('request', (request) => (isGone &&= !request.isNavigationRequest()))
  await page.route(`**/assets/${file}`, (call) =>
    isGone ? call.fulfill({ status: 404 }) : call.continue(),
  )
}

test.for(['reset-pwd-*.js', 'account-*.css'])(
  '重新加载 loads the app anew where %s is gone, but not without its server',
  async (file) => {
    const page = await app.open('pages/mall-r386/mine/complete-info', '13800000001')
    await field(page, '职称').fill('高级工程师')
    await takeAway(page, file)
    // The mark lives on the body of this document, so it is missing as soon as another document
    // has replaced it.
    await page.evaluate(() => (document.body.dataset.load = 'first'))
    const askAgain = () => button(page, '重新加载').tap()
    await openAbove(page, RESET)
    await shown(page, NOT_LOADED)

    // 0 stands for a request that gets no answer at all, 502 for a gateway that answers without
    // the app. In both cases the old document, and with it the mark, must stay.
    for (const status of [0, 502]) {
      await page.route(
        `${app.url}/`,
        (call) => (status ? call.fulfill({ status }) : call.abort()),
        {
          times: 1,
        },
      )
      // The wait is set up together with the tap, since a request that had already gone out would
      // be missed.
      await Promise.all([page.waitForRequest(`${app.url}/`), askAgain()])
      await button(page, '重新加载').waitFor()
      expect(await page.locator('body').getAttribute('data-load')).toBe('first')
    }
    await askAgain()
    await field(page, '请输入手机号').waitFor()
    expect(await page.locator('body').getAttribute('data-load')).toBeNull()
    // The text typed before the new load has to be back on the page below, although the document
    // that held it is gone.
    await page.goBack()
    await expect.poll(() => field(page, '职称').inputValue()).toBe('高级工程师')
  },
)

test('重新加载 brings a map whose script is gone', async () => {
  const page = await app.open('', '13800000001')
  await takeAway(page, 'drawing-*.js')
  await openAbove(page, 'pages/mall-r386/components/mapChooseAddress')
  await button(page, '重新加载').tap()
  await page.locator('.ol-viewport').waitFor()
})

test('where a browser ignores `inert`, the keyboard stays out of the page behind a dialog', async () => {
  const page = await app.open(RESET)
  await page.getByAltText('图形验证码').waitFor()
  // Without this accessor, assigning `inert` to an element no longer sets the attribute. It has to
  // go before the dialog opens, while the page behind is still untouched.
  await page.evaluate(() => Reflect.deleteProperty(HTMLElement.prototype, 'inert'))
  await app.next({ match: 'MT1002', reply: { result: 'X', msg: '稍后再试' } })
  await button(page, '换一张验证码').tap()
  await shown(page, '稍后再试')
  await page.keyboard.press('Shift+Tab')
  expect(await page.locator(':focus').getAttribute('role')).toBe('alertdialog')
  // Role queries skip what is hidden from the accessibility tree, so zero means that the fields
  // behind are hidden, not that they are removed. After the dialog is confirmed, one of them takes
  // a tap again.
  expect(await page.getByRole('textbox').count()).toBe(0)
  await confirm(page, '稍后再试')
  await page.getByRole('textbox').first().tap()
})
