/** The steps on the pages of the fund account, for its journeys. */
import type { Page } from 'playwright-core'
import { button } from './app'
import type { useApp } from './app'

export const FUND = 'pages/mall-r386/mine/fund'
export const PASSWORD = 'Sandbox2026'

export const passwordField = (page: Page) =>
  page.locator('input[type=password]').filter({ visible: true })

export async function logIn(page: Page, password = PASSWORD): Promise<void> {
  await passwordField(page).fill(password)
  await button(page, '登录').tap()
}

/** All banks have the same buttons. */
export const tapAtBank = (page: Page, name: string) => button(page, name).first().tap()

export const isAt = (page: Page, name: string) => page.waitForURL(new RegExp(`fund/${name}$`))

export async function sentTo(app: ReturnType<typeof useApp>, code: string) {
  return (await app.requests(code)).map(({ params }) => params)
}
