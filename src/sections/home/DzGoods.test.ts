// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { createApp, h, nextTick, reactive } from 'vue'
import { openOutside } from '@/host/device'
import { dialogState } from '@/host/dialogs'
import { launchApp } from '@/host/otherApps'
import { showcase } from '@/services/market/showcase'
import DzGoods from './DzGoods.vue'

vi.mock('@/common/launch', () => ({ deviceName: 'android' }))
vi.mock('@/host/otherApps', () => ({ launchApp: vi.fn(async () => false) }))
vi.mock('@/host/device', async (original) => ({
  ...(await original<object>()),
  openOutside: vi.fn(),
}))

const goods = [{ cname: '板材', warename: '板材', price: '2350', pic_url: '/a', pictureurl: '/a' }]
const appUrl = 'https://companion/download'
const settled = () => new Promise((resolve) => setTimeout(resolve))

test.each([
  ['大宗商品', 'queryGoodsDZAPP', '/product/list?api=app&pcno=7%267', '2350'],
  [
    '直供商城',
    'queryDzMallGoods',
    '/element-trade-api/supplyinfo/selectSupplyByClass?size=6&classcode=7%267',
    '￥2350',
  ],
] as const)(
  '%s shows the first category once there is one',
  async (subTitle, name, path, price) => {
    const ask = vi
      .spyOn(showcase, name)
      .mockResolvedValue(name === 'queryDzMallGoods' ? goods : { data: { items: goods } })
    const page = document.createElement('div')
    const given = reactive({ categoryList: [] as { cno: string; cname: string }[] })
    createApp(() => h(DzGoods, { subTitle, appUrl, ...given })).mount(page)
    await settled()
    expect(page.textContent).toBe('')
    expect(ask).not.toHaveBeenCalled()

    given.categoryList = [{ cno: '7&7', cname: '木材' }]
    await settled()
    expect(ask.mock.calls).toEqual([[path]])
    expect(page.querySelector('[aria-pressed=true]')?.textContent?.trim()).toBe('木材')
    expect(page.querySelector('li')?.textContent).toContain(price)

    page.querySelector<HTMLElement>('li button')!.click()
    await settled()
    expect(launchApp).toHaveBeenCalled()
    dialogState.dialogs[0]!.answer('confirm')
    await nextTick()
    expect(openOutside).toHaveBeenCalledWith(appUrl)
  },
)

test('categories that are there from the beginning are offered at once', async () => {
  const ask = vi.spyOn(showcase, 'queryGoodsDZAPP').mockResolvedValue({ data: { items: goods } })
  ask.mockClear()
  const page = document.createElement('div')
  const categoryList = [{ cno: '1', cname: '木材' }]
  createApp(DzGoods, { subTitle: '大宗商品', appUrl, categoryList }).mount(page)
  await settled()
  expect(page.querySelector('h2')?.textContent).toContain('大宗商品')
  expect(ask).not.toHaveBeenCalled()
  page.querySelector<HTMLElement>('[aria-pressed=true]')!.click()
  await settled()
  expect(page.querySelector('li')?.textContent).toContain('板材')
})
