/*
 * Opens the detail page of a listing as a guest and as members, and checks favourites, orders and
 * auction bids on the screen and in the requests. Requests are matched by their service codes, and
 * some are made to fail, lose their answer or wait at a chosen moment. The auction tests share one
 * listing and the helper that raises a bid. Prices are in yuan on the screen and a hundred times
 * that in the requests.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, holdBack, openAbove, useApp } from './app'
import { EQUITY } from './deals'
import { card, confirm, shown } from './screen'

const app = useApp()
const DETAIL = `${EQUITY}/gp-ware-detail`
const TEA = { goodsId: '586004', shopId: '38600005' }
const AUCTION = { goodsId: '586007', shopId: '38600005' }

test('a guest reads a listing with its contact masked, and is asked to sign in', async () => {
  // Armed before the page opens, so its first reading fails and the retry has to bring the
  // listing.
  await app.next({ match: 'B2CV210003', status: 502 })
  const page = await app.open(DETAIL, undefined, TEA)
  await button(page, '加载失败，点此重试').tap()
  await shown(page, '联系人：陈**')
  await shown(page, '联系电话：1**********')
  // The order matters: the first two prompts are cancelled to stay on the page, and the last one
  // is accepted, which leads to the login page.
  for (const name of ['收藏', '洽谈', '摘牌']) {
    await button(page, name).tap()
    await shown(page, '未登录，请登录')
    await button(page, name === '摘牌' ? '确定' : '取消').tap()
  }
  await page.waitForURL(/pages\/login/)
  expect(await app.requests('B2CV211005')).toHaveLength(1)
  expect(await app.requests('B2CV222001')).toEqual([])
})

test('a link cannot give a listing the contact of another shop', async () => {
  // The goods belong to another shop than the link says. The contact must follow the listing
  // itself, so the other shop's contact may not appear.
  const params = encodeURIComponent(JSON.stringify({ ...TEA, shopId: '38500002' }))
  const page = await app.open(`${DETAIL}?params=${params}`, '13800000004')
  await shown(page, '联系人：陈立夏')
  expect(await page.getByText('江小渔').count()).toBe(0)
})

test('a member keeps a listing, follows its shop, and takes a wetland with its quantity', async () => {
  const page = await app.open(DETAIL, '13800000004', { goodsId: '586016', shopId: '38500002' })
  await shown(page, '联系人：江小渔')
  // The favourite is stored although its answer is lost, so after the notice the button must show
  // the platform's state and not spring back.
  await app.next({ match: 'B2CV227002', lose: true })
  await button(page, '收藏').tap()
  await confirm(page, '网络')
  await page.getByRole('button', { name: '收藏', pressed: true }).waitFor()
  const fans = page.getByRole('listitem').filter({ hasText: '粉丝数' })
  const before = parseInt(await fans.innerText())
  await button(page, '关注').tap()
  await fans.getByText(String(before + 1)).waitFor()

  // The reload shows that both marks come from the platform and not just from the taps.
  await page.reload()
  await page.getByRole('button', { name: '收藏', pressed: true }).waitFor()
  await button(page, '已关注').waitFor()
  await button(page, '摘牌').tap()
  await confirm(page, '是否要执行下单操作?')
  await shown(page, '摘牌成功')
  const [taken] = await app.requests('B2CV222001')
  // toEqual allows no further fields: the order carries the goods and the quantity of 40 as a
  // number, and no price from the device.
  expect(taken!.params).toEqual({ GOODS_ID: '586016', STOCKNUM: 40 })
})

test('a small phone shows every digit of a bid', async () => {
  const page = await app.open(DETAIL, '13800000004', AUCTION)
  await page.setViewportSize({ width: 320, height: 640 })
  // Reloaded after the resize, so that the page is laid out from the start at a width of 320.
  await page.reload()
  await page.getByRole('timer').waitFor()
  const amount = page.getByLabel('出价金额（元）')
  await amount.fill('18800000')
  // A content wider than the field would scroll, with digits hidden; a difference of 0 means that
  // the whole amount fits.
  expect(await amount.evaluate((box) => box.scrollWidth - box.clientWidth)).toBe(0)
})

test('the amount that is confirmed is bid, and a reload during the bid is told', async () => {
  const page = await app.open(DETAIL, '13800000004', AUCTION)
  await page.getByRole('timer').waitFor()
  // This is the reading of the auction's state. The page has already loaded, so the failure
  // strikes the refresh that follows the first bid and leaves a retry button.
  await app.next({ match: 'B2CV215001', status: 502 })
  await raise(page, 988_000)
  await confirm(page, '出价成功')
  // The state is held until the next bid is waiting for its confirmation. Its late arrival must
  // not change the 998000 yuan that the member was asked about.
  const state = await holdBack(page, 'B2CV215001')
  await button(page, '加载失败，点此重试').tap()
  await page.getByLabel('出价金额（元）').fill('998000')
  await button(page, '立即出价').tap()
  await state.release()
  // Lifts the first hold, so that from here on only the bid is kept waiting.
  await page.unrouteAll()
  const bid = await holdBack(page, 'B2CV225002')
  await confirm(page, '是否要出价998000元?')
  // 998000 yuan times 100 is 99800000, sent as a text. The body is URL-encoded and has to be
  // decoded before the quotes can be found.
  expect(decodeURIComponent((await bid.sent).postData()!)).toContain('"99800000"')
  expect(await button(page, '立即出价').getAttribute('aria-busy')).toBe('true')
  // The bid has no answer yet, so after the reload the page can't say how it ended and must tell
  // the member so.
  await page.reload()
  await shown(page, '未能确认操作结果')
})

/**
 * Bids one step up from the price on the page. The amount isn't typed: yuan is what the
 * confirmation must say, so a stale or wrong price fails here.
 */
