/*
 * Plays the fund account's journeys in a browser page, from signing with a bank and binding a card
 * to withdrawals and their records. The tests open a page for a phone number, pass the fund
 * password and then compare what the page shows with the request parameters that sentTo returns.
 * Bank decisions and incoming transfers are posted to the sandbox between steps, so a result can
 * only be expected after the matching post. The recurring rule is that a withdrawal without an
 * answer counts neither as done nor as failed, and the member is sent to the records.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, holdBack, openAbove, takesTaps, useApp } from './app'
import { FUND, isAt, logIn, PASSWORD, passwordField, sentTo, tapAtBank } from './fund'
import { card, choose, confirm, field, shown } from './screen'

const app = useApp()
const PERSON = '13800000001'
const ORGANISATION = '13800000002'
const NEWCOMER = '13800000004'
const RETRY = '加载失败，点此重试'

/**
 * The name holds the amount as well as the label, so waiting for such a button also waits for the
 * balance to have been read.
 */
const half = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true })
/**
 * Until this is called an application stays pending, and the tests look for the words about a
 * pending one first. A page that is already open shows the decision only after it has read its
 * data again.
 */
const bankAnswers = (phone: string) => app.post('/sandbox/review-fund', { phone })

/**
 * Returns only when the card number is on the page, which appears after a successful login, so
 * callers can type an amount at once.
 */
async function openWithdrawal(phone: string): Promise<Page> {
  const page = await app.open(`${FUND}/out-money`, phone)
  await logIn(page)
  await shown(page, /^\s*620058/)
  return page
}

/**
 * Needs no wait between the two steps: the submit button is disabled until the fee for the amount
 * has come, and a tap waits for an enabled button.
 */
async function withdraw(page: Page, amount: string): Promise<void> {
  await field(page, '请输入金额').fill(amount)
  await button(page, '提交').tap()
}

