/** The steps in the forms of the forest-right services. */
import type { Locator, Page } from 'playwright-core'
import { attachButton, box, choose, fill, giveFile, pickDay } from './screen'

export const SERVICES = 'pages/mall-r386/move-service'
export const OWN_LIST = 'pages/mall-r386/mine/forest-right'

/**
 * Exact, since Playwright otherwise takes substrings and a longer caption would match too.
 */
export const within = (place: Locator, name: string) =>
  place.getByRole('button', { name, exact: true })

export async function attach(place: Page | Locator, label: string) {
  await giveFile(attachButton(place, label))
  // 查看 appears once the file has been taken. Going on earlier could send the form without it.
  await within(box(place, label), '查看').waitFor()
}

export async function fillPerson(holder: Locator, name: string, number: string) {
  await fill(holder, { 名称: name, 身份证件号: number, 住址: '万岭镇茶场路36号' })
  await choose(holder, '身份证件类型', '身份证')
  await choose(holder, '经营类型', '农村、城镇居民')
}

/**
 * Does not wait for the answer, because some lookups are meant to fail. Callers wait for a value
 * of the parcel before they go on.
 */
export async function lookUp(parcel: Locator, unitNumber: string, warrantType: string) {
  await fill(parcel, { 单元号: unitNumber })
  await choose(parcel, '权证类型', warrantType)
  await within(parcel, '查询').tap()
}

/**
 * Without a payment the picker is left untouched, so the preset of the form is what gets sent.
 */
export async function fillTerms(parcel: Locator, payment?: string) {
  await pickDay(parcel, '拟流转期限（开始）')
  await pickDay(parcel, '拟流转期限（结束）')
  await choose(parcel, '流转方式', '转让')
  if (payment) await choose(parcel, '付款方式', payment)
  await choose(parcel, '再流转约定', '需要原承包方同意')
  await choose(parcel, '抵押融资约定', '可以')
  await choose(parcel, '限制采伐条款', '无')
  await choose(parcel, '补偿收益约定', '归流入方')
  await fill(parcel, { 补偿费的归属: '归流出方', 合同到期: '按评估价', 其他: '无' })
}