async function raise(page: Page, yuan: number): Promise<void> {
  await button(page, '增加').tap()
  await button(page, '立即出价').tap()
  await confirm(page, `是否要出价${yuan}元?`)
}

test(
  'two members outbid each other, and the winner gets the order',
  { timeout: 90_000 },
  async () => {
    const zhou = await app.open(DETAIL, '13800000004', AUCTION)
    const lin = await app.open(DETAIL, '13800000001', AUCTION)
    const timer = lin.getByRole('timer')
    await zhou.getByRole('timer').waitFor()
    await button(zhou, '立即出价').tap()
    await shown(zhou, '出价金额必须大于0')

    // The phone sleeps for two days.
    const daysLeft = parseInt(await timer.innerText())
    // Moves this page's clock by 2 * 86,400,000 ms without running its timers in between. A
    // countdown that just counted ticks would stay two days behind; it has to be worked out from
    // the clock.
    await lin.clock.setSystemTime(Date.now() + 2 * 86_400_000)
    await expect.poll(async () => parseInt(await timer.innerText())).toBe(daysLeft - 2)

    await raise(zhou, 988_000)
    await confirm(zhou, '出价成功')
    // The second member bids the same amount and is refused. The page then takes over the current
    // price, so one more step gives 988000 + 5000 = 993000.
    await raise(lin, 988_000)
    await confirm(lin, '出价必须高于当前最高价988000元')
    await raise(lin, 993_000)
    await confirm(lin, '出价成功')
    await shown(lin, '993000.00')
    expect((await app.requests('B2CV225002')).at(-1)!.params).toEqual({
      GOODS_ID: AUCTION.goodsId,
      ORDPRICE: '99300000',
    })

    await openAbove(zhou, 'pages/mall-r386/mine/bid-record')
    // The outbid member's record is now void, while the order goes to the higher bid.
    await card(zhou, '长丰油茶示范基地').getByText('无效').tap()
    await shown(zhou, '保证金待交')
    await shown(zhou, '988000元')

    await app.post('/sandbox/end-auction', { id: AUCTION.goodsId })
    // The end is set outside the page and is read again with the reload; a bid after it must be
    // turned down.
    await lin.reload()
    await shown(lin, '已结束(成功)')
    await button(lin, '立即出价').tap()
    await shown(lin, '非竞价时段')
    await openAbove(lin, `${EQUITY}/order`)
    // The card gives the winning 993000 yuan as 99.3万元, which identifies the order made from the
    // auction.
    await card(lin, '￥99.3万元').getByRole('button', { name: '交纳保证金' }).tap()
    await confirm(lin, '确定交纳保证金？')
    await shown(lin, '交纳保证金成功')
  },
)
