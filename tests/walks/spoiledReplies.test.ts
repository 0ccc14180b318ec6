/** Every page of the table meets each of its replies spoiled, one at a time, and stays usable. */
import type { Page } from 'playwright-core'
import { test } from 'vitest'
import { useApp } from '../app'
import { routes, visit } from './everyPage'
import { operationOf, spoils } from './spoils'

/** The app asks these at its start, whatever the page. The home tab's walk spoils them. */
const AT_START = ['MO0024', 'MT1120']

const app = useApp({ sideBySide: true })

test.concurrent.for(routes)('%s', async (route, { expect }) => {
  const { page, settled } = await visit(app, route)
  const errors: string[] = []
  page.on('pageerror', (error) => errors.push(error.message))

  let asked: string[] = []
  let spoiled: { operation: string; spoil: (typeof spoils)[string] } | undefined
  await page.route('**/platform/**', (call) => {
    if (!['xhr', 'fetch'].includes(call.request().resourceType())) return call.continue()
    const operation = operationOf(call.request())
    asked.push(operation)
    // A reload may cut a request off while its reply is being spoiled.
    return operation === spoiled?.operation ? spoiled.spoil(call).catch(() => {}) : call.continue()
  })

  async function faultsAfterReload(): Promise<string[]> {
    asked = []
    await page.reload()
    await settled()
    return [...(await lastingFaults(page)), ...errors.splice(0)]
  }

  expect(await faultsAfterReload()).toEqual([])
  const faults: string[] = []
  for (const operation of ownOperations(route, asked)) {
    for (const [name, spoil] of Object.entries(spoils)) {
      spoiled = { operation, spoil }
      for (const fault of await faultsAfterReload()) faults.push(`${operation} ${name}: ${fault}`)
    }
  }
  await page.context().close()
  expect(faults).toEqual([])
})

function ownOperations(route: string, asked: string[]): Set<string> {
  const isOwn = (operation: string, index: number) =>
    route === routes[0] || !AT_START.includes(operation) || asked.indexOf(operation) < index
  return new Set(asked.filter(isOwn))
}

/** Reads and closes the dialogs, and gives the page five seconds to be in order. */
async function lastingFaults(page: Page): Promise<string[]> {
  const end = Date.now() + 5000
  for (;;) {
    const fault = await page.evaluate(faultOnScreen)
    if (!fault) return []
    if (Date.now() > end) return [fault]
    await page.waitForTimeout(100)
  }
}

/** Runs in the browser. */
function faultOnScreen(): string | undefined {
  const dialog = document.querySelector('.mask:not([inert]) [role=alertdialog]')
  if (dialog) {
    const text = dialog.querySelector('p')!.textContent.trim()
    if (!text || /undefined|errMsg|\[object/.test(text)) return `a dialog that says "${text}"`
    dialog.querySelector('button')!.click()
    return `a dialog that keeps coming: "${text}"`
  }
  if (document.querySelector('.mask[aria-busy]')) return 'a mask that stays'

  const main = [...document.querySelectorAll('main')].find((each) => each.checkVisibility())
  if (!main?.innerText.trim() && !main?.querySelector('img, canvas, iframe, input')) {
    return 'a blank page'
  }
  const shows = (selector: string) =>
    [...main.querySelectorAll(selector)].some((each) => each.checkVisibility())
  if (shows(':scope > .page-part-retry')) return 'a page that broke as a whole'
  if (shows('.loading-cards')) return 'a wait that never ends'
  const leak = /undefined|NaN|\[object/.exec(main.innerText)
  return leak ? `"${leak[0]}" on the page` : undefined
}
