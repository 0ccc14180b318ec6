/** The steps that the forms of loans, subsidies, insurances and claims share. */
import type { Locator, Page } from 'playwright-core'
import { attachButton, choose, giveFile } from './screen'

export const FINANCE = 'pages/mall-r386/forest-right-financial'
export const [PERSON, ORGANISATION, AGENCY] = ['13800000001', '13800000002', '13800000005']

/** Sends a file by this button, and gives the id that the service has for it. */
export async function upload(opener: Locator, name?: string): Promise<string> {
  const answer = opener.page().waitForResponse(/upload(Report)?$/i)
  await giveFile(opener, name)
  return (await answer).text()
}

export const attach = (within: Page | Locator, label: string, name?: string) =>
  upload(attachButton(within, label), name)

export const departmentPopup = (page: Page) => page.getByRole('dialog', { name: '林业部门受理' })

export async function chooseDepartment(page: Page): Promise<void> {
  const popup = departmentPopup(page)
  await choose(popup, '请选择', '云岭市')
  await choose(popup, '请选择', '松溪县')
  await popup.getByRole('button', { name: '提交' }).tap()
}
