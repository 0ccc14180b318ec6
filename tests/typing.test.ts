/** Fields under taps, single keys and the compositions of a Chinese keyboard, which `fill` skips. */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, useApp } from './app'
import { FINANCE, PERSON } from './financeForms'
import { LVLING, RAW, ZHOU } from './rawMaterials'
import { field, shown } from './screen'

/**
 * The tests open a page through the shared `app`, enter text the way a phone or a Chinese keyboard
 * does, and then check the field, the screen or the last request sent. Text arrives either as real
 * key strokes or as a composition that stays open until the test finishes it. The tests of the
 * stored description queue the shop's reply before the page opens, since the page loads it from
 * there.
 */
const app = useApp()

/** Leaves a text in the field unfinished; what is given back finishes it. */
async function compose(box: Locator, text: string) {
  // Playwright's own keyboard has no compositions, so this speaks the DevTools protocol, which
  // ties the tests to Chromium.
  const keyboard = await box.page().context().newCDPSession(box.page())
  const caret = text.length
  await keyboard.send('Input.imeSetComposition', {
    text,
    selectionStart: caret,
    selectionEnd: caret,
  })
  // Commits the composed text as it is, or another in its place, as when the letters 'zhu kou' end
  // up as '竹口'.
  return (finished = text) => keyboard.send('Input.insertText', { text: finished })
}

/**
 * The tap gives the focus that the keys need. Nothing is cleared here, so what becomes of the old
 * value is up to the page.
 */
async function tapAndType(box: Locator, keys: string) {
  await box.tap()
  await box.page().keyboard.type(keys)
}

test('a loan is saved with the numbers that it shows, and with its parcels', async () => {
  const page = await app.open(`${FINANCE}/loan-apply?appid=8100&loanState=0`, PERSON)
  const [amount, years] = [field(page, '申请额度（万元）：'), field(page, '申请年限（年）：')]
  await amount.clear()
  await tapAndType(amount, '100')
  await page.keyboard.press('Home')
  await page.keyboard.press('ArrowRight')
  // The caret stands behind the 1, so '100' turns into '1,200', and the comma has to go without
  // moving the caret.
  await page.keyboard.type(',2')
  expect(await amount.inputValue()).toBe('1200')

  await years.clear()
  const finish = await compose(years, '２。５ ')
  // Full-width digits, the Chinese full stop and the blank must stay untouched while the
  // composition is open; rewriting them would disturb the keyboard. Only its end turns them into
  // '2.5'.
  expect(await years.inputValue()).toBe('２。５ ')
  await finish()
  expect(await years.inputValue()).toBe('2.5')
  // A phone's keyboard goes with the focus.
  await page.keyboard.press('Enter')
  expect(await page.locator('textarea:focus').count()).toBe(0)

  // The stored code is a number, the choice's a text.
  await page.getByRole('button', { name: '权证类型' }).tap()
  await page.getByRole('option', { selected: true }).tap()
  await button(page, '保存').tap()
  await page.getByText('成功', { exact: true }).waitFor()
  const sent = await app.lastSent('submitLoanInfo')
  // Numbers, not texts: '1200' would not match here.
  expect(sent.applicants).toMatchObject({ applicantMoney: 1200, applicantYear: 2.5 })
  expect(sent.collateralUserList[0].collateralList[0].mortgageList).toHaveLength(2)
})

test('a pasted number loses its blanks before its length counts', async () => {
  const page = await app.open('pages/mall-r386/mine/my-info', '13800000003')
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  // The first number has 22 characters with its blanks and 18 without, so cutting before cleaning
  // would lose its end. A name keeps the blank between its words.
  for (const [name, copied, pasted] of [
    ['证件号码', ' 110105 19491231 002x ', '11010519491231002x'],
    ['手机', '138 0000\u00a00003', '13800000003'],
    ['邮箱', 'xiaoxi@example.com ', 'xiaoxi@example.com'],
    ['用户名称', ' Anna Lin\n', 'Anna Lin'],
  ] as const) {
    await field(page, name).clear()
    await page.evaluate((text) => navigator.clipboard.writeText(text), copied)
    // `clear` has left the focus in the field, so the paste lands there.
    await page.keyboard.press('Control+V')
    expect(await field(page, name).inputValue()).toBe(pasted)
  }
})

test('keys replace what a number box holds, and a number beyond its bound is not sent', async () => {
  const task = { id: 9103, submitType: '2', gatherDate: '2026-05-01' }
  const page = await app.open('pages/mall-r386/price-detection/update', LVLING, task)
  // The name goes into the selector unquoted, so it must be a plain CSS identifier, without
  // blanks.
  const box = (name: string) => page.locator(`input[aria-label^=${name}]`)
  await tapAndType(box('销售价格'), '25')
  // The Chinese full stop counts as a decimal point: 0.05 is below the bound of 0.1.
  await tapAndType(box('销售数量'), '0。05')
  await button(page, '确定').tap()
  await shown(page, '销售数量不能小于0.1')
  await tapAndType(box('销售数量'), '3')
  await button(page, '确定').tap()
  await expect
    .poll(() => app.lastSent('ReportUpdate'))
    .toMatchObject({ price: '25', quantity: '3' })
})

