/*
 * Checks the home tab for members and guests: where its entries lead, how its market blocks filter
 * and recover, and how it starts. Choices for another tab are handed over through tab-params in
 * localStorage, while details get theirs through the page stack in history.state. Failed or slow
 * answers are set up with app.next before the load or tap that asks for them.
 */
import { expect, test } from 'vitest'
import { button, pullDown, takesTaps, useApp } from './app'

const app = useApp()
const PERSON = '13800000001'

test('the home tab leads a member to sections, the companion app and new listings', async () => {
  const page = await app.open('', PERSON)
  const entry = (name: string) => page.getByRole('main').getByRole('button', { name }).first()

  await entry('金融服务').tap()
  await page.waitForURL(/forest-right-financial\/apply-list/)
  // The tab takes away what it was handed, so that the next one doesn't find it.
  await page.getByText('融资项目').waitFor()
  // Other pages may carry the same tab button, so the visible one is picked.
  await page.getByRole('button', { name: '首页' }).locator('visible=true').tap()
  await entry('林权服务').tap()
  await page.waitForURL(/move-service\/service-list/)
  expect(await page.evaluate(() => localStorage.getItem('tab-params'))).toBeNull()
  await page.getByRole('button', { name: '首页' }).locator('visible=true').tap()

  await entry('商品交易').tap()
  await page.getByText('请扫描二维码下载岚川大宗APP').waitFor()
  await takesTaps(page)
  await page.touchscreen.tap(20, 780)
  await page.getByText('请扫描二维码下载岚川大宗APP').waitFor({ state: 'hidden' })
  await page.waitForURL(/mall-r386\/home/)

  const zone = page.locator('section', { has: page.getByRole('heading', { name: '林权专区' }) })
  await zone.getByRole('listitem').first().waitFor()
  // The answer for the first kind is slowed down so that the second kind is chosen while it is
  // still on its way.
  await app.next({ match: 'B2CV211001', delay: 500 })
  await zone.getByRole('button', { name: '公益林' }).tap()
  await zone.getByRole('button', { name: '竹林', exact: true }).tap()
  await zone.getByRole('listitem').filter({ hasText: '万岭镇丰产毛竹林' }).waitFor()
  // Longer than the delay of 500 ms: the late answer must have had its chance to overwrite the
  // list before the count.
  await page.waitForTimeout(600)
  expect(await zone.getByRole('listitem').filter({ hasText: '公益林' }).count()).toBe(0)

  await zone.getByRole('button', { name: '万岭镇丰产毛竹林' }).tap()
  await page.waitForURL(/equity-trading\/gp-ware-detail/)
  // The last entry of the stack is the page just opened. Its parameters are JSON in encoded form,
  // so they are decoded before parsing.
  const handed = await page.evaluate(() => history.state.pages.at(-1).options.params)
  expect(JSON.parse(decodeURIComponent(handed))).toMatchObject({ goodsId: expect.any(String) })
})

test('every entry asks a guest to sign in', async () => {
  const page = await app.open()
  for (const name of ['金融服务', '商品交易']) {
    await page.getByRole('main').getByRole('button', { name }).tap()
    await page.waitForURL(/pages\/login/)
    await page.goBack()
    await page.waitForURL(/mall-r386\/home/)
  }
  // A guest turned away must leave nothing behind, or the tab opened next would act on it.
  expect(await page.evaluate(() => localStorage.getItem('tab-params'))).toBeNull()
})

test('what a market refuses is no empty market: a pull or a tap brings it', async () => {
  // It fails twice, on loading and again on the pull, so this block still needs a tap afterwards.
  await app.next({ match: 'memberInvestAttractProjectType/list', status: 502, times: 2 })
  await app.next({ match: 'frontSelectForestTypeList', reply: { code: 500, msg: '系统繁忙' } })
  await app.next({ match: 'B2CV210006', status: 502, times: 2 })
  await app.next({ match: 'B2CV211011', status: 502 })
  const page = await app.open()
  const block = (name: string) =>
    page.locator('section', { has: page.getByRole('heading', { name }) }).last()
  const retry = (name: string) => block(name).getByRole('button', { name: '加载失败，点此重试' })
  await retry('招商引资').waitFor()
  await retry('运营中心').waitFor()
  // Without its kinds a block has its heading all the same.
  for (const name of ['林权专区', '原料买卖', '生态产品']) {
    await retry(name).tap()
    await block(name).locator('[aria-pressed]').first().waitFor()
    await block(name).getByRole('listitem').first().waitFor()
  }
  // The taps above have scrolled down, and a pull only counts from the top.
  await page.getByRole('main').evaluate((main) => main.scrollTo(0, 0))

  await pullDown(page)
  await block('运营中心').getByRole('listitem').first().waitFor()
  await retry('招商引资').tap()
  // A project with several pictures shows its first.
  const picture = block('招商引资').getByRole('listitem').locator('img').first()
  await picture.scrollIntoViewIfNeeded()
  // The pattern covers the whole attribute, so several paths joined together would not pass.
  expect(await picture.getAttribute('src')).toMatch(/^\/platform\/files\/SAMPLE\/[\w-]+\.jpg$/)
})

test('the home tab stands before its script, and a tap on it is not lost', async () => {
  const page = await app.open('pages/login')
  // The script is held until the tap is done, which proves that the button stands in the plain
  // markup and that the tap is remembered for later.
  await page.route('**/assets/index-*.js', async (route) => {
    await page.getByText('产业服务').first().waitFor()
    await button(page, '我的').tap()
    await route.continue()
  })
  // Addresses within the app differ only after the hash, so leaving for a blank page first forces
  // a full load.
  await page.goto('about:blank')
  await page.goto(app.url)
  await page.waitForURL(/mall-r386\/user/)
  await page.getByText('未登录').waitFor()
})
