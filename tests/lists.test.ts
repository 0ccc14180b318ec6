/*
 * Checks three list pages in a browser by what stands on the screen: scroll position, the state of
 * buttons and the boxes of elements. Replies are queued with app.next before the step that asks
 * for them, so a queue must fit the requests of the next step, in their order.
 */
import { expect, test } from 'vitest'
import { button, useApp } from './app'
import { EQUITY } from './deals'
import { card, confirm, tapOnCard } from './screen'

const app = useApp()
const MEMBER = '13800000001'
const OPERATORS = 'pages/mall-r386/mine/operator/operator-list'

test('who comes back to a long list is where they were, and sees what has changed there', async () => {
  const operators = Array.from({ length: 20 }, (_, index) => ({
    TRANSACTOR_ID: String(index),
    TRANSACTOR_NAME: `经办人${index}号`,
  }))
  // Needed once for each visit, as going back reads both pages again; the row tapped below, index
  // 17, comes with the second ten.
  async function serveBothPages() {
    for (const data of [operators.slice(0, 10), operators.slice(10)]) {
      await app.next({ match: 'B2CV214005', reply: { data: { data, count: 20 } } })
    }
  }
  await serveBothPages()
  const page = await app.open(OPERATORS, MEMBER)
  await page.getByText('经办人9号').waitFor()
  const list = page.getByRole('main')
  await list.evaluate((element) => element.scrollTo(0, element.scrollHeight))
  const change = page.getByRole('article').nth(17).getByRole('button', { name: '修改' })
  await change.evaluate((element) => element.scrollIntoView({ block: 'center' }))
  const place = await list.evaluate((element) => element.scrollTop)
  await change.tap()
  await button(page, '提交').waitFor()

  // The name changes before the pages are queued again, so the new one proves that the rows were
  // read anew.
  operators[17]!.TRANSACTOR_NAME = '改过的名字'
  await serveBothPages()
  await page.goBack()
  await page.getByText('改过的名字').waitFor()
  expect(await list.evaluate((element) => element.scrollTop)).toBe(place)
})

test('rows that failed to come again take no command until they have come', async () => {
  const page = await app.open(`${EQUITY}/order`, MEMBER)
  await button(page, '我的挂牌').tap()
  const listing = card(page, '上洋村经济林')
  await listing.waitFor()
  // 下架 reads the listing first, and the list again afterwards.
  await app.next({ match: 'B2CV221006', delay: 1 })
  // The entry above uses up the first read, so that the drop falls on the second.
  await app.next({ match: 'B2CV221006', drop: true })
  await tapOnCard(page, '上洋村经济林', '下架')
  await confirm(page, '网络异常')

  const retry = button(page, '加载失败，点此重试')
  // Even with the list scrolled by 400, the retry button must lie within the top 200 pixels.
  await page.getByRole('main').evaluate((list) => list.scrollTo(0, 400))
  const { y } = (await retry.boundingBox())!
  expect(y > 0 && y < 200).toBe(true)
  expect(await listing.getByRole('button', { name: '下架' }).isDisabled()).toBe(true)
  await retry.tap()
  // 上架 is on offer now, so the earlier 下架 had gone through and just the reading afterwards failed.
  await tapOnCard(page, '上洋村经济林', '上架')
  await listing.getByText('审核通过').waitFor()
})

test('the foot of a page stands below its rows, and in sight', async () => {
  const page = await app.open('pages/mall-r386/mine/address/address', MEMBER)
  await button(page, '新增地址').waitFor()
  const rows = (await page.getByRole('main').boundingBox())!
  const add = (await button(page, '新增地址').boundingBox())!
  expect(add.y).toBeGreaterThanOrEqual(rows.y + rows.height)
  expect(add.y + add.height).toBeLessThanOrEqual(page.viewportSize()!.height)
})
