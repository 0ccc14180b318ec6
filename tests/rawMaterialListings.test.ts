/*
 * Checks the listings side of raw materials in a browser: managing one's own listings, publishing
 * rules, searching, and reading a detail page as a guest or a member. The tests read the screen
 * together with the recorded requests, since several rules concern what is sent, or not sent,
 * rather than what is shown. Waits and polls come before one-off reads, which would otherwise see
 * a page or a request log that is not ready.
 */
import { expect, test } from 'vitest'
import { button, pullDown, takesTaps, useApp } from './app'
import { LIN, LVLING, RAW } from './rawMaterials'
import { card, choose, chooseTab, confirm, field, fill, shown, tapOnCard } from './screen'

const app = useApp()

// Each row gives a label for the title, the member's phone, a listing on offer and a rejected one.
// The same journey must work for both kinds of member.
test.each([
  ['a person', LIN, '桥头村间伐杉木', '梅口村鲜香菇'],
  ['an organisation', LVLING, '干香菇 林下椴木', '黄田村竹片'],
])('%s shelves, mends and deletes listings', async (_, phone, onOffer, rejected) => {
  const page = await app.open(`${RAW}/index`, phone)
  await chooseTab(page, '卖挂牌')
  // The order matters: a listing has to be taken down before it can be put up again, and it ends
  // on offer as it began.
  for (const name of ['下架', '上架']) {
    await tapOnCard(page, onOffer, name)
    await confirm(page, `确定要${name}该商品吗？`)
  }
  await card(page, onOffer).getByText('挂牌中').waitFor()

  await tapOnCard(page, rejected, '编辑')
  await field(page, '联系人').fill('王会计')
  await field(page, '单价（元）').fill('25.5')
  await page.getByText('我已阅读并同意上述条款和电子合同').tap()
  await button(page, '直接提交').tap()
  // The amount is left out because the two rows' listings need not have the same deposit.
  await confirm(page, '本次操作需要交纳保证金')
  await card(page, rejected).getByText('待审核').waitFor()

  // Reopening the form shows what was stored: the changed contact and price, and also the
  // description, which was never touched.
  await tapOnCard(page, rejected, '编辑')
  expect(await field(page, '联系人').inputValue()).toBe('王会计')
  expect(await field(page, '单价（元）').inputValue()).toBe('25.5')
  expect(await field(page, '项目描述').inputValue()).toContain('可分批交货')
  await shown(page, '青禾省 云岭市 松溪县')
  await button(page, '返回').last().tap()

  await tapOnCard(page, rejected, '删除')
  // This dialog is confirmed with 删除 instead of the default 确定.
  await confirm(page, '确定要删除该商品吗？', '删除')
  await card(page, rejected).waitFor({ state: 'detached' })
})

test('an organisation whose shop trades no raw materials is led to its settings', async () => {
  const page = await app.open(`${RAW}/buy-order`, LVLING)
  // Queued after the page has opened, so that the empty shop record meets the call made by the
  // button.
  await app.next({ match: 'B2CV214002', reply: { result: '000000', data: { data: {} } } })
  await button(page, '原料买卖挂牌').tap()
  await page.waitForURL(/shop-setting/)
})

test('the section bar fits the smallest phone', async () => {
  const page = await app.open(`${RAW}/index`, LIN)
  await page.setViewportSize({ width: 320, height: 640 })
  await page.reload()
  await shown(page, '采购毛竹')
  const bar = page.getByRole('navigation', { name: '栏目导航' })
  // `scrollWidth` grows past the element's own width when its content overflows, so 320 means the
  // whole bar fits.
  expect(await bar.evaluate(({ scrollWidth }) => scrollWidth)).toBe(320)
})

