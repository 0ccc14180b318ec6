/** The steps on the pages of the fund account, for its journeys. */
import type { Page } from 'playwright-core'
import { button } from './app'
import type { useApp } from './app'

export const FUND = 'pages/mall-r386/mine/fund'
export const PASSWORD = 'Sandbox2026'

export const field = (page: Page, name: string) =>
  page.getByRole('textbox', { name }).filter({ visible: true })

export const passwordField = (page: Page) =>
  page.locator('input[type=password]').filter({ visible: true })

export async function logIn(page: Page, password = PASSWORD): Promise<void> {
  await passwordField(page).fill(password)
  await button(page, '登录').tap()
}

/** Waits for the dialog with these words, and leaves it by its last button. */
export async function answer(page: Page, words: string): Promise<void> {
  const dialog = page.getByRole('alertdialog').filter({ hasText: words })
  await dialog.getByRole('button').last().tap()
  await dialog.waitFor({ state: 'detached' })
}

/** Opens the choice of a row, and walks down its options. */
export async function choose(page: Page, row: string, ...options: string[]): Promise<void> {
  await page.getByRole('button', { name: row }).filter({ visible: true }).tap()
  for (const name of options) await page.getByRole('option', { name, exact: true }).tap()
  await page.getByRole('listbox').waitFor({ state: 'hidden' })
}

/** All banks have the same buttons. */
export const tapAtBank = (page: Page, name: string) => button(page, name).first().tap()

export const isAt = (page: Page, name: string) => page.waitForURL(new RegExp(`fund/${name}$`))

export async function sentTo(app: ReturnType<typeof useApp>, code: string) {
  return (await app.requests(code)).map(({ params }) => params)
}
