/*
 * Walks through the lists as guest and member, checking both what the screen shows and what the
 * app last asked of the service. The requests reveal what the screen can't, such as a filter that
 * was chosen but never confirmed. Requests and lists follow a tap with some delay, so these checks
 * mostly poll.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, openAbove, useApp } from './app'
import { EQUITY } from './deals'
import { confirm, shown } from './screen'

const app = useApp()

/**
 * Hidden cards are skipped, so a list that is in the document but not on screen doesn't count.
 */
const titles = (page: Page) => page.locator('.row-card:visible h2').allInnerTexts()
const lastSearch = () => app.lastSent('B2CV211001')

const chip = (page: Page, group: string, name: string) =>
  page.getByRole('group', { name: group }).getByRole('button', { name })

test('a guest sorts and narrows the listings; only what is confirmed counts', async () => {
  const page = await app.open(`${EQUITY}/gp-project-list`, undefined, { gpfx: 'S' })
  async function chooseCity() {
    await chip(page, '所在地区', '请选择地区').tap()
    for (const name of ['青禾省', '翠屏市', '市本级'])
      await page.getByRole('option', { name }).tap()
  }
  // Two taps, as the second turns the order round: the request below carries DESC.
  await button(page, '价格').tap()
  await button(page, '价格').tap()
  await expect.poll(async () => (await titles(page))[0]).toBe('松源森林康养基地')

  await button(page, '筛选').tap()
  await chip(page, '项目类型', '竹林').tap()
  await chooseCity()
  // Leaves the filter without confirming. The next page is therefore asked for with an empty LMID,
  // though a project type had been tapped.
  await page.goBack()
  await button(page, '上拉加载更多').dispatchEvent('click')
  await expect.poll(lastSearch).toMatchObject({
    pageIdx: 2,
    LMID: '',
    BUYORSAL: 'S',
    TRADEMODE: '0',
    ISSPEC: '0',
    SEQUENCEKEY: 'SAME_PRICE',
    SEQUENCEVALUE: 'DESC',
  })

  await button(page, '筛选').tap()
  // Clears the direction the page was opened with as well: BUYORSAL goes from 'S' to empty, so a
  // wanted listing can appear.
  await button(page, '重置').tap()
  await chip(page, '项目类型', '竹林').tap()
  await chip(page, '交易状态', '未成交').tap()
  await chooseCity()
  await button(page, '确定').tap()
  await expect.poll(() => titles(page)).toEqual(['求购竹海县毛竹林'])
  expect(await lastSearch()).toMatchObject({ BUYORSAL: '', AREAID: '58030000', GOODS_STATE: '2' })
})

test('eco products have a list and project types of their own', async () => {
  const page = await app.open(`${EQUITY}/gp-project-list`, undefined, { gpfx: 'S', isSt: '1' })
  await button(page, '筛选').tap()
  await chip(page, '项目类型', '油茶基地').tap()
  await button(page, '确定').tap()
  await expect.poll(() => titles(page)).toEqual(['翠屏区油茶老园改造', '梅口村油茶林'])
  expect(await lastSearch()).toMatchObject({ ISSPEC: '1', LMID: '22' })
})

test('the auctions offer the cities around the phone, which is located once', async () => {
  const page = await app.open(`${EQUITY}/service-agency`)
  // Permission and position must be set before the auctions open, since the phone is located
  // there.
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation({ longitude: 107.45, latitude: 27.11 })
  await openAbove(page, `${EQUITY}/jj-project-list`)
  await button(page, '筛选').tap()
  await shown(page, '当前定位：云岭市')
  await chip(page, '所在地区', '望山市').tap()
  await button(page, '确定').tap()
  await expect.poll(() => titles(page)).not.toContain('万岭镇丰产毛竹林')
  await button(page, '北麓林场马尾松林').tap()
  await shown(page, '立即出价')
  await page.goBack()
  // One request for opening the list and one for the confirmed filter; coming back from an auction
  // adds none.
  await expect.poll(() => app.requests('B2CV211002')).toHaveLength(2)
  expect(await app.requests('regeo')).toHaveLength(1)
})

test('the search waits to be asked, and its pages belong to one name', async () => {
  const page = await app.open(`${EQUITY}/ware_search`)
  const keyword = page.getByPlaceholder('请输入商品名称')
  await keyword.fill('林')
  // Typing alone must send nothing; only Enter starts the search.
  expect(await lastSearch()).toBeUndefined()
  await keyword.press('Enter')
  await shown(page, '￥384000')
  await keyword.fill('茶园')
  // The field already says 茶园, but the second page must still belong to 林, the name last searched
  // for. Otherwise one list would mix the results of two names.
  await button(page, '上拉加载更多').dispatchEvent('click')
  await expect.poll(lastSearch).toMatchObject({ pageIdx: 2, GOODS_NAME: '林', TRADEMODE: '' })

  await button(page, '综合排序').tap()
  await page.getByRole('option', { name: '面积由大到小' }).tap()
  await button(page, '筛选').tap()
  await chip(page, '挂牌方向', '买入').tap()
  await button(page, '确定').tap()
  await expect
    .poll(() => page.locator('.record strong').allInnerTexts())
    .toEqual(['求购连片老茶园'])
  expect(await lastSearch()).toMatchObject({ SEQUENCEKEY: 'RIGHT_AREA', SEQUENCEVALUE: 'DESC' })
})

test('a member gives up a favourite, follows a follower back and stops again', async () => {
  const page = await app.open('pages/mall-r386/mine/favorites', '13800000001')
  // Tied to one card, because other favourites have a button of the same name.
  const favourite = page.locator('.row-card', { hasText: '万岭镇丰产毛竹林' })
  await favourite.getByRole('button', { name: '取消收藏' }).tap()
  await confirm(page, '确认取消收藏吗？')
  await favourite.waitFor({ state: 'detached' })

  await openAbove(page, 'pages/mall-r386/mine/follow')
  const zhou = page.locator('.follow', { hasText: '周雨禾' })
  await page.getByRole('tab', { name: '关注我的' }).tap()
  await zhou.getByRole('button', { name: '关注' }).tap()
  // Waits until the follow has taken effect, so that the other tab can be expected to list this
  // member.
  await zhou.getByText('已关注').waitFor()
  await page.getByRole('tab', { name: '我关注的' }).tap()
  await zhou.getByRole('button', { name: '取消关注' }).tap()
  await confirm(page, '确认取消关注吗？')
  // The row must go from the list itself, not merely change its button.
  await zhou.waitFor({ state: 'detached' })
})
