/** What becomes of a member's work when the sign-in, the connection or the member changes under it. */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, holdBack, openAbove, takesTaps, useApp } from './app'
import { CONTRACTS } from './deals'
import { card, confirm, giveFile, shown, tapOnCard } from './screen'

const app = useApp()
const MEMBER = '13800000004'
const OTHER = '13800000001'
const ORGANISATION = '13800000002'
const MINE = 'pages/mall-r386/mine'
const ADD_OPERATOR = 'B2CV214006'

/**
 * Expects the operator list on screen and leaves the form filled in but unsent, so that each test
 * can choose how the sending goes wrong.
 */
async function fillOperator(page: Page) {
  await button(page, '+新增').tap()
  await page.getByLabel('经办人姓名').fill('林小溪')
  await page.getByLabel('手机号').fill('13800000021')
  await page.getByLabel('身份证号').fill('580102197608140013')
}

/**
 * Builds the common starting point: a filled form whose submission meets an expired session. It
 * returns right after the tap, so a caller has to wait for the sign-in page itself.
 */
async function formAfterTheNight(): Promise<Page> {
  const page = await app.open(`${MINE}/operator/operator-list`, MEMBER)
  // The list must be read while the session is still valid, or that read would run into the expiry
  // instead of the submission.
  await page.getByText('还没有经办人').waitFor()
  await fillOperator(page)
  await app.post('/sandbox/expire', { phone: MEMBER })
  await button(page, '提交').tap()
  return page
}

/**
 * Gives null when nobody is signed in. The stored value is JSON, so parse it before comparing it
 * with a request's token.
 */
const storedToken = (page: Page) => page.evaluate(() => localStorage.getItem('token'))

test.each([false, true])(
  'who signs in again is back in their form and sends it, also after a reload: %s',
  async (reloads) => {
    const page = await formAfterTheNight()
    await page.waitForURL(/pages\/login/)
    // The reload throws away what the app holds in memory, so in this round the form can only come
    // back from storage.
    if (reloads) await page.reload()
    await app.signIn(page, MEMBER)
    await page.waitForURL(/add-operator/)
    // Signing in doesn't send the form by itself; the member taps again.
    await button(page, '提交').tap()
    await page.getByText('138****0021').waitFor()
  },
)

test.each([
  ['goes back', (page: Page) => button(page, '返回').tap()],
  ['uses the back key', (page: Page) => page.goBack()],
  ['signs in as another member', (page: Page) => app.signIn(page, OTHER)],
])('who %s after a reload of the sign-in page finds no form below it', async (_, leave) => {
  const page = await formAfterTheNight()
  await page.waitForURL(/pages\/login/)
  await page.reload()
  // Waits until the page is drawn, because a blank page would pass the count below as well.
  await button(page, '登录').waitFor()
  expect(await page.getByLabel('经办人姓名').count()).toBe(0)
  await leave(page)
  await page.waitForURL(/mall-r386\/home/)
  // The count covers hidden elements too, so the form may not even linger unseen under the home
  // tab.
  expect(await page.getByLabel('经办人姓名').count()).toBe(0)
})

test('an upload and a download renew the sign-in, and an upload asks for one where it must', async () => {
  const page = await app.open(`${MINE}/my-info`, ORGANISATION)
  const tile = page.getByRole('button', { name: '统一社会信用代码证' })
  await button(page, '监测点类型 毛竹').waitFor()
  await app.post('/sandbox/expire', { phone: ORGANISATION })
  // No renewal is allowed yet, so this upload must lead to the sign-in page, and from there back
  // to the profile.
  await giveFile(tile)
  await app.signIn(page, ORGANISATION)
  await button(page, '监测点类型 毛竹').waitFor()

  // From here on the same expiry is mended silently: the upload goes through without a sign-in
  // page.
  await app.allowRenewal(page, ORGANISATION)
  await app.post('/sandbox/expire', { phone: ORGANISATION })
  await giveFile(tile)
  await shown(page, '上传成功')

  await openAbove(page, CONTRACTS, { tabidx: '1' })
  await card(page, 'HT72000109').waitFor()
  await app.next({ match: 'gp_read', reply: { result: 'GB2006' } })
  // The check is refused along with the download, so the file can come only after a real renewal
  // and not by repeating the request with the old token.
  await app.next({ match: 'MT1120', reply: { result: 'GB2006' } })
  const saved = page.waitForEvent('download')
  await tapOnCard(page, 'HT72000109', '下载合同')
  await saved
  // The first request carries the refused token and the second must have a new one. Without the
  // check for a value, a missing token would also count as different.
  const [refused, repeated] = await app.requests('gp_read')
  expect(repeated?.token).toBeTruthy()
  expect(repeated?.token).not.toBe(refused!.token)
})

