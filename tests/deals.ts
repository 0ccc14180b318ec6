/** The steps of a deal on the screen, for the journeys of rights and of raw materials. */
import type { Page } from 'playwright-core'
import { button } from './app'

export const EQUITY = 'pages/mall-r386/equity-trading'
export const CONTRACTS = 'pages/mall-r386/mine/contract/contract-list'

export const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true }).first().waitFor()

/** The card with this text on the page shown. */
export const card = (page: Page, text: string) =>
  page.getByRole('article').filter({ hasText: text }).filter({ visible: true })

export const tapOnCard = (page: Page, text: string, name: string) =>
  card(page, text).getByRole('button', { name, exact: true }).tap()

export const chooseTab = (page: Page, name: string) =>
  page.getByRole('tab', { name, exact: true }).tap()

/** Waits for the dialog with these words and confirms it. */
export async function confirm(page: Page, words: string): Promise<void> {
  const dialog = page.getByRole('alertdialog').filter({ hasText: words })
  await dialog.getByRole('button', { name: '确定' }).tap()
  await dialog.waitFor({ state: 'detached' })
}

/** Chooses a picture as the scan and signs. */
export async function signWithScan(page: Page): Promise<void> {
  const choice = page.waitForEvent('filechooser')
  await button(page, '点击上传').tap()
  await (await choice).setFiles('sandbox/pictures/licence.jpg')
  await shown(page, '点击更换')
  await button(page, '确定').tap()
  await confirm(page, '确认签署此合同吗？')
}
