/*
 * Walks a phone's browser through the ways into an account: registration, a forgotten password, a
 * sign-in by SMS code and the binding of an outside account. The sandbox is reset after each test,
 * so `NEWCOMER` is free again and `MEMBER` has the old password back. Codes and captchas come from
 * the sandbox; the checks look at the page, the requests received and the browser's storage.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, useApp } from './app'

const app = useApp()
const MEMBER = '13800000001'
const NEWCOMER = '19112345678'

/**
 * The match is exact because one placeholder begins another: 请输入手机号 also starts 请输入手机号或登录账号. Pages
 * below the one shown stay in the document, hence the filter.
 */
const field = (page: Page, placeholder: string) =>
  page.getByPlaceholder(placeholder, { exact: true }).filter({ visible: true })

/**
 * Types no account name: the sign-in page must already hold it when the previous page leads back
 * there.
 */
async function signIn(page: Page, password: string) {
  await page.waitForURL(/pages\/login$/)
  await field(page, '请输入密码').fill(password)
  await app.typeCaptcha(page)
  await button(page, '登录').tap()
  await page.waitForURL(/mall-r386\/home/)
}

test('an organisation registers, once, and signs in with the new account', async () => {
  const page = await app.open('pages/login')
  await button(page, '注册新用户').tap()
  await button(page, '我已阅读并同意').tap()
  await page.getByRole('radio', { name: '机构会员' }).tap()
  await field(page, '请输入企业名称').fill('青山合作社')
  await field(page, '请输入联系人').fill('李青')
  // The spaces must be gone before sending, since the SMS code is fetched for the bare eleven
  // digits.
  await field(page, '请输入手机号').fill('191 1234 5678')
  await button(page, '获取验证码').tap()
  await page.getByText('请输入图形验证码').waitFor()
  await app.typeCaptcha(page)
  await button(page, '获取验证码').tap()
  await page.getByText('倒计时60秒').waitFor()
  await field(page, '请输入验证码').fill(await app.smsCode(NEWCOMER))
  await field(page, '请输入密码').fill('forest2026forest2026')
  await field(page, '再次输入密码').fill('forest2026forest2026')
  await button(page, '注册').tap()
  await page.getByText('输入密码不符合要求').waitFor()
  await field(page, '请输入密码').fill('forest2026')
  await field(page, '再次输入密码').fill('forest2026')
  await button(page, '注册').tap()
  await page.getByText('请同意岚川所用户协议和隐私政策~').waitFor()

  await page.getByRole('checkbox').filter({ visible: true }).tap()
  // The SMS code is used up by the first try.
  await app.next({ match: 'MT1305', reply: { result: '999999', msg: '系统繁忙' } })
  await button(page, '注册').tap()
  await button(page, '确定').tap()
  await button(page, '注册').tap()
  await page.getByText('注册成功~').waitFor()
  // `force` skips the driver's checks, so the tap is made even if the message covers the button.
  // The count below shows that it sends nothing: one request failed, one succeeded, and there is
  // no third.
  await button(page, '注册').tap({ force: true })
  await page.waitForURL(/pages\/login$/)
  const registrations = await app.requests('MT1305')
  expect(registrations).toHaveLength(2)
  expect(registrations[1]!.params).toMatchObject({
    FIRMKIND: 1,
    FIRMNAME: '青山合作社',
    CONNPERSON: '李青',
  })
  await expect.poll(() => field(page, '请输入手机号或登录账号').inputValue()).toBe(NEWCOMER)
  await signIn(page, 'forest2026')
})