test.each([
  ['invest-attract/index', 'userId', 'memberInvestAttract/list'],
  ['forestry/forestry-manager', 'AUTH_TOKEN', 'ForestryIndustry/list'],
  ['forestry/economic_service', 'AUTH_TOKEN', 'ForestryIndustry/list'],
])("%s doesn't ask for everybody's rows when the member has no %s", async (route, key, list) => {
  const page = await app.open(`${MINE}/set`, ORGANISATION)
  // JSON.stringify drops keys whose value is undefined, so the stored member simply lacks this
  // one. The app takes up the altered record on the reload.
  await page.evaluate((lost) => {
    const member = JSON.parse(localStorage.getItem('userInfo')!)
    localStorage.setItem('userInfo', JSON.stringify({ ...member, [lost]: undefined }))
  }, key)
  await page.reload()
  await openAbove(page, `pages/mall-r386/${route}`)
  await shown(page, '请重新登录后查看')
  // Asking without the member's key could bring in other people's rows, so no request at all may
  // go out.
  expect(await app.requests(list)).toEqual([])
})

test('what was typed into the profile outlasts the sign-in, though the page reads it again', async () => {
  const page = await app.open(`${MINE}/my-info`, MEMBER)
  await page.getByLabel('邮箱').fill('night@example.com')
  await app.post('/sandbox/expire', { phone: MEMBER })
  // Stands for a return to the app, which makes it check the session and find it expired.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await app.signIn(page, MEMBER)
  // By now the profile has been read again. The stored address must not have replaced the typed
  // one.
  await button(page, '提交').tap()
  await expect
    .poll(() => app.requests('MT111E'))
    .toMatchObject([{ params: { EMAIL: 'night@example.com' } }])
})

test('anybody else who signs in there starts at the home tab, with no way to that form', async () => {
  const page = await formAfterTheNight()
  // Unlike in the test with the reload, the form is still in the running app's memory here and has
  // to be cleared from there.
  await app.signIn(page, OTHER)
  await page.waitForURL(/mall-r386\/home/)
  await page.goForward()
  expect(await page.getByLabel('经办人姓名').count()).toBe(0)
})

test('a success that comes after the back key is shown in the list below', async () => {
  const page = await app.open(`${MINE}/operator/operator-list`, MEMBER)
  await fillOperator(page)
  // The hold is set before the tap. sent resolves once the request is on its way, and release lets
  // it go on, so the steps between them happen while the answer is outstanding.
  const saving = await holdBack(page, ADD_OPERATOR)
  await button(page, '提交').tap()
  await saving.sent
  await page.goBack()
  await page.getByText('还没有经办人').waitFor()
  await saving.release()
  // Nobody refreshes the list: the late success has to reach it on its own.
  await page.getByText('138****0021').waitFor()
})

test('without a signal nothing is sent, and the form waits for the next try', async () => {
  const page = await app.open(`${MINE}/operator/operator-list`, MEMBER)
  await fillOperator(page)
  await page.context().setOffline(true)
  await button(page, '提交').tap()
  await confirm(page, '网络异常')
  await takesTaps(page)
  // Offline nothing can have been sent, so after the network error there must be no question about
  // a possible double submission.
  expect(await page.getByRole('alertdialog').count()).toBe(0)
  await page.context().setOffline(false)
  await button(page, '提交').tap()
  await shown(page, '138****0021')
})

