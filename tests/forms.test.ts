/*
 * Checks how forms keep, check and send what a member enters. Input is kept as drafts in
 * sessionStorage: a reload brings it back, while sending the form or leaving it with 返回 removes
 * it. The tests reload in the middle of a form and then look at the fields, the storage and the
 * calls to the service. Others cover the marking of flawed rows and the checks on document
 * pictures before an upload.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, useApp } from './app'
import { chooseFiles, confirm, field, giveFile, shown } from './screen'

const app = useApp()
const MINE = 'pages/mall-r386/mine'

/**
 * Gives the keys alone, so an empty list means that no draft is left, whatever it held.
 */
const drafts = (page: Page) =>
  page.evaluate(() => Object.keys(sessionStorage).filter((key) => key.startsWith('draft:')))

test('what is typed, chosen and added is back after a reload, over the stored record', async () => {
  const page = await app.open(`${MINE}/complete-info`, '13800000001')
  // A value from the stored record, noted to show later that the draft did not wipe what was left
  // untouched.
  const name = await field(page, '用户名称').inputValue()
  await field(page, '职称').fill('高级工程师')
  await page.getByRole('button', { name: /^学历/ }).tap()
  const education = page.getByRole('option').last()
  const chosen = (await education.textContent())!.trim()
  await education.tap()
  await button(page, '新增').tap()
  await page.getByPlaceholder('请输入单位/学校').last().fill('松源镇中心小学')

  await page.reload()
  // The accessible name of the picker includes its value, so this finds it only once the choice is
  // back.
  await button(page, `学历 ${chosen}`).waitFor()
  expect(await field(page, '用户名称').inputValue()).toBe(name)
  await button(page, '确认').tap()
  await page.getByText('提交成功').waitFor()
  const sent = JSON.stringify(await app.get('/sandbox/requests'))
  // The log is one line of JSON, so the pattern also needs the title to come before the school.
  expect(sent).toMatch(/高级工程师.*松源镇中心小学/)
  await page.reload()
  // The form has to be open again before the storage is read, or a draft restored on opening would
  // go unnoticed.
  await field(page, '职称').waitFor()
  expect(await drafts(page)).toEqual([])
})

test('a form that was left with 返回 opens empty', async () => {
  const page = await app.open(`${MINE}/operator/operator-list`, '13800000004')
  await button(page, '+新增').tap()
  await field(page, '经办人姓名:').fill('林小溪')
  await page.reload()
  expect(await field(page, '经办人姓名:').inputValue()).toBe('林小溪')
  await button(page, '返回').tap()
  await button(page, '+新增').tap()
  // The reload above kept the name, but 返回 gave the form up, so the next opening starts blank.
  expect(await field(page, '经办人姓名:').inputValue()).toBe('')
  expect(await drafts(page)).toEqual([])
})

test('a registration keeps the phone over a reload, and no password or code', async () => {
  const page = await app.open('pages/mall-r386/register')
  await button(page, '我已阅读并同意').tap()
  await page.getByPlaceholder('请输入手机号').fill('13900000031')
  await page.locator('.sms-code-field input').fill('246810')
  await page.getByPlaceholder('请输入密码').fill('Forest#2026')
  await page.reload()
  expect(await page.getByPlaceholder('请输入手机号').inputValue()).toBe('13900000031')
  // Searches the whole storage and not just the draft, so the secrets may not turn up under
  // another key either.
  expect(await page.evaluate(() => JSON.stringify(sessionStorage))).not.toMatch(/246810|Forest/)
})

test('a failed check brings its row into sight, marked until it is mended', async () => {
  const page = await app.open(`${MINE}/my-info`, '13800000002')
  // The low window leaves no room for both ends of the form, so the name row can be scrolled out
  // at the top.
  await page.setViewportSize({ width: 375, height: 480 })
  const name = field(page, '企业名称')
  await name.fill('')
  await page
    .getByText('企业证件照片')
    .last()
    .evaluate((heading) => heading.scrollIntoView())
  // Measured from the top of the window: a negative value means the row begins above it.
  const top = async () => (await name.boundingBox())!.y
  expect(await top()).toBeLessThan(0)

  await button(page, '提交').tap()
  await page.locator('.field-row--flawed', { has: name }).waitFor()
  // Polled, since scrolling takes time. The row must come lower than 44 pixels, not just inside
  // the window.
  await expect.poll(top).toBeGreaterThan(44)
  await name.fill('青禾林业')
  await page.locator('.field-row--flawed').waitFor({ state: 'detached' })
})

test('the tap that leaves a long text reaches what it was meant for', async () => {
  const page = await app.open('pages/mall-r386/forestry/forestry-apply', '13800000002')
  // If leaving this long text changed the layout during the tap, the tap would miss the option.
  await field(page, '企业名称：').fill('林'.repeat(100))
  const kind = page.getByRole('radio', { name: '示范园区' })
  await kind.tap()
  expect(await kind.getAttribute('aria-checked')).toBe('true')
})

// The second case has a phone too short to be valid, and that is marked before the missing picture
// code.
test.each([
  ['pages/user/reset-pwd', '获取验证码', '请输入图形验证码'],
  ['pages/user/reset-pwd?phone=12', '获取验证码', '请输入手机号'],
])('%s marks what %s lacks', async (route, tap, hint) => {
  const page = await app.open(route, '13800000001')
  await button(page, tap).tap()
  // Both conditions must meet in one element, so a mark on another field does not pass.
  await page.getByPlaceholder(hint).and(page.locator('.qx-field--flawed')).waitFor()
})

test("an empty file, or what only bears a picture's name, replaces no document picture", async () => {
  const page = await app.open(`${MINE}/my-info`, '13800000002')
  const tile = page.getByRole('button', { name: '统一社会信用代码证' })
  // Name and type claim a picture both times. The first has no bytes and the second begins like a
  // PDF, so the content itself has to be looked at.
  for (const [content, words] of [
    ['', '不能上传空文件'],
    ['%PDF-1.7', '只能上传图片'],
  ] as const) {
    await chooseFiles(tile, {
      name: '执照.jpg',
      mimeType: 'image/jpeg',
      buffer: Buffer.from(content),
    })
    await confirm(page, words)
  }
  // Both were turned down in the page, before any upload.
  expect(await app.requests('upload/open')).toEqual([])
})

test('after a reload a new document picture is not shown as the stored one, and is sent', async () => {
  const page = await app.open(`${MINE}/my-info`, '13800000002')
  const tile = page.getByRole('button', { name: '统一社会信用代码证' })
  // Set up before the file is given, as the answer could otherwise arrive unheard.
  const uploaded = page.waitForResponse(/upload\/open/)
  await giveFile(tile)
  const { data } = await (await uploaded).json()
  await shown(page, '上传成功')
  await page.reload()
  await tile.getByText('已上传').waitFor()
  // Calls without a body have null here, hence the guarded access. The path ties the submission to
  // the new picture and not to the stored one.
  const sent = page.waitForRequest((call) =>
    Boolean(call.postData()?.includes(data.values[0].path)),
  )
  await button(page, '提交').tap()
  await sent
})
