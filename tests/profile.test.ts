/*
 * Takes accounts through the life of a profile: sending it in, rejection and correction, the
 * directory entry, the older form, an agreement, signing out and closing the account. The tests
 * work the forms as a person would, then compare the requests that `app` has recorded and what is
 * left in localStorage. A review is played by posting to the sandbox, and it must come after the
 * profile has been sent and before the form is opened again. `givePicture` puts the sample
 * pictures into the named buttons.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, openAbove, takesTaps, useApp } from './app'
import { chooseFiles } from './screen'

const app = useApp()
const MINE = 'pages/mall-r386/mine'
const NEWCOMER = '13800000003'
const MEMBER = '13800000004'

async function givePicture(page: Page, name: string, file: string) {
  await chooseFiles(button(page, name), `sandbox/pictures/${file}.jpg`)
}

test('a new person sends the profile in, is rejected, mends it and sends it again', async () => {
  const page = await app.open(`${MINE}/my-info`, NEWCOMER)
  await page.getByText('资料待提交').waitFor()
  await page.getByRole('textbox', { name: '用户名称', exact: true }).fill('林小溪')
  await button(page, '证件类型 请选择证件类型').tap()
  await page.getByRole('option', { name: '中华人民共和国身份证' }).tap()
  // The last character is typed in lower case; the request below must carry it as a capital X.
  await page.getByLabel('证件号码').fill('11010519491231002x')
  await page.getByLabel('邮箱').fill('xiaoxi@example.com')
  // Sent without pictures, the form names the first one missing and stays open.
  await button(page, '提交').tap()
  await page.getByText('请上传 身份证正面照片').waitFor()

  // This answer refuses the first upload only, so the same picture is given again in the loop
  // below.
  await app.next({ match: 'upload/open', reply: { result: '999999', msg: '图片无法识别' } })
  await givePicture(page, '身份证正面照片', 'idcard-front')
  await page.getByText('图片无法识别').waitFor()
  await button(page, '确定').tap()
  for (const [name, file] of [
    ['身份证正面照片', 'idcard-front'],
    ['身份证反面照片', 'idcard-back'],
    ['银行卡', 'licence'],
  ] as const) {
    await givePicture(page, name, file)
    // A blob address means that the button shows the chosen file, so the next picture is given
    // only after this one has been taken in.
    await button(page, name).locator('img[src^="blob:"]').waitFor()
  }
  await button(page, '提交').tap()
  await page.waitForURL(/mall-r386\/home/)
  const [first] = await app.requests('MT111E')
  expect(first!.params).toMatchObject({ idNumber: '11010519491231002X', CARDIDTYPE: '1' })
  expect(first!.params.IMAGE.map(({ INFOTYPE }: { INFOTYPE: string }) => INFOTYPE)).toEqual([
    '101',
    '102',
    '103',
  ])
  expect(first!.params).not.toHaveProperty('RIGHTPERSON')

  // The arrow function is used three times: while the review is pending, after the rejection and
  // after the second sending. Each time the app is at home, so the hash really changes.
  const open = () => page.evaluate((route) => (location.hash = `#/${route}`), `${MINE}/my-info`)
  await open()
  await page.getByText('您提交的资料正在审核，请稍等。').waitFor()
  expect(await button(page, '提交').count()).toBe(0)
  await button(page, '返回').last().tap()

  await app.post('/sandbox/review-profile', { phone: NEWCOMER, reason: '姓名与证件不符' })
  await open()
  await page.getByText('您提交的资料已被驳回，原因：姓名与证件不符').waitFor()
  // A locator is resolved anew at each use, so `front` also finds the picture after the form has
  // been closed and opened again.
  const front = button(page, '身份证正面照片').locator('img')
  const before = await front.getAttribute('src')
  await page.getByLabel('用户名称').fill('林溪')
  await givePicture(page, '身份证正面照片', 'licence')
  await button(page, '提交').tap()
  await page.waitForURL(/mall-r386\/home/)
  const [, second] = await app.requests('MT111E')
  const [, back, card] = first!.params.IMAGE
  // Only the front picture was replaced. The other two must go out again exactly as in the first
  // request, or the mended profile would lose them.
  expect(second!.params).toMatchObject({ name: '林溪', IMAGE: [{ INFOTYPE: '101' }, back, card] })

  await open()
  await front.waitFor()
  expect(await front.getAttribute('src')).not.toBe(before)
})

test('a name changed for the directory is not changed back, and what was typed before stays', async () => {
  const page = await app.open(`${MINE}/my-info`, '13800000001')
  await page.getByLabel('邮箱').fill('typed@example.com')
  await button(page, '完善资料').tap()
  // The form below has a field with the same label and stays in the document, hence the second
  // match.
  await page.getByLabel('用户名称').nth(1).fill('林青峰')
  await button(page, '确认').tap()
  await page.getByText('提交成功').waitFor()
  await app.post('/sandbox/review-profile', { phone: '13800000001' })

  await page.goBack()
  await expect.poll(() => page.getByLabel('用户名称').inputValue()).toBe('林青峰')
  await button(page, '提交').tap()
  // The first request comes from the directory form, the second from this one. The second must
  // carry the new name together with the address typed before the detour.
  await expect.poll(() => app.requests('MT111E')).toHaveLength(2)
  const [, sent] = await app.requests('MT111E')
  expect(sent!.params).toMatchObject({ name: '林青峰', EMAIL: 'typed@example.com' })
})

test('the older form opens with the data, hands on what was typed and keeps the rest', async () => {
  const page = await app.open(`${MINE}/userInfo`, MEMBER)
  await page.getByText('周雨禾').waitFor()
  const refusal = { result: '999999', msg: '系统繁忙' }
  // While the profile cannot be read, the older form must offer neither text fields nor the way on
  // to the pictures.
  await app.next({ match: 'MT1120', reply: refusal })
  await button(page, '编辑').tap()
  await button(page, '确定').tap()
  expect(await page.getByRole('textbox').count()).toBe(0)
  expect(await button(page, '继续上传证件图片').count()).toBe(0)

  await page.goBack()
  // A refusal of this other request does not block the form: the name is filled in all the same.
  await app.next({ match: 'MO1002', reply: refusal })
  await button(page, '编辑').tap()
  await button(page, '确定').tap()
  // The name contains characters with a meaning in addresses, in JSON and in percent encoding. It
  // must reach the request unchanged when it is handed to the picture page.
  const name = '周雨禾 & "茶"?100%/#'
  await expect.poll(() => page.getByLabel('姓名').last().inputValue()).toBe('周雨禾')
  await page.getByLabel('姓名').last().fill(name)
  await button(page, '继续上传证件图片').tap()
  // The identity number is handed on as well, but must not show up in the address.
  expect(page.url()).not.toContain('580303199206180043')
  await givePicture(page, '身份证正面', 'idcard-front')
  await button(page, '提交').tap()
  await page.getByText('您还有没上传的证件~').waitFor()
  await givePicture(page, '身份证反面', 'idcard-back')
  await button(page, '提交').tap()
  await page.waitForURL(/mall-r386\/home/)
  const [sent] = await app.requests('MT111E')
  // Bank and area were never typed here; they come from the stored data and must not get lost.
  expect(sent!.params).toMatchObject({ name, BANKID: '01', AREAID: '58030200', CARDIDTYPE: '1' })
})

test('an agreement is accepted after the reading time and its last line', async () => {
  // Three thousand repetitions make the text far longer than the screen, so its last line is out
  // of sight at first.
  const text = `<html><body><p>${'条款 '.repeat(3000)}</p></body></html>`
  // A key that the app itself uses must not harm it.
  const query = { title: '承诺书', key: 'userInfo', readingTime: '1.9' }
  const page = await app.open()
  // The agreement page takes its text from this entry, which therefore has to exist before the
  // page opens. It is gone once the agreement is accepted.
  await page.evaluate(
    (html) => localStorage.setItem('pageOption4agreement', JSON.stringify({ html })),
    text,
  )
  await openAbove(page, 'pages/agreement', query)
  // Of 1.9 seconds the button shows a whole 1, so the fraction is cut off, not rounded up to 2.
  await page.getByRole('button', { name: '(1)我已阅读并同意' }).waitFor()
  const agree = button(page, '我已阅读并同意')
  await agree.waitFor()
  // The reading time is over by now, but the button stays locked until the end of the text has
  // been reached.
  expect(await agree.isDisabled()).toBe(true)
  // The wheel acts on what lies under the pointer, so the pointer is moved over the text first.
  await page.mouse.move(180, 400)
  await page.mouse.wheel(0, 99_999)
  await agree.tap()
  await page.waitForURL(/mall-r386\/home/)
  const kept = await page.evaluate(() => ({ ...localStorage }))
  // The consent is stored under a prefix. With the key `userInfo` it would otherwise land in the
  // entry the app uses for the account.
  expect(kept).toMatchObject({ 'consent:userInfo': '"1"' })
  expect(kept).not.toHaveProperty('userInfo')
  expect(kept).not.toHaveProperty('pageOption4agreement')
})

test('a sign-out leaves nothing of the member on the phone', async () => {
  const page = await app.open(`${MINE}/set`, MEMBER)
  const left = ['localAuthorCode', 'rawMeterialOrderItemData']
  await page.evaluate((keys) => keys.forEach((key) => localStorage.setItem(key, '"his"')), left)
  await button(page, '退出登录').tap()
  // The next click goes to a bare position and waits for nothing by itself, so the page must be
  // ready for taps before it. A click beside the dialog only dismisses it, and no sign-out is
  // sent.
  await takesTaps(page)
  await page.mouse.click(10, 400)
  expect(await app.requests('MT1102')).toHaveLength(0)
  await button(page, '退出登录').tap()
  await button(page, '确定').tap()
  await page.waitForURL(/mall-r386\/home/)
  await expect.poll(() => app.requests('MT1102')).toHaveLength(1)
  const kept = await page.evaluate(() => Object.keys(localStorage))
  // Besides the login itself, the two entries planted above have to disappear.
  for (const key of ['token', 'userInfo', ...left]) expect(kept).not.toContain(key)

  await page.goto(`${app.url}/#/${MINE}/set`)
  await button(page, '关于我们').waitFor()
  expect(await button(page, '账号注销').count()).toBe(0)
})

test('a member closes the account and can never sign in again', async () => {
  const page = await app.open(`${MINE}/logout-account`, MEMBER)
  // Plants a remembered login, in the JSON form the app stores, to show later that closing the
  // account removes it too.
  await page.evaluate((phone) => {
    localStorage.setItem('saveLoginInfo', '"Y"')
    localStorage.setItem('save-account', JSON.stringify(phone))
  }, MEMBER)
  // The first attempt is turned down because the notice has not been read. Opening the notice and
  // coming back ticks the box.
  await button(page, '注销账户').tap()
  await page.getByText('请阅读注销须知').waitFor()
  await page.getByRole('button', { name: /账号注销须知/ }).tap()
  await page.getByRole('heading', { name: '“翠屏汇”平台账号注销须知' }).waitFor()
  await page.goBack()
  expect(await page.getByRole('checkbox').isChecked()).toBe(true)

  await button(page, '注销账户').tap()
  await app.typeCaptcha(page)
  await button(page, '获取验证码').tap()
  await page.getByText(/^倒计时\d+秒$/).waitFor()
  // A wrong code comes first: its dialog must leave the form usable, so that the right code can
  // follow without starting over.
  await page.getByPlaceholder('请输入验证码').fill('0000')
  await button(page, '确定').tap()
  await page.getByRole('alertdialog').getByRole('button').tap()
  await page.getByPlaceholder('请输入验证码').fill(await app.smsCode(MEMBER))
  await button(page, '确定').tap()
  await page.getByText('注销成功').waitFor()
  await page.waitForURL(/mall-r386\/home/)
  const kept = await page.evaluate(() => Object.keys(localStorage))
  for (const key of ['token', 'saveLoginInfo', 'save-account']) expect(kept).not.toContain(key)

  await page.goto(`${app.url}/#/pages/login`)
  await page.getByPlaceholder('请输入手机号或登录账号').fill(MEMBER)
  await page.getByPlaceholder('请输入密码').fill('Sandbox2026')
  await app.typeCaptcha(page)
  await button(page, '登录').tap()
  await page.getByText('账号或密码不正确').waitFor()
})