test('a doubt is settled without leaving the form, and asked about until an answer comes', async () => {
  const page = await app.open(`${MINE}/operator/operator-list`, MEMBER)
  await fillOperator(page)
  // With drop the operator isn't stored, as the empty list below shows; with lose, further down,
  // it is stored and only the answer fails. The member sees the same error both times.
  await app.next({ match: ADD_OPERATOR, drop: true })
  await button(page, '提交').tap()
  await confirm(page, '网络异常')
  await confirm(page, '未能确认是否已提交成功', '去查看')
  await shown(page, '还没有经办人')
  await page.goBack()
  await page.reload()
  // Neither looking at the list nor the reload may cost the member what was typed.
  expect(await page.getByLabel('经办人姓名').inputValue()).toBe('林小溪')

  await app.next({ match: ADD_OPERATOR, lose: true })
  await button(page, '提交').tap()
  // The first doubt is still open, so this tap asks before it sends. Choosing 再次提交 sends the
  // second request.
  await confirm(page, '可能已提交成功', '再次提交')
  await confirm(page, '网络异常')
  await confirm(page, '未能确认是否已提交成功', '稍后查看')
  await button(page, '提交').tap()
  // The third tap asks again, and 去查看 leads to the list without sending.
  await confirm(page, '可能已提交成功', '去查看')
  await shown(page, '138****0021')
  // Three taps on 提交 make two requests, the dropped one and the lost one.
  expect(await app.requests(ADD_OPERATOR)).toHaveLength(2)
})

test('a form that a reload cuts off while it is sent comes back with a warning, until that is read', async () => {
  const warning = '未能确认是否已提交成功'
  const page = await app.open(`${MINE}/operator/operator-list`, MEMBER)
  await fillOperator(page)
  const saving = await holdBack(page, ADD_OPERATOR)
  await button(page, '提交').tap()
  await saving.sent
  // The request is never released, so the page is gone before it can learn the outcome.
  await page.reload()
  await shown(page, warning)
  // The warning was seen but not confirmed, so it has to come back.
  await page.reload()
  await confirm(page, warning, '稍后查看')
  await page.reload()
  // Confirming it removes the warning for good, but not the form.
  expect(await page.getByLabel('经办人姓名').inputValue()).toBe('林小溪')
  expect(await page.getByRole('alertdialog').count()).toBe(0)
})

test('what the platform finishes after such a reload is in the list below', async () => {
  const page = await app.open(`${MINE}/financial-services?index=0`, MEMBER)
  await openAbove(page, 'pages/mall-r386/forest-right-financial/financeApply')
  await page.getByLabel('融资项目').fill('万岭高山茶园改造项目')
  // The delay leaves time for the reload while the platform is still at work. The later wait of
  // 2000 ms lets it finish before the list is opened.
  await app.next({ match: 'financing/apply', delay: 2000 })
  // Listening starts before the tap, or the request could pass unnoticed.
  const sent = page.waitForRequest(/financing\/apply/)
  await button(page, '保存').tap()
  await sent
  await page.reload()
  await page.waitForTimeout(2000)
  await confirm(page, '未能确认是否已提交成功', '稍后查看')
  await page.goBack()
  await shown(page, '万岭高山茶园改造项目')
})

test.each([
  [`${MINE}/my-info`, '提交', 'MT111E', '资料审核中'],
  ['pages/mall-r386/guild/guild-apply', '确认提交', 'IndustryAssociation/submit', '待审核'],
])('%s warns of nothing when a reload finds it under review', async (route, name, match, state) => {
  const page = await app.open(route, '13800000005')
  // The record is stored but its answer is lost. After the reload the state on the page settles
  // the doubt, so no warning is due.
  await app.next({ match, lose: true })
  await button(page, name).tap()
  await shown(page, '网络异常')
  await page.reload()
  await shown(page, state)
  expect(await page.getByRole('alertdialog').count()).toBe(0)
})

