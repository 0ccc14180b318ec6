/*
 * Opens the map picker at the coordinates in its address, then chooses a place through the search.
 * The search service is replaced by one fixed tip, so the result doesn't depend on the network.
 */
import { expect, test } from 'vitest'
import { button, openAbove, useApp } from './app'

const app = useApp()
const PICKER = 'pages/mall-r386/components/mapChooseAddress'
const SEARCH = 'pages/mall-r386/components/address-search/wx-address-search'

test('the map begins where its record says, and a found address counts as a tap', async () => {
  const page = await app.open(PICKER, '13800000001', { longitude: 101.5, latitude: 25.5 })
  await page.getByText('请选择位置').waitFor()
  await page.locator('.ol-viewport').tap()
  // A tap in the middle may miss by a pixel, so 101.49 and 101.50 both pass.
  await page.getByText(/^101\.(49|50)\d+，25\.(49|50)\d+$/).waitFor()

  await page.reload()
  await page.locator('.ol-viewport').waitFor()
  const tip = { name: '竹口林场', address: '竹口镇', location: '102.25,26.75' }
  await page.route(/keywords=/, (route) => route.fulfill({ json: { tips: [tip] } }))
  await openAbove(page, SEARCH)
  await page.getByPlaceholder('请输入地址').fill('竹口')
  await button(page, '竹口林场 竹口镇').tap()
  await page.locator('.map-marker').waitFor()
  expect(await page.locator('.point-picker footer').innerText()).toContain('竹口林场')
})
