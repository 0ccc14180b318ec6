/** What the journeys of raw materials share. */
import type { Page } from 'playwright-core'

export const RAW = 'pages/mall-r386/raw-material'

export const [LIN, LVLING, ZHOU] = ['13800000001', '13800000002', '13800000004']

/** Opens the choice of a row, and walks down its levels. */
export async function chooseDown(page: Page, row: string, ...options: string[]): Promise<void> {
  await page.getByRole('button', { name: row }).filter({ visible: true }).tap()
  for (const name of options) await page.getByRole('option', { name, exact: true }).tap()
  await page.getByRole('listbox').waitFor({ state: 'hidden' })
}