test('a reload while a refusal is read warns of nothing', async () => {
  const page = await app.open(`${MINE}/operator/operator-list`, MEMBER)
  await fillOperator(page)
  await app.next({ match: ADD_OPERATOR, reply: { result: '999999', msg: '该经办人已存在' } })
  await button(page, '提交').tap()
  await shown(page, '该经办人已存在')
  await page.reload()
  // A refusal is an answer, so nothing is in doubt and the tap sends at once. It was queued for
  // one request, hence the success.
  await button(page, '提交').tap()
  await shown(page, '138****0021')
})

test.each([
  ['takes', (submit: Locator) => submit.tap()],
  // As on some phones.
  ['leaves', (submit: Locator) => submit.dispatchEvent('click')],
])(
  'a form takes no input until its sending has failed, where 提交 %s the focus',
  async (_, tap) => {
    const page = await app.open(`${MINE}/my-info`, ORGANISATION)
    await button(page, '监测点类型 毛竹').waitFor()
    const email = page.getByLabel('邮箱')
    await email.fill('a@example.com')
    // Holding the first request keeps the sending open while the test tries to change the form.
    const firstPart = await holdBack(page, 'addMonitorPointByWebSite')
    await app.next({ match: 'MT111E', drop: true })
    await tap(button(page, '提交'))
    await firstPart.sent
    // insertText fires an input event without key events, while type also presses the keys. A lock
    // that caught only one of them would let the other through.
    await page.keyboard.insertText('0')
    await page.keyboard.type('1')
    await email.tap()
    await page.keyboard.insertText('2')
    await button(page, '监测点类型 毛竹').tap()
    await firstPart.release()
    await confirm(page, '网络异常')
    await confirm(page, '请再试一次')
    // None of the digits 0, 1 and 2 may have reached the address, and the tap on 监测点类型 may not
    // have opened its options.
    expect(await app.lastSent('MT111E')).toMatchObject({ EMAIL: 'a@example.com' })
    expect(await page.getByRole('option').filter({ visible: true }).count()).toBe(0)
    // Once the failure is known the lock must be lifted, or the member couldn't correct anything.
    await email.fill('b@example.com')
    expect(await email.inputValue()).toBe('b@example.com')
  },
)

test.each(['continue', 'abort'] as const)(
  'the rest of a command is not sent for the member of another window: %s',
  async (fate) => {
    const page = await app.open(`${MINE}/my-info`, ORGANISATION)
    await button(page, '监测点类型 毛竹').waitFor()
    const other = await page.context().newPage()
    await other.goto(`${app.url}/#/pages/login`)
    // The profile goes in three requests, and goes on where the first one fails.
    const firstPart = await holdBack(page, 'addMonitorPointByWebSite')
    await button(page, '提交').tap()
    await firstPart.sent

    // Both windows share the stored session, so this replaces the member in the first window too
    // and sends it home.
    await app.signIn(other, OTHER)
    await page.waitForURL(/mall-r386\/home/)
    await button(page, '我的').tap()
    // The other member's name shows that the first window has really switched before the held
    // request moves on.
    await page.getByText('林青山').filter({ visible: true }).waitFor()
    await firstPart.release(fate)
    expect(await page.getByRole('alertdialog').count()).toBe(0)
    // The rest would otherwise go out under the new member's session and write one person's
    // profile into another's.
    expect(await app.requests('MT111E')).toHaveLength(0)
  },
)

test('going back during a slow sign-in ends it', async () => {
  const page = await app.open()
  await openAbove(page, 'pages/login')
  const signingIn = await holdBack(page, 'MT1100')
  await app.signIn(page, MEMBER)
  await signingIn.sent
  await page.goBack()
  await button(page, '我的').tap()
  // The answer arrives after the member has left the sign-in page, so it must neither store a
  // token nor move them off the tab they chose.
  await signingIn.release()
  expect(await storedToken(page)).toBeNull()
  expect(page.url()).toContain('mall-r386/user')
})

