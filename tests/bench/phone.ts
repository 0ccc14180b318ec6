/** A modest phone on a slow network, and the clock of its main thread. */
import { chromium } from 'playwright-core'
import type { CDPSession, Page } from 'playwright-core'
import { findChromium } from '../../scripts/chromium.mjs'
import { startSite } from '../site'

export interface Figure {
  name: string
  value: number
  /** The most that it should be. */
  aim: number
  unit?: string
}

export interface Phone {
  page: Page
  devtools: CDPSession
}

/** In ms: what still feels immediate. */
export const AIMS = { letter: 50, step: 300, page: 1000 }

const SLOW_PROCESSOR = { rate: 4 }
const SLOW_NETWORK = {
  offline: false,
  latency: 150,
  downloadThroughput: 200_000,
  uploadThroughput: 90_000,
}

export const site = await startSite()
export const browser = await chromium.launch({ executablePath: findChromium() })

/** Signed in as the member with this phone number, if one is given. */
export async function newPhone(member?: string): Promise<Phone> {
  const context = await browser.newContext({
    viewport: { width: 375, height: 812 },
    isMobile: true,
    hasTouch: true,
  })
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Network.enable')
  await devtools.send('Network.emulateNetworkConditions', SLOW_NETWORK)
  await devtools.send('Emulation.setCPUThrottlingRate', SLOW_PROCESSOR)
  if (member) await signIn(page, member)
  return { page, devtools }
}

async function signIn(page: Page, phone: string): Promise<void> {
  const member = await (await fetch(`${site.url}/sandbox/sign-in?phone=${phone}`)).json()
  await page.addInitScript((info) => {
    localStorage.setItem('token', JSON.stringify(info.TOKEN))
    localStorage.setItem('userInfo', JSON.stringify(info))
  }, member)
}

export const addressOf = (route: string) => `${site.url}/#/pages/mall-r386/${route}`

/** How long the page's main thread is busy with a step, in ms. */
export async function busyWith({ devtools }: Phone, step: () => Promise<unknown>): Promise<number> {
  await devtools.send('Performance.enable')
  const busy = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics')
    return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000
  }
  const before = await busy()
  await step()
  return (await busy()) - before
}

/** How long the phone is busy with one letter in the field that has the focus, in ms. */
export async function timeOfLetter(phone: Phone): Promise<number> {
  const text = '12345678901234567890'
  return (await busyWith(phone, () => phone.page.keyboard.type(text, { delay: 50 }))) / text.length
}

/** How long the phone is busy with the next page of the list shown once that holds ten, in ms. */
export async function timeOfEleventhPage(phone: Phone): Promise<number> {
  const more = phone.page.locator('button.list-end')
  const nextPage = () => more.dispatchEvent('click').then(() => more.waitFor())
  for (let held = 1; held < 10; held++) await nextPage()
  return busyWith(phone, nextPage)
}

/** Makes a long list of a sample's one row. */
export const fiveOf = <Item>(item: Item) => Array.from({ length: 5 }, () => item)