test('a guest searches and reads with contacts masked, and is asked to sign in', async () => {
  const page = await app.open(`${RAW}/list`)
  await button(page, '价格').tap()
  await button(page, '筛选').tap()
  for (const name of ['卖挂牌', '原木', '800元-1000元']) await button(page, name).tap()
  await choose(page, '地区', '青禾省', '云岭市', '市本级')
  await button(page, '确定').tap()
  // Waiting for the single result ensures the filtered search is the last one sent.
  await expect.poll(() => page.getByRole('article').count()).toBe(1)
  // `toEqual` also fails on an unexpected extra filter. Prices go out in fen, so 800元-1000元
  // becomes 80000,100000.
  expect(await app.lastSent('B2CV230002')).toEqual({
    pageIdx: 1,
    pageSize: 20,
    LMID: '',
    FULLPATH: '31',
    AREAID: '58010000',
    SAME_PRICE: '80000,100000',
    SEQUENCEKEY: 'SAME_PRICE',
    SEQUENCEVALUE: 'ASC',
    GOODS_STATE: '',
    BUYORSAL: 'S',
  })

  await button(page, '桥头村间伐杉木').tap()
  await shown(page, '(登录后方可查看)')
  await shown(page, '林**')
  expect(await page.locator('body').innerText()).not.toContain(LIN)
  for (const name of ['收藏', '洽谈', '下载合同', '摘牌']) {
    await button(page, name).tap()
    // Cancelling keeps the guest on the detail page, ready for the next of the four actions.
    await confirm(page, '未登录，请登录', '取消')
  }
  expect(await app.requests('B2CV223009')).toEqual([])

  // The list is as it was left, until a pull takes the filter away and leaves the order.
  const searches = (await app.requests('B2CV230002')).length
  await page.goBack()
  await shown(page, '发布原料单')
  await takesTaps(page)
  await pullDown(page)
  await card(page, '干香菇').waitFor()
  // An array has to match in length too: exactly one search since the detail was opened, so going
  // back must not search by itself.
  expect((await app.requests('B2CV230002')).slice(searches)).toMatchObject([
    { params: { FULLPATH: '', AREAID: '', SEQUENCEVALUE: 'ASC' } },
  ])
})

test('a link cannot give a listing another shop or another unit', async () => {
  // The shop and the unit contradict the listing on purpose; the listing's own values have to win.
  const link = { goodsId: '587001', shopId: '38600005', PRICEUNIT: '车' }
  const page = await app.open(`${RAW}/detail`, LIN, link)
  await shown(page, '元/立方米')
  await expect.poll(() => app.lastSent('B2CV214002')).toEqual({ SHOPID: '38600002' })
})

test('the form of standing timber looks its certificate up', async () => {
  const page = await app.open(`${RAW}/add_ware`, LIN)
  await page.getByRole('radio', { name: '卖出' }).tap()
  await button(page, '下一步').tap()
  await shown(page, '请选择项目类型')
  await choose(page, '项目类型', '原木', '活立木')
  await button(page, '下一步').tap()
  // `field` needs the exact label, whereas `fill` would take the first one containing 名称, such as
  // 商品名称.
  await field(page, '名称').fill('林青山')
  await fill(page, { 身份证号: '580102198504120039', 林权证号: 'QH20190001' })
  await choose(page, '权属证书类型', '不动产权证书')
  await choose(page, '请选择省', '青禾省')
  await button(page, '查询').tap()
  // The test never types a species, so a value here has to come from the lookup.
  await expect.poll(() => field(page, '主要树种').inputValue()).not.toBe('')
})

test('a video plays only while it is in sight, and the contract is fetched by the app', async () => {
  const page = await app.open(`${RAW}/detail`, LIN, { goodsId: '587001', shopId: '38600002' })
  const isPaused = () => page.locator('video').evaluate((video: HTMLVideoElement) => video.paused)
  async function swipe() {
    // Playwright's touchscreen only taps, so the swipe is sent through the DevTools protocol,
    // which needs Chromium. The finger moves from 340 to 40, 300 pixels to the left.
    const phone = await page.context().newCDPSession(page)
    // A call without `x` sends no touch points, as touchEnd requires; an `x` of 0 would be treated
    // the same way.
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
      phone.send('Input.dispatchTouchEvent', { type, touchPoints: x ? [{ x, y: 160 }] : [] })
    await touch('touchStart', 340)
    for (const x of [260, 150, 40]) await touch('touchMove', x)
    await touch('touchEnd')
  }

  // Browsers let a video start only once the member has tapped something.
  await button(page, '收藏').tap()
  // The video is not on the first slide: one swipe brings it into sight and starts it, the next
  // moves past it and pauses it.
  expect(await isPaused()).toBe(true)
  await swipe()
  await expect.poll(isPaused).toBe(false)
  await swipe()
  await expect.poll(isPaused).toBe(true)

  const file = page.waitForResponse(/gp_read[?&]action=down/)
  await button(page, '下载合同').tap()
  expect((await file).status()).toBe(200)
})
