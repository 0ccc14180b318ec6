/** The steps that the journeys of insurance and of claims share. */
import type { Locator, Page } from 'playwright-core'
import { button } from './app'
import { box, choose, giveFile } from './screen'

export const FINANCE = 'pages/mall-r386/forest-right-financial'
export const ITEMS = 'pages/mall-r386/mine/financial-services'

export const FOREST = { name: '商品林综合保险', fkBankId: '41', fkProductId: '7501' }
export const OIL_TEA = { name: '油茶特色保险', fkBankId: '43', fkProductId: '7503' }

export const tick = (page: Page, name: string) => page.getByRole('checkbox', { name }).tap()

export const summaryOf = (page: Page) => page.locator('.summary-line:visible').innerText()

export const keptOnDevice = (page: Page) =>
  page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))

/** Sends a file by this button, and gives the id that the service has for it. */
export async function upload(opener: Locator, name?: string): Promise<string> {
  const answer = opener.page().waitForResponse(/insuranceUpload$/)
  await giveFile(opener, name)
  return (await answer).text()
}

export const attach = (page: Page, label: string, name: string) =>
  upload(box(page, label).getByRole('button', { name: '上传附件' }), name)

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

export const departmentPopup = (page: Page) => page.getByRole('dialog', { name: '林业部门受理' })

export async function chooseDepartment(page: Page): Promise<void> {
  const popup = departmentPopup(page)
  await choose(popup, '请选择', '云岭市')
  await choose(popup, '请选择', '松溪县')
  await popup.getByRole('button', { name: '提交' }).tap()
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
  const choice = page.waitForEvent('filechooser')
  await button(page, '导入').tap()
  await (await choice).setFiles({ name, mimeType: 'application/octet-stream', buffer })
}

/** The template has sample rows, so it can be imported as it comes. */
export async function importTemplate(page: Page): Promise<void> {
  await importSheet(page, (await downloadBy(button(page, '下载模板'))).file)
  await box(page, '被保险人3').waitFor()
}