test('a member who has forgotten the password sets a new one and signs in with it', async () => {
  const page = await app.open('pages/login')
  await field(page, '请输入手机号或登录账号').fill(`${MEMBER} `)
  await button(page, '忘记密码').tap()
  await expect.poll(() => field(page, '请输入手机号').inputValue()).toBe(MEMBER)
  await app.typeCaptcha(page)
  await button(page, '获取验证码').tap()
  await page.getByText('59秒').waitFor()
  await field(page, '请输入短信验证码').fill(await app.smsCode(MEMBER))
  // Two rules are broken at once, length (twenty characters) and equality, and the form names the
  // length first. With ten characters the mismatch is reported, and the repeated password is
  // emptied.
  await field(page, '8-16位数字,字母,特殊字符组合密码').fill('forest2027forest2027')
  await field(page, '再次输入新密码').fill('forest2028')
  await button(page, '确定').tap()
  await page.getByText('输入密码不符合要求').waitFor()
  await field(page, '8-16位数字,字母,特殊字符组合密码').fill('forest2027')
  await button(page, '确定').tap()
  await page.getByText('输入的两次密码必须一致').waitFor()
  expect(await field(page, '再次输入新密码').inputValue()).toBe('')

  await field(page, '再次输入新密码').fill('forest2027')
  await button(page, '确定').tap()
  await page.getByText('重置密码成功!').waitFor()
  await signIn(page, 'forest2027')
})

test('a sign-in by SMS code is renewed later without the member', async () => {
  const page = await app.open('pages/login/login-phone')
  await field(page, '请输入手机号').fill(MEMBER)
  await button(page, '获取验证码').tap()
  await app.typeCaptcha(page)
  await button(page, '确定').tap()
  await page.getByText('59秒').waitFor()
  await field(page, '请输入短信验证码').fill(await app.smsCode(MEMBER))
  await button(page, '登录').tap()
  await page.waitForURL(/mall-r386\/home/)

  // The token stays in the browser but has expired at the sandbox, so the reload has to set off
  // the renewal.
  await app.post('/sandbox/expire', { phone: MEMBER })
  await page.reload()
  await expect.poll(() => app.requests('PA0005')).toHaveLength(1)
  const [attempt] = await app.requests('PA9999')
  const [renewal] = await app.requests('PA0005')
  expect(attempt!.params.TEMP_IDENTITY).toMatch(/^mobile\d{22}$/)
  // The identity sent at the sign-in is kept as the device code, which `renewalCredential` later
  // gives as the key; a different value would belong to no sign-in.
  expect(renewal!.params.OTHERKEY).toBe(attempt!.params.TEMP_IDENTITY)
  await expect.poll(() => page.evaluate(() => localStorage.getItem('token'))).toBeTruthy()
})

test('an outside account is bound to a new number, but never by a link', async () => {
  const page = await app.open()
  const account = { openId: 'wx-1', nickName: '山里人', headImgSrc: '', otherType: 'weixin' }
  const item = encodeURIComponent(JSON.stringify(account))
  // A link that carries the whole record must end at the sign-in page. The same record is accepted
  // below, where it comes from the browser's own storage.
  await page.goto(`${app.url}/#/pages/login/bind-phone?item=${item}`)
  await page.waitForURL(/pages\/login$/)

  await page.evaluate((record) => {
    localStorage.setItem('bindPhoneItem', JSON.stringify(record))
    location.hash = '#/pages/login/bind-phone'
  }, account)
  await field(page, '请输入手机号').fill(NEWCOMER)
  await button(page, '获取验证码').tap()
  await app.typeCaptcha(page)
  // The page has a 确定 of its own, and the driver refuses to tap when two match; the last one
  // belongs to the captcha.
  await button(page, '确定').last().tap()
  await page.getByText('59秒').waitFor()
  await field(page, '请输入短信验证码').fill(await app.smsCode(NEWCOMER))
  await button(page, '确定').tap()
  await field(page, '请输入密码(6-16位数字和字母组合)').fill('forest')
  await field(page, '再次输入密码').fill('forest')
  await page.getByRole('checkbox').filter({ visible: true }).tap()
  await button(page, '完成').tap()
  await page.waitForURL(/mall-r386\/home/)
  const stored = await page.evaluate(() => localStorage.getItem('thirdLoginInfo'))
  expect(JSON.parse(stored!)).toMatchObject([{ OPENID: 'wx-1', LOGINSIGN: 'weixin' }])
})
