/** The steps that the journeys of insurance and of claims share. */
import type { Locator, Page } from 'playwright-core'
import { button } from './app'
import { chooseDepartment, upload } from './financeForms'
import { box, chooseFiles } from './screen'

export const ITEMS = 'pages/mall-r386/mine/financial-services'

export const FOREST = { name: '商品林综合保险', fkBankId: '41', fkProductId: '7501' }
export const OIL_TEA = { name: '油茶特色保险', fkBankId: '43', fkProductId: '7503' }

export const summaryOf = (page: Page) => page.locator('.summary-line:visible').innerText()

export const keptOnDevice = (page: Page) =>
  page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))

/** Fills the picture tiles of a card, and gives the ids. */
export async function givePictures(
  page: Page,
  tiles = ['身份证正面', '身份证反面'],
  of = '投保人信息',
) {
  const ids = []
  for (const name of tiles) {
    ids.push(await upload(box(page, of).getByRole('button', { name })))
  }
  return ids
}

export async function pledge(page: Page): Promise<void> {
  const consent = page.getByRole('checkbox', { name: '《承诺书》和《授权书》' })
  // The last boxes above it are drawn only now, which moves it.
  await consent.scrollIntoViewIfNeeded()
  await consent.tap()
  await button(page, '确定').tap()
}

export const succeeded = (page: Page) => page.getByText('成功', { exact: true }).waitFor()

export async function submit(page: Page): Promise<void> {
  await button(page, '提交').tap()
  await chooseDepartment(page)
  await succeeded(page)
}

/** Taps a button that opens an address in the browser, and gives what stands there. */
export async function downloadBy(opener: Locator): Promise<{ address: string; file: Buffer }> {
  const page = opener.page()
  await page.evaluate(() => {
    document.body.dataset.opened = ''
    window.open = (address) => ((document.body.dataset.opened = String(address)), null)
  })
  await opener.tap()
  const address = await page.evaluate(() => document.body.dataset.opened!)
  const answer = await fetch(new URL(address, page.url()))
  if (!answer.ok) throw new Error(`${address} answers ${answer.status}`)
  return { address, file: Buffer.from(await answer.arrayBuffer()) }
}

export async function importSheet(page: Page, buffer: Buffer, name = '清单.xlsx'): Promise<void> {
  await chooseFiles(button(page, '导入'), { name, mimeType: 'application/octet-stream', buffer })
}

/** The template has sample rows, so it can be imported as it comes. */
export async function importTemplate(page: Page): Promise<void> {
  await importSheet(page, (await downloadBy(button(page, '下载模板'))).file)
  await box(page, '被保险人3').waitFor()
}
