import { expect, test } from 'vitest'
import { centreCard, ecoProductCard, forestRightCard, rawMaterialCard } from './cards'
import type { OperatingCentre } from './cards'
import type { RawMaterial } from '@/services/market/rawMaterialPlaces'
import { publishedProjects } from './grids'

const wetland = {
  GOODS_ID: '1',
  SHOPID: '01',
  GOODS_NAME: '湿地',
  LMID: '1',
  TRADEMODE: 0,
  TRADETYPE: '1',
  RIGHT_AREA: 30,
  GOODS_PARA: { STOCKNUM: 40 },
}

test('the cards of rights differ in colour and in where their area stands', () => {
  expect(ecoProductCard(wetland)).toMatchObject({ badge: ['卖挂牌', 'yellow'], area: '30亩' })
  expect(forestRightCard(wetland)).toMatchObject({ badge: ['卖挂牌', 'red'], area: '40亩' })
  const auction = { ...wetland, TRADEMODE: '1' }
  expect(ecoProductCard(auction).badge).toEqual(['竞价', 'green'])
  expect(forestRightCard(auction).badge).toEqual(['竞价', 'green'])
})

test.each([
  [1_234_567, '1.23万元 / 吨'],
  ['999999', '9999.99元 / 吨'],
  [0, ' / 吨'],
  [undefined, ' / 吨'],
])('a raw material for %s fen', (SAME_PRICE, price) => {
  const goods = { ...wetland, SAME_PRICE, PRICEUNIT: '吨' } as RawMaterial
  expect(rawMaterialCard(goods)).toMatchObject({ price, notes: ['无'] })
})

test.each([
  [16, { route: 'pages/mall-r386/vqHome' }],
  ['16', { route: 'pages/mall-r386/vqHome' }],
  ['9', 'companionApp'],
  [19, 'companionApp'],
  [1, { route: 'pages/webview', query: { url: 'https://centre' } }],
])('operating centre %s opens %j', (id, opens) => {
  const centre = { id, linkUrl: 'https://centre' } as OperatingCentre
  expect(centreCard(centre).opens).toEqual(opens)
})

const project = (projectTypeId: unknown, groundingStatus: unknown) =>
  ({ projectTypeId, groundingStatus }) as Parameters<typeof publishedProjects>[0][number]

test('only published projects show, with the name of their type', () => {
  const projects = [project(3, '1'), project('3', '0'), project('8', '1')]
  const types = [{ id: '3', name: '竹木加工' }]
  expect(publishedProjects(projects, types).map(({ STATE_V }) => STATE_V)).toEqual([
    '竹木加工',
    '无',
  ])
})
