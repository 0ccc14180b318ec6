/** The steps in the forms of a loan, for the journeys of borrowers and of agencies. */
import type { Locator, Page } from 'playwright-core'
import { box, giveFile } from './screen'

export const FINANCE = 'pages/mall-r386/forest-right-financial'
export const [PERSON, ORGANISATION, AGENCY] = ['13800000001', '13800000002', '13800000005']

/** Sends a file by this button, and gives the id that the service has for it. */
export async function give(opener: Locator, name = '材料.jpg'): Promise<string> {
  const answer = opener.page().waitForResponse(/upload(Report)?$/i)
  await giveFile(opener, name)
  return (await answer).text()
}

export const attach = (page: Page, label: string, name?: string) =>
  give(box(page, label).getByRole('button', { name: '上传附件' }), name)
