/** The steps in the forms of a loan, for the journeys of borrowers and of agencies. */
import { readFileSync } from 'node:fs'
import type { Locator, Page } from 'playwright-core'

export const FINANCE = 'pages/mall-r386/forest-right-financial'
export const [PERSON, ORGANISATION, AGENCY] = ['13800000001', '13800000002', '13800000005']

const PICTURE = readFileSync('sandbox/pictures/licence.jpg')

export const box = (within: Page | Locator, name: string) =>
  within.getByRole('group', { name, exact: true }).filter({ visible: true })

export const field = (within: Page | Locator, name: string) =>
  within.getByRole('textbox', { name, exact: true }).filter({ visible: true })

export async function choose(within: Page | Locator, label: string, choice: string) {
  const opener = within.getByRole('button', { name: label }).filter({ visible: true })
  await opener.tap()
  const option = opener.page().getByRole('option', { name: new RegExp(`^(.*银行)?${choice}$`) })
  await option.tap()
  await option.waitFor({ state: 'hidden' })
}

/** Sends a file by this button, and gives the id that the service has for it. */
export async function give(opener: Locator, name = '材料.jpg'): Promise<string> {
  const page = opener.page()
  const choice = page.waitForEvent('filechooser')
  await opener.tap()
  const answer = page.waitForResponse(/upload(Report)?$/i)
  await (await choice).setFiles({ name, mimeType: 'image/jpeg', buffer: PICTURE })
  return (await answer).text()
}

export const attach = (page: Page, label: string, name?: string) =>
  give(box(page, label).getByRole('button', { name: '上传附件' }), name)
