/*
 * Follows a session from the sign-in form through reload, expiry, refusal, lost connection and
 * sign-out. localStorage is the state that outlives a reload and that two windows of one browser
 * context share. The tests tell the cases apart by counting requests: MT1100 goes out from the
 * form, MT1120 when a signed-in member's page loads, and PA0005 when an expired session is
 * renewed. Queued replies and sandbox commands have to be in place before the reload that meets
 * them.
 */
import { expect, test } from 'vitest'
import { button, openAbove, useApp } from './app'

const app = useApp()
const PERSON = '13800000001'

test('a member signs in, stays signed in after a restart, and is remembered', async () => {
  const page = await app.open('pages/login')
  await page.getByPlaceholder('请输入手机号或登录账号').fill(PERSON)
  await page.getByPlaceholder('请输入密码').fill('wrong')
  await page.getByRole('checkbox').tap()
  await page.getByRole('button', { name: '登录' }).tap()
  await page.getByText('请输入4位验证码').waitFor()
  // The missing captcha is caught in the page, before any request.
  expect(await app.requests('MT1100')).toHaveLength(0)

  await app.typeCaptcha(page)
  await page.getByRole('button', { name: '登录' }).tap()
  await page.getByRole('alertdialog').getByRole('button').tap()
  // A refused attempt empties the captcha field. Typing the next one before that would lose it.
  await expect.poll(() => page.getByPlaceholder('请输入验证码').inputValue()).toBe('')

  await page.getByPlaceholder('请输入密码').fill('Sandbox2026')
  await page.waitForTimeout(300)
  await app.typeCaptcha(page)
  await page.getByRole('button', { name: '登录' }).tap()
  await page.waitForURL(/mall-r386\/home/)

  await page.reload()
  await expect.poll(() => app.requests('MT1120')).not.toHaveLength(0)
  await page.goto(`${app.url}/#/pages/login`)
  expect(await page.getByPlaceholder('请输入手机号或登录账号').inputValue()).toBe(PERSON)
  // The phone number may be remembered, the password must not be stored under any key.
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('Sandbox2026')
})

test('an expired sign-in is renewed without a word, a void one leads to the sign-in page', async () => {
  const page = await app.open('', PERSON)
  await app.allowRenewal(page, PERSON)
  await app.post('/sandbox/expire', { phone: PERSON })
  await page.reload()
  // One request comes from opening the page, the second from the reload with the expired token,
  // and the third repeats it after the renewal. That is why tokens[1] and tokens[2] are compared
  // below.
  await expect.poll(() => app.requests('MT1120')).toHaveLength(3)
  const [renewal] = await app.requests('PA0005')
  expect(renewal!.params).toMatchObject({ OTHERKEY: 'mobile-code', OTHE_TYPE: 'AUTH' })
  const tokens = (await app.requests('MT1120')).map((request) => request.token)
  expect(tokens[2]).not.toBe(tokens[1])
  expect(await page.getByRole('alertdialog').count()).toBe(0)

  // Renewal is still allowed here, yet this result must end the session instead of renewing it.
  await app.next({ match: 'MT1120', reply: { result: 'GB2004', msg: '登录已失效' } })
  await page.reload()
  await page.getByPlaceholder('请输入手机号或登录账号').waitFor()
  expect(await page.evaluate(() => Object.keys(localStorage))).not.toContain('localAuthorCode')
})

test('a guest is led to the sign-in page, and an unknown address leaves them where they are', async () => {
  const page = await app.open('pages/mall-r386/mine/address/address')
  await page.getByPlaceholder('请输入手机号或登录账号').waitFor()
  await page.getByRole('button', { name: '返回' }).tap()
  await page.waitForURL(/mall-r386\/home/)
  await page.getByRole('button', { name: '金融服务' }).last().tap()
  await page.getByPlaceholder('请输入手机号或登录账号').waitFor()
  // For a tab of members the sign-in page lies over the personal centre.
  await page.goBack()
  await page.waitForURL(/\/user$/)
  // Setting the hash navigates inside the running app, without loading the page anew.
  await page.evaluate(() => (location.hash = '#/pages/nowhere'))
  await page.getByText('页面不存在').waitFor()
  await page.waitForURL(/\/user$/)
})

test('requests cut off together show one dialog, and the sign-in stays', async () => {
  const page = await app.open('', PERSON)
  // The check made on opening has to be over first, or it would use up one of the drops queued
  // next.
  await expect.poll(() => app.requests('MT1120')).toHaveLength(1)
  await app.next({ match: 'MT1120', drop: true, times: 9 })
  await app.next({ match: 'MO0024', drop: true, times: 9 })
  await page.reload()
  await page.getByText('网络异常，请稍后再试!').waitFor()
  // Two kinds of request fail at once, but only one dialog may stand there. The pause after
  // closing it gives a second one time to appear.
  expect(await page.getByRole('alertdialog').count()).toBe(1)
  await page.getByRole('alertdialog').getByRole('button').tap()
  await page.waitForTimeout(200)
  expect(await page.getByRole('alertdialog').count()).toBe(0)
  expect(await page.evaluate(() => localStorage.getItem('token'))).toBeTruthy()
})

test('what one member has opened never opens for the next, in this window or another', async () => {
  const page = await app.open('pages/mall-r386/home', PERSON)
  await openAbove(page, 'pages/user/reset-pwd', { title: '林青山的密码' })
  await page.getByRole('heading', { name: '林青山的密码' }).waitFor()

  // A page of the same context shares the storage, so signing out here must send the first window
  // home without a touch.
  const other = await page.context().newPage()
  await other.goto(`${app.url}/#/pages/mall-r386/mine/set`)
  await button(other, '退出登录').tap()
  await other.getByRole('alertdialog').getByText('确定').tap()
  await page.waitForURL(/mall-r386\/home/)
  await page.goForward()
  // An absence can't be waited for, so the forward step gets a fixed time to show the old page.
  await page.waitForTimeout(300)
  expect(await page.getByRole('heading', { name: '林青山的密码' }).count()).toBe(0)
})
