/** Every page of the table, and the gallery of blocks, as axe judges them. */
import axe from 'axe-core'
import type { Page } from 'playwright-core'
import { createServer } from 'vite'
import { test } from 'vitest'
import { useApp } from '../app'
import { routes, visit } from './everyPage'

const app = useApp({ sideBySide: true })

async function seriousFindings(page: Page): Promise<string[]> {
  // Colours are judged as they stand, not halfway through a fade.
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await page.evaluate(axe.source)
  const { violations } = await page.evaluate<axe.AxeResults>('axe.run({ iframes: false })')
  await page.context().close()
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 160)}`))
}

test.concurrent.for(routes)('%s', async (route, { expect }) => {
  const { page } = await visit(app, route)
  expect(await seriousFindings(page)).toEqual([])
})

test('the gallery', async ({ expect, onTestFinished }) => {
  // Only the development server has it.
  const server = await createServer({ mode: 'sandbox', logLevel: 'error', server: { port: 0 } })
  onTestFinished(() => server.close())
  await server.listen()
  const page = await app.open()
  await page.goto(`${server.resolvedUrls!.local[0]}#/gallery`, { timeout: 120_000 })
  await page.getByRole('heading', { name: 'qx-map' }).waitFor({ timeout: 120_000 })
  expect(await seriousFindings(page)).toEqual([])
})