test('an account goes from nothing to its first withdrawal', { timeout: 180_000 }, async () => {
  const page = await app.open(`${FUND}/index`, NEWCOMER)
  await half(page, /0\.00\s*元 可出资金/).tap()
  await shown(page, '请先完成银行签约和绑卡操作')
  await page.goBack()

  await button(page, '银行签约').tap()
  await tapAtBank(page, '签约')
  await logIn(page, 'wrong')
  await confirm(page, '资金密码不正确')
  // A refused password is emptied after the dialog closes, hence the poll instead of a single
  // look.
  await expect.poll(() => passwordField(page).inputValue()).toBe('')
  await logIn(page)
  await button(page, '确定签约').tap()
  await shown(page, '请选择签约银行')
  await choose(page, '签约银行', '云岭银行')
  await button(page, '确定签约').tap()
  await confirm(page, '签约信息已提交成功', '确认')
  // Arrays are compared with their length, so this also proves that the attempt without a bank
  // sent no request.
  expect(await sentTo(app, 'MF150302')).toMatchObject([
    { BANKID: '002', NAME: '周雨禾', CARDIDTYPE: '1', BANKMOBILE: NEWCOMER, CUSTOPENTYPE: '0' },
  ])
  await isAt(page, 'sign-channel')
  await page.reload()
  await tapAtBank(page, '签约')
  await confirm(page, '您已提交签约', '确认')

  await bankAnswers(NEWCOMER)
  await page.reload()
  await tapAtBank(page, '绑卡')
  await logIn(page)
  await shown(page, /^青禾农村商业银行$/)
  await isAt(page, 'card-bind')
  await page.getByRole('group', { name: '开户银行' }).waitFor()
  await page.getByRole('button', { name: '开户支行' }).tap()
  await shown(page, '青禾省 翠屏市')
  await field(page, '支行名称').fill('竹海')
  await button(page, '查询').tap()
  await button(page, '青禾农村商业银行翠屏市竹海县支行').tap()
  await choose(page, '是否跨行', '其他银行')
  await choose(page, '是否二类账户', '否')
  await button(page, '确定').tap()
  await confirm(page, '绑卡信息已提交成功', '确认')
  // MF1519 serves several operations, told apart by OPTTYPE: '3' for this first binding, and in
  // the signing tests '0' for a changed card, '1' for unbinding and '2' for changed signing data.
  // The answer 否 about the account becomes issecacc "0", packed as a JSON string here.
  expect(await sentTo(app, 'MF1519')).toEqual([
    {
      NMOVETEL: NEWCOMER,
      NCUSTBANKACCTNO: '6200580000000009012',
      NRELBANKID: '001',
      RELBANKID: '001',
      BANKSUBID: '001580300003',
      BANKNUMBER: '001580300003',
      ACCBANKNAME: '青禾农村商业银行',
      OPTTYPE: '3',
      BANKID: 'S50',
      ORDERNO: '',
      ORDERCODE: '',
      SIGN: '1',
      JSONDATA: '{"issecacc":"0"}',
    },
  ])
  // The pending binding takes 解约 away. Waiting for that makes sure the second tap on 绑卡 meets the
  // new state and not the old one.
  await button(page, '解约').first().waitFor({ state: 'hidden' })
  await tapAtBank(page, '绑卡')
  await confirm(page, '您已申请绑定银行卡', '确认')

  await bankAnswers(NEWCOMER)
  await app.post('/sandbox/transfer', { phone: NEWCOMER, amount: '0.1' })
  // The wait is set up before the tap, or a quick answer could pass unnoticed. The code is looked
  // for in the body because the calls share one address.
  const signingRead = page.waitForResponse((reply) => /MF1922/.test(reply.request().postData()!))
  await button(page, '返回').tap()
  await signingRead
  await half(page, /0\.10\s*元 可用资金/).tap()
  await button(page, '登录').tap()
  await shown(page, '请输入资金密码')
  await logIn(page)
  await shown(page, '880000238600004')

  // Back from the bank's app.
  await app.post('/sandbox/transfer', { phone: NEWCOMER, amount: '999.9' })
  // The browser doesn't really go to the background, so the event is fired by hand. It must make
  // the page read the balance again: 0.10 + 999.90 = 1000.00.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await shown(page, '¥1000.00')
  await button(page, '登录').waitFor()
  await page.goBack()

  await half(page, /1000\.00\s*元 可出资金/).tap()
  await logIn(page)
  // Typing key by key passes through the unfinished "119.", which fill would skip. The fee is
  // 1.11, so 119.99 - 1.11 = 118.88 arrives.
  await field(page, '请输入金额').pressSequentially('119.99')
  await shown(page, '预估到账金额 118.88')
  // Two quick clicks must give one withdrawal; the list with a single MF1905 below proves it.
  await button(page, '提交').dblclick()
  await confirm(page, '出金申请已受理')
  // The balance falls by the whole amount, 1000.00 - 119.99 = 880.01, since the fee comes out of
  // what is paid and not on top of it.
  await half(page, /880\.01\s*元 可出资金/).waitFor()
  expect(await sentTo(app, 'MF1905')).toEqual([
    {
      CUSTMONEYPWD: PASSWORD,
      MONEYSTY: '0',
      MONEYTYPE: '0',
      CHANGEMONEY: '119.99',
      BUSINTYPE: '0',
      BANKID: 'S50',
    },
  ])
  const estimated = (await sentTo(app, 'MF1558')).map(({ CHANGEMONEY }) => CHANGEMONEY)
  // On an array this compares whole entries, so "119.99" doesn't count as a match for "119.".
  expect(estimated).not.toContain('119.')

  await button(page, '出金记录').tap()
  await card(page, '-119.99元 (手续费1.11元)').getByText('处理中').waitFor()
  await bankAnswers(NEWCOMER)
  await page.reload()
  await card(page, '青禾农村商业银行(9012)').getByText('成功').waitFor()
  await button(page, '返回').tap()
  await button(page, '入金记录').tap()
  await card(page, '+999.90元').getByText('成功').waitFor()
  await button(page, '返回').tap()
  await button(page, '我的余额').tap()
  await button(page, '变动明细').tap()
  await card(page, '银行出金').getByText('-119.99').waitFor()
})