test('a take that has to be rounded says so, and waits for another tap', async () => {
  const page = await app.open(`${RAW}/list`, ZHOU)
  await button(page, '毛竹 眉围9寸以上').tap()
  await button(page, '摘牌').tap()
  await shown(page, '92.5')
  await tapAndType(field(page, '摘牌量'), '5.5')
  // 5.5 at 18.5 each makes 101.75; rounded up to 6 it makes 111.
  await shown(page, '101.75')
  await button(page, '提交订单').tap()
  await shown(page, '只能填整数，已改为6')
  await page.getByText('111', { exact: true }).waitFor()
  expect(await app.requests('B2CV222001')).toEqual([])
})

test('the chat sends what the keyboard is still composing', async () => {
  const partner = { toUserId: '38600002', toUserName: '绿岭合作社', rType: 'S' }
  const page = await app.open('pages/mall-r386/chat/http-chat', ZHOU, partner)
  await tapAndType(field(page, '消息'), '单价')
  // The composition is left open on purpose, so the tap on the button meets unfinished text.
  await compose(field(page, '消息'), '1200')
  await button(page, '发送').tap()
  await page.getByRole('log').getByText('单价1200', { exact: true }).waitFor()
  expect(await field(page, '消息').inputValue()).toBe('')
})

test('the address search waits for the end of the pinyin', async () => {
  const page = await app.open('pages/mall-r386/components/address-search/wx-address-search', ZHOU)
  const asked: unknown[] = []
  await page.route(/keywords=/, (route) => {
    asked.push(new URL(route.request().url()).searchParams.get('keywords'))
    return route.fulfill({ json: { tips: [{ name: '竹口林场' }] } })
  })
  const box = page.getByPlaceholder('请输入地址')
  await box.tap()
  const finish = await compose(box, 'zhu kou')
  await finish('竹口')
  await shown(page, '竹口林场')
  // A search during the composition would have put 'zhu kou' into this list.
  expect(asked).toEqual(['竹口'])
})

test('one letter typed into a stored description changes nothing else that is safe', async () => {
  const kept =
    '<video src="https://example.org/a.mp4" controls=""></video>' +
    '<img src="data:image/gif;base64,R0lGODlhAQABAAAAACw=" style="width: 50%">' +
    '<img src="/file/upload/a.jpg">'
  const unsafe = '<script>alert(1)</script><form><input></form>'
  const stored = `<p>毛<a href="javascript:alert(1)">竹</a></p>${unsafe}${kept}`
  // The script and the form go with all they hold, while the link loses just its address and keeps
  // its text.
  expect(await afterOneLetter(stored)).toBe(`<p>a毛<a>竹</a></p>${kept}`)
})

// An HTML parser would take '<B 级 & 高>' for a tag and swallow it. The second text is escaped
// already and must not be escaped twice.
test.each([
  ['胸径<10cm\n等级<B 级 & 高>8m', 'a胸径&lt;10cm<br>等级&lt;B 级 &amp; 高&gt;8m'],
  ['胸径&lt;10cm', 'a胸径&lt;10cm'],
])('the editor keeps all of the text %j, which has no tags', async (stored, saved) => {
  expect(await afterOneLetter(stored)).toBe(saved)
})

test('a link in a stored description does not lead out of the form', async () => {
  const page = await editing(
    '<svg><a href="#/pages/user/about"><rect width="99" height="99"/></a></svg>',
  )
  await page.locator('.rich-area rect').tap()
  // Had the tap followed the link, the form and this button would be gone.
  await button(page, '修改').tap()
  await shown(page, '变更完成')
})

async function editing(stored: string) {
  const shop = { SHOPID: '38600002', SHOP_DESC: stored }
  await app.next({ match: 'B2CV214002', reply: { data: { data: shop } } })
  return app.open('pages/mall-r386/mine/shop-manage/shop-setting', LVLING)
}

async function afterOneLetter(stored: string): Promise<string> {
  const page = await editing(stored)
  await field(page, '请输入店铺介绍').focus()
  // Puts the caret before the first character, so the letter lands inside the first paragraph.
  await page.keyboard.press('Control+Home')
  await page.keyboard.type('a')
  await button(page, '修改').tap()
  await shown(page, '变更完成')
  return (await app.lastSent('B2CV224001')).SHOP_DESC
}
