/*
 * Follows one browser page through two accounts, to check that the personal centre shows the
 * figures and entries of whoever is signed in. Prepared counts are queued before the page opens,
 * then the avatar is changed, the person signs out, and an organisation signs in through the login
 * form. In between, the centre is read without an account, when it must show no figures.
 */
import { expect, test } from 'vitest'
import { useApp } from './app'

const app = useApp()
const CENTRE = 'pages/mall-r386/user'
const PERSON = '13800000001'
const ORGANISATION = '13800000002'
/** Whom the person follows, who follows them, favourites, listings and bids. */
const COUNTS_OF_PERSON = [
  ['B2CV226001', 100],
  ['B2CV226001', 200],
  ['B2CV227001', 301],
  ['B2CV221006', 302],
  ['B2CV222012', 303],
] as const

test('the personal centre is that of whoever is signed in', async () => {
  // The two answers for the same request are added up in the first counter: 100 + 200 = 300. The
  // others appear as they are, which gives 300, 301, 302, 303.
  for (const [match, count] of COUNTS_OF_PERSON) {
    await app.next({ match, reply: { data: { count } } })
  }
  const page = await app.open(CENTRE, PERSON)
  const counters = page.getByRole('button', { name: /^\d+ ?(关注|收藏夹|发布记录|出价记录)$/ })
  // parseInt stops at the first character that is not a digit, so the label after the number does
  // no harm.
  const counts = async () => (await counters.allInnerTexts()).map((text) => parseInt(text, 10))
  await expect.poll(counts).toEqual([300, 301, 302, 303])
  await page.getByRole('button', { name: /^消息中心 ?\d/ }).waitFor()
  expect(await page.getByRole('button', { name: '经办人管理' }).count()).toBe(1)

  await page.getByRole('button', { name: '林青山' }).tap()
  // The wait for the chooser starts before the tap, or its event could be missed. The old picture
  // is read while the chooser is still unanswered.
  const choice = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '选择图片' }).tap()
  const before = await page.getByAltText('我的头像').getAttribute('src')
  await (await choice).setFiles('public/static/img/logo.png')
  await expect.poll(() => page.getByAltText('我的头像').getAttribute('src')).not.toBe(before)
  expect(await app.requests('upload/avatar')).toHaveLength(1)
  await page.getByRole('button', { name: '设置' }).first().tap()
  await page.getByRole('button', { name: '退出登录' }).tap()
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).tap()
  await page.waitForURL(/mall-r386\/home/)

  await page.getByRole('button', { name: '我的' }).tap()
  await page.getByRole('button', { name: '未登录' }).waitFor()
  expect(await counts()).toEqual([])
  // Without an account, this entry leads to the login form.
  await page.getByRole('button', { name: '收藏夹' }).tap()
  await page.getByPlaceholder('请输入手机号或登录账号').fill(ORGANISATION)
  await page.getByPlaceholder('请输入密码').fill('Sandbox2026')
  await app.typeCaptcha(page)
  await page.getByRole('checkbox').tap()
  await page.getByRole('button', { name: '登录' }).tap()
  await page.waitForURL(/mall-r386\/home/)

  await page.getByRole('button', { name: '我的' }).tap()
  await page.getByRole('button', { name: '价格监测上报' }).waitFor()
  await page.getByRole('button', { name: '店铺管理' }).waitFor()
  for (const count of await counts()) expect(count).toBeLessThan(300)
})