test('only the fee of the present amount lets it pass', async () => {
  const page = await openWithdrawal(PERSON)
  const amount = field(page, '请输入金额')
  const fee = page.getByRole('group', { name: '预估出金手续费' })
  await amount.fill('100')
  await fee.getByText('1.10').waitFor()

  // The encoded quotes around the number keep the pattern from matching longer amounts such as
  // 12000.
  const overtaken = await holdBack(page, '%222000%22')
  await amount.fill('2000')
  await fee.getByText('--').waitFor()
  expect(await button(page, '提交').isDisabled()).toBe(true)
  await amount.fill('3000')
  await fee.getByText('4.00').waitFor()
  // The answer for 2000 comes after the one for 3000 and must not replace its fee.
  await overtaken.release()
  expect(await fee.innerText()).toContain('4.00')

  // The refusal of an overtaken amount is not told.
  const refused = await holdBack(page, '%225000%22')
  await amount.fill('5000')
  await amount.fill('6000')
  await fee.getByText('7.00').waitFor()
  // Set only after the fee for 6000 has come, because the reply goes to the next MF1558, which has
  // to be the held one for 5000.
  await app.next({ match: 'MF1558', reply: { result: 'MF0001', msg: '金额超限' } })
  await refused.release()
  expect(await page.getByRole('alertdialog').count()).toBe(0)

  // An unfinished "100." stays so that typing can go on, while a third decimal or an exponent
  // empties the field. None of these may leave a fee pending or open the submit button.
  for (const [typed, kept] of [
    ['100.', '100.'],
    ['1', '1'],
    ['1.234', ''],
    ['1e3', ''],
  ] as const) {
    await amount.fill(typed)
    await expect.poll(() => amount.inputValue()).toBe(kept)
    await fee.getByText('--').waitFor({ state: 'detached' })
    expect(await button(page, '提交').isDisabled()).toBe(true)
  }
  await amount.fill('9999999')
  await shown(page, '出金金额不能大于可出资金')
  // The fees expected in these tests fit 1 plus a thousandth of the amount, cut to the cent: 1 +
  // 9999.999 gives 10000.99, and 119.99 gives 1.11. A fee alone doesn't open the button when the
  // balance is too small.
  await fee.getByText('10000.99').waitFor()
  expect(await button(page, '提交').isDisabled()).toBe(true)
})

test('a refused withdrawal stays without its amount; one without an answer leads to the records', async () => {
  const page = await openWithdrawal(ORGANISATION)
  await withdraw(page, '50000.01')
  await confirm(page, '单笔出金不能超过50000元')
  expect(await field(page, '请输入金额').inputValue()).toBe('')

  // The request still takes effect and only its answer is lost, as the record of 777.00 below
  // shows.
  await app.next({ match: 'MF1905', lose: true })
  await withdraw(page, '777')
  await confirm(page, '网络异常')
  await confirm(page, '尚未收到处理结果，请在出金记录中核对，切勿重复提交。')
  await isAt(page, 'out-query')
  await card(page, '-777.00元').getByText('处理中').waitFor()
  // One refused and one lost: the page doesn't repeat a withdrawal by itself.
  expect(await sentTo(app, 'MF1905')).toHaveLength(2)
})

test('a reload during a withdrawal is no answer either, and one after the answer says nothing', async () => {
  const page = await openWithdrawal(PERSON)
  await withdraw(page, '10')
  await shown(page, '出金申请已受理')
  await page.reload()
  await logIn(page)

  // The withdrawal is neither passed on nor answered, so it stays open until the reload cuts it
  // off. Other calls go through, or the page couldn't start again.
  await page.route('**/api', async (call) => {
    if (!call.request().postData()!.includes('MF1905')) await call.continue()
  })
  await withdraw(page, '20')
  await shown(page, '请稍候...')
  await page.reload()
  await confirm(page, '尚未收到处理结果，请在出金记录中核对，切勿重复提交。')
  await isAt(page, 'out-query')
})