test('a sign-out without a connection covers nothing, and reaches the server later', async () => {
  const page = await app.open(`${MINE}/set`, MEMBER)
  await expect.poll(() => app.requests('MT1120')).toHaveLength(1)
  // Kept before signing out, as the session is about to disappear from the page.
  const token = JSON.parse((await storedToken(page))!)
  await app.next({ match: 'MT1102', drop: true })
  await button(page, '退出登录').tap()
  await button(page, '确定').tap()
  // The tap works only if no error dialog about the failed request lies over the page.
  await button(page, '我的').tap()
  await expect.poll(() => app.requests('MT1102')).toHaveLength(1)
  // A busy browser that is switched offline and back may tell the page before its network works.
  await page.evaluate(() => dispatchEvent(new Event('online')))
  // The second attempt must carry the same token, that of the ended session, so the app has to
  // keep it until the server has been told. Afterwards no trace of it may stay in localStorage.
  await expect.poll(() => app.requests('MT1102')).toMatchObject([{ token }, { token }])
  await expect.poll(() => page.evaluate(() => JSON.stringify(localStorage))).not.toContain(token)
})

test('only a refusal by the platform says that the member has been signed out', async () => {
  const page = await app.open(`${MINE}/set`, MEMBER)
  await expect.poll(() => app.requests('MT1120')).toHaveLength(1)
  // The answer is queued and the hold set before the event, because the event is what makes the
  // app check the session.
  async function returnToApp(answer: object) {
    await app.next({ match: 'MT1120', ...answer })
    const check = await holdBack(page, 'MT1120')
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
    await check.release()
  }
  // None of these three may end the session: a gateway error, a success without a reply, and a
  // system error reported by the platform.
  for (const answer of [
    { status: 502 },
    { status: 200 },
    { reply: { result: '1', msg: '系统异常' } },
  ]) {
    await returnToApp(answer)
    expect(await page.getByRole('alertdialog').count()).toBe(0)
  }
  // The result is 1 as in the system error above, so the result alone can't tell a disabled
  // account from a passing fault.
  await returnToApp({ reply: { result: '1', msg: '账号已停用' } })
  await button(page, '确定').tap()
  await page.getByText('您已经退出，请重新登录').waitFor()
})

test('who has left a page is not told of its reads', async () => {
  const page = await app.open(`${MINE}/set`, MEMBER)
  const reading = await holdBack(page, 'MT1002')
  await openAbove(page, 'pages/user/reset-pwd')
  // The read must be on its way before the page is left, or there would be nothing to fail later.
  await reading.sent
  await page.goBack()
  await button(page, '退出登录').waitFor()
  // The read now fails for a page that is gone, and the page beneath mustn't show its error.
  await reading.release('abort')
  expect(await page.getByRole('alertdialog').count()).toBe(0)
})

test('two quick taps open one question, and close one page', async () => {
  const page = await app.open(`${MINE}/set`, MEMBER)
  /** Both taps hit whatever is at the spot by then. */
  async function tapTwice(target: Locator) {
    await takesTaps(page)
    await target.evaluate(async (element) => {
      // The spot is measured once, before the first tap, so the second hits the same place even if
      // the button has moved or vanished.
      const { x, y, width, height } = element.getBoundingClientRect()
      for (let tap = 0; tap < 2; tap++) {
        const hit = document.elementFromPoint(x + width / 2, y + height / 2)
        hit?.dispatchEvent(new MouseEvent('click', { bubbles: true }))
        // Gives the page a turn between the taps, in which the first can already change what lies
        // there.
        await new Promise((resolve) => setTimeout(resolve))
      }
    })
    await takesTaps(page)
  }
  await tapTwice(button(page, '退出登录'))
  // A locator that matches two buttons makes tap fail, so this also proves that there is only one
  // question.
  await button(page, '取消').tap()

  await openAbove(page, 'pages/user/reset-pwd')
  await page.getByPlaceholder('请输入手机号').waitFor()
  await tapTwice(button(page, '返回'))
  // A trial tap checks that the button could be tapped without doing it. It fails if a second page
  // was closed as well or something covers the button.
  await button(page, '退出登录').tap({ trial: true })
})
