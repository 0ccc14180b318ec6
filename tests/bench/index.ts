/**
 * What a member on a modest phone and a slow network waits for: the start, and the heaviest list and
 * form of each section. `npm run bench -- equity` measures one of them.
 */
import { browser, site } from './phone'
import type { Figure } from './phone'

const benches = import.meta.glob<{ measure: () => Promise<Figure[]> }>(
  ['./start.ts', './sections/*.ts'],
  { eager: true },
)
const asked = process.argv[2] ?? ''

for (const [file, { measure }] of Object.entries(benches)) {
  if (!file.includes(asked)) continue
  for (const { name, value, aim, unit = 'ms' } of await measure()) {
    const told = (amount: number) => `${amount.toFixed(0)} ${unit}`.padEnd(10)
    console.log(`${name.padEnd(42)}${told(value)}aim: ${told(aim)}${value > aim ? 'missed' : ''}`)
  }
}

await browser.close()
site.close()