test('who has gone back from a withdrawal before the reload is told by the home of the fund', async () => {
  const page = await app.open(`${FUND}/index`, PERSON)
  await half(page, /[1-9].*元 可出资金/).tap()
  await logIn(page)
  const withdrawal = await holdBack(page, 'MF1905')
  await withdraw(page, '20')
  // Going back earlier could leave before the request is out, and then there would be nothing to
  // warn about.
  await withdrawal.sent
  await page.goBack()
  await isAt(page, 'index')
  await page.reload()
  await confirm(page, '尚未收到处理结果，请在出金记录中核对，切勿重复提交。')
})

test.each(['in-money', 'out-money'])('%s opens only after both passwords', async (route) => {
  const guest = await app.open(`${FUND}/${route}`)
  await guest.waitForURL(/pages\/login/)
  expect(await sentTo(app, 'ZB0102')).toEqual([])

  const page = await app.open(`${FUND}/index`, PERSON)
  // Opened above the home of the fund, so that the way back at the end has a page to land on.
  await openAbove(page, `${FUND}/${route}`)
  await passwordField(page).waitFor()
  await takesTaps(page)
  // A tap beside the layer doesn't close it, and the back key takes the page along.
  await page.touchscreen.tap(187, 760)
  await logIn(page, 'wrong')
  await confirm(page, '资金密码不正确')
  await passwordField(page).tap()
  expect(await page.getByText(/620058/).count()).toBe(0)
  await page.goBack()
  await button(page, '银行签约').waitFor()
})

test('a balance that has not come is no 0, and a success without words is one', async () => {
  await app.next({ match: 'ZB0102', status: 502 })
  const page = await openWithdrawal(PERSON)
  await shown(page, '¥--')
  await button(page, RETRY).tap()
  // The empty reply has neither a result nor a message, so the page has to use its own words for
  // success.
  await app.next({ match: 'MF1905', reply: {} })
  await withdraw(page, '10')
  await confirm(page, '出金申请已提交')
})

test('the login of a money page says what is wrong, and lets the member leave', async () => {
  const page = await app.open(`${FUND}/out-money`, NEWCOMER)
  await app.next({ match: 'MF1901', reply: { data: { DATA: { JSONDATA: 'no JSON' } } } })
  await logIn(page)
  await shown(page, '登录失败，请稍后再试')
  // The password is not typed again: unlike a wrong password, an unreadable answer leaves it in
  // the field.
  await button(page, '登录').tap()
  await shown(page, '请先完成资金签约')
  await page.waitForURL(/home/)

  await page.goto(`${app.url}/#/${FUND}/in-money`)
  await button(page, '登录').waitFor()
  await button(page, '返回').tap()
  await page.waitForURL(/home/)
})

test.each([
  ['out-money', PERSON],
  ['bank-rescission', '13800000005'],
])('the fund password of %s is kept nowhere', async (route, phone) => {
  const page = await app.open(`${FUND}/${route}`, phone)
  await passwordField(page).fill('Secret-4711')
  // Firing pagehide gives the page its chance to save a draft before the storages, the history
  // state and the address are searched.
  const kept = await page.evaluate(() => {
    dispatchEvent(new Event('pagehide'))
    return JSON.stringify([
      { ...sessionStorage },
      { ...localStorage },
      history.state,
      location.href,
    ])
  })
  expect(kept).not.toContain('Secret')
})

test('the statement names a day once, also where it goes on over the end of a page', async () => {
  const page = await app.open(`${FUND}/myfund-detail`, PERSON, { dtlKind: 'lszjmx' })
  for (const rows of [20, 40, 60]) {
    await button(page, '上拉加载更多').dispatchEvent('click')
    // Counting starts at 0, so row 20 exists only once the second page has come.
    await page.getByRole('article').nth(rows).waitFor()
  }
  const headings = await page.getByRole('heading', { level: 2 }).allInnerTexts()
  const days = (await page.locator('time').allInnerTexts()).map((time) => time.slice(0, 10))
  // At least one page must end in the middle of a day, or the comparison below would prove nothing
  // about that case.
  expect([20, 40, 60].some((end) => days[end] === days[end - 1])).toBe(true)
  expect(headings).toEqual([...new Set(days)].slice(0, headings.length))
})
