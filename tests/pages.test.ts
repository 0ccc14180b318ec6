import { expect, test } from 'vitest'
import { useApp } from './app'

const app = useApp()
const RESET = 'pages/user/reset-pwd'

test('back, forward and reload keep what a page was opened with', async () => {
  const page = await app.open()
  await page.evaluate((route) => (location.hash = `#/${route}?phone=13900000000`), RESET)
  const phone = page.getByPlaceholder('请输入手机号')
  await expect.poll(() => phone.inputValue()).toBe('13900000000')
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
  const scrolled = await scroller.evaluate((element) => element.scrollTop)
  await page.evaluate((route) => (location.hash = `#/${route}`), RESET)
  await page.getByAltText('图形验证码').waitFor()
  await app.next({ match: 'MT1002', reply: { result: 'X', msg: '稍后再试' } })
  await page.getByRole('button', { name: '换一张验证码' }).tap()
  await page.getByText('稍后再试').waitFor()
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
