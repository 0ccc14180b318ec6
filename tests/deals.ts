/** The steps of a deal on the screen, for the journeys of rights and of raw materials. */
import type { Page } from 'playwright-core'
import { button } from './app'
import { confirm, giveFile, shown } from './screen'

export const EQUITY = 'pages/mall-r386/equity-trading'
export const CONTRACTS = 'pages/mall-r386/mine/contract/contract-list'

/** Chooses a picture as the scan and signs. */
export async function signWithScan(page: Page): Promise<void> {
  await giveFile(button(page, '点击上传'))
  await shown(page, '点击更换')
  await button(page, '确定').tap()
  await confirm(page, '确认签署此合同吗？')
}
